#pragma once

#include "Core/Reputation/LevelData.h"
#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"

namespace Wirecat::Core::UserSystem {

// How far the player is in the season. Each step of the season's pass is a level.
class TechPassData {
public:
    LevelSystem::LevelData LevelData;
    // Whether the second row of rewards was bought.
    bool AdvancedBought = false;

    // Empty between two seasons.
    const std::string& Id() const { return _id; }
    // Begins a season, or goes on with it if it is the same as before. `stepPoints` says how much experience each step takes;
    // a pass without steps is no season. A clock that is put forward and back leads back into a former season, so what was reached
    // in the last few is kept.
    void SetTechPass(const std::string& id, std::vector<int> stepPoints);

    // Rewards that were taken, by their IDs.
    bool HasCollectedElement(const std::string& id) const { return _collectedElements.Contains(id); }
    void AddCollectedElement(const std::string& id) { _collectedElements.Add(id); }

    static void Members(auto& type) {
        type.Field("id", &TechPassData::_id)
            .Field("collectedElements", &TechPassData::_collectedElements)
            .Field("level", &TechPassData::LevelData)
            .Field("advancedBought", &TechPassData::AdvancedBought)
            .Field("former", &TechPassData::_former)
            .LeaveOutNull();
    }

private:
    struct Season {
        OrderedSet<std::string> CollectedElements;
        LevelSystem::LevelData LevelData;
        bool AdvancedBought = false;

        static void Members(auto& type) {
            type.Field("collectedElements", &Season::CollectedElements)
                .Field("level", &Season::LevelData)
                .Field("advancedBought", &Season::AdvancedBought);
        }
    };

    // Puts the season away, and goes on with one that was put away.
    void KeepSeason();
    void TakeUpSeason();

    std::string _id;
    OrderedSet<std::string> _collectedElements;
    // Their IDs are the keys. Saves know of it only once there is one.
    std::optional<OrderedMap<std::string, Season>> _former;
};

}
