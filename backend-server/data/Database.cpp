/*
 * Keeps one SQLite connection and runs statements on it, each compiled anew and its rows copied
 * out as text. Opening sets the connection up and brings older tables up to date. SQLite's reports
 * of corruption become Damaged, which the constructor and InTransaction answer with StartAnew: it
 * moves the file aside, opens a new one and copies over the rows that can be read. A Run outside
 * InTransaction commits on its own, and damage found there goes to the caller without a new start.
 */
#include "backend-server/data/Database.h"

#include "backend-server/data/Security.h"
#include "engine/storage/Files.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <sqlite3.h>

namespace Server {

namespace {

// Stored in the file as user_version. It has to rise with each change of Schema, because files
// that already carry this number skip the script.
constexpr int Version = 7;
// How long a statement waits for a lock held by another connection before it fails.
constexpr int BusyMilliseconds = 2000;

// With a write-ahead log, FULL syncs the log at each commit; a lower level could lose the latest
// commits in a power cut.
constexpr const char* Settings = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;";

// Brings a database of any earlier version up to this one. Until version 2, all accounts shared the names of their files,
// and codes, which live for minutes, were stored in another way.
// Deleted accounts keep their row, without anything personal, so that their ID never comes back.
constexpr const char* Schema = R"(
BEGIN;
CREATE TABLE IF NOT EXISTS accounts (
    id TEXT PRIMARY KEY, email TEXT UNIQUE COLLATE NOCASE, password TEXT, nickname TEXT NOT NULL DEFAULT '', gender INTEGER NOT NULL DEFAULT 0,
    birthdate TEXT, avatar TEXT NOT NULL DEFAULT '', background TEXT NOT NULL DEFAULT '', created INTEGER NOT NULL, deleted INTEGER NOT NULL DEFAULT 0);
CREATE TABLE IF NOT EXISTS devices (hash TEXT PRIMARY KEY, account TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS tokens (hash TEXT PRIMARY KEY, account TEXT NOT NULL, use TEXT NOT NULL, expires INTEGER NOT NULL);
CREATE INDEX IF NOT EXISTS tokens_by_account ON tokens (account, use);
CREATE INDEX IF NOT EXISTS tokens_by_end ON tokens (expires);
CREATE INDEX IF NOT EXISTS devices_by_account ON devices (account);
CREATE TABLE IF NOT EXISTS records (
    account TEXT NOT NULL, name TEXT NOT NULL, modified INTEGER NOT NULL, checksum TEXT NOT NULL, record TEXT NOT NULL, PRIMARY KEY (account, name));
DROP TABLE IF EXISTS codes;
CREATE TABLE codes (
    subject TEXT NOT NULL, hash TEXT NOT NULL, expires INTEGER NOT NULL, asker TEXT NOT NULL, used INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (subject, hash));
CREATE TABLE own_files (
    path TEXT NOT NULL, account TEXT NOT NULL, modified INTEGER NOT NULL, content BLOB NOT NULL, PRIMARY KEY (account, path));
CREATE TABLE IF NOT EXISTS files (path, account, modified, content);
INSERT INTO own_files SELECT path, account, modified, content FROM files ORDER BY rowid;
DROP TABLE files;
ALTER TABLE own_files RENAME TO files;
CREATE TABLE IF NOT EXISTS reports (id INTEGER PRIMARY KEY, account TEXT NOT NULL, received INTEGER NOT NULL, report TEXT NOT NULL);
CREATE INDEX IF NOT EXISTS reports_by_account ON reports (account);
CREATE TABLE IF NOT EXISTS promo_uses (account TEXT NOT NULL, code TEXT NOT NULL, PRIMARY KEY (account, code));
CREATE TABLE IF NOT EXISTS scores (
    board TEXT NOT NULL, start INTEGER NOT NULL, account TEXT NOT NULL, score REAL NOT NULL, payload TEXT NOT NULL, posted INTEGER NOT NULL,
    collected INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (board, start, account));
CREATE TABLE IF NOT EXISTS chats (id TEXT PRIMARY KEY, creator TEXT NOT NULL, payload TEXT NOT NULL);
CREATE INDEX IF NOT EXISTS chats_by_creator ON chats (creator);
CREATE TABLE IF NOT EXISTS chat_users (chat TEXT NOT NULL, account TEXT NOT NULL, payload TEXT NOT NULL, PRIMARY KEY (chat, account));
CREATE INDEX IF NOT EXISTS chats_by_user ON chat_users (account);
CREATE TABLE IF NOT EXISTS messages (
    id INTEGER PRIMARY KEY AUTOINCREMENT, chat TEXT NOT NULL, account TEXT NOT NULL, sent INTEGER NOT NULL, content TEXT NOT NULL,
    payload TEXT NOT NULL);
CREATE INDEX IF NOT EXISTS messages_by_chat ON messages (chat);
CREATE TABLE IF NOT EXISTS guilds (
    id TEXT PRIMARY KEY, name TEXT NOT NULL, description TEXT NOT NULL, emblem TEXT NOT NULL, region TEXT NOT NULL, places INTEGER NOT NULL,
    private INTEGER NOT NULL, points INTEGER NOT NULL DEFAULT 0, gold INTEGER NOT NULL DEFAULT 0);
CREATE TABLE IF NOT EXISTS participants (
    account TEXT PRIMARY KEY, guild TEXT NOT NULL DEFAULT '', role INTEGER NOT NULL DEFAULT 0, joined INTEGER NOT NULL DEFAULT 0,
    name TEXT NOT NULL, avatar TEXT NOT NULL, level INTEGER NOT NULL DEFAULT 0, power INTEGER NOT NULL DEFAULT 0,
    points INTEGER NOT NULL DEFAULT 0, social INTEGER NOT NULL DEFAULT 0);
CREATE INDEX IF NOT EXISTS participants_by_guild ON participants (guild);
CREATE TABLE IF NOT EXISTS guild_requests (account TEXT NOT NULL, guild TEXT NOT NULL, PRIMARY KEY (account, guild));
CREATE INDEX IF NOT EXISTS requests_by_guild ON guild_requests (guild);
CREATE TABLE IF NOT EXISTS gifts (
    sender TEXT NOT NULL, receiver TEXT NOT NULL, day INTEGER NOT NULL, collected INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (sender, receiver, day));
CREATE INDEX IF NOT EXISTS gifts_by_receiver ON gifts (receiver);
CREATE TABLE IF NOT EXISTS traders (account TEXT PRIMARY KEY, code TEXT NOT NULL, payload TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS trader_items (id INTEGER PRIMARY KEY, account TEXT NOT NULL, item TEXT NOT NULL);
CREATE INDEX IF NOT EXISTS items_by_trader ON trader_items (account);
CREATE TABLE IF NOT EXISTS trades (
    id TEXT PRIMARY KEY, sender TEXT NOT NULL, receiver TEXT NOT NULL, offered TEXT NOT NULL, wanted TEXT NOT NULL, status INTEGER NOT NULL,
    gems INTEGER NOT NULL, ends INTEGER NOT NULL, sender_done INTEGER NOT NULL DEFAULT 0, receiver_done INTEGER NOT NULL DEFAULT 0);
CREATE INDEX IF NOT EXISTS trades_by_end ON trades (status, ends);
CREATE INDEX IF NOT EXISTS trades_by_sender ON trades (sender);
CREATE INDEX IF NOT EXISTS trades_by_receiver ON trades (receiver);
)";
// What StartAnew carries over. A table of Schema that is not listed here would come out empty
// after a damaged file was replaced.
constexpr std::array Tables = {"accounts",       "devices", "tokens",  "records",      "codes",    "files",  "reports",
                               "promo_uses",     "scores",  "chats",   "chat_users",   "messages", "guilds", "participants",
                               "guild_requests", "gifts",   "traders", "trader_items", "trades"};

// Tells a file that has to be replaced from passing trouble such as a lock or a full disk, which
// must not cost anybody their database.
struct Damaged : Engine::Exception {
    using Exception::Exception;
};

using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

// Has to follow the failed call directly, since sqlite3_errmsg describes the latest call on the
// connection. The comparison counts on SQLite's default of returning primary result codes: with
// extended ones switched on, the variants of SQLITE_CORRUPT would no longer match.
[[noreturn]] void Fail(sqlite3* connection, int result) {
    const char* file = sqlite3_db_filename(connection, "main");
    const std::string message = "The database " + std::string(file ? file : "") + ": " + sqlite3_errmsg(connection);
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB) throw Damaged(message);
    throw Engine::Exception(message);
}

// Compiles only the first statement in the text; scripts of several go through Execute.
Statement Prepare(sqlite3* connection, std::string_view sql) {
    sqlite3_stmt* statement = nullptr;
    const int result = sqlite3_prepare_v2(connection, sql.data(), static_cast<int>(sql.size()), &statement, nullptr);
    if (result != SQLITE_OK) Fail(connection, result);
    return {statement, sqlite3_finalize};
}

void Execute(sqlite3* connection, const char* sql) {
    const int result = sqlite3_exec(connection, sql, nullptr, nullptr, nullptr);
    if (result != SQLITE_OK) Fail(connection, result);
}

// A nullptr matches no branch and leaves its parameter unbound, which SQLite reads as NULL.
// SQLITE_STATIC means that text is not copied, so it must live until the statement is done;
// RunWith finishes with the statement before it returns, while the caller's arguments still exist.
void Bind(sqlite3_stmt* statement, int index, const Value& value) {
    if (const auto* number = std::get_if<std::int64_t>(&value)) {
        sqlite3_bind_int64(statement, index, *number);
    } else if (const auto* real = std::get_if<double>(&value)) {
        sqlite3_bind_double(statement, index, *real);
    } else if (const auto* text = std::get_if<std::string_view>(&value)) {
        // A view of nothing may have no address, which SQLite would take for NULL.
        sqlite3_bind_text64(statement, index, text->empty() ? "" : text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8);
    }
}

// Copies what can be read of a table, from its start and from its end up to the first damaged page.
void CopyRows(sqlite3* from, sqlite3* to, const std::string& table) {
    // If rows 41 to 50 of 100 lie on a damaged page, the first pass copies 1 to 40 and the second
    // 100 down to 51.
    for (const char* order : {" ORDER BY rowid", " ORDER BY rowid DESC"}) {
        const Statement read = Prepare(from, "SELECT * FROM " + table + order);
        const int columns = sqlite3_column_count(read.get());
        std::string places = "?";
        for (int i = 1; i < columns; ++i) places += ", ?";
        // IGNORE passes over rows that the first pass has already brought; each table has a
        // primary key to recognise them by. Values go in by position, so a table with another
        // number of columns than the new one fails here and StartAnew skips it.
        const Statement write = Prepare(to, "INSERT OR IGNORE INTO " + table + " VALUES (" + places + ")");
        // Damage ends the loop just as the end of the table does, without an exception, so that
        // the other pass still gets its turn.
        while (sqlite3_step(read.get()) == SQLITE_ROW) {
            for (int i = 0; i < columns; ++i) sqlite3_bind_value(write.get(), i + 1, sqlite3_column_value(read.get(), i));
            sqlite3_step(write.get());
            // A statement that has been stepped takes no new values until it is reset.
            sqlite3_reset(write.get());
        }
    }
}

}

// NULL and text that doesn't begin with a number give 0; IsNull tells a NULL from a real 0.
std::int64_t Row::Number(int column) const { return std::strtoll(Text(column).c_str(), nullptr, 10); }
double Row::Real(int column) const { return std::strtod(Text(column).c_str(), nullptr); }

// Only Damaged leads to a new file. Any other failure to open reaches the caller and leaves the
// file in its place.
Database::Database(std::filesystem::path file) : _file(std::move(file)) {
    try {
        Open();
    } catch (const Damaged& error) {
        Engine::Log::Error(error.Message());
        StartAnew();
    }
}

void Database::Closer::operator()(sqlite3* connection) const { sqlite3_close(connection); }

void Database::Open() {
    // SQLite gives the files that it makes beside this one the same rights.
    KeepPrivate(_file);
    // A run that was killed can leave these two behind, and SQLite goes on using them with the
    // rights they have.
    for (const char* part : {"-wal", "-shm"}) {
        if (std::filesystem::exists(_file.string() + part)) KeepPrivate(_file.string() + part);
    }
    sqlite3* connection = nullptr;
    const int result = sqlite3_open(_file.c_str(), &connection);
    // Owned before the result is looked at: SQLite usually hands out a connection even when
    // opening fails, and it holds the message and has to be closed.
    _connection.reset(connection);
    try {
        if (result != SQLITE_OK) throw Engine::Exception("The database " + _file.string() + ": " + sqlite3_errmsg(connection));
        sqlite3_busy_timeout(connection, BusyMilliseconds);
        Execute(connection, Settings);
        const std::int64_t version = Run("PRAGMA user_version")[0].Number(0);
        // Nothing is broken in such a file, but Damaged is what makes the caller put it aside.
        // With Version at 7, a stored 8 ends here, 7 is used as it is, and 3 or the 0 of a new
        // file runs Schema.
        if (version > Version) throw Damaged(_file.string() + " was written by a newer version");
        // The number is set in the same transaction as the tables, so an upgrade that is cut short
        // leaves the old tables with the old number. Each upgrade drops the pending codes and
        // rebuilds files with its key of account and path; on a new file it copies from an empty
        // table.
        if (version < Version) Execute(connection, (Schema + ("PRAGMA user_version = " + std::to_string(Version)) + "; COMMIT;").c_str());
    } catch (...) {
        // Closing also rolls back a Schema script that failed halfway. The empty pointer tells
        // InTransaction to open the file again.
        _connection.reset();
        throw;
    }
}

// The old connection is closed before its files are renamed, and the new one is open before rows
// are copied into it.
void Database::StartAnew() {
    _connection.reset();
    const std::string aside = Engine::Files::NameForDamaged(_file);
    // SQLite finds the log by the name of the main file, so the three move together: the old
    // database keeps its latest commits, and the new one doesn't meet a foreign log. One that
    // doesn't exist is passed over.
    for (const char* part : {"-wal", "-shm", ""}) {
        std::error_code missing;
        std::filesystem::rename(_file.string() + part, aside + part, missing);
    }
    Engine::Log::Error("The backend begins a new database; the old one is kept as " + aside);
    Open();

    sqlite3* old = nullptr;
    sqlite3_open(aside.c_str(), &old);
    const std::unique_ptr<sqlite3, Closer> closer(old);
    // One transaction for all tables; otherwise each row would be committed and synced by itself.
    Run("BEGIN");
    for (const std::string table : Tables) {
        // Caught for each table, so that one that can't be read doesn't cost the others.
        try {
            CopyRows(old, _connection.get(), table);
        } catch (const Engine::Exception& error) { Engine::Log::Warning("Nothing could be saved of " + table + ". " + error.Message()); }
    }
    Run("COMMIT");
}

// Parameters are numbered from 1 and result columns from 0.
std::vector<Row> Database::RunWith(std::string_view sql, std::initializer_list<Value> values) {
    const Statement statement = Prepare(_connection.get(), sql);
    int index = 0;
    for (const Value& value : values) Bind(statement.get(), ++index, value);

    std::vector<Row> rows;
    int result;
    while ((result = sqlite3_step(statement.get())) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int i = 0; i < sqlite3_column_count(statement.get()); ++i) {
            // Numbers arrive here in their text form, which Row turns back. An empty value may
            // come as a null pointer, and the explicit size keeps zero bytes inside stored files.
            const char* bytes = static_cast<const char*>(sqlite3_column_blob(statement.get(), i));
            const int size = sqlite3_column_bytes(statement.get(), i);
            const bool isNull = sqlite3_column_type(statement.get(), i) == SQLITE_NULL;
            row._columns.push_back(isNull ? std::nullopt : std::optional(std::string(bytes ? bytes : "", size)));
        }
    }
    // The loop ends on an error too. Throwing here keeps a caller from taking the rows read so far
    // for the whole result.
    if (result != SQLITE_DONE) Fail(_connection.get(), result);
    return rows;
}

// After writing A, calling Keep and writing B, an exception undoes B but not A. Without an open
// transaction the COMMIT itself fails.
void Database::Keep() {
    Run("COMMIT");
    Run("BEGIN");
}

// Must not be nested: SQLite refuses a second BEGIN, and the handler below would then roll back
// the outer work. After damage the work is not repeated; the caller gets the exception, and the
// next transaction runs on the new database.
void Database::InTransaction(const std::function<void()>& work) {
    if (!_connection) Open();
    try {
        Run("BEGIN");
        work();
        Run("COMMIT");
    } catch (const Damaged&) {
        StartAnew();
        throw;
    } catch (...) {
        // SQLite ends a transaction by itself after some errors, such as a full disk, and none is
        // open when BEGIN failed. A ROLLBACK would then throw and hide the first exception.
        if (!sqlite3_get_autocommit(_connection.get())) Run("ROLLBACK");
        throw;
    }
}

}
