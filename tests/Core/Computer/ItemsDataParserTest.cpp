/*
 * Turns facts about parts of the small test catalogue into the texts a player reads, first for
 * single parts and then for a mixed list, and compares them letter for letter, with the no-break
 * space between number and unit.
 */
#include "Core/Computer/ItemsDataParser.h"
#include "Core/Computer/Parts.h"

using namespace Wirecat::Core::ComputerSystem::ItemsDataParser;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

Item Part(const char* id) { return (*Parts::Db())[id]; }

}

TEST(ItemsDataParser, TellsSingleFacts) {
    using enum ParseDataType;
    EXPECT_EQ(DataParse(CPUFreq, Part("CP-1")), "3000\u00A0MHz – 4000\u00A0MHz");
    EXPECT_EQ(DataParse(MemoryClock, Part("GP-1")), "900\u00A0MHz");
    EXPECT_EQ(DataParse(CapacityMB, Part("RM-1")), "8192\u00A0MB");
    EXPECT_EQ(DataParse(_powerConsumption, Part("RM-1")), "4\u00A0W");
    // Neither a fact that the part doesn't have nor a null item is an error: both give an empty
    // text.
    EXPECT_EQ(DataParse(Capacity, Part("CP-1")), "");
    EXPECT_EQ(DataParse(Capacity, nullptr), "");
}

TEST(ItemsDataParser, TellsOfTheFirstKindOnly) {
    using enum ParseDataType;
    const std::vector<Item> mixed{Part("RM-1"), Part("GP-1"), Part("RM-2")};
    // RM-1 comes first in the list, so the 900 MHz of the graphics card are left out.
    EXPECT_THAT(DataParseList(MemoryClock, mixed), ElementsAre("2000\u00A0MHz", "2000\u00A0MHz"));
    // 8 GB + 8 GB, in one text.
    EXPECT_THAT(DataParseList(TotalCapacity, mixed), ElementsAre("16\u00A0GB"));
    EXPECT_THAT(DataParseList(MemoryClock, {Part("CP-1")}), IsEmpty());
}
