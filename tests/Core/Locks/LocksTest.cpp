/*
 * Checks two kinds of lock store by name: one where locking takes effect and is announced through
 * events, and one where it changes nothing.
 */
#include "Core/Locks/Locks.h"

#include <gmock/gmock.h>

using namespace Wirecat::Core::UserSystem;

TEST(LockedSystemsData, ClosesByNameAndTellsOfEveryLock) {
    LockedSystemsData data;
    std::string told;
    data.OnSystemLocked.Add([&] { told += "locked "; });
    data.OnSystemUnlock.Add([&] { told += "unlocked "; });
    EXPECT_TRUE(data.IsUnlocked("Shop"));
    // Nothing is locked yet, so this call stays silent, while the repeated lock below is announced
    // again.
    data.Unlock("Shop");
    data.Lock("Shop");
    data.Lock("Shop");
    EXPECT_FALSE(data.IsUnlocked("Shop"));
    data.Unlock("Shop");
    EXPECT_TRUE(data.IsUnlocked("Shop"));
    EXPECT_EQ(told, "locked locked unlocked ");
}

TEST(UnlockedMechanincsData, KeepsEveryMechanicOpen) {
    UnlockedMechanincsData data;
    EXPECT_TRUE(data.IsUnlocked("Mining"));
    data.Lock("Mining");
    EXPECT_TRUE(data.IsUnlocked("Mining"));
}
