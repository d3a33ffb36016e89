/*
 * Issues tokens and finds their accounts again through the database. The plain token leaves Issue
 * once; afterwards a token that comes in is hashed to find its row. Issue also clears expired rows
 * of all accounts and limits how many one account has of a use.
 */
#include "backend-server/data/Tokens.h"

#include "backend-server/data/Security.h"

namespace Server {

namespace {

// Of each use. Whoever signs in again and again keeps the latest.
constexpr std::int64_t MostOfOne = 50;

}

Tokens::Tokens(Database& database, std::function<std::int64_t()> now) : _database(database), _now(std::move(now)) {}

std::string Tokens::Issue(std::string_view account, std::string_view use, std::chrono::milliseconds life) {
    const std::string token = RandomToken();
    _database.Run("DELETE FROM tokens WHERE expires <= ?", _now());
    _database.Run("INSERT INTO tokens (hash, account, use, expires) VALUES (?, ?, ?, ?)", Sha256({token}), account, use,
                  _now() + life.count());
    // Those that expire last stay; among equal times the higher rowid, usually the newer row,
    // wins.
    _database.Run("DELETE FROM tokens WHERE account = ?1 AND use = ?2 AND hash NOT IN "
                  "(SELECT hash FROM tokens WHERE account = ?1 AND use = ?2 ORDER BY expires DESC, rowid DESC LIMIT ?3)",
                  account, use, MostOfOne);
    return token;
}

std::string Tokens::AccountOf(std::string_view token, std::string_view use) const {
    if (token.empty()) return {};
    // Expired rows stay until the next Issue, so the time is checked here too.
    const auto rows = _database.Run("SELECT account FROM tokens WHERE hash = ? AND use = ? AND expires > ?", Sha256({token}), use, _now());
    return rows.empty() ? std::string() : rows[0].Text(0);
}

void Tokens::Prolong(std::string_view token, std::chrono::milliseconds life) {
    _database.Run("UPDATE tokens SET expires = ? WHERE hash = ?", _now() + life.count(), Sha256({token}));
}

void Tokens::RevokeOthers(std::string_view account, std::string_view kept) {
    // This covers every use, so access and refresh tokens go alike.
    _database.Run("DELETE FROM tokens WHERE account = ? AND hash <> ?", account, Sha256({kept}));
}

}
