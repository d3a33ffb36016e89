#include "engine/storage/KeyValueStore.h"

#include "engine/storage/Files.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <charconv>
#include <sqlite3.h>

namespace Engine {

namespace {

// How long a write waits for somebody who looks into the file from outside.
constexpr int PatienceInMilliseconds = 2000;

// The file itself is broken; opening it again won't help.
struct DamagedException : Exception {
    using Exception::Exception;
};

class Statement {
public:
    Statement(sqlite3* database, const char* text) { Code = sqlite3_prepare_v2(database, text, -1, &_statement, nullptr); }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;

    // Binds the texts in their order and runs it, for a statement without an answer.
    int Run(std::initializer_list<std::string_view> texts) {
        int place = 0;
        for (const std::string_view text : texts) {
            sqlite3_bind_text64(_statement, ++place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
        }
        sqlite3_step(_statement);
        return sqlite3_reset(_statement);
    }
    bool Next() { return (Code = sqlite3_step(_statement)) == SQLITE_ROW; }
    std::string Text(int column) {
        const char* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
        return text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(_statement, column))) : "";
    }

    int Code;

private:
    sqlite3_stmt* _statement = nullptr;
};

}

KeyValueStore::KeyValueStore(std::filesystem::path file) : _file(std::move(file)) {
    try {
        try {
            Open();
        } catch (const DamagedException& damaged) {
            PutAside(damaged.Message());
            Open();
        }
    } catch (...) {
        Close();
        throw;
    }
}

KeyValueStore::~KeyValueStore() { Close(); }

void KeyValueStore::Open() {
    Check(sqlite3_open_v2(_file.c_str(), &_database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr));
    // Such a file is opened all the same, and only the first change would fail.
    if (sqlite3_db_readonly(_database, "main") == 1) throw Exception("The game's data in " + _file.string() + " can't be written");
    sqlite3_busy_timeout(_database, PatienceInMilliseconds);
    Do("PRAGMA journal_mode = WAL");
    // Each transaction reaches the disk before it counts as written. With less, a power cut would take back the last ones.
    Do("PRAGMA synchronous = FULL");

    Statement check(_database, "PRAGMA quick_check");
    while (check.Next()) {
        if (check.Text(0) != "ok") throw DamagedException(_file.string() + " is damaged");
    }
    Check(check.Code);

    Do("CREATE TABLE IF NOT EXISTS Entries (Key TEXT PRIMARY KEY, Value TEXT NOT NULL)");
    Statement entries(_database, "SELECT Key, Value FROM Entries");
    while (entries.Next()) _values[entries.Text(0)] = entries.Text(1);
    Check(entries.Code);
}

void KeyValueStore::Close() {
    sqlite3_close(_database);
    _database = nullptr;
}

void KeyValueStore::PutAside(const std::string& reason) {
    Close();
    _values.clear();
    const std::string aside = Files::NameForDamaged(_file);
    // Its log goes first: a new database must not find that of the old one.
    for (const char* part : {"-wal", "-shm", ""}) {
        std::error_code error;
        std::filesystem::rename(_file.string() + part, aside + part, error);
    }
    Log::Error(reason + ". It was kept as " + aside + ", and a new one begun.");
}

bool KeyValueStore::Has(std::string_view key) const {
    const std::scoped_lock lock(_lock);
    return _values.contains(key);
}

std::string KeyValueStore::Get(std::string_view key) const {
    const std::scoped_lock lock(_lock);
    const auto found = _values.find(key);
    return found == _values.end() ? "" : found->second;
}

int KeyValueStore::GetInt(std::string_view key) const {
    const std::string text = Get(key);
    int value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

std::vector<std::string> KeyValueStore::KeysWith(std::string_view prefix) const {
    const std::scoped_lock lock(_lock);
    std::vector<std::string> keys;
    for (auto entry = _values.lower_bound(prefix); entry != _values.end() && entry->first.starts_with(prefix); ++entry)
        keys.push_back(entry->first);
    return keys;
}

void KeyValueStore::Set(std::string key, std::string value) { Write({{std::move(key), std::move(value)}}); }
void KeyValueStore::SetInt(std::string key, int value) { Set(std::move(key), std::to_string(value)); }
void KeyValueStore::Delete(std::string key) { Write({{std::move(key), std::nullopt}}); }

void KeyValueStore::Write(std::vector<Change> changes) {
    const std::scoped_lock lock(_lock);
    try {
        Do("BEGIN IMMEDIATE");
        Statement set(_database, "INSERT INTO Entries VALUES (?1, ?2) ON CONFLICT (Key) DO UPDATE SET Value = ?2");
        Check(set.Code);
        Statement remove(_database, "DELETE FROM Entries WHERE Key = ?1");
        Check(remove.Code);
        for (const auto& [key, value] : changes) Check(value ? set.Run({key, *value}) : remove.Run({key}));
        Do("COMMIT");
    } catch (...) {
        sqlite3_exec(_database, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
    for (auto& [key, value] : changes) {
        if (value)
            _values[key] = std::move(*value);
        else
            _values.erase(key);
    }
}

void KeyValueStore::Check(int code) const {
    if (code == SQLITE_OK || code == SQLITE_DONE) return;
    const std::string reason = _database ? sqlite3_errmsg(_database) : sqlite3_errstr(code);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) throw DamagedException(_file.string() + " is damaged: " + reason);
    throw Exception("The game's data in " + _file.string() + " can't be read or written: " + reason);
}

void KeyValueStore::Do(const char* command) { Check(sqlite3_exec(_database, command, nullptr, nullptr, nullptr)); }

}
