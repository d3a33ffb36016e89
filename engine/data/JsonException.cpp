/*
 * Gives a caught error its path and hands it to the handler, and lets exceptions through untouched
 * once the handler has thrown.
 */
#include "engine/data/JsonException.h"

#include "engine/values/Log.h"

namespace Engine {

namespace {

// A file that is damaged all over must not fill the log.
constexpr int MaxReports = 100;

}

void LogJsonError(const JsonException& error) { Log::Error("JSON: " + (error.Path.empty() ? "" : error.Path + ": ") + error.Message()); }

void ThrowJsonError(const JsonException& error) { throw error; }

// Works only inside a catch block, since the bare throw needs a current exception.
void JsonErrors::Report(const std::function<std::string()>& findPath) {
    if (_isEnded) throw;
    if (++_count > MaxReports) return;
    const auto pass = [&](JsonException& error) {
        if (error.Path.empty()) error.Path = findPath();
        // Stays true when the handler throws, so catch blocks further out pass that exception on.
        _isEnded = true;
        _handler(error);
        _isEnded = false;
    };
    try {
        throw;
    } catch (JsonException& error) { pass(error); } catch (const std::exception& error) {
        JsonException named(error.what(), std::current_exception());
        pass(named);
    }
}

}
