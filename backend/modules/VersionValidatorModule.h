#pragma once

#include "backend/core/Request.h"

namespace QUELVOAPI::Modules {

// Asks whether this version of the program may still run: exactly the answer "true" says so.
class VersionValidatorModule {
public:
    Core::Request<std::string> Validate();
};

}
