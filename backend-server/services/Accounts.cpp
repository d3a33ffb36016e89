#include "backend-server/services/Accounts.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/Security.h"
#include "backend-server/data/Tokens.h"

namespace Server {

namespace {

using namespace std::chrono_literals;

constexpr std::chrono::hours AccessLife = 24h;
constexpr std::chrono::hours RefreshLife = 365 * 24h;

// The same device gets the same ID again after the database was lost, and so finds its saved game.
std::string AccountId(std::string_view device, int number) {
    std::string id = Sha256({"account", std::to_string(number), device}).substr(0, 32);
    for (const int dash : {20, 16, 12, 8}) id.insert(dash, "-");
    return id;
}

std::string DeviceHash(const JsonReader& json, const std::string& user) {
    const std::string device = json.Text(user + "/connections/deviceID");
    if (device.empty()) throw Refusal(400, "no_device", "The request names no device");
    return Sha256({"device", device});
}

Refusal UserNotFound() { return {404, "user_not_found", "There is no such account"}; }

}

Accounts::Accounts(Router& router, Database& database, Tokens& tokens, const Settings& settings)
    : _database(database), _tokens(tokens), _settings(settings) {
    const auto add = [&](std::string_view path, Access access, auto work) {
        router.Add("POST", path, access, [work](const Call& call) { return work(call, JsonReader(call.Body)); });
    };
    add("/id/v1/sign-up", Access::Signed, [this](const Call&, const JsonReader& json) { return SignUp(json, "/user"); });
    add("/id/v2/sign-up", Access::Signed, [this](const Call&, const JsonReader& json) { return SignUp(json, ""); });
    add("/id/v1/sign-in", Access::Signed, [this](const Call&, const JsonReader& json) { return SignIn(json, "/user"); });
    add("/id/v2/sign-in", Access::Signed, [this](const Call&, const JsonReader& json) { return SignIn(json, ""); });
    add("/id/v1/refresh", Access::Signed, [this](const Call&, const JsonReader& json) { return Refresh(json); });
}

Answer Accounts::SignUp(const JsonReader& json, const std::string& user) {
    const std::string device = DeviceHash(json, user);
    const auto known = _database.Run("SELECT email, password FROM devices JOIN accounts ON id = account WHERE hash = ?", device);
    if (known.empty()) return Profile(CreateAccount(device));
    if (!known[0].IsNull(0) && !known[0].IsNull(1)) {
        throw Refusal(409, "use_email_password", "This device belongs to an account with an e-mail address", {known[0].Text(0)});
    }
    throw Refusal(409, "connections_registered", "This device has an account already");
}

Answer Accounts::SignIn(const JsonReader& json, const std::string& user) {
    const std::string device = DeviceHash(json, user);
    const auto known = _database.Run("SELECT id, email, password FROM devices JOIN accounts ON id = account WHERE hash = ?", device);
    if (known.empty()) {
        // A device that was never here has lost its backend, not its account.
        const bool wasDeleted = !_database.Run("SELECT 1 FROM accounts WHERE id = ?", AccountId(device, 0)).empty();
        if (wasDeleted) throw UserNotFound();
        return Profile(CreateAccount(device));
    }
    if (!known[0].IsNull(1) && !known[0].IsNull(2)) {
        throw Refusal(409, "use_email_password", "Please sign in with your e-mail address and password", {known[0].Text(1)});
    }
    return Profile(known[0].Text(0));
}

Answer Accounts::Refresh(const JsonReader& json) {
    const std::string token = json.Text("/refreshToken");
    const std::string account = _tokens.AccountOf(token, Tokens::Refresh);
    if (account.empty()) throw Refusal(401, "refresh_token_invalid", "Please sign in again");
    // The token stays the same: were the answer lost, the client would have none that works.
    _tokens.Prolong(token, RefreshLife);
    return Profile(account, token);
}

std::string Accounts::CreateAccount(std::string_view device) {
    int number = 0;
    while (!_database.Run("SELECT 1 FROM accounts WHERE id = ?", AccountId(device, number)).empty()) ++number;
    const std::string id = AccountId(device, number);
    _database.Run("INSERT INTO accounts (id, created) VALUES (?, ?)", id, _settings.Now());
    _database.Run("INSERT INTO devices (hash, account) VALUES (?, ?)", device, id);
    return id;
}

Answer Accounts::Profile(std::string_view account, std::string refreshToken) {
    const auto rows = _database.Run(
        "SELECT email, nickname, gender, birthdate, avatar, background, created FROM accounts WHERE id = ? AND NOT deleted", account);
    if (rows.empty()) throw UserNotFound();
    const Row& row = rows[0];
    if (refreshToken.empty()) refreshToken = _tokens.Issue(account, Tokens::Refresh, RefreshLife);
    JsonWriter json;
    json.Text("ID", account).Text("email", row.Text(0)).Text("nickName", row.Text(1)).Number("gender", row.Number(2));
    if (!row.IsNull(3)) json.Text("birthdate", row.Text(3));
    json.Text("avatar", row.Text(4)).Text("avatarBg", row.Text(5)).Text("createdAt", DateText(row.Number(6)));
    json.Text("token", _tokens.Issue(account, Tokens::Access, AccessLife)).Text("refreshToken", refreshToken);
    return {json.Done()};
}

}
