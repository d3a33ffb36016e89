/*
 * Keeps texts in a map and in an SQLite file. Opening checks the file and reads all of it; after
 * that, reading looks only into the map, and each change goes through Write. Long texts are cut
 * into pieces at places that their own letters choose, so a small change leaves most rows alone.
 * Check turns result codes into exceptions, and the one for damage makes the constructor put the
 * file aside and open a new one.
 */
#include "engine/storage/KeyValueStore.h"

#include "engine/storage/Files.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <charconv>
#include <ranges>
#include <sqlite3.h>
#include <sstream>

namespace Engine {

namespace {

// How long a write waits for somebody who looks into the file from outside.
constexpr int PatienceInMilliseconds = 2000;

// A longer text lies in pieces, of which a change writes only those that are new: a player who owns a lot has a long list, and
// adds to it all the time.
constexpr std::size_t LongestEntry = 32 << 10;
// The shortest length also gives IsEnd the eight letters it looks back at; the longest bounds a
// piece in which no end turns up.
constexpr std::size_t ShortestPiece = 4 << 10, LongestPiece = 64 << 10;
// How long pieces are on average: 2^12 characters beyond the shortest.
constexpr int EndBits = 12;

// Whether the letters before it make this place the end of a piece.
bool IsEnd(const char* place) {
    constexpr std::uint64_t spread = 0x9E3779B97F4A7C15;
    std::uint64_t letters;
    std::memcpy(&letters, place - sizeof letters, sizeof letters);
    // The product wraps at 64 bits, and its top 12 depend on all eight letters. They are all 0 for
    // about one place in 2^12 = 4096.
    return letters * spread >> (64 - EndBits) == 0;
}

// Cuts a text where its own letters say so: what is the same in two texts is cut alike, wherever it stands in them.
std::vector<std::string_view> Cut(std::string_view text) {
    std::vector<std::string_view> pieces;
    while (!text.empty()) {
        // A text of 3000 characters is one piece; a longer one has pieces of 4096 to 65536, and
        // only the last may be shorter.
        std::size_t length = std::min(text.size(), ShortestPiece);
        while (length < std::min(text.size(), LongestPiece) && !IsEnd(text.data() + length)) ++length;
        pieces.push_back(text.substr(0, length));
        text.remove_prefix(length);
    }
    return pieces;
}

// The file itself is broken; opening it again won't help.
struct DamagedException : Exception {
    using Exception::Exception;
};

// A prepared statement, freed when it goes out of scope. Code holds the result of preparing it and
// then of the latest Next, so it is checked after a loop over the rows.
class Statement {
public:
    Statement(sqlite3* database, const char* text) { Code = sqlite3_prepare_v2(database, text, -1, &_statement, nullptr); }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;

    // Binds the texts in their order and runs it, for a statement without an answer.
    int Run(std::initializer_list<std::string_view> texts) {
        int place = 0;
        for (const std::string_view text : texts) {
            // Places count from 1. SQLITE_STATIC means that the text isn't copied, so it has to
            // live until the step is done.
            sqlite3_bind_text64(_statement, ++place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
        }
        sqlite3_step(_statement);
        // The reset reports the error of the step again, and makes the statement ready for the
        // next run.
        return sqlite3_reset(_statement);
    }
    bool Next() { return (Code = sqlite3_step(_statement)) == SQLITE_ROW; }
    std::string Text(int column) {
        const char* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
        return text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(_statement, column))) : "";
    }
    std::int64_t Number(int column) { return sqlite3_column_int64(_statement, column); }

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
        // No destructor runs after a throw here, so the database is closed by hand.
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

    // It gives the single row "ok" for a sound file. This comes before the reading, so that damage
    // shows before a value is used.
    Statement check(_database, "PRAGMA quick_check");
    while (check.Next()) {
        if (check.Text(0) != "ok") throw DamagedException(_file.string() + " is damaged");
    }
    Check(check.Code);

    Do("CREATE TABLE IF NOT EXISTS Entries (Key TEXT PRIMARY KEY, Value TEXT NOT NULL)");
    Statement entries(_database, "SELECT Key, Value FROM Entries");
    while (entries.Next()) _values[entries.Text(0)] = entries.Text(1);
    Check(entries.Code);
    OpenPieces();
}

void KeyValueStore::OpenPieces() {
    Do("CREATE TABLE IF NOT EXISTS Pieces (Number INTEGER PRIMARY KEY, Value TEXT NOT NULL)");
    Do("CREATE TABLE IF NOT EXISTS LongEntries (Key TEXT PRIMARY KEY, Pieces TEXT NOT NULL)");
    // An earlier version of the game, which knows of no pieces, has written since.
    Do("DELETE FROM LongEntries WHERE Key IN (SELECT Key FROM Entries)");
    std::unordered_map<std::int64_t, std::string> texts;
    Statement pieces(_database, "SELECT Number, Value FROM Pieces");
    while (pieces.Next()) texts[pieces.Number(0)] = pieces.Text(1);
    Check(pieces.Code);
    Statement entries(_database, "SELECT Key, Pieces FROM LongEntries");
    while (entries.Next()) {
        const std::string key = entries.Text(0);
        std::istringstream numbers(entries.Text(1));
        for (std::int64_t number; numbers >> number;) {
            const auto text = texts.find(number);
            if (text == texts.end()) throw DamagedException(_file.string() + " is damaged: a piece of " + key + " is missing");
            // Keys with a row in Entries were taken out of LongEntries above, or the pieces would
            // be added to the value read from there.
            _values[key] += text->second;
            _pieces[key].push_back({number, text->second.size()});
        }
    }
    Check(entries.Code);
}

void KeyValueStore::Close() {
    sqlite3_close(_database);
    _database = nullptr;
}

void KeyValueStore::PutAside(const std::string& reason) {
    Close();
    _values.clear();
    _pieces.clear();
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

bool KeyValueStore::Holds(std::string_view key, std::string_view value) const {
    const std::scoped_lock lock(_lock);
    const auto found = _values.find(key);
    return found == _values.end() ? value.empty() : found->second == value;
}

int KeyValueStore::GetInt(std::string_view key) const {
    // Get takes the lock, which can't be taken twice, so none is taken here. "12 apples" reads as
    // 12; a number beyond int leaves 0.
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

// The file is changed first, in one transaction, and the maps only after the commit, so a failed
// write leaves them as they were.
void KeyValueStore::Write(std::vector<Change>&& changes) {
    const std::scoped_lock lock(_lock);
    std::map<std::string, Pieces> pieces;
    try {
        // This takes the right to write at once, so waiting for another process happens here and
        // not halfway through.
        Do("BEGIN IMMEDIATE");
        Statement set(_database, "INSERT INTO Entries VALUES (?1, ?2) ON CONFLICT (Key) DO UPDATE SET Value = ?2");
        Check(set.Code);
        Statement remove(_database, "DELETE FROM Entries WHERE Key = ?1");
        Check(remove.Code);
        // Of several changes to a key the last one counts.
        for (const auto& [key, value] : changes | std::views::reverse) {
            // With a = 1 and a = 2 in one call, 2 is met first and written, and 1 is skipped.
            const auto [written, isFirst] = pieces.try_emplace(key);
            if (!isFirst) continue;
            const bool isLong = value && value->size() > LongestEntry;
            // A text that was long and is so no more is written as an empty one, which removes its
            // pieces.
            if (isLong || _pieces.contains(key)) written->second = WritePieces(key, isLong ? *value : std::string_view());
            // A key lies in one table only, so a long one leaves Entries.
            Check(value && !isLong ? set.Run({key, *value}) : remove.Run({key}));
        }
        Do("COMMIT");
    } catch (...) {
        // Do isn't used, as its exception would take the place of the first.
        sqlite3_exec(_database, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
    for (auto& [key, written] : pieces) {
        if (written.empty())
            _pieces.erase(key);
        else
            _pieces[key] = std::move(written);
    }
    // This runs forwards, so the last change to a key wins here too. The swap leaves the old text
    // to the caller.
    for (auto& [key, value] : changes) {
        if (value)
            _values[key].swap(*value);
        else
            _values.erase(key);
    }
}

// Keeps the pieces that the old and the new text share and writes the others. It needs the
// transaction of Write, and _values and _pieces still as they were before it.
KeyValueStore::Pieces KeyValueStore::WritePieces(const std::string& key, std::string_view value) {
    Pieces old, written;
    if (const auto known = _pieces.find(key); known != _pieces.end()) old = known->second;
    std::string_view oldText = old.empty() ? std::string_view() : _values.find(key)->second;
    std::vector<std::string_view> oldTexts;
    for (const Piece& piece : old) {
        oldTexts.push_back(oldText.substr(0, piece.Length));
        oldText.remove_prefix(piece.Length);
    }

    Statement add(_database, "INSERT INTO Pieces (Value) VALUES (?1)");
    Check(add.Code);
    Statement remove(_database, "DELETE FROM Pieces WHERE Number = ?1");
    Check(remove.Code);
    const auto removeUntil = [&](std::size_t& next, std::size_t end) {
        for (; next < end; ++next) Check(remove.Run({std::to_string(old[next].Number)}));
    };
    std::string numbers;
    std::size_t next = 0;
    for (const std::string_view text : Cut(value)) {
        // The search begins at next, so kept pieces stay in order. When A B C, numbered 1 2 3,
        // becomes A X C, A is kept, X is added, say as 4, and at C the skipped B is removed; the
        // list is then "1 4 3 ".
        const auto same = std::find(oldTexts.begin() + static_cast<std::ptrdiff_t>(next), oldTexts.end(), text);
        if (same != oldTexts.end()) {
            removeUntil(next, static_cast<std::size_t>(same - oldTexts.begin()));
            written.push_back(old[next++]);
        } else {
            Check(add.Run({text}));
            // An INTEGER PRIMARY KEY is the row's own id, so this is the Number of the new piece.
            written.push_back({sqlite3_last_insert_rowid(_database), text.size()});
        }
        numbers += std::to_string(written.back().Number) + " ";
    }
    removeUntil(next, old.size());

    Statement list(_database, written.empty() ? "DELETE FROM LongEntries WHERE Key = ?1"
                                              : "INSERT INTO LongEntries VALUES (?1, ?2) ON CONFLICT (Key) DO UPDATE SET Pieces = ?2");
    Check(list.Code);
    Check(written.empty() ? list.Run({key}) : list.Run({key, numbers}));
    return written;
}

void KeyValueStore::Check(int code) const {
    if (code == SQLITE_OK || code == SQLITE_DONE) return;
    const std::string reason = _database ? sqlite3_errmsg(_database) : sqlite3_errstr(code);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) throw DamagedException(_file.string() + " is damaged: " + reason);
    throw Exception("The game's data in " + _file.string() + " can't be read or written: " + reason);
}

void KeyValueStore::Do(const char* command) { Check(sqlite3_exec(_database, command, nullptr, nullptr, nullptr)); }

}
