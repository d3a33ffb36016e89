/*
 * Sends rewards flying to their targets, one after another. The Spawn methods describe a flight
 * and pass it to Add, which settles where it starts and queues it; a single routine, SpawnQueued,
 * takes flights from the queue and has Launch create them half a second apart. A caller that knows
 * the source names it with ComesFrom first, in the same frame. The one instance outlives changes
 * of scene, and its queue with it.
 */
#include "screens/hud/RewardsController.h"

#include "engine/app/PointerInput.h"
#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/hud/Rewards.h"

namespace Wirecat {

using Core::UserSystem::CurrencyType;

namespace {

constexpr double SpawnDelay = 0.5;
// How long after a press it still counts as the reason.
constexpr double PressCounts = 0.6;
// How long a window may take to leave.
constexpr double LongestLeaving = 1;
constexpr const char* StarSprite = "cur-star";
constexpr Color SoftLight{0xFF, 0xC9, 0x4D};
constexpr Color HardLight{0xFF, 0x6F, 0xA8};
constexpr Color StarLight{0xFF, 0x94, 0x47};
constexpr Color ExperienceLight{0x6F, 0xE0, 0xA8};
constexpr Color EnergyLight{0x57, 0xD3, 0xA2};

// Currencies other than these two get the default colour.
Color LightOf(CurrencyType currency) {
    return currency == CurrencyType::SOFT ? SoftLight : currency == CurrencyType::HARD ? HardLight : Color{};
}

bool IsInSight(const GameObject& key) { return key.IsActive() && !PrefabsController::IsCovered(key); }

}

void RewardsController::OnStart() {
    // A second controller removes itself, so that the first keeps its queue and its handler for
    // presses.
    if (Instance) {
        Object()->Destroy();
        return;
    }
    Instance = this;
    Object()->KeepAcrossScenes();
    PointerInput::Instance->OnPress.Add(this, [this](GameObject*) {
        _pressedPlace = PointerInput::Instance->Position();
        _pressedAt = Clock::Now();
    });
}

// Holds for rewards that are added later in this frame. Add compares the frame's number, so nobody
// has to take the source back.
void RewardsController::ComesFrom(GameObject* source, float after) {
    _source = source;
    _sourceFrame = Clock::Frame();
    _sourceDelay = after;
}

void RewardsController::SpawnCurrencyReward(CurrencyUI* currencyUI, float count, std::function<void()> onComplete) {
    Add({currencyUI->Text->Object(), currencyUI->Icon->Sprite(), Format("+{0:N0}", count), LightOf(currencyUI->currencyType),
         std::move(onComplete)});
}

void RewardsController::SpawnReputationReward(GameObject* target, int count, std::function<void()> onComplete) {
    Add({target, StarSprite, Format("+ {0:N0}", count), StarLight, std::move(onComplete)});
}

void RewardsController::SpawnExperienceReward(GameObject* target, int count, std::function<void()> onComplete) {
    Add({target, AssetsService::GetSpriteByGroup("reputation", "Reputation"), Format("+ {0:N0}", count), ExperienceLight,
         std::move(onComplete)});
}

void RewardsController::SpawnEnergyReward(GameObject* target, int count) {
    Add({target, AssetsService::GetSpriteByGroup("energy", "energy"), Format("+ {0:N0}", count), EnergyLight});
}

// The key may still lie under a window that is closing, so the flight waits up to a second for it
// to come into sight.
void RewardsController::SpawnOtherReward(GameObject* key, const Core::RewardsSystem::Reward& reward) {
    const auto [group, name] = reward.GetSpriteInfo();
    Add({.Target = key,
         .Sprite = AssetsService::GetSpriteByGroup(group, name),
         .Amount = "+ " + reward.GetQuantity(),
         .Light = StarLight,
         .Patience = Clock::Now() + LongestLeaving});
}

void RewardsController::SpawnOtherReward(GameObject* key, const std::string& sprite, const std::string& amount) {
    Add({.Target = key, .Sprite = sprite, .Amount = amount, .Light = {}, .Patience = Clock::Now() + LongestLeaving});
}

// Brings its own starting place, which Add leaves as it is.
void RewardsController::SpawnFloppyReward(GameObject* target, Vec2 fromGlobal, const std::string& floppy) {
    Add({.Target = target,
         .Sprite = AssetsService::GetSpriteByGroup("floppies", floppy),
         .Amount = "+ 1",
         .Light = StarLight,
         .From = fromGlobal});
}

void RewardsController::Add(Flight flight) {
    const double now = Clock::Now();
    // The flight's own place comes first, then a source named in this frame, then a recent press.
    // With a press at 10.0 seconds, a reward at 10.5 starts from there, but one at 10.7 doesn't;
    // it stays where its layout puts it.
    if (!flight.From && _source && _sourceFrame == Clock::Frame()) {
        flight.From = _source->Transform.RootRect().Center();
        flight.Source = _source;
        flight.NotBefore = now + _sourceDelay;
    } else if (!flight.From && _pressedAt >= 0 && now - _pressedAt < PressCounts) {
        flight.From = _pressedPlace;
    }
    rewardQueue.push_back(std::move(flight));
    // A routine that is already at work finds the new flight by itself; a second one would spoil
    // the distance between launches.
    if (!isSpawning) StartRoutine(SpawnQueued());
}

Routine RewardsController::SpawnQueued() {
    isSpawning = true;
    while (!rewardQueue.empty()) {
        const Flight flight = std::move(rewardQueue.front());
        rewardQueue.pop_front();
        // The target may have gone while the flight was queued. The flight is then dropped, and
        // its OnComplete isn't called.
        if (!flight.Target) continue;
        const double now = Clock::Now();
        const bool isHidden = flight.Patience && !IsInSight(*flight.Target);
        if (now < flight.NotBefore || (isHidden && now < *flight.Patience)) {
            // Goes to the end of the queue, so that others needn't wait for it.
            rewardQueue.push_back(flight);
            // Looks at one postponed flight a frame; without this pause the loop would spin for as
            // long as all of them have to wait.
            co_await NextFrame();
            continue;
        }
        // Its patience is over and the key is still out of sight, so the reward is given up.
        if (isHidden) continue;
        Launch(flight);
        // Also follows the last launch, so a reward added just afterwards still keeps its
        // distance.
        co_await Seconds(SpawnDelay);
    }
    isSpawning = false;
}

void RewardsController::Launch(const Flight& flight) {
    auto* label = Layout::Create("parts/FlyingReward", Object())->GetComponent<Rewards>();
    label->Init(flight.Sprite, flight.Amount, flight.Light);
    // The source may have moved since Add noted its place, so its centre is read anew. If it is
    // gone or switched off, the noted place serves.
    if (flight.Source && flight.Source->IsActive())
        label->Object()->Transform.SetRootPosition(flight.Source->Transform.RootRect().Center());
    else if (flight.From)
        label->Object()->Transform.SetRootPosition(*flight.From);
    label->PlayAnimation(flight.Target.Get(), flight.OnComplete);
}

}
