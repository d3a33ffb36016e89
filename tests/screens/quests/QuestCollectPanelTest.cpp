/*
 * Opens the panel that ends a chapter, with two rewards, and closes it by keyboard. The quest is
 * built by hand and handed over together with a callback, which counts how often the collecting is
 * reported.
 */
#include "foundation/ui/WindowTest.h"

#include "Core/Rewards/RewardKinds.h"
#include "screens/RegisterTypes.h"
#include "screens/quests/QuestCollectPanel.h"

using namespace Wirecat;
using Core::RewardsSystem::CurrencyReward;
using Core::UserSystem::CurrencyTransaction;

struct QuestCollectPanelTest : WindowTest {};

TEST_F(QuestCollectPanelTest, TheEndOfAChapterIsCollectedOnce) {
    RegisterScreenTypes();
    Core::Quests::Chapter chapter;
    chapter.Identifier = "attic";
    chapter.Index = 1;
    const auto quest = std::make_shared<Core::Quests::Quest>();
    // The quest holds a bare pointer, so the chapter must outlive it.
    quest->ParentChapter = &chapter;
    quest->Character = Core::Quests::Characters::Grandma;
    for (const auto& [currency, amount] : {std::pair("SOFT", 1500.0f), std::pair("HARD", 5.0f)})
        quest->Rewards.push_back(std::make_shared<CurrencyReward>(CurrencyTransaction(currency, amount)));
    Layout::SetFolder(Home / "assets/layouts");
    // The reference turns false once the panel is destroyed, which the last line relies on.
    const Ref<QuestCollectPanel> panel =
        Layout::Create("MainNew/QuestCollect", PrefabsController::Instance->Object())->GetComponent<QuestCollectPanel>();
    int collected = 0;
    panel->Init(quest, [&] { collected++; });
    Wait(1);
    Save("quest-collect");
    EXPECT_EQ(panel->Object()->Find("Title")->GetComponent<Label>()->Text(), "Chapter 1");
    Press("Escape");
    // Pressed again before the panel has gone; the callback must still have run once.
    Press("Escape");
    EXPECT_EQ(collected, 1);
    Wait(1);
    EXPECT_FALSE(panel);
}
