#pragma once

#include "Core/Forward.h"
#include "engine/values/TimeSpan.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Purchasing {

// The toy notes that our own store takes: one on the first day, and one more each week. What isn't spent is kept; whoever was away for
// long finds those of a month. It goes by the player's own calendar, so a clock that is put forward and back brings no week twice.
class Purse {
public:
    explicit Purse(UserSystem::User& user) : _user(user) {}

    // Puts in what has come due; the first time, which for players of older versions is now, the first note.
    void Fill();
    double Balance();
    TimeSpan TimeToNextNote();
    // This belongs into the change that gives what is bought. Says whether there was enough.
    bool TryPay(double price);

private:
    struct Record;

    Record Read();
    void Keep(const Record& record);

    UserSystem::User& _user;
};

}
