/*
 * Makes one-time codes and compares what people enter with them. Send counts the request, stores a
 * keyed hash of a fresh code and appends the readable code to the code file; Check counts the try,
 * compares hashes and marks the matching row as used; WasLast finds that used row again until it
 * expires. The counts are kept by Limits under names built here, so Send and Check must build them
 * alike.
 */
#include "backend-server/data/Codes.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Json.h"
#include "backend-server/data/Limits.h"
#include "backend-server/data/Security.h"
#include "backend-server/http/Call.h"
#include "engine/storage/Files.h"

#include <fstream>

namespace Server {

namespace {

// 900,000 milliseconds. A code sent at time t fails the test "expires > now" from t + 900,000 on.
constexpr std::int64_t Life = 15 * 60 * 1000;
constexpr int MostTries = 5;
// From one address for whatever there may be codes for.
constexpr int MostTriesOfOne = 50;
// From all addresses together that have asked for no code: somebody with many of them would guess one otherwise.
constexpr int MostTriesOfStrangers = 100;
constexpr int MostSent = 5;
constexpr int MostAsked = 20;

// The key has to outlive a restart: with another one, no hash already in the table would match its
// code any more.
std::string KeyIn(const std::filesystem::path& folder) {
    const std::filesystem::path file = folder / "codes.key";
    std::string key = std::filesystem::exists(file) ? Engine::Files::FirstLine(file) : "";
    if (key.empty()) {
        key = RandomToken();
        Engine::Files::Write(file, key + "\n");
    }
    return key;
}

// Subject "s" and asker "a" give three separate counts: "code for s", "codes from a" and "code for
// s from a".
std::string TriesOf(std::string_view subject) { return "code for " + std::string(subject); }
std::string TriesFrom(const std::string& asker) { return "codes from " + asker; }
std::string TriesOf(std::string_view subject, const std::string& asker) { return TriesOf(subject) + " from " + asker; }

}

Codes::Codes(Database& database, Limits& limits, const Settings& settings)
    : _database(database), _limits(limits), _settings(settings), _key(KeyIn(settings.DataFolder)) {}

void Codes::SendNone(const std::string& asker) { _limits.Take("codes for " + asker, MostAsked); }

void Codes::Send(std::string_view subject, std::string_view email, const std::string& asker) {
    SendNone(asker);
    std::string mailbox(email);
    // Lower case makes all spellings of a mailbox share one count. The cast matters because
    // tolower is undefined for negative values.
    std::ranges::transform(mailbox, mailbox.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    // Returns without a word to the asker; the codes sent earlier stay valid.
    if (!_limits.TryTake("codes to " + mailbox, MostSent)) return;
    // Whoever has a new one may enter it, whatever they tried before.
    _limits.Forget(TriesOf(subject, asker));
    _limits.Forget(TriesFrom(asker));

    const std::string code = RandomCode();
    _database.Run("DELETE FROM codes WHERE expires <= ?", _settings.Now());
    // The primary key is subject and hash, so a new code stands beside older ones instead of
    // replacing them.
    _database.Run("INSERT OR REPLACE INTO codes (subject, hash, expires, asker) VALUES (?, ?, ?, ?)", subject, KeyedHash(_key, code),
                  _settings.Now() + Life, KeyedHash(_key, asker));

    KeepPrivate(_settings.CodeFile);
    std::ofstream file(_settings.CodeFile, std::ios::app);
    // std::endl flushes, so a failed write shows in the test that follows.
    file << DateText(_settings.Now()) << ' ' << email << ' ' << code << std::endl;
    if (!file) throw Engine::Exception("Can't write codes to " + _settings.CodeFile.string());
}

// The tries are counted before anything is compared, so wrong codes and codes for unknown subjects
// cost the same. Used rows are left out, which makes a code work once.
void Codes::Check(std::string_view subject, std::string_view code, const std::string& asker) {
    _limits.Take(TriesFrom(asker), MostTriesOfOne);
    _limits.Take(TriesOf(subject, asker), MostTries);
    const auto rows =
        _database.Run("SELECT hash, asker FROM codes WHERE subject = ? AND expires > ? AND NOT used", subject, _settings.Now());
    const auto has = [&](int column, std::string_view text) {
        return std::ranges::any_of(rows, [&](const Row& row) { return SameText(row.Text(column), KeyedHash(_key, text)); });
    };
    if (!has(1, asker)) _limits.Take(TriesOf(subject), MostTriesOfStrangers);
    if (!has(0, code)) throw Refusal(403, "invalid_code", "This code is wrong or too old");
    _limits.GiveBack(TriesFrom(asker));
    _limits.Forget(TriesOf(subject, asker));
    // Leaves only the row of the entered code, which stays behind as used for WasLast to find.
    _database.Run("DELETE FROM codes WHERE subject = ? AND hash <> ?", subject, KeyedHash(_key, code));
    _database.Run("UPDATE codes SET used = 1 WHERE subject = ?", subject);
}

bool Codes::WasLast(std::string_view subject, std::string_view code) {
    return !_database
                .Run("SELECT 1 FROM codes WHERE subject = ? AND hash = ? AND used AND expires > ?", subject, KeyedHash(_key, code),
                     _settings.Now())
                .empty();
}

}
