/*
 * Builds the game's errors, with the place they come from as one line of text, and gets a message
 * out of an error of any type.
 */
#include "engine/values/Exception.h"

namespace Engine {

Exception::Exception(std::string message, std::exception_ptr inner, std::source_location where)
    : _message(std::move(message)), _inner(std::move(inner)),
      _trace(std::string("at ") + where.function_name() + " in " + where.file_name() + ":" + std::to_string(where.line())) {}

std::string MessageOf(const std::exception_ptr& error) {
    // There is nothing to rethrow in a null pointer, so it gives an empty text.
    if (!error) return {};
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) { return known.what(); } catch (...) {
        return "an error of an unknown kind";
    }
}

}
