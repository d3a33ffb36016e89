#pragma once

struct sqlite3;

namespace Server {

// A value handed to a statement.
using Value = std::variant<std::nullptr_t, std::int64_t, double, std::string_view>;

// One row of a result, its columns counted from 0.
class Row {
public:
    bool IsNull(int column) const { return !_columns[column]; }
    std::string Text(int column) const { return _columns[column].value_or(std::string()); }
    std::int64_t Number(int column) const;
    double Real(int column) const;

private:
    friend class Database;
    std::vector<std::optional<std::string>> _columns;
};

// The backend's tables in one SQLite file. What a committed transaction has written survives a kill and a power cut.
// A file that can't be read, or that a newer backend wrote, is put aside as "….damaged-N" and a new one begins, with
// whatever can still be read from the old one.
class Database {
public:
    explicit Database(std::filesystem::path file);

    // Runs one statement, with a value for each "?" in it.
    std::vector<Row> Run(std::string_view sql, const auto&... values) { return RunWith(sql, {Value(values)...}); }

    // Runs the work as one transaction, which an exception undoes.
    void InTransaction(const std::function<void()>& work);
    // Within a transaction: what was written so far stays, also when an exception follows.
    void Keep();

private:
    std::vector<Row> RunWith(std::string_view sql, std::initializer_list<Value> values);
    void Open();
    void StartAnew();

    struct Closer {
        void operator()(sqlite3* connection) const;
    };

    std::filesystem::path _file;
    // Empty after the file could not be opened again: the next transaction tries once more.
    std::unique_ptr<sqlite3, Closer> _connection;
};

}
