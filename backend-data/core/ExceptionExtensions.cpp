/*
 * Turns a chain of nested errors into text. Walk follows the chain from the outermost error
 * inwards, and the three functions differ only in what they write for each link. A null error
 * gives an empty text.
 */
#include "backend-data/core/ExceptionExtensions.h"

#include "engine/values/Exception.h"

namespace QUELVOAPI::Data::ExceptionExtensions {

namespace {

template <class Entry> std::string Walk(std::exception_ptr error, Entry entry) {
    std::string text;
    while (error) {
        std::string trace;
        std::exception_ptr inner;
        try {
            // Rethrowing is how the type behind the pointer is found out. An error of a foreign
            // type has no trace or inner error here, so the walk ends after its message.
            std::rethrow_exception(error);
        } catch (const Exception& known) {
            trace = known.StackTrace();
            inner = known.Inner();
        } catch (...) {}
        text += entry(MessageOf(error), trace);
        error = inner;
    }
    return text;
}

}

std::string GetFullExceptionAsString(const std::exception_ptr& error) {
    return Walk(error, [](const std::string& message, const std::string& trace) { return message + "\n\t" + trace + "\n"; });
}

std::string GetAllMessages(const std::exception_ptr& error) {
    return Walk(error, [](const std::string& message, const std::string&) { return message + "\n"; });
}

std::string GetFullStackTrace(const std::exception_ptr& error) {
    return Walk(error, [](const std::string&, const std::string& trace) { return trace + "\n"; });
}

}
