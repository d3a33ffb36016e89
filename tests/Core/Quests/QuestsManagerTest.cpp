/*
 * Plays two small stories, written as JSON, through the quests manager and checks which quests are
 * active, what they cost and what they give. The fixture reads the stories once, and Begin starts
 * a manager on a copy of them, which also serves to imitate a restart of the game with the same
 * player. The tests set the player's coins, try to collect a quest by its id, and look at the
 * wallet, the inventory and the player's quest record, which outlives the manager.
 */
#include "Core/Quests/QuestsManager.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Quests/QuestIntros.h"
#include "Core/Quests/RegisterTypes.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Quests/StoryTriggers.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/Tutorial/RegisterTypes.h"
#include "Core/Wallet/Wallet.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Quests;
using testing::ElementsAre;

namespace {

// Two stories: one of two chapters, the second of which begins when the first quest of the first is done.
const std::string Written = R"({"stories":[
    {"id":"main","name":"Main","chapters":[
        {"id":"two","index":2,"quests":[{"id":"c","name":"a.c"}]},
        {"id":"one","index":1,"quests":[
            {"id":"a","name":"a.a.long","initialEquipment":[{"$t":"Wirecat.Core.RewardsSystem.CurrencyReward, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null","transaction":{"currency":"HARD","value":5}}],
             "requirements":[{"$t":"GiveMoney","currency":{"currency":"SOFT","value":60}},
                             {"$t":"GiveMoney","currency":{"currency":"SOFT","value":50}}],
             "rewards":[{"$t":"Wirecat.Core.RewardsSystem.CurrencyReward, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null","transaction":{"currency":"SOFT","value":7}}]},
            {"id":"b","name":"a.b","requirements":[{"$t":"AccumulateCurrency","currency":{"currency":"SOFT","value":10}}]}]}]},
    {"id":"side","name":"Side","triggers":{"triggers":[
            {"$t":"QuestCompletedTrigger","quest":{"story":"main","chapter":"one","quest":"a"}},
            {"$t":"OrTrigger","triggers":[{"$t":"QuestAcceptedTrigger","quest":{"story":"main","chapter":"one","quest":"b"}}]}]},
     "chapters":[{"id":"s","quests":[{"id":"s1","name":"a.s1"}]}]}]})";

struct QuestsManagerTest : PlayerTest {
    std::shared_ptr<StoriesDb> Content = std::make_shared<StoriesDb>();
    std::unique_ptr<QuestIntrosSaver> Intros;
    std::unique_ptr<Managers::QuestsManager> Quests;

    QuestsManagerTest() {
        // The kinds that the JSON names in `$t` have to be registered before it is read.
        RewardsSystem::RegisterTypes();
        Quests::RegisterTypes();
        Tutorial::RegisterTypes();
        FromJson(Written, *Content, ThrowJsonError);
        Begin();
    }
    void Begin() {
        // The old manager was given the old intros by reference, so it has to go before they are
        // replaced.
        Quests.reset();
        Intros = std::make_unique<QuestIntrosSaver>("A", [](const Quest&) { return false; });
        // The manager gets its own copy, so a change to Content takes effect at the next Begin.
        Quests = std::make_unique<Managers::QuestsManager>(Session, Content->Copy());
        Quests->BeginStories(*Intros);
    }
    std::vector<std::string> Active() const {
        std::vector<std::string> ids;
        for (const auto& quest : User->QuestsData->ActiveQuests()) ids.push_back(quest.QuestId);
        return ids;
    }
    // False means either that no active story is at this quest or that the manager refused to
    // collect it. The loop ends with the first match, so it doesn't walk on through stories that
    // collecting may have changed.
    bool Collect(const std::string& id) {
        for (const auto& story : Quests->ActiveStories()) {
            if (const auto quest = story.ActiveQuest(); quest && quest->UniqueId == id) return Quests->CollectReward(quest);
        }
        return false;
    }
    void SetCoins(float coins) {
        User->Change([&](auto& user) { user.Wallet->SOFT.SetValue(coins); });
    }
};

}

TEST_F(QuestsManagerTest, LeadsThroughTheStories) {
    // The chapters go by their index and not by their place in the JSON, so the first quest is `a`
    // of chapter `one`.
    EXPECT_THAT(Active(), ElementsAre("a"));
    // A new player has 10, and the quest's initial equipment adds 5 as soon as the quest begins.
    EXPECT_EQ(User->Wallet->HARD, 15);

    // Each price could be paid, but not both.
    SetCoins(100);
    EXPECT_FALSE(Collect("a"));
    EXPECT_EQ(User->Wallet->SOFT, 100);
    SetCoins(110);
    EXPECT_TRUE(Collect("a"));
    // Both prices are taken before the reward is paid: 110 - 60 - 50 + 7 = 7.
    EXPECT_EQ(User->Wallet->SOFT, 7);
    EXPECT_FALSE(Collect("a"));
    // Collecting `a` completes it and accepts `b`, which meets both triggers of the side story.
    EXPECT_THAT(Active(), ElementsAre("b", "s1"));

    // A story that has ended stops no other one.
    EXPECT_TRUE(Collect("s1"));
    // What counts for `b` is what comes in, not what is there. From 7 to 12 is a gain of 5, the
    // fall to 0 takes nothing away, and the next 5 make up the 10. The 7 paid for `a` came too
    // early to count.
    SetCoins(12);
    EXPECT_FALSE(Collect("b"));
    SetCoins(0);
    SetCoins(5);
    EXPECT_TRUE(Collect("b"));
    EXPECT_THAT(Active(), ElementsAre("c"));
    EXPECT_TRUE(Quests->IsChapterCompleted("one"));
    EXPECT_TRUE(Collect("c"));
    EXPECT_THAT(Active(), ElementsAre());
}

TEST_F(QuestsManagerTest, GoesOnAtTheNextStartWhereThePlayerWas) {
    SetCoins(110);
    Collect("a");
    // From 7 to 10 is a gain of 3, which has to survive the restart. The step from 10 to 17 then
    // adds the missing 7.
    SetCoins(10);
    Begin();
    EXPECT_THAT(Active(), ElementsAre("b", "s1"));
    // Going on with a quest doesn't hand out initial equipment a second time.
    EXPECT_EQ(User->Wallet->HARD, 15);
    SetCoins(17);
    EXPECT_TRUE(Collect("b"));
    // What was asked for no longer holds, yet the story goes on.
    Begin();
    EXPECT_TRUE(Collect("s1"));
    // Nothing of a quest that is done is counted any more.
    SetCoins(500);
    EXPECT_EQ(User->QuestsData->QuestProgress().Find("b"), nullptr);
}

TEST_F(QuestsManagerTest, WhatTheNextQuestBringsWaitsUntilThereIsRoomForIt) {
    using Databases::UpgradeResources::ResourcesDatabase;
    const auto materials = std::make_shared<ResourcesDatabase>();
    FromJson(R"({"mapResources": [{"ID": "MR-1"}]})", *materials, ThrowJsonError);
    ResourcesDatabase::Instance = materials;
    // The equipment goes into Content, so Begin has to follow before the manager knows of it.
    Content->GetQuest({"main", "one", "b"})->InitialEquipment = {
        std::make_shared<RewardsSystem::UpgradeResourceReward>(QUELVOAPI::Data::Identifier("MR-1"), 2)};
    Begin();
    SetCoins(110);
    auto& box = User->Inventory->UpgradeResources;
    box.SetCapacity(1);
    // Collecting `a` would begin `b`, whose two pieces don't fit into one place. The whole step is
    // refused, and the price stays in the wallet.
    EXPECT_FALSE(Collect("a"));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_enough_space"));
    EXPECT_EQ(User->Wallet->SOFT, 110);
    box.SetCapacity(2);
    EXPECT_TRUE(Collect("a"));
    EXPECT_EQ(box.Count(), 2);
    // The catalogue is shared by the whole program, so it must not stay behind for the next test.
    ResourcesDatabase::Instance = nullptr;
}

TEST_F(QuestsManagerTest, NamesDialogsAndTextsAfterTheQuest) {
    const auto quest = Quests->Stories().GetQuest({"main", "one", "a"});
    // The first part of the quest's name gives way to `Dialog`, while the translation key keeps
    // the name whole.
    EXPECT_EQ(quest->DialogName(), "Dialog.a.long");
    EXPECT_EQ(quest->TranslationKey(), "QUESTS/a.a.long");
    std::vector<std::string> args;
    EXPECT_EQ(quest->Requirements[0]->GetTranslationKey(args), "QUESTS/requirement_give_money_soft");
    EXPECT_THAT(args, ElementsAre("60"));
    EXPECT_EQ(quest->Requirements[0]->CollectAdditionalText(), "-60$");
    // The 30 are the coins a new player starts with.
    EXPECT_EQ(quest->Requirements[0]->GetProgress("{0}/{1}"), "30/60");
}

TEST_F(QuestsManagerTest, AFloppyCountsAsFoundHoweverLongAgoThatWas) {
    FloppyFoundTrigger before;
    before.FloppyId = "floppy-1st";
    before.Subscribe({.User = User});
    EXPECT_FALSE(before.IsCompleted());
    User->EncryptedStory->Add("floppy-1st");
    EXPECT_TRUE(before.IsCompleted());
    FloppyFoundTrigger after;
    after.FloppyId = "floppy-1st";
    // The floppy was found before this trigger began to listen, so no event will tell of it. The
    // trigger has to look at what the player already has.
    after.Subscribe({.User = User});
    EXPECT_TRUE(after.IsCompleted());
}
