/*
 * Writes tagged lines to the engine's log, for plain messages and for requests with their
 * transfers. The unforced calls check LogEnabled first, and those for information and errors then
 * hand over to their forced twins, so the format is the same either way. Messages get the tag from
 * Tagged, while the text about a request gets it inside GenerateLog.
 */
#include "backend/core/ApiDebugger.h"

#include "backend/core/RequestCore.h"
#include "backend/json/JSON.h"
#include "engine/data/EnumNames.h"
#include "engine/http/HttpTransfer.h"
#include "engine/http/Url.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"

namespace QUELVOAPI {

namespace {

std::string Tagged(std::string_view message) { return std::string(ApiDebugger::TAG) + " " + std::string(message); }

// The order matters: a transfer under way is ruled out before its status is read, and a status of
// 0 counts as no connection whatever the error text says. With a status of 404 and an error text
// the outcome is "ProtocolError".
std::string_view OutcomeOf(const HttpTransfer& transfer) {
    if (!transfer.IsDone()) return "InProgress";
    if (transfer.Status() == 0) return "ConnectionError";
    return transfer.Error().empty() ? "Success" : "ProtocolError";
}

}

void ApiDebugger::Log(std::string_view message) {
    if (LogEnabled) ForceLog(message);
}
void ApiDebugger::LogWarning(std::string_view message) {
    if (LogEnabled) Engine::Log::Warning(Tagged(message));
}
void ApiDebugger::LogError(std::string_view message) {
    if (LogEnabled) ForceLogError(message);
}
void ApiDebugger::ForceLog(std::string_view message) { Engine::Log::Info(Tagged(message)); }
void ApiDebugger::ForceLogError(std::string_view message) { Engine::Log::Error(Tagged(message)); }

void ApiDebugger::Log(const Core::RequestCore& request, const HttpTransfer* transfer) {
    if (LogEnabled) ForceLog(request, transfer);
}
void ApiDebugger::ForceLog(const Core::RequestCore& request, const HttpTransfer* transfer) {
    Engine::Log::Info(GenerateLog(request, transfer));
}
void ApiDebugger::ForceLogError(const Core::RequestCore& request, const HttpTransfer* transfer) {
    Engine::Log::Error(GenerateLog(request, transfer));
}

// Without a transfer only the first line comes out. The body is added only beside an error, and
// passes through JSON::Redact first.
std::string ApiDebugger::GenerateLog(const Core::RequestCore& request, const HttpTransfer* transfer) {
    const std::string method = NameOf(request.method), url = Url::WithoutQuery(request.URL());
    std::string text = Format("{0}[RQ#{1}][{2}]{3}\n", TAG, request.ID, method, url);
    if (!transfer) return text;
    text += Format("WebRequest[{0}]: {1} {2}\nURI: {3}\n", method, OutcomeOf(*transfer), transfer->Status(), url);
    if (!transfer->Error().empty()) text += Format("Error: {0}\n\t{1}\n", transfer->Error(), JSON::Redact(transfer->Body()));
    return text;
}

}
