#include "backend-server/data/Codes.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Json.h"
#include "backend-server/data/Security.h"
#include "backend-server/http/Call.h"

#include <fstream>

namespace Server {

namespace {

constexpr std::int64_t Life = 15 * 60 * 1000;
constexpr std::int64_t MostTries = 5;

}

Codes::Codes(Database& database, const Settings& settings) : _database(database), _settings(settings) {}

void Codes::Send(std::string_view subject, std::string_view email) {
    const std::string code = RandomCode();
    _database.Run("DELETE FROM codes WHERE expires <= ?", _settings.Now());
    _database.Run("INSERT INTO codes (subject, hash, expires) VALUES (?, ?, ?) "
                  "ON CONFLICT DO UPDATE SET hash = excluded.hash, expires = excluded.expires",
                  subject, Sha256({code}), _settings.Now() + Life);

    std::ofstream file(_settings.CodeFile, std::ios::app);
    std::error_code error;
    std::filesystem::permissions(_settings.CodeFile, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write, error);
    file << DateText(_settings.Now()) << ' ' << email << ' ' << code << std::endl;
    if (!file) throw Engine::Exception("Can't write codes to " + _settings.CodeFile.string());
}

void Codes::Check(std::string_view subject, std::string_view code) {
    const auto rows = _database.Run("SELECT hash, tries FROM codes WHERE subject = ? AND expires > ?", subject, _settings.Now());
    if (!rows.empty() && rows[0].Number(1) >= MostTries) {
        throw Refusal(429, "too_many_tries", "Too many wrong codes. Please try again in 15 minutes.");
    }
    if (rows.empty() || !SameText(rows[0].Text(0), Sha256({code}))) {
        _database.Run("UPDATE codes SET tries = tries + 1 WHERE subject = ?", subject);
        _database.Keep();
        throw Refusal(403, "invalid_code", "This code is wrong or too old");
    }
    _database.Run("DELETE FROM codes WHERE subject = ?", subject);
}

}
