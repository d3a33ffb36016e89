#pragma once

#include "backend-server/http/Call.h"

namespace Server {

class Tokens;

// What a caller has to show.
enum class Access {
    Open,     // Nothing.
    Signed,   // The signature of the game.
    SignedIn, // That, and an account's access token.
    Leaving   // The same, or the token with which an account was deleted. Then the call has no account.
};

// Finds the service for a call, after checking that the caller may make it. In a pattern, "*" stands for one
// segment of the path and "**", at its end, for all that follow. The first pattern that fits wins.
class Router {
public:
    using Handler = std::function<Answer(const Call&)>;

    Router(std::string signingKey, Tokens& tokens);

    void Add(std::string_view method, std::string_view pattern, Access access, Handler handler);
    Answer Handle(Call& call) const;

private:
    struct Route {
        std::string Method;
        std::vector<std::string> Pattern;
        Access Needs;
        Handler Handle;
    };

    void Check(Call& call, Access access) const;

    std::string _signingKey;
    Tokens& _tokens;
    std::vector<Route> _routes;
};

}
