#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Models {

// Why a request failed: what the backend says in its answer, or what the client found out by itself. The key is for
// programs and translations, such as "refresh_token_invalid" or "connection_error".
class RequestError {
public:
    RequestError() = default;
    RequestError(std::string definition, std::string key, std::vector<std::string> args)
        : Definition(std::move(definition)), Key(std::move(key)), Args(std::move(args)) {}

    static RequestError FatalProvidersError() { return {{}, "fatal_providers_error", {}}; }
    // No answer came.
    static RequestError ConnectionError(std::string uri, int responseCode, std::string error);

    std::string uri;
    // The answer's HTTP status; 0 when no answer came.
    int responseCode = 0;
    // What the transport says.
    std::string error;
    std::string Definition;
    std::string Key;
    std::vector<std::string> Args;
    std::string Stracktrace;
    // The request goes on by itself with a new token and will report again.
    bool IsRetried = false;
    // A web page of somebody in between came instead, such as that of a hotel's network that asks for a name first.
    bool IsForeign = false;

    // No answer came, or none that says anything about the request.
    bool IsBackendAway() const { return IsForeign || responseCode == 0 || responseCode >= 500; }
    std::string ToString() const;

    static void Members(auto& type) {
        type.Field("uri", &RequestError::uri)
            .Field("responseCode", &RequestError::responseCode)
            .Field("error", &RequestError::error)
            .Field("definition", &RequestError::Definition)
            .Field("key", &RequestError::Key)
            .Field("args", &RequestError::Args)
            .Field("stacktrace", &RequestError::Stracktrace);
    }
};

}
