#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// What the player did of the tasks that the people of the city give them.
class NpcTasksData {
public:
    // The task's ID.
    Event<const std::string&> OnTaskCollected;

    // What was reached, by the tasks' own keys.
    OrderedMap<std::string, double> Progress;

    const OrderedSet<std::string>& CollectedRewards() const { return _collectedRewards; }
    bool IsRewardCollected(const std::string& rewardId) const { return _collectedRewards.Contains(rewardId); }
    // Says whether it is the first time.
    bool CollectReward(const std::string& rewardId) {
        const bool isNew = _collectedRewards.Add(rewardId);
        if (isNew) OnTaskCollected(rewardId);
        return isNew;
    }

    static void Members(auto& type) {
        type.Field("collectedRewards", &NpcTasksData::_collectedRewards).Field("progress", &NpcTasksData::Progress);
    }

private:
    OrderedSet<std::string> _collectedRewards;
};

}
