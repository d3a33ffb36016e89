/*
 * Builds computers from catalogue IDs and compares the info sheet that ComponentInfo makes of
 * them, written out as text, with the expected rows.
 */
#include "screens/building/guide-book/ComponentInfo.h"

#include "Core/Computer/ComputerBuilder.h"
#include "engine/values/Text.h"
#include "screens/SessionTest.h"

namespace Wirecat {

namespace {

struct ComponentInfoTest : SessionTest {
    // The sheet of a computer with these parts, a line for each row.
    static std::string Sheet(std::initializer_list<const char*> parts) {
        const auto& db = Core::Databases::ComputerItemsDb::Instance;
        Core::ComputerSystem::ComputerBuilder builder(db);
        // A part that finds no place is reported under its ID, and the remaining ones are still
        // tried.
        for (const char* id : parts) EXPECT_TRUE(builder.TryAutoAddItem((*db)[id]->CreateReference("test"))) << id;
        std::string sheet;
        for (const auto& block : ComponentInfo::Describe(*builder.Computer(), *db)) {
            sheet += "[" + NameOf(block.Category) + "]\n";
            for (const auto& row : block.Rows) sheet += row.Title + ": " + row.Value1 + "/" + row.Value2 + "\n";
        }
        // The rows use no-break spaces, which can't be told from ordinary ones in the expected
        // text.
        return Engine::Text::Replace(sheet, "\u00A0", " ");
    }
};

}

TEST_F(ComponentInfoTest, SumsUpWhatIsIn) {
    // SATA and M.2 drives share one block, so 2 TB and 1 TB make 3 TB in total. The power supply
    // has no block of its own and shows up under the case.
    EXPECT_EQ(Sheet({"CS-01", "MB-01", "RM-01", "RM-01", "GP-05", "GP-05", "ST-01", "M2-01", "PS-01"}), R"([Case]
Points: /270
Power supply points: /330
Power supply: /750 W
Fans: /3
[Motherboard]
Points: /1,020
Power draw: /40 W
Graphics slots: /2
Memory slots: /4
Memory limit: /128 GB
SATA slots: /4
M.2 slots: /2
[RAM]
Points: /1,800
Power draw: /8 W
In total: 32 GB/128 GB
[GPU]
Lumkin Wick 8: /
Points: /2,820
Power draw: /132 W
Memory: /8 GB
[Drive]
Points: /960
Power draw: /11 W
Hard disks: /2 TB
M.2 SSDs: /1 TB
In total: /3 TB
)");
    // Without a power supply its rows stay and show a dash.
    EXPECT_EQ(Sheet({"CS-01"}), "[Case]\nPoints: /270\nPower supply points: /-\nPower supply: /-\nFans: /3\n");
    EXPECT_EQ(Sheet({}), "");
}

}
