/*
 * Signs players up and in, keeps their profile, e-mail address and password, and deletes their
 * accounts. The constructor ties addresses to methods, and the access given there decides what the
 * Router has checked before a method runs. Most calls that succeed end in Profile, which also
 * hands out tokens. Calls with a password run twice: HasPassword and StorePassword throw
 * PasswordHashNeeded while call.PasswordHashes lacks the hash, and get further only when the call
 * is handled again with it. What a method does before that point must therefore bear being done
 * again.
 */
#include "backend-server/services/Accounts.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Codes.h"
#include "backend-server/data/Content.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Limits.h"
#include "backend-server/data/Security.h"
#include "backend-server/data/Tokens.h"
#include "engine/http/Url.h"

namespace Server {

namespace {

using namespace std::chrono_literals;

// An access token lasts a week. The refresh token that replaces it lasts a year, counted anew from
// each Refresh.
constexpr std::chrono::hours AccessLife = 7 * 24h;
constexpr std::chrono::hours RefreshLife = 365 * 24h;
constexpr std::size_t ShortestPassword = 6;
// HasPassword and StorePassword turn away longer ones before they ask for a hash, which bounds the
// work that one call can cause.
constexpr std::size_t LongestPassword = 1000;
constexpr std::int64_t LastGender = 2;
constexpr std::size_t LongestText = 1000;

// Wrong passwords: from one place for all accounts, from one for an account, and for it from everywhere. Beyond that each place has
// only a few for it, so that whoever knows the password comes in all the same.
constexpr int MostGuessesOfOne = 50;
constexpr int MostGuesses = 10;
constexpr int MostGuessesFromEverywhere = 50;
constexpr int FewGuesses = 3;
constexpr int MostNewPasswordsOfOne = 100;
// A whole school may play behind one address.
constexpr int MostNewAccountsOfOne = 500;
constexpr std::int64_t MostNames = 20; // Those of one account for programs, and its devices.

// The same device gets the same ID again after the database was lost, and so finds its saved game.
std::string AccountId(std::string_view device, int number) {
    // The number tells apart the accounts that one device has had: 0 for the first, 1 for the one
    // after its deletion.
    std::string id = Sha256({"account", std::to_string(number), device}).substr(0, 32);
    // Set from the back, so that no dash shifts a place still to come: 32 digits become groups of
    // 8, 4, 4, 4 and 12, 36 characters in all.
    for (const int dash : {20, 16, 12, 8}) id.insert(dash, "-");
    return id;
}

// What a device is stored as: its ID opens an account, so it is kept no more openly than a password.
std::string DeviceHash(const JsonReader& json, const std::string& user) {
    // The user is the place in the JSON under which the fields stand: "/user" gives
    // "/user/connections/deviceID", and an empty one gives "/connections/deviceID".
    const std::string device = json.Text(user + "/connections/deviceID");
    if (device.empty()) throw Refusal(400, "no_device", "The request names no device");
    return Sha256({"device", device});
}

// Users of programs share the devices table with real devices. The word hashed in front keeps a
// user and a device with the same text apart.
std::string UserHash(std::string_view user) {
    if (user.empty()) throw Refusal(400, "no_user", "The request names no user");
    return Sha256({"user", user});
}

std::string ReadEmail(const JsonReader& json, const std::string& place) {
    const std::string email = json.Text(place);
    const std::size_t at = email.find('@');
    // Taken as unsigned, since the bytes of letters beyond ASCII may be negative as plain char and
    // would then count as control characters.
    const bool isPlain = std::ranges::none_of(email, [](unsigned char c) { return c <= ' ' || c == 127; });
    // Asks only for something on both sides of the first "@": "a@b" passes, "@b" and "a@" don't.
    // Whether mail arrives there is shown by the code that is sent to it.
    if (!isPlain || email.size() > LongestText || at == 0 || at == std::string::npos || at + 1 == email.size()) {
        throw Refusal(400, "invalid_email", "This is no e-mail address");
    }
    return email;
}

std::string ShortText(const JsonReader& json, std::string_view place) {
    std::string text = json.Text(place);
    if (text.size() > LongestText) throw Refusal(400, "text_too_long", "This text is too long");
    return text;
}

// Makes the name under which Limits counts. Without an address it is the count for the account
// from all places together. Taking, giving back and forgetting must use the same name, or they
// miss each other.
std::string GuessesAt(std::string_view account, std::string_view address = "everywhere") {
    return "password of " + std::string(account) + " from " + std::string(address);
}
std::string GuessesFrom(std::string_view address) { return "passwords from " + std::string(address); }

Refusal UserNotFound() { return {404, "user_not_found", "There is no such account"}; }
Refusal EmailTaken() { return {409, "email_taken", "This e-mail address belongs to another account"}; }
Refusal WrongPassword() { return {403, "wrong_password", "The password is wrong"}; }
}

Accounts::Accounts(Router& router, Database& database, Tokens& tokens, Codes& codes, Limits& limits, const DiskSpace& space,
                   const Content& content, const Settings& settings, std::function<void(const std::string& account)> onDelete)
    : _database(database), _tokens(tokens), _codes(codes), _limits(limits), _space(space), _content(content), _settings(settings),
      _onDelete(std::move(onDelete)) {
    // Calls that need nobody signed in, and calls on the account that is.
    const auto open = [&](std::string_view path, auto work) {
        // The work is captured by value, because the route outlives this constructor's local
        // lambdas.
        router.Add("POST", path, Access::Signed, [work](const Call& call) { return work(call, JsonReader(call.Body)); });
    };
    const auto own = [&](std::string_view path, auto work) {
        // The route keeps a pointer to this object, which must therefore stay where it is while
        // the Router takes calls.
        router.Add("POST", path, Access::SignedIn, [this, work](const Call& call) { return (this->*work)(call, JsonReader(call.Body)); });
    };
    // Whoever asks again for their deletion has not heard that the account is gone.
    const auto leaving = [&](std::string_view path, auto work) {
        // An empty account means that Check let the call pass by its Farewell token. The deletion
        // is done by then, so the client just hears success.
        router.Add("POST", path, Access::Leaving, [work](const Call& call) { return call.Account.empty() ? Answer() : work(call); });
    };

    // The two versions share their code and differ in where the fields stand: v1 has them under
    // "/user", v2 at the top.
    open("/id/v1/sign-up", [this](const Call& call, const JsonReader& json) { return SignUp(call, json, "/user"); });
    open("/id/v2/sign-up", [this](const Call& call, const JsonReader& json) { return SignUp(call, json, ""); });
    open("/id/v1/sign-in", [this](const Call& call, const JsonReader& json) { return SignIn(call, json, "/user"); });
    open("/id/v2/sign-in", [this](const Call& call, const JsonReader& json) { return SignIn(call, json, ""); });
    open("/id/v1/refresh", [this](const Call&, const JsonReader& json) { return Refresh(json); });
    open("/api/auth/token", [this](const Call& call, const JsonReader& json) { return Authenticate(call, json); });
    own("/api/auth/associations/add", &Accounts::AddAssociation);

    own("/id/v2/account/email/check", &Accounts::CheckEmail);
    own("/id/v2/account/email/set", &Accounts::SetEmail);
    own("/id/v2/account/password/set", &Accounts::SetPassword);
    own("/id/v2/account/birth-gender/set", &Accounts::SetBirthAndGender);
    own("/id/v2/account/avatar-nick/set", &Accounts::SetPictureAndName);
    open("/id/v1/password/restore", [this](const Call& call, const JsonReader& json) { return RequestPasswordChange(call, json); });
    open("/id/v2/account/password/request-change",
         [this](const Call& call, const JsonReader& json) { return RequestPasswordChange(call, json); });
    open("/id/v2/account/password/change", [this](const Call& call, const JsonReader& json) { return ChangePassword(call, json); });

    leaving("/id/v2/delete/request", [this](const Call& call) { return RequestDeletion(call); });
    leaving("/id/v2/delete/confirm", [this](const Call& call) { return ConfirmDeletion(call, JsonReader(call.Body)); });
    open("/id/v1/delete", [this](const Call& call, const JsonReader& json) { return DeleteById(call, json); });
    own("/api/gdpr/tovr/delete", &Accounts::DeleteByPassword);
    leaving("/api/gdpr/account/remove", [this](const Call& call) {
        Delete(call.Account);
        return Answer();
    });

    router.Add("GET", "/id/v2/account-avatars", Access::Signed, [this](const Call& call) { return Pictures(call, "avatars"); });
    router.Add("GET", "/id/v2/account-bgs", Access::Signed, [this](const Call& call) { return Pictures(call, "backgrounds"); });
    // Open to all, as the URLs that Pictures gives out carry no signature.
    router.Add("GET", "/pictures/*/*", Access::Open, [this](const Call& call) { return Picture(call); });
}

// With an e-mail address this takes two calls: the first, without a code, sends one and is refused
// with 428, and the second brings the code and the password. Without an address the device alone
// gets a guest account. The device has to be named in both cases.
Answer Accounts::SignUp(const Call& call, const JsonReader& json, const std::string& user) {
    const std::string device = DeviceHash(json, user);
    if (!json.Text(user + "/email").empty()) {
        const std::string email = ReadEmail(json, user + "/email");
        if (!AccountOfEmail(email).empty()) throw EmailTaken();
        const std::string subject = "sign-up " + email;
        const std::string code = json.Text(user + "/verificationCode");
        if (code.empty()) {
            _codes.Send(subject, email, call.Address);
            // Kept before the refusal is thrown, since the next call has to find the code that was
            // just sent.
            _database.Keep();
            throw Refusal(428, "code_needed", "Please enter the code that was sent to your e-mail address");
        }
        _codes.Check(subject, code, call.Address);
        const std::string account = CreateAccount(call, device);
        _database.Run("UPDATE accounts SET email = ? WHERE id = ?", email, account);
        // On the first run this throws PasswordHashNeeded. The account written above must not
        // outlast that: the second run would find its own e-mail address taken and refuse with
        // 409.
        StorePassword(call, account, json.Text(user + "/password"));
        return Profile(account);
    }
    if (!AccountOfDevice(device).empty()) throw Refusal(409, "connections_registered", "This device has an account already");
    return Profile(CreateAccount(call, device));
}

// An e-mail address goes before the device: where one is given, only its account and password
// count. Without one the device is enough, and a device not seen before gets an account at once.
Answer Accounts::SignIn(const Call& call, const JsonReader& json, const std::string& user) {
    if (!json.Text(user + "/email").empty()) {
        const std::string account = AccountOfEmail(json.Text(user + "/email"));
        if (account.empty()) throw UserNotFound();
        // Told apart from a wrong password, because trying again can't help here, while a reset by
        // e-mail can.
        if (_database.Run("SELECT password FROM accounts WHERE id = ?", account)[0].IsNull(0)) {
            throw Refusal(428, "password_not_set", "This account has no password yet. Please reset it by e-mail.");
        }
        if (!HasPassword(call, account, json.Text(user + "/password"))) throw WrongPassword();
        return Profile(account);
    }

    const std::string device = DeviceHash(json, user);
    const std::string account = AccountOfDevice(device);
    if (!account.empty()) return Profile(account);
    // A device that was never here has lost its backend, not its account.
    const bool wasDeleted = !_database.Run("SELECT 1 FROM accounts WHERE id = ?", AccountId(device, 0)).empty();
    // Delete removes the device's row but leaves that of the account, so the device's first ID is
    // still found. Signing in doesn't quietly start anew then; SignUp does, and CreateAccount
    // takes the next number.
    if (wasDeleted) throw UserNotFound();
    return Profile(CreateAccount(call, device));
}

Answer Accounts::Refresh(const JsonReader& json) {
    const std::string token = json.Text("/refreshToken");
    const std::string account = _tokens.AccountOf(token, Tokens::Refresh);
    if (account.empty()) throw Refusal(401, "refresh_token_invalid", "Please sign in again");
    // The token stays the same: were the answer lost, the client would have none that works.
    _tokens.Prolong(token, RefreshLife);
    // Handing the token on keeps Profile from issuing another. For a deleted account the refresh
    // token still works up to here, and Profile answers 404 instead of 401, by which the device
    // learns of the deletion.
    return Profile(account, token);
}

Answer Accounts::Authenticate(const Call& call, const JsonReader& json) {
    const std::string user = UserHash(json.Text("/UserID"));
    std::string account = AccountOfDevice(user);
    // A user who is new gets an account without signing up. The answer holds only an access token,
    // so the program comes here again when that runs out.
    if (account.empty()) account = CreateAccount(call, user);
    return {JsonWriter().Text("token", _tokens.Issue(account, Tokens::Access, AccessLife)).Text("id", account).Done()};
}

Answer Accounts::AddAssociation(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    const std::string user = UserHash(json.Text("/association"));
    const std::string known = AccountOfDevice(user);
    if (!known.empty() && known != account) throw Refusal(409, "association_taken", "This name belongs to another account");
    // Counted only for a name that is new: an account with 20 is refused the 21st but may repeat
    // one it has, which the insert then ignores.
    if (known.empty() && _database.Run("SELECT count(*) FROM devices WHERE account = ?", account)[0].Number(0) >= MostNames)
        throw Refusal(409, "too_many_names", "This account has too many names already");
    _database.Run("INSERT OR IGNORE INTO devices (hash, account) VALUES (?, ?)", user, account);
    return {};
}

Answer Accounts::CheckEmail(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    const std::string email = ReadEmail(json, "/email");
    const std::string owner = AccountOfEmail(email);
    if (!owner.empty() && owner != account) throw EmailTaken();
    // The account and the address are both part of the subject, so the code can't be used by
    // another account or for another address. SetEmail must build the same text.
    _codes.Send("email " + account + " " + email, email, call.Address);
    return Profile(account);
}

Answer Accounts::SetEmail(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    const std::string email = ReadEmail(json, "/email"), owner = AccountOfEmail(email);
    const std::string subject = "email " + account + " " + email, code = json.Text("/verificationCode");
    // The same request may come again when its answer was lost. The address is set by then and the
    // code was the last one used, so it succeeds once more.
    if (owner == account && _codes.WasLast(subject, code)) return Profile(account);
    _codes.Check(subject, code, call.Address);
    // Asked again after CheckEmail, as another account may have taken the address while the code
    // was on its way.
    if (!owner.empty() && owner != account) throw EmailTaken();
    _database.Run("UPDATE accounts SET email = ? WHERE id = ?", email, account);
    return Profile(account);
}

Answer Accounts::SetPassword(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    const std::string password = json.Text("/password");
    // Sets a password only where there is none yet. A player who has one changes it through
    // ChangePassword, with a code sent by e-mail.
    if (!_database.Run("SELECT 1 FROM accounts WHERE id = ? AND password IS NOT NULL", account).empty()) {
        // Another password needs a code. The same one comes again when the first answer was lost.
        if (!HasPassword(call, account, password)) throw WrongPassword();
        return Profile(account);
    }
    StorePassword(call, account, password);
    return Profile(account);
}

Answer Accounts::SetBirthAndGender(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    const std::string birth = ShortText(json, "/birthDate");
    // An empty date is stored as NULL, and Profile then leaves the field out. Without a gender
    // from 0 to 2 it becomes 0.
    _database.Run("UPDATE accounts SET birthdate = nullif(?, ''), gender = ? WHERE id = ?", birth,
                  json.Whole("/gender", 0, LastGender).value_or(0), account);
    return Profile(account);
}

Answer Accounts::SetPictureAndName(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    // All three are written each time, so a client that changes one has to send the other two as
    // well.
    _database.Run("UPDATE accounts SET avatar = ?, background = ?, nickname = ? WHERE id = ?", ShortText(json, "/avatar"),
                  ShortText(json, "/avatarBg"), ShortText(json, "/nickName"), account);
    return Profile(account);
}

// Neither this nor the answer to the code tells strangers who plays here.
Answer Accounts::RequestPasswordChange(const Call& call, const JsonReader& json) {
    const std::string email = ReadEmail(json, "/email");
    const std::string account = AccountOfEmail(email);
    // The answer is the same empty one in both cases.
    if (account.empty())
        _codes.SendNone(call.Address);
    else
        _codes.Send("password " + account, email, call.Address);
    return {};
}

Answer Accounts::ChangePassword(const Call& call, const JsonReader& json) {
    const std::string email = ReadEmail(json, "/email"), account = AccountOfEmail(email);
    // An unknown address gets a subject too, so that it goes through the same check of the code as
    // a known one.
    const std::string subject = "password " + (account.empty() ? email : account), code = json.Text("/verificationCode");
    const std::string password = json.Text("/password");
    // A repeat of a change that was already made succeeds. The code is compared first, so a call
    // with another code doesn't count as a guess at the password here.
    if (_codes.WasLast(subject, code) && HasPassword(call, account, password)) return {};
    _codes.Check(subject, code, call.Address);
    StorePassword(call, account, password);
    // Guesses made before the change no longer count against the account, in total or from this
    // address. Otherwise the player could be kept out with the new password.
    _limits.Forget(GuessesAt(account));
    _limits.Forget(GuessesAt(account, call.Address));
    return {};
}

Answer Accounts::RequestDeletion(const Call& call) {
    const Row row = _database.Run("SELECT email FROM accounts WHERE id = ?", call.Account)[0];
    // A guest gets no code but the same empty answer, and ConfirmDeletion then asks for none.
    if (!row.IsNull(0)) _codes.Send("delete " + call.Account, row.Text(0), call.Address);
    return {};
}

Answer Accounts::ConfirmDeletion(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    // A guest has no address to which a code could go.
    const bool isGuest = _database.Run("SELECT email FROM accounts WHERE id = ?", account)[0].IsNull(0);
    // The subject must be the one that RequestDeletion sent the code under.
    if (!isGuest) _codes.Check("delete " + account, json.Text("/verificationCode"), call.Address);
    Delete(account);
    return {};
}

Answer Accounts::DeleteByPassword(const Call& call, const JsonReader& json) {
    const std::string& account = call.Account;
    const bool hasNone = _database.Run("SELECT password FROM accounts WHERE id = ?", account)[0].IsNull(0);
    // An account without a password is deleted without one. A wrong password is no refusal here
    // but the answer "deleted": false.
    const bool mayDelete = hasNone || HasPassword(call, account, json.Text("/password"));
    if (mayDelete) Delete(account);
    return {JsonWriter().Flag("deleted", mayDelete).Done()};
}

Answer Accounts::DeleteById(const Call& call, const JsonReader& json) {
    const std::string account = json.Text("/ID");
    // The caller is not signed in, so the ID and the password have to do. HasPassword is false for
    // an account without a password, which therefore can't be deleted this way.
    if (!HasPassword(call, account, json.Text("/password"))) throw WrongPassword();
    Delete(account);
    return {};
}

Answer Accounts::Pictures(const Call& call, const std::string& folder) const {
    std::vector<std::string> pictures;
    for (const std::string& name : _content.List(folder)) {
        // The host has its scheme in front, which Check may have turned into https. The name is
        // encoded here and decoded again by the Router when the picture is fetched.
        const std::string url = call.Host + "/pictures/" + folder + "/" + Engine::Url::Encode(name);
        // A picture that is gone since it was listed stays in the list, with the checksum of no
        // bytes.
        const std::string checksum = Sha256({_content.Read(folder + "/" + name).value_or("")});
        pictures.push_back(JsonWriter().Text("name", name).Text("url", url).Text("checksum", checksum).Done());
    }
    return {JsonList(pictures)};
}

Answer Accounts::Picture(const Call& call) const {
    const std::string& folder = call.Parts[0];
    auto bytes = folder == "avatars" || folder == "backgrounds" ? _content.Read(folder + "/" + call.Parts[1]) : std::nullopt;
    if (!bytes) throw Refusal(404, "picture_not_found", "There is no such picture");
    return {std::move(*bytes), "application/octet-stream"};
}

// Makes an account for a device or user that is already hashed. Room on the disk and the limit for
// the address come first, so that nothing is written for a caller who is turned away.
std::string Accounts::CreateAccount(const Call& call, std::string_view device) {
    _space.CheckForNewGuest();
    _limits.Take("new accounts from " + call.Address, MostNewAccountsOfOne);
    // Looks for the first free ID. Deleted accounts keep their rows, so a device whose accounts 0
    // and 1 were deleted gets number 2.
    int number = 0;
    while (!_database.Run("SELECT 1 FROM accounts WHERE id = ?", AccountId(device, number)).empty()) ++number;
    const std::string id = AccountId(device, number);
    _database.Run("INSERT INTO accounts (id, created) VALUES (?, ?)", id, _settings.Now());
    // Where the device already opens an account, the insert is ignored and it goes on opening that
    // one. This happens when someone signs up with an e-mail address on a device in use.
    _database.Run("INSERT OR IGNORE INTO devices (hash, account) VALUES (?, ?)", device, id);
    return id;
}

std::string Accounts::AccountOfDevice(std::string_view device) const {
    const auto rows = _database.Run("SELECT id, email, password FROM devices JOIN accounts ON id = account WHERE hash = ?", device);
    if (rows.empty()) return {};
    // Once an account has both an address and a password, the device alone no longer opens it.
    // With only one of them it still does, or the player couldn't get in. The refusal carries the
    // address along.
    if (!rows[0].IsNull(1) && !rows[0].IsNull(2)) {
        throw Refusal(409, "use_email_password", "Please sign in with your e-mail address and password", {rows[0].Text(1)});
    }
    return rows[0].Text(0);
}

// Delete clears the address, so a deleted account is not found here and its address is free for a
// new one.
std::string Accounts::AccountOfEmail(std::string_view email) const {
    const auto rows = _database.Run("SELECT id FROM accounts WHERE email = ?", email);
    return rows.empty() ? std::string() : rows[0].Text(0);
}

// Runs twice for one password. The first run counts a guess and throws for the hash; the second
// finds the hash and compares it with the stored one. An unknown account, one without a password
// and a password that is too long give false at once, without a count.
bool Accounts::HasPassword(const Call& call, std::string_view account, const std::string& password) {
    const auto rows = _database.Run("SELECT password FROM accounts WHERE id = ?", account);
    if (rows.empty() || rows[0].IsNull(0) || password.size() > LongestPassword) return false;
    const std::string stored = rows[0].Text(0);
    const std::string salt(SaltOf(stored));

    // Looked up by password and salt together: a hash made with another salt would never equal the
    // stored one.
    const auto known = call.PasswordHashes.find({password, salt});
    if (known == call.PasswordHashes.end()) {
        // Counted before the hash is made, so that guesses over the limit don't cost that work.
        // Once 50 guesses at the account have been taken from everywhere, TryTake gives false and
        // each address has 3 instead of 10.
        _limits.Take(GuessesFrom(call.Address), MostGuessesOfOne);
        const bool isUsual = _limits.TryTake(GuessesAt(account), MostGuessesFromEverywhere);
        _limits.Take(GuessesAt(account, call.Address), isUsual ? MostGuesses : FewGuesses);
        throw PasswordHashNeeded{password, salt};
    }
    if (!SameText(known->second, stored)) return false;
    // The right password is no guess, so a player who signs in often doesn't run into the limits.
    for (const std::string& guesses : {GuessesFrom(call.Address), GuessesAt(account, call.Address), GuessesAt(account)}) {
        _limits.GiveBack(guesses);
    }
    return true;
}

// Checks the length before it asks for a hash, and writes only on the run that has it. The codes
// and passwords that permit the change are the callers' to check.
void Accounts::StorePassword(const Call& call, std::string_view account, const std::string& password) {
    if (password.size() < ShortestPassword) throw Refusal(400, "password_too_short", "A password needs at least 6 characters");
    if (password.size() > LongestPassword) throw Refusal(400, "password_too_long", "This password is too long");
    const auto hash = call.PasswordHashes.find({password, ""});
    if (hash == call.PasswordHashes.end()) {
        _limits.Take("new passwords from " + call.Address, MostNewPasswordsOfOne);
        // Must be the same pair as in the lookup above, or the next run would not find its hash
        // and would throw again.
        throw PasswordHashNeeded{password, ""};
    }
    _database.Run("UPDATE accounts SET password = ? WHERE id = ?", hash->second, account);
    // Whoever else is signed in may be why the password is new.
    _tokens.RevokeOthers(account, call.Account == account ? call.BearerToken : "");
}

void Accounts::Delete(const std::string& account) {
    // Called first, while the account's rows are still there to be read.
    _onDelete(account);
    // The row itself stays, emptied and marked: it keeps the ID from being given out again, and
    // SignIn sees by it that the device's account was deleted.
    _database.Run(
        "UPDATE accounts SET email = NULL, password = NULL, nickname = '', gender = 0, birthdate = NULL, avatar = '', background = '', "
        "deleted = 1 WHERE id = ?",
        account);
    // A table that gets rows for accounts has to be added here, or they outlive the account. SQL
    // takes no placeholder for a table's name, so it is put into the text.
    for (const char* table : {"devices", "records", "files", "reports", "promo_uses", "scores", "messages", "participants",
                              "guild_requests", "traders", "trader_items"}) {
        _database.Run("DELETE FROM " + std::string(table) + " WHERE account = ?", account);
    }
    // Refresh tokens stay: by them another device learns that the account is gone. So do those that may have to be told it once more.
    _database.Run("UPDATE tokens SET use = ? WHERE account = ? AND use = ?", Tokens::Farewell, account, Tokens::Access);
    // Must follow the change of use above. The other way round the access tokens would be gone,
    // and a client that asks once more for its deletion would get 401 instead of success.
    _database.Run("DELETE FROM tokens WHERE account = ? AND use NOT IN (?, ?)", account, Tokens::Refresh, Tokens::Farewell);
}

// Gives the account's data together with a new access token. A refresh token is issued too unless
// the caller passes one, as Refresh does.
Answer Accounts::Profile(std::string_view account, std::string refreshToken) {
    const auto rows = _database.Run(
        "SELECT email, nickname, gender, birthdate, avatar, background, created FROM accounts WHERE id = ? AND NOT deleted", account);
    // Covers deleted accounts as well as unknown ones, since the query leaves out rows marked as
    // deleted.
    if (rows.empty()) throw UserNotFound();
    const Row& row = rows[0];
    if (refreshToken.empty()) refreshToken = _tokens.Issue(account, Tokens::Refresh, RefreshLife);
    JsonWriter json;
    json.Text("ID", account).Text("email", row.Text(0)).Text("nickName", row.Text(1)).Number("gender", row.Number(2));
    // Left out when there is none, unlike the other fields, which are always written.
    if (!row.IsNull(3)) json.Text("birthdate", row.Text(3));
    json.Text("avatar", row.Text(4)).Text("avatarBg", row.Text(5)).Text("createdAt", DateText(row.Number(6)));
    json.Text("token", _tokens.Issue(account, Tokens::Access, AccessLife)).Text("refreshToken", refreshToken);
    return {json.Done()};
}

}
