/*
 * Decides whether more bytes may be stored, from a tally for each address and the free space of
 * the disk. The tallies live in memory only, so a restart begins them at zero, and a day runs from
 * an address's first store, not from midnight.
 */
#include "backend-server/data/DiskSpace.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Database.h"
#include "backend-server/http/Call.h"

namespace Server {

namespace {

constexpr std::int64_t DayLength = 24LL * 60 * 60 * 1000;
// A school may play behind one address, and its players begin on the same day.
constexpr std::int64_t MostOfNewGuests = 128 << 20, MostOfAll = 1 << 30;

}

DiskSpace::DiskSpace(Database& database, const Settings& settings) : _database(database), _settings(settings) {}

void DiskSpace::CheckForNewGuest() const {
    std::error_code error;
    // When the free space can't be found out, guests are let in.
    const std::filesystem::space_info disk = std::filesystem::space(_settings.DataFolder, error);
    if (!error && disk.available < _settings.KeptForPlayers)
        throw Refusal(507, "backend_full", "There is no room for new players at the moment. Please try again later.");
}

void DiskSpace::Take(const std::string& account, const std::string& address, std::int64_t bytes) {
    // Storing less gives nothing back to the tally.
    if (bytes <= 0) return;
    const std::int64_t now = _settings.Now();
    const auto isOver = [now](const auto& entry) { return entry.second.Begin + DayLength <= now; };
    if (now >= _nextSweep) {
        std::erase_if(_stored, isOver);
        _nextSweep = now + DayLength;
    }
    const auto entry = _stored.try_emplace(address, now).first;
    if (isOver(*entry)) entry->second = {now};

    // An account that is unknown or younger than a day finds no row and counts as a new guest.
    const auto known = _database.Run("SELECT 1 FROM accounts WHERE id = ? AND created <= ?", account, now - DayLength);
    if (known.empty()) CheckForNewGuest();
    if (entry->second.Bytes + bytes > (known.empty() ? MostOfNewGuests : MostOfAll))
        throw Refusal(413, "too_much_stored", "There is no room for more today");
    // Counted only once nothing was refused: a new guest at 120 MiB who asks for 10 more exceeds
    // 128, and the tally stays at 120.
    entry->second.Bytes += bytes;
}

}
