#include "screens/hud/RewardsController.h"

#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/hud/Rewards.h"

namespace Wirecat {

using Core::UserSystem::CurrencyType;

namespace {

constexpr double SpawnDelay = 0.5;
constexpr const char* StarSprite = "cur-star";
constexpr Color SoftLight{0xFF, 0xC9, 0x4D};
constexpr Color HardLight{0xFF, 0x6F, 0xA8};
constexpr Color StarLight{0xFF, 0x94, 0x47};
constexpr Color EnergyLight{0x57, 0xD3, 0xA2};

Color LightOf(CurrencyType currency) {
    return currency == CurrencyType::SOFT ? SoftLight : currency == CurrencyType::HARD ? HardLight : Color{};
}

bool IsInSight(const GameObject& key) { return key.IsActive() && !PrefabsController::IsCovered(key); }

}

void RewardsController::OnStart() {
    if (Instance) {
        Object()->Destroy();
        return;
    }
    Instance = this;
    Object()->KeepAcrossScenes();
}

void RewardsController::SpawnCurrencyReward(CurrencyUI* currencyUI, float count, std::function<void()> onComplete) {
    Add({currencyUI->Text->Object(), currencyUI->Icon->Sprite(), Format("+{0:N0}", count), LightOf(currencyUI->currencyType),
         std::move(onComplete)});
}

void RewardsController::SpawnReputationReward(GameObject* target, int count, std::function<void()> onComplete) {
    Add({target, StarSprite, Format("+ {0:N0}", count), StarLight, std::move(onComplete)});
}

void RewardsController::SpawnExperienceReward(GameObject* target, int count) {
    Add({target, AssetsService::GetSpriteByGroup("reputation", "Reputation"), Format("+ {0:N0}", count), StarLight});
}

void RewardsController::SpawnEnergyReward(GameObject* target, int count) {
    Add({target, AssetsService::GetSpriteByGroup("energy", "energy"), Format("+ {0:N0}", count), EnergyLight});
}

void RewardsController::SpawnOtherReward(GameObject* key, const Core::RewardsSystem::Reward& reward) {
    const auto [group, name] = reward.GetSpriteInfo();
    if (IsInSight(*key)) Add({key, AssetsService::GetSpriteByGroup(group, name), "+ " + reward.GetQuantity(), StarLight});
}

void RewardsController::SpawnOtherReward(GameObject* key, const std::string& sprite, const std::string& amount) {
    if (IsInSight(*key)) Add({key, sprite, amount, {}});
}

void RewardsController::SpawnFloppyReward(GameObject* target, Vec2 fromGlobal, const std::string& floppy) {
    Add({.Target = target,
         .Sprite = AssetsService::GetSpriteByGroup("floppies", floppy),
         .Amount = "+ 1",
         .Light = StarLight,
         .From = fromGlobal});
}

void RewardsController::Add(Flight flight) {
    rewardQueue.push_back(std::move(flight));
    if (!isSpawning) StartRoutine(SpawnQueued());
}

Routine RewardsController::SpawnQueued() {
    isSpawning = true;
    while (!rewardQueue.empty()) {
        const Flight flight = std::move(rewardQueue.front());
        rewardQueue.pop_front();
        if (flight.Target) {
            auto* label = Layout::Create("parts/FlyingReward", Object())->GetComponent<Rewards>();
            label->Init(flight.Sprite, flight.Amount, flight.Light);
            if (flight.From) label->Object()->Transform.SetRootPosition(*flight.From);
            label->PlayAnimation(flight.Target.Get(), flight.OnComplete);
        }
        co_await Seconds(SpawnDelay);
    }
    isSpawning = false;
}

}
