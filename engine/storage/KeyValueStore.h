#pragma once

struct sqlite3;

namespace Engine {

// Texts by key, kept in a file. What a call has written when it returns is safe, whether the process is killed or the power
// fails; a call that throws (a full disk) has changed nothing. All is read once, when the store is opened, so reading costs
// no more than a look into a map, and of a long text that has changed a little only that is written. Any thread may use it, one
// at a time.
//
// A damaged file is put aside under a name beside it, with a line in the log, and the store begins anew.
class KeyValueStore {
public:
    struct Change {
        std::string Key;
        // Nothing: the key goes.
        std::optional<std::string> Value;
    };

    explicit KeyValueStore(std::filesystem::path file);
    ~KeyValueStore();
    KeyValueStore(const KeyValueStore&) = delete;

    bool Has(std::string_view key) const;
    // A missing key reads as "".
    std::string Get(std::string_view key) const;
    // Whether that is what it would read, without a copy.
    bool Holds(std::string_view key, std::string_view value) const;
    // 0 when the key is missing or holds no number.
    int GetInt(std::string_view key) const;
    // They are sorted by their bytes.
    std::vector<std::string> KeysWith(std::string_view prefix) const;

    void Set(std::string key, std::string value);
    void SetInt(std::string key, int value);
    void Delete(std::string key);
    // All of these or, when it throws, none: much faster than one by one. What the keys held before is left in them, for those
    // who want to use its memory again.
    void Write(std::vector<Change>&& changes);

private:
    // A part of a long text, as it lies in the file.
    struct Piece {
        std::int64_t Number;
        std::size_t Length;
    };
    using Pieces = std::vector<Piece>;

    void Open();
    void OpenPieces();
    void Close();
    // Writes a long text, or removes it when nothing is left of it; says what it is made of now.
    Pieces WritePieces(const std::string& key, std::string_view value);
    void PutAside(const std::string& reason);
    void Check(int code) const;
    void Do(const char* command);

    std::filesystem::path _file;
    sqlite3* _database = nullptr;
    std::map<std::string, std::string, std::less<>> _values;
    // Those of the long ones.
    std::map<std::string, Pieces, std::less<>> _pieces;
    mutable std::mutex _lock;
};

}
