#pragma once

#include "backend-server/data/Json.h"
#include "backend-server/http/Router.h"

namespace Server {

class Codes;
class Content;
class Database;
class DiskSpace;
class Limits;
class Tokens;
struct Settings;

// Who is playing. Every device gets a guest account without being asked; one that has an e-mail address and a
// password can be signed in to from anywhere, and from then on only with these. Most calls answer with the account's
// profile and a fresh pair of tokens, which the client takes over as a whole.
class Accounts {
public:
    // Before an account is deleted, `onDelete` sees to it that nobody else goes on counting on it.
    Accounts(Router& router, Database& database, Tokens& tokens, Codes& codes, Limits& limits, const DiskSpace& space,
             const Content& content, const Settings& settings, std::function<void(const std::string& account)> onDelete);

private:
    // `user` is where the caller's address, password and device stand in the call.
    Answer SignUp(const Call& call, const JsonReader& json, const std::string& user);
    Answer SignIn(const Call& call, const JsonReader& json, const std::string& user);
    Answer Refresh(const JsonReader& json);
    // A token for a program's own name of its user.
    Answer Authenticate(const Call& call, const JsonReader& json);
    Answer AddAssociation(const Call& call, const JsonReader& json);

    Answer CheckEmail(const Call& call, const JsonReader& json);
    Answer SetEmail(const Call& call, const JsonReader& json);
    Answer SetPassword(const Call& call, const JsonReader& json);
    Answer SetBirthAndGender(const Call& call, const JsonReader& json);
    Answer SetPictureAndName(const Call& call, const JsonReader& json);
    Answer RequestPasswordChange(const Call& call, const JsonReader& json);
    Answer ChangePassword(const Call& call, const JsonReader& json);

    Answer RequestDeletion(const Call& call);
    Answer ConfirmDeletion(const Call& call, const JsonReader& json);
    Answer DeleteByPassword(const Call& call, const JsonReader& json);
    Answer DeleteById(const Call& call, const JsonReader& json);

    Answer Pictures(const Call& call, const std::string& folder) const;
    Answer Picture(const Call& call) const;

    std::string CreateAccount(const Call& call, std::string_view device);
    // The account that may be entered with nothing but this device; empty when the device is unknown.
    std::string AccountOfDevice(std::string_view device) const;
    std::string AccountOfEmail(std::string_view email) const;
    // Both throw a PasswordHashNeeded first, and go on when the call comes back with it.
    bool HasPassword(const Call& call, std::string_view account, const std::string& password);
    void StorePassword(const Call& call, std::string_view account, const std::string& password);
    void Delete(const std::string& account);
    // A new refresh token is issued when there is none.
    Answer Profile(std::string_view account, std::string refreshToken = {});

    Database& _database;
    Tokens& _tokens;
    Codes& _codes;
    Limits& _limits;
    const DiskSpace& _space;
    const Content& _content;
    const Settings& _settings;
    std::function<void(const std::string& account)> _onDelete;
};

}
