/*
 * Handles lists of rewards as a whole: measures their space, checks, gives and merges them. The
 * classes supply the single steps through GetSpace, Check, Give, GetKey and AddFromSameType. Empty
 * places in a list are passed over throughout.
 */
#include "Core/Rewards/Reward.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "engine/data/DeepCopy.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"

namespace Wirecat::Core::RewardsSystem {

bool Reward::Fit(const List& rewards, const UserSystem::User& user) {
    Space all;
    for (const auto& reward : rewards) {
        const Space own = reward ? reward->GetSpace() : Space();
        all.ComputerItems += own.ComputerItems;
        all.UpgradeResources += own.UpgradeResources;
    }
    return user.Inventory->ComputerItems.CanAddCount(all.ComputerItems) &&
           user.Inventory->UpgradeResources.CanAddCount(all.UpgradeResources);
}

void Reward::Check(const List& rewards) {
    for (const auto& reward : rewards) {
        if (reward) reward->Check();
    }
}

void Reward::DropUnknown(List& rewards) {
    std::erase_if(rewards, [](const auto& reward) {
        try {
            // A list of one, so that each reward is judged by itself and a bad one doesn't take
            // the others with it.
            Check({reward});
            return false;
        } catch (const Exception& error) {
            Log::Warning(error.Message());
            return true;
        }
    });
}

void Reward::Apply(const List& rewards, UserSystem::User& user, const Origin& origin) {
    // Stands before the loop and not inside it: otherwise a bad third reward would throw with two
    // already given.
    Check(rewards);
    for (const auto& reward : rewards) {
        if (reward) reward->Give(user, origin);
    }
}

Reward::List Reward::Merge(const List& rewards) {
    List merged;
    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<Reward>> rewardsByKey;
    for (const auto& reward : rewards) {
        if (!reward) continue;
        const Reward& own = *reward;
        // The class is part of the key, which makes the casts in AddFromSameType valid. Counts of
        // 2 and 3 under one key become a single reward of 5.
        std::shared_ptr<Reward>& same = rewardsByKey[{typeid(own), own.GetKey()}];
        if (same)
            same->AddFromSameType(own);
        else
            merged.push_back(same = DeepCopy(reward));
    }
    return merged;
}

std::string Reward::GetQuantity(const std::string& formatString) const { return Format(formatString, 1); }

std::string CountedReward::GetQuantity(const std::string& formatString) const { return Format(formatString, Readable(Count)); }

}
