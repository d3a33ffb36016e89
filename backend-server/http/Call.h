#pragma once

#include "engine/values/Exception.h"

// One request and its answer, as the services see them.

namespace Server {

struct Call {
    std::string Method;
    // The scheme, host and port that the client used: "http://127.0.0.1:8080".
    std::string Host;
    // The path and query, exactly as sent.
    std::string Target;
    std::string Body;
    std::string BearerToken;
    std::string Signature;
    // Where the client is, as an IP address.
    std::string Address;

    // Filled in by the router: what stands at the stars of the route's pattern, and who is calling.
    std::vector<std::string> Parts;
    std::string Account;

    // Set by a handler that needs work which would keep all others waiting: it is done on another thread, and then the
    // call is handled anew from the beginning.
    std::function<void()> SlowWork;
    // What such work has found out: digests of passwords, by password and salt.
    std::map<std::pair<std::string, std::string>, std::string> PasswordHashes;

    // The parts from one on, as a path.
    std::string Rest(std::size_t from) const {
        std::string path;
        for (std::size_t i = from; i < Parts.size(); ++i) path += (i > from ? "/" : "") + Parts[i];
        return path;
    }
};

struct Answer {
    std::string Body = "{}";
    std::string Type = "application/json";
    int Status = 200;
};

// Thrown by a service that needs the digest of a password, which is then among the call's.
struct PasswordHashNeeded {
    std::string Password;
    std::string Salt; // Empty for a new one.
};

// Thrown by a service that turns a call down. The message is shown to players as it is; the key is for programs.
class Refusal : public Engine::Exception {
public:
    Refusal(int status, std::string key, std::string message, std::vector<std::string> arguments = {})
        : Exception(std::move(message)), Status(status), Key(std::move(key)), Arguments(std::move(arguments)) {}

    int Status;
    std::string Key;
    std::vector<std::string> Arguments;
};

}
