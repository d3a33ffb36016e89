#pragma once

namespace Server {

class Database;
struct Settings;

// Keeps the disk from being filled. Each player has a quota of their own, Settings::Quota; this is about all of them together. From one
// address only so much is stored in a day, new guests have less of that, and what is left of the disk at last is for those who already
// play.
class DiskSpace {
public:
    DiskSpace(Database& database, const Settings& settings);

    // To be asked before somebody gets a new account. Throws a Refusal when only known players still have room.
    void CheckForNewGuest() const;
    // To be asked before a player stores so many bytes more than they had. Throws a Refusal when there is no room for them.
    void Take(const std::string& account, const std::string& address, std::int64_t bytes);

private:
    struct Day {
        std::int64_t Begin = 0;
        std::int64_t Bytes = 0;
    };

    Database& _database;
    const Settings& _settings;
    // What came from each address since it began to store something, for a day.
    std::unordered_map<std::string, Day> _stored;
    std::int64_t _nextSweep = 0;
};

}
