#pragma once

#include "Core/Rewards/Reward.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/hud/CurrencyUI.h"

namespace Wirecat {

// Where things fly that the player picks up.
class RewardTarget : public Component {
public:
    static inline Ref<RewardTarget> Instance;

    static void Members(auto&) {}

protected:
    void OnCreate() override { Instance = this; }
};

// Lets what was earned fly to where it counts. Flights begin half a second apart, so that several rewards read as a sequence. One
// whose target is gone by its turn is left out.
class RewardsController : public Component {
public:
    // Above all scenes, from the first one that has it.
    static inline Ref<RewardsController> Instance;

    // An amount of the counter's currency, into the counter.
    void SpawnCurrencyReward(CurrencyUI* currencyUI, float count, std::function<void()> onComplete);
    // Stars, to any place.
    void SpawnReputationReward(GameObject* target, int count, std::function<void()> onComplete = {});
    void SpawnExperienceReward(GameObject* target, int count);
    void SpawnEnergyReward(GameObject* target, int count);
    // Whatever has a picture and a quantity, to the key that leads to it: none flies to a key out of sight, nor over a window, where
    // it would seem to fly to something in it.
    void SpawnOtherReward(GameObject* key, const Core::RewardsSystem::Reward& reward);
    // The same for what is no reward by itself.
    void SpawnOtherReward(GameObject* key, const std::string& sprite, const std::string& amount);
    // One that was picked up at this place of the screen.
    void SpawnFloppyReward(GameObject* target, Vec2 fromGlobal, const std::string& floppy);

    bool IsFlying() const { return isSpawning || !Object()->Children().empty(); }

    static void Members(auto&) {}

protected:
    void OnStart() override;

private:
    struct Flight {
        Ref<GameObject> Target;
        std::string Sprite;
        std::string Amount;
        Color Light;
        std::function<void()> OnComplete = {};
        // Otherwise it pops up in the middle of the screen.
        std::optional<Vec2> From = {};
    };

    void Add(Flight flight);
    Routine SpawnQueued();

    std::deque<Flight> rewardQueue;
    bool isSpawning = false;
};

}
