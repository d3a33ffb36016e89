#pragma once

#include "backend-server/data/Json.h"
#include "backend-server/http/Router.h"

namespace Server {

class Database;
class DiskSpace;
class Lines;
class Row;
struct Settings;

// Exchanges items between players. Each has an inventory here, which they post themselves and which only those see who know
// their code. An offer takes nothing away: when it is accepted, both must still own what they give, and then all items
// change hands in one transaction. Until a player has resolved such a trade, which says that their device has taken over the
// inventory as it is here, no other one is taken from them: it would be from before the trade.
class Trading {
public:
    Trading(Router& router, Lines& lines, Database& database, DiskSpace& space, const Settings& settings);

    // Takes back all offers that are open, and waits no longer for what the player hasn't taken over.
    void Forget(const std::string& account);

private:
    // The first two are open offers, to everybody or to one player.
    enum Status { Global, Direct, Accepted, Declined, Resolved };

    struct Trade {
        std::string Id;
        std::string Sender;
        std::string Receiver; // Empty while it is open to everybody.
        std::vector<std::string> Offered;
        std::vector<std::string> Wanted;
        std::int64_t Status;
        std::int64_t Gems;
        std::int64_t Ends;
        bool IsSenderDone;
        bool IsReceiverDone;
    };

    Answer GetTrader(const std::string& account, const JsonReader& json);
    Answer SetTrader(const std::string& account, const JsonReader& json);
    Answer List(const std::string& account, const JsonReader& json);
    Answer Send(const std::string& account, const JsonReader& json);
    // These say whether it is so now. Whoever didn't get the answer may ask again.
    Answer Accept(const std::string& account, const JsonReader& json);
    Answer Decline(const std::string& account, const JsonReader& json);
    Answer Resolve(const std::string& account, const JsonReader& json);

    void TakeOver(const std::string& account, const std::string& trade);

    // Makes the player a trader when they are none yet.
    void Enter(const std::string& account);
    std::string DescribeTrader(const std::string& account) const;
    void CheckFreeForTrade(const std::string& account) const;
    void CheckOwner(const std::string& account, const std::vector<std::string>& items) const;
    void Give(const std::vector<std::string>& items, const std::string& from, const std::string& to);

    static Trade Read(const Row& row);
    // One that the player may know of.
    Trade Get(const std::string& account, const JsonReader& json) const;
    std::string Describe(const Trade& trade, const std::string& reader) const;
    void Tell(const std::string& what, const std::string& trade) const;
    void EndOldOffers();

    Lines& _lines;
    Database& _database;
    DiskSpace& _space;
    const Settings& _settings;
};

}
