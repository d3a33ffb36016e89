#pragma once

#include "backend-server/data/Database.h"

namespace Server {

// The random texts that stand for an account: short-lived ones for calls, long-lived ones to get new ones, and
// links to one saved game. Only their digests are stored.
class Tokens {
public:
    static constexpr std::string_view Access = "access";
    static constexpr std::string_view Refresh = "refresh";
    // What access tokens are when their account was deleted.
    static constexpr std::string_view Farewell = "farewell";

    Tokens(Database& database, std::function<std::int64_t()> now);

    std::string Issue(std::string_view account, std::string_view use, std::chrono::milliseconds life);
    // The account that a token of this use stands for; empty when there is none or its time is over.
    std::string AccountOf(std::string_view token, std::string_view use) const;
    // Lets a token live on from now.
    void Prolong(std::string_view token, std::chrono::milliseconds life);
    // Ends all tokens of an account, but for the one that is kept.
    void RevokeOthers(std::string_view account, std::string_view kept);

private:
    Database& _database;
    std::function<std::int64_t()> _now;
};

}
