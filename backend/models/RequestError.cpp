/*
 * Builds the error for a failed connection and turns any error into a text for the log. ToString
 * puts address and status on the first line, then what the transport said and what the backend's
 * answer held.
 */
#include "backend/models/RequestError.h"

#include "engine/http/Url.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Models {

namespace {

std::string StatusName(int status) {
    static const std::map<int, std::string> names{
        {200, "OK"},
        {400, "BadRequest"},
        {401, "Unauthorized"},
        {403, "Forbidden"},
        {404, "NotFound"},
        {409, "Conflict"},
        {413, "PayloadTooLarge"},
        {428, "PreconditionRequired"},
        {429, "TooManyRequests"},
        {500, "InternalServerError"},
        {502, "BadGateway"},
        {503, "ServiceUnavailable"},
        {504, "GatewayTimeout"},
        {508, "LoopDetected"},
    };
    const auto name = names.find(status);
    // A status that isn't in the table shows as its number, so 0 reads "0" and 418 reads "418".
    return name == names.end() ? std::to_string(status) : name->second;
}

}

RequestError RequestError::ConnectionError(std::string uri, int responseCode, std::string error) {
    // The fixed key lets callers recognize the case, whatever the transport's own words in error
    // are.
    RequestError result("Connection error", "connection_error", {});
    result.uri = std::move(uri);
    result.responseCode = responseCode;
    result.error = std::move(error);
    return result;
}

std::string RequestError::ToString() const {
    // The query is left out, so its parameters don't end up in logs.
    return Format("{0}: {1}\nError: {2}\nKey: {3}\nDefinition: {4}\nArgs: {5}", Url::WithoutQuery(uri), StatusName(responseCode), error,
                  Key, Definition, Text::Join(Args, ", "));
}

}
