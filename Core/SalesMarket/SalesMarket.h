#pragma once

#include "Core/Catalogue/ItemReference.h"
#include "backend-data/core/CappedObservableCollection.h"
#include "engine/values/DateTime.h"
#include "engine/values/TimeSpan.h"

namespace Wirecat::Core::SalesMarket {

// How the player cut a sale short.
struct SkipInfo {
    bool Skipped = false;
    int SkippedTime = 0;
    int GemSpent = 0;

    bool operator==(const SkipInfo&) const = default;

    static void Members(auto& type) {
        type.Field("skipped", &SkipInfo::Skipped).Field("skippedTime", &SkipInfo::SkippedTime).Field("gemSpent", &SkipInfo::GemSpent);
    }
};

// A part that is being sold, or is sold and waits for its money to be fetched.
struct SaleInfo {
    ComputerItemReference Item;
    DateTime Started;
    TimeSpan Duration;
    // The number of its place, which no other sale has.
    int Slot = 0;
    std::optional<SalesMarket::SkipInfo> SkipInfo;

    DateTime End() const { return Started + Duration; }
    // Below zero once it is sold.
    TimeSpan TimeLeft(const DateTime& now) const { return End() - now; }

    bool operator==(const SaleInfo&) const = default;

    static void Members(auto& type) {
        type.Field("item", &SaleInfo::Item)
            .Field("start", &SaleInfo::Started)
            .Field("duration", &SaleInfo::Duration)
            .Field("slot", &SaleInfo::Slot)
            .Field("skipInfo", &SaleInfo::SkipInfo);
    }
};

}

namespace Wirecat::Core::UserSystem {

// The market on which the player sells parts. The higher its level, the more it sells at once.
class SalesMarket {
public:
    // The old one and the new, which may be the same.
    Event<int, int> LevelChanged;

    QUELVOAPI::Data::CappedObservableCollection<Core::SalesMarket::SaleInfo> Sales{1};

    int Level() const { return _level; }
    void SetLevel(int level) {
        const int old = std::exchange(_level, level);
        LevelChanged(old, level);
    }

    static void Members(auto& type) { type.Field("level", &SalesMarket::_level).Field("sales", &SalesMarket::Sales); }

private:
    int _level = 0;
};

}
