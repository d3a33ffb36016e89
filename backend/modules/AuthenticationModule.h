#pragma once

#include "backend/core/Request.h"
#include "backend/models/Configuration.h"

namespace QUELVOAPI::Modules {

// The token that goes with every request to the backend. It is kept in memory only.
class AuthenticationModule {
public:
    // Empty while there is none.
    static inline std::string TOKEN;
    // What the backend calls the one who asked for a token.
    static inline std::string ID;
    static bool IsAuthorized() { return !TOKEN.empty(); }

    struct AuthenticateResponse {
        std::string Token;
        std::string ID;

        static void Members(auto& type) { type.Field("token", &AuthenticateResponse::Token).Field("id", &AuthenticateResponse::ID); }
    };

    // Asks for a token in the program's own name and keeps it.
    Core::Request<AuthenticateResponse> Authenticate(const Models::Options& options);
    Core::Request<std::string> AddAssociation(const std::string& association);
};

}
