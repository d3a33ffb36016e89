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

constexpr std::int64_t Life = 15 * 60 * 1000;
constexpr int MostTries = 5;
constexpr int MostSent = 5;

std::string KeyIn(const std::filesystem::path& folder) {
    const std::filesystem::path file = folder / "codes.key";
    std::string key = std::filesystem::exists(file) ? Engine::Files::FirstLine(file) : "";
    if (key.empty()) {
        key = RandomToken();
        Engine::Files::Write(file, key + "\n");
    }
    return key;
}

std::string TriesOf(std::string_view subject) { return "code for " + std::string(subject); }

}

Codes::Codes(Database& database, Limits& limits, const Settings& settings)
    : _database(database), _limits(limits), _settings(settings), _key(KeyIn(settings.DataFolder)) {}

void Codes::Send(std::string_view subject, std::string_view email) {
    std::string mailbox(email);
    std::ranges::transform(mailbox, mailbox.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    _limits.Take("codes to " + mailbox, MostSent);

    const std::string code = RandomCode();
    _database.Run("DELETE FROM codes WHERE expires <= ?", _settings.Now());
    _database.Run("INSERT OR REPLACE INTO codes (subject, hash, expires) VALUES (?, ?, ?)", subject, KeyedHash(_key, code),
                  _settings.Now() + Life);

    KeepPrivate(_settings.CodeFile);
    std::ofstream file(_settings.CodeFile, std::ios::app);
    file << DateText(_settings.Now()) << ' ' << email << ' ' << code << std::endl;
    if (!file) throw Engine::Exception("Can't write codes to " + _settings.CodeFile.string());
}

void Codes::Check(std::string_view subject, std::string_view code) {
    const auto rows = _database.Run("SELECT hash FROM codes WHERE subject = ? AND expires > ?", subject, _settings.Now());
    const Refusal wrong(403, "invalid_code", "This code is wrong or too old");
    // Where no code holds, none can be guessed.
    if (rows.empty()) throw wrong;
    _limits.Take(TriesOf(subject), MostTries);
    if (!SameText(rows[0].Text(0), KeyedHash(_key, code))) throw wrong;
    _limits.Forget(TriesOf(subject));
    _database.Run("DELETE FROM codes WHERE subject = ?", subject);
}

}
