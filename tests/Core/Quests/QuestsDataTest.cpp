/*
 * Follows the saved record of quests through accepting, progress, collecting and the skipping of
 * chapters. Listeners write down what the record tells, and its JSON shows what it keeps, so the
 * two can differ where a call repeats itself.
 */
#include "Core/Quests/QuestsData.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;

TEST(QuestsData, FollowsAQuestFromStartToEnd) {
    QuestsData data;
    std::vector<std::string> told;
    data.OnQuestAccepted.Add([&](const auto& quest) { told.push_back("accepted " + quest.QuestId); });
    data.OnQuestCollected.Add([&](const auto& quest) { told.push_back("collected " + quest.QuestId); });

    data.AcceptQuest({"S", "C", "Q1"});
    // Accepting the same quest again is told again, but the list of active quests still holds it
    // once.
    data.AcceptQuest({"S", "C", "Q1"});
    data.AcceptQuest({"S", "C", "Q2"});
    data.SetQuestProgress("Q1", "orders", 2);
    data.SetQuestProgress("Q2", "orders", 1);
    data.SetQuestCollected(data.ActiveQuests()[0]);
    // A quest that was not active is still told and entered as completed, under its own chapter.
    data.SetQuestCollected({"S", "D", "never accepted"});

    EXPECT_THAT(told, testing::ElementsAre("accepted Q1", "accepted Q1", "accepted Q2", "collected Q1", "collected never accepted"));
    EXPECT_EQ(ToJson(data), R"({"chapterId":"","questId":"","progress":{},"activeQuests":[{"story":"S","chapter":"C","quest":"Q1"},)"
                            R"({"story":"S","chapter":"C","quest":"Q2"}],"questProgress":{"Q2":{"orders":1.0}},)"
                            R"("completedQuests":{"C":["Q1"],"D":["never accepted"]},"skippedChapterGroups":[]})");
}

TEST(QuestsData, SkipsTheChaptersOfAGroupTogether) {
    const QuestsData::ChapterGroups groups = {{"C1", "MainTutorial"}, {"C2", "MainTutorial"}};
    QuestsData data;
    // C3 belongs to no group, so marking it leaves no trace.
    data.MarkChapterAsSkipped("C3", groups);
    EXPECT_FALSE(data.IsChapterSkipped("C3", groups));
    EXPECT_FALSE(data.IsChapterSkipped("C1", groups));
    data.MarkChapterAsSkipped("C1", groups);
    EXPECT_TRUE(data.IsChapterSkipped("C2", groups));
    // The mark is kept for the group and not for the chapter: without the table that leads from C2
    // to its group, C2 counts as not skipped.
    EXPECT_FALSE(data.IsChapterSkipped("C2", {}));
}
