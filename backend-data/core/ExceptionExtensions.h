#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Data {

// The texts of an error and of all the errors that led to it, one entry each, from the outside in. Every line ends with a
// line break.
namespace ExceptionExtensions {

// A line with the message, then one with a tab and the trace.
std::string GetFullExceptionAsString(const std::exception_ptr& error);
std::string GetAllMessages(const std::exception_ptr& error);
std::string GetFullStackTrace(const std::exception_ptr& error);

}

}
