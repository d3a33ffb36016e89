#pragma once

#include "Core/Rooms/ComputerPlace.h"
#include "backend-data/core/RangeObservableCollection.h"

namespace Wirecat::Core::UserSystem::Mining {

// How much a place was upgraded, for more profit.
class UpgradeInfo {
public:
    Event<> OnLevelChanged;

    int Level() const { return _level; }
    void SetLevel(int level) {
        _level = std::max(level, 0);
        OnLevelChanged();
    }

    static void Members(auto& type) { type.Field("prftLvl", &UpgradeInfo::_level); }

private:
    int _level = 1;
};

// What mines at a place, and since when.
class MiningInfo : public ComputerPlace {
public:
    static void Members(auto& type) { type.Field("computer", &MiningInfo::_computer).Field("startTime", &MiningInfo::_startTime); }
};

// A place of the mining rooms. There is one of each ID.
struct PlaceInfo {
    std::string Id;
    bool IsBought = false;
    UpgradeInfo Upgrade;
    MiningInfo Mining;

    // It waits for a computer.
    bool IsFree() const { return IsBought && !Mining.Computer(); }
    bool operator==(const PlaceInfo& other) const { return Id == other.Id; }

    static void Members(auto& type) {
        type.Field("id", &PlaceInfo::Id)
            .Field("isBought", &PlaceInfo::IsBought)
            .Field("upgrdInf", &PlaceInfo::Upgrade)
            .Field("miningInfo", &PlaceInfo::Mining);
    }
};

class Statistics {
public:
    // The new total.
    Event<int> OnMiningCollectChanged;

    // How often the player has collected what was mined.
    int MiningCollects() const { return _miningCollects; }
    void AddMiningCollects(int count) {
        _miningCollects += count;
        OnMiningCollectChanged(_miningCollects);
    }

    static void Members(auto& type) { type.Field("collects", &Statistics::_miningCollects); }

private:
    int _miningCollects = 0;
};

// The mining rooms of the player.
class MiningData {
public:
    using Place = std::shared_ptr<PlaceInfo>;

    // The old one and the new.
    Event<int, int> OnLevelChanged;

    Statistics Stats;
    // They stand in the order in which they were added. Add keeps their IDs apart.
    QUELVOAPI::Data::RangeObservableCollection<Place> Places;

    // Null when there is none.
    Place operator[](std::string_view placeId) const {
        const auto found = std::ranges::find_if(Places, [&](const Place& place) { return place && place->Id == placeId; });
        return found == Places.end() ? nullptr : *found;
    }
    // Says whether the ID was free.
    bool Add(const Place& place) {
        if (Places.Contains(place)) return false;
        Places.Add(place);
        return true;
    }

    int Level() const { return _level; }
    void SetLevel(int level) {
        const int old = std::exchange(_level, level);
        OnLevelChanged(old, level);
    }

    static void Members(auto& type) {
        type.Field("stats", &MiningData::Stats).Field("places", &MiningData::Places).Field("roomLevel", &MiningData::_level);
    }

private:
    int _level = 1;
};

}
