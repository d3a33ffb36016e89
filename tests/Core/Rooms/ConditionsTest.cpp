/*
 * Checks the conditions that ask a player's quests whether something was accepted or collected,
 * and how they combine. Five conditions are asked again after each step, and their answers are
 * joined into one string of signs, so a change in any of them shows at once.
 */
#include "Core/Rooms/Conditions.h"

#include <gtest/gtest.h>

using namespace Wirecat::Core;
using namespace Wirecat::Core::Rooms::Conditions;

TEST(ConditionsTest, AskTheQuests) {
    UserSystem::QuestsData quests;
    const UserSystem::QuestsData::ActiveQuestData quest{"story", "attic", "first"}, elsewhere{"other", "attic", "first"};
    const auto accepted = std::make_shared<QuestAccepted>(quest);
    const auto collected = std::make_shared<QuestCollected>(elsewhere);
    const auto check = [&] {
        std::string met;
        for (const bool isMet : {accepted->Check(quests), QuestAccepted(elsewhere).Check(quests), collected->Check(quests),
                                 AndCondition({accepted, collected}).Check(quests), OrCondition({accepted, collected}).Check(quests)}) {
            met += isMet ? "+" : "-";
        }
        return met;
    };
    EXPECT_EQ(check(), "-----");
    quests.AcceptQuest(quest);
    EXPECT_EQ(check(), "+---+");
    quests.SetQuestCollected(quest);
    // Collecting ends the accepted state. The collected condition names "other" instead of "story"
    // and is met all the same, so it ignores the first value, while the accepted one compares it.
    EXPECT_EQ(check(), "--+-+");
    EXPECT_TRUE(AndCondition({}).Check(quests));
    EXPECT_FALSE(OrCondition({}).Check(quests));
    // A null entry doesn't count against the rest.
    EXPECT_TRUE(ConditionsProcessor({nullptr, collected}).Check(quests));
    EXPECT_FALSE(ConditionsProcessor({accepted}).Check(quests));
}
