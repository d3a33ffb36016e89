/*
 * Serves files by path from two sources: published content, and the database rows of the account
 * that asks. Reads try published content first, and changes are refused wherever it has the path,
 * so both sources agree on who owns a path. An upload takes disk space, stores the file and then
 * drops the account's oldest files beyond the limits.
 */
#include "backend-server/services/Storage.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Content.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Json.h"
#include "backend-server/data/Security.h"

namespace Server {

namespace {

constexpr std::int64_t FilesKept = 50;
const std::string ContentFolder = "files/";

Refusal NotFound() { return {404, "file_not_found", "There is no such file"}; }

}

Storage::Storage(Router& router, Database& database, const Content& content, DiskSpace& space, const Settings& settings)
    : _database(database), _content(content), _space(space), _settings(settings) {
    router.Add("GET", "/api/storage/*/**", Access::Signed, [this](const Call& call) { return Download(call); });
    router.Add("GET", "/api/storage-info/*/**", Access::Signed, [this](const Call& call) { return Info(call); });
    router.Add("POST", "/api/storage/*/**", Access::SignedIn, [this](const Call& call) { return Upload(call); });
    router.Add("DELETE", "/api/storage/*/**", Access::SignedIn, [this](const Call& call) { return Delete(call); });
}

Answer Storage::Download(const Call& call) const { return {Read(call), "application/octet-stream"}; }

Answer Storage::Info(const Call& call) const {
    const std::string file = Read(call);
    // Both values come from the same Read that Download uses, so they describe exactly the bytes
    // it would send.
    return {JsonWriter().Text("checksum", Sha256({file})).Number("size", std::ssize(file)).Done()};
}

Answer Storage::Upload(const Call& call) {
    const std::string path = call.Rest(1);
    CheckMayChange(path);
    const auto old = _database.Run("SELECT length(content) FROM files WHERE path = ? AND account = ?", path, call.Account);
    // Only the growth is charged: replacing 300 bytes with 500 takes 200, and replacing 500 with
    // 300 passes -200.
    _space.Take(call.Account, call.Address, std::ssize(call.Body) - (old.empty() ? 0 : old[0].Number(0)));
    // As a blob, the content is measured by length() in bytes; as text it would be counted in
    // characters, and the sums here would be too small.
    _database.Run("INSERT OR REPLACE INTO files (path, account, modified, content) VALUES (?, ?, ?, CAST(? AS BLOB))", path, call.Account,
                  _settings.Now(), call.Body);
    // Numbers the account's files from the newest and adds up their sizes; a file goes when it is
    // past the 50th or its running sum exceeds the quota. The rowid decides between files saved in
    // the same millisecond.
    _database.Run("DELETE FROM files WHERE account = ?1 AND path IN (SELECT path FROM "
                  "(SELECT path, row_number() OVER newest AS number, sum(length(content)) OVER newest AS bytes FROM files "
                  "WHERE account = ?1 WINDOW newest AS (ORDER BY modified DESC, rowid DESC ROWS UNBOUNDED PRECEDING)) "
                  "WHERE number > ?2 OR bytes > ?3)",
                  call.Account, FilesKept, Settings::Quota);
    return {};
}

Answer Storage::Delete(const Call& call) {
    const std::string path = call.Rest(1);
    CheckMayChange(path);
    // Deleting a path that has no row succeeds too, so a client can repeat the request.
    _database.Run("DELETE FROM files WHERE path = ? AND account = ?", path, call.Account);
    return {};
}

std::string Storage::Read(const Call& call) const {
    const std::string path = call.Rest(1);
    // Published content wins over a player's own file at the same path.
    if (auto published = _content.Read(ContentFolder + path)) return std::move(*published);
    const auto rows = _database.Run("SELECT content FROM files WHERE path = ? AND account = ?", path, call.Account);
    if (rows.empty()) throw NotFound();
    return rows[0].Text(0);
}

void Storage::CheckMayChange(const std::string& path) const {
    if (_content.Read(ContentFolder + path)) throw Refusal(403, "file_not_yours", "This file belongs to somebody else");
}

}
