/*
 * Stores saved games as JSON, one for each account and name, and gives them out through links that
 * work for ten minutes. Save checks the room and writes, and Info tells the time and checksum of
 * what is stored. Link issues a token for the account and the name, and Download, which needs no
 * sign-in, finds the account by that token.
 */
#include "backend-server/services/Records.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Json.h"
#include "backend-server/data/Security.h"
#include "backend-server/data/Tokens.h"

namespace Server {

namespace {

using namespace std::chrono_literals;

constexpr std::chrono::minutes LinkLife = 10min;
constexpr std::int64_t MostNames = 50;
constexpr std::string_view LinkQuery = "?key=";

Refusal NotFound() { return {404, "record_not_found", "There is no saved game"}; }

}

Records::Records(Router& router, Database& database, Tokens& tokens, DiskSpace& space, const Settings& settings)
    : _database(database), _tokens(tokens), _space(space), _settings(settings) {
    router.Add("GET", "/api/v1/hashable/info/**", Access::SignedIn, [this](const Call& call) { return Info(call); });
    router.Add("GET", "/api/v1/hashable/**", Access::SignedIn, [this](const Call& call) { return Link(call); });
    router.Add("POST", "/api/v1/hashable/**", Access::SignedIn, [this](const Call& call) { return Save(call); });
    router.Add("GET", "/api/v1/copies/**", Access::Open, [this](const Call& call) { return Download(call); });
}

Answer Records::Save(const Call& call) {
    // SQLite takes the record out of the request as it was written: no number is read and printed anew.
    const auto sent = _database.Run("SELECT json_extract(?1, '$.Hashable') "
                                    "WHERE CASE WHEN json_valid(?1) THEN json_type(?1, '$.Hashable') = 'object' END",
                                    call.Body);
    if (sent.empty()) throw Refusal(400, "no_record", "The request holds no saved game");
    const std::string record = sent[0].Text(0);
    // How many others there are, their bytes, and those of the one that is replaced.
    const Row stored = _database.Run("SELECT total(name <> ?2), total((name <> ?2) * bytes), total((name = ?2) * bytes) FROM "
                                     "(SELECT name, length(CAST(record AS BLOB)) AS bytes FROM records WHERE account = ?1)",
                                     call.Account, call.Rest(0))[0];
    const std::int64_t size = std::ssize(record);
    // The record that is replaced counts for neither limit, so an account with all 50 names can
    // still save under each of them.
    if (stored.Number(0) >= MostNames || stored.Number(1) + size > Settings::Quota)
        throw Refusal(413, "too_much_stored", "There is no room for another saved game");
    // Only the growth is taken: 40 bytes replaced by 30 give -10.
    _space.Take(call.Account, call.Address, size - stored.Number(2));
    // The checksum is that of the whole request, not of the record alone.
    _database.Run("INSERT OR REPLACE INTO records (account, name, modified, checksum, record) VALUES (?, ?, ?, ?, ?)", call.Account,
                  call.Rest(0), _settings.Now(), Sha256({call.Body}), record);
    return Info(call);
}

Answer Records::Info(const Call& call) {
    const auto rows = _database.Run("SELECT modified, checksum FROM records WHERE account = ? AND name = ?", call.Account, call.Rest(0));
    if (rows.empty()) throw NotFound();
    return {JsonWriter().Text("lastModified", DateText(rows[0].Number(0))).Text("checksum", rows[0].Text(1)).Done()};
}

Answer Records::Link(const Call& call) {
    // Called for its refusal, so that no link is made for a game that doesn't exist.
    Info(call);
    const std::string name = call.Rest(0);
    // Download builds the same words from its own path to look up the token, so the two must stay
    // alike.
    const std::string token = _tokens.Issue(call.Account, "copy of " + name, LinkLife);
    // The rest of the path is kept as it was requested: /api/v1/hashable/a/b becomes
    // /api/v1/copies/a/b, followed by the key.
    const std::string path = call.Target.substr(std::string_view("/api/v1/hashable").size());
    return {call.Host + "/api/v1/copies" + path + std::string(LinkQuery) + token, "text/plain"};
}

Answer Records::Download(const Call& call) {
    const std::string name = call.Rest(0);
    const std::size_t query = call.Target.find(LinkQuery);
    // All that follows the key's name is the token; without one, an empty token is looked up.
    const std::string token = query == std::string::npos ? "" : call.Target.substr(query + LinkQuery.size());
    const std::string account = _tokens.AccountOf(token, "copy of " + name);
    const auto rows = _database.Run("SELECT record FROM records WHERE account = ? AND name = ?", account, name);
    if (rows.empty()) throw NotFound();
    return {rows[0].Text(0)};
}

}
