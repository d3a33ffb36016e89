/*
 * Turns a reward into a picture, a quantity and, for a computer part, a card to open. The static
 * functions work without a component, so the stops and the season's window use them as well; Set
 * combines them for a sample in a layout. The kind of reward is found by a dynamic cast, and the
 * pointer given to PictureOf and QuantityOf must not be null.
 */
#include "screens/season/RewardSample.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RewardKinds.h"
#include "engine/ui/Button.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat::TechPass {

using namespace Core::RewardsSystem;

namespace {

// From how much on money fills the next larger heap.
constexpr std::array CoinHeaps{500.0f, 1500.0f, 4000.0f, 15000.0f};
constexpr std::array GemHeaps{15.0f, 50.0f, 150.0f};

// The sizes must ascend for upper_bound, and a bound itself counts as the larger heap: 499 coins
// give pile-coin-1, 500 give pile-coin-2 and 15000 give pile-coin-5. A new bound therefore needs
// one more picture.
std::string HeapOf(const char* kind, std::span<const float> sizes, float amount) {
    return Format("pile-{0}-{1}", kind, std::ranges::upper_bound(sizes, amount) - sizes.begin() + 1);
}

}

std::string RewardSample::PictureOf(const Reward& reward) {
    const auto [group, name] = reward->GetSpriteInfo();
    // Chests are named after their kind alone. Money of a name not handled below falls through to
    // the general lookup.
    if (group == "loot_box") return "chest-" + name;
    const auto* money = dynamic_cast<const CurrencyReward*>(reward.get());
    if (money && name == "SOFT") return HeapOf("coin", CoinHeaps, money->CurrencyTransaction.Amount);
    if (money && name == "HARD") return HeapOf("gem", GemHeaps, money->CurrencyTransaction.Amount);
    return AssetsService::GetSpriteByGroup(group, name);
}

std::string RewardSample::QuantityOf(const Reward& reward) {
    const bool isMoney = std::dynamic_pointer_cast<CurrencyReward>(reward) != nullptr;
    return (isMoney ? "" : "× ") + reward->GetQuantity();
}

bool RewardSample::IsPart(const Reward& reward) { return std::dynamic_pointer_cast<ComputerItemsReward>(reward) != nullptr; }

// Does nothing for a reward that isn't a part, so Set can attach it to every sample.
void RewardSample::ShowPart(const Reward& reward) {
    const auto part = std::dynamic_pointer_cast<ComputerItemsReward>(reward);
    if (part) ItemSpecification::Open()->Set((*Core::Databases::ComputerItemsDb::Instance)[part->ItemId]);
}

void RewardSample::Set(const Reward& reward) {
    _icon->SetSprite(PictureOf(reward));
    _value->SetText(QuantityOf(reward));
    auto* key = GetComponent<Button>();
    key->SetInteractable(IsPart(reward));
    // The handler holds its own shared pointer, so the reward lives on after the caller's list is
    // gone.
    key->OnClick.Add(this, [reward] { ShowPart(reward); });
}

}
