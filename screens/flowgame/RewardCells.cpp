/*
 * Turns a list of rewards into a row of cards that pop in one after the other. Each card is made
 * from the same layout and then dressed by the group and name of its reward, which choose the
 * background and the picture. Cards of chests also become buttons that open the chest's contents.
 */
#include "screens/flowgame/RewardCells.h"

#include "Core/Rewards/ItemRewards.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/lootboxes/LootBoxInfoPanel.h"

namespace Wirecat {

namespace {

constexpr float SecondsApart = 0.2f, AppearSeconds = 0.25f;

// The group is asked first: a chest named HARD gets ui-tile-hard, while anything else named HARD
// gets ui-tile-unique.
std::string CardOf(const std::string& group, const std::string& name) {
    if (group == "loot_box") return "ui-tile-" + Text::Lower(name);
    return name == "HARD" ? "ui-tile-unique" : "ui-tile-basic";
}

}

void ShowRewardCells(GameObject& row, const Core::RewardsSystem::Reward::List& rewards) {
    // Old cards go first, so a second call replaces the row instead of adding to it.
    for (GameObject* old : row.Children()) old->Destroy();
    float delay = 0;
    for (const auto& reward : rewards) {
        const auto [group, name] = reward->GetSpriteInfo();
        GameObject* cell = Layout::Create("parts/RewardCell", &row);
        // Whoever wins a chest wants to know what is in it.
        if (const auto* chest = dynamic_cast<const Core::RewardsSystem::LootBoxReward*>(reward.get()))
            cell->AddComponent<Button>()->OnClick.Add([type = chest->LootBoxType] { LootBoxInfoPanel::Open(type); });
        cell->GetComponent<Image>()->SetSprite(CardOf(group, name));
        Child<Image>(*cell, "Picture").SetSprite(AssetsService::GetSpriteByGroup(group, name));
        // Ten of these are a hint, as which others know them.
        const std::string what = group == "flow_game_puzzles" ? "FLOW_GAME/pieces" : reward->GetDescription();
        Child<Label>(*cell, "What").SetText(QuelvoLocalization::Translate(what));
        Child<Label>(*cell, "HowMany").SetText((group == "currency" ? "" : "×") + reward->GetQuantity());
        // The card is shrunk before its tween is made, or it would stand there in full size until
        // its delay is over. The third card waits 0.4 s and is done at 0.65 s.
        cell->Transform.SetScale({});
        Tween::Scale(cell, 1, AppearSeconds).Ease(Easing::OutBack).Delay(delay);
        delay += SecondsApart;
    }
}

}
