#pragma once

#include "engine/values/Exception.h"

namespace Engine {

// What was wrong with a value in a document.
class JsonException : public Exception {
public:
    using Exception::Exception;

    // Where it stands: "orders[2].price". Empty for the document as a whole.
    std::string Path;
};

// An object holds itself, by whatever detour.
class JsonLoopException : public JsonException {
public:
    using JsonException::JsonException;
};

// Hears of each value that could not be read or written and was passed over. When it throws, the whole operation ends.
using JsonErrorHandler = std::function<void(const JsonException&)>;

void LogJsonError(const JsonException& error);
// Readers who want all or nothing use it.
void ThrowJsonError(const JsonException& error);

// Passes the errors of one document to their handler.
class JsonErrors {
public:
    explicit JsonErrors(JsonErrorHandler handler) : _handler(std::move(handler)) {}

    // Whoever caught an error calls this. Throws it on once the handler has thrown.
    void Report(const std::function<std::string()>& findPath);

private:
    JsonErrorHandler _handler;
    int _count = 0;
    bool _isEnded = false;
};

}
