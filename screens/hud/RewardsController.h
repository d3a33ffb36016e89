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
    void SpawnExperienceReward(GameObject* target, int count, std::function<void()> onComplete);
    void SpawnEnergyReward(GameObject* target, int count);
    // Whatever has a picture and a quantity, to the key that leads to it: none flies to a key out of sight, nor over a window, where
    // it would seem to fly to something in it. A window that is just leaving is waited for.
    void SpawnOtherReward(GameObject* key, const Core::RewardsSystem::Reward& reward);
    // The same for what is no reward by itself.
    void SpawnOtherReward(GameObject* key, const std::string& sprite, const std::string& amount);
    // One that was picked up at this place of the screen.
    void SpawnFloppyReward(GameObject* target, Vec2 fromGlobal, const std::string& floppy);

    // What is earned in this frame comes from there, so many seconds later.
    void ComesFrom(GameObject* source, float after = 0);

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
        // Otherwise it comes from what was pressed a moment ago, or from the middle of the screen.
        std::optional<Vec2> From = {};
        // Where that is by now, as long as it is there.
        Ref<GameObject> Source = {};
        double NotBefore = 0;
        // Until when it waits for its target to be seen; one without that flies over everything.
        std::optional<double> Patience = {};
    };

    void Add(Flight flight);
    void Launch(const Flight& flight);
    Routine SpawnQueued();

    std::deque<Flight> rewardQueue;
    bool isSpawning = false;
    Vec2 _pressedPlace;
    double _pressedAt = -1;
    Ref<GameObject> _source;
    // The frame in which it was told.
    std::uint64_t _sourceFrame = 0;
    float _sourceDelay = 0;
};

}
