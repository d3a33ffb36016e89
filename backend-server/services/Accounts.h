#pragma once

#include "backend-server/data/Json.h"
#include "backend-server/http/Router.h"

namespace Server {

class Database;
class Tokens;
struct Settings;

// Who is playing. Every device gets a guest account without being asked; one that has an e-mail address and a
// password can be signed in to from anywhere, and from then on only with these.
class Accounts {
public:
    Accounts(Router& router, Database& database, Tokens& tokens, const Settings& settings);

private:
    // `user` is where the caller's address, password and device stand in the call.
    Answer SignUp(const JsonReader& json, const std::string& user);
    Answer SignIn(const JsonReader& json, const std::string& user);
    Answer Refresh(const JsonReader& json);

    std::string CreateAccount(std::string_view device);
    // What the client keeps of an account. Without a refresh token a new one is issued.
    Answer Profile(std::string_view account, std::string refreshToken = {});

    Database& _database;
    Tokens& _tokens;
    const Settings& _settings;
};

}
