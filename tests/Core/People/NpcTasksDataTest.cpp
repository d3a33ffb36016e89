/*
 * Checks that a task's reward can be collected once, and that the refused second attempt isn't
 * announced to those who listen.
 */
#include "Core/People/NpcTasksData.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using testing::ElementsAre;

TEST(NpcTasksData, PaysATaskOnce) {
    NpcTasksData data;
    std::vector<std::string> told;
    data.OnTaskCollected.Add([&](const std::string& id) { told.push_back(id); });
    EXPECT_TRUE(data.CollectReward("clear_viruses_1"));
    EXPECT_FALSE(data.CollectReward("clear_viruses_1"));
    EXPECT_THAT(told, ElementsAre("clear_viruses_1"));
}
