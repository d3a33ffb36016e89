/*
 * Loads two small catalogues through a real file and checks which titles survive and which demands
 * a computer meets. Loading errors are collected instead of thrown, so the tests can name the
 * broken entries and still use the rest. The computer starts empty, and each test adds the parts
 * it needs before asking. Most demands are tried in pairs, at the exact limit and one unit above
 * it.
 */
#include "Core/Software/SoftwareDb.h"
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/Computer.h"
#include "Core/Software/RegisterTypes.h"
#include "engine/storage/Files.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Databases::ComputerItems::ItemsDetails;
using namespace Wirecat::Core::Databases::Software;

namespace {

// Neither graphics card is the weaker one in everything: GP-2 has the slower core, GP-1 less and
// slower memory. A check that picked one card for all values would fail.
constexpr const char* Parts = R"({
    "cpus": [{"ID": "CP-1", "ThreadCount": 8, "CoreClock": "3 GHz", "BoostClock": "3.8 GHz"}],
    "rams": [{"ID": "RM-1", "Capacity": "8 GB", "MemoryBoostClock": "2400 MHz"},
             {"ID": "RM-2", "Capacity": "8 GB", "MemoryBoostClock": "3200 MHz"}],
    "gpus": [{"ID": "GP-1", "Memory": "6 GB", "BoostClock": "1800 MHz", "MemoryBoostClock": "1600 MHz"},
             {"ID": "GP-2", "Memory": "8 GB", "BoostClock": "1500 MHz", "MemoryBoostClock": "1900 MHz"}],
    "drives": [{"$t": "Wirecat.Core.Databases.ComputerItems.SATA, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",
                "ID": "ST-1", "Capacity": "500 GB"}]
})";

// Two entries are broken on purpose: the size of PR-2 is no number, and GM-2 demands something of
// an unknown type. GM-1 is larger than two ST-1 drives together.
constexpr const char* Titles = R"({
    "OSs": [{"ID": "OS-1", "Size": {"size": "20 GB"}}],
    "Programs": [{"ID": "PR-1", "Size": {"size": "10 GB"}}, {"ID": "PR-2", "Size": {"size": "much"}}],
    "Games": [{"ID": "GM-1", "Size": {"size": "2000 GB"}},
              {"ID": "GM-2", "MinimalRequirements": [{"$t": "Luck", "size": "1 GB"}]}]
})";

struct SoftwareDbTest : testing::Test {
    std::vector<std::string> Errors;
    std::shared_ptr<const ComputerItemsDb> Items;
    std::shared_ptr<const SoftwareDb> Software;
    ComputerSystem::Computer Computer;

    SoftwareDbTest() {
        // Registered before loading, or the drive and the demands couldn't be created from their
        // "$t" names.
        Databases::RegisterTypes();
        Software::RegisterTypes();
        Items = Load<ComputerItemsDb>(Parts);
        Software = Load<SoftwareDb>(Titles);
    }
    template <class Catalogue> std::shared_ptr<const Catalogue> Load(std::string_view text) {
        const std::filesystem::path file = std::filesystem::path(testing::TempDir()) / "Wares.json";
        // Both catalogues use the same file, one after the other. Its name is the beginning of
        // each error path that the tests expect.
        Files::Write(file, text);
        // The handler returns instead of throwing, which lets the loader leave out the broken
        // title and go on.
        return CatalogueFile::Load<Catalogue>(file, [this](const JsonException& error) { Errors.push_back(error.Path); });
    }
    void Build(std::initializer_list<const char*> ids) {
        for (const char* id : ids) Computer.Items.Add((*Items)[id]->CreateReference("test"));
    }
    bool IsMet(const Requirement& requirement) const { return requirement.IsMet(Computer, *Items, *Software); }
};

}

TEST_F(SoftwareDbTest, LoadsAllButBrokenTitlesAndNamesThese) {
    EXPECT_THAT(Errors, testing::ElementsAre("Wares.json, PR-2, Size.size", "Wares.json, GM-2, MinimalRequirements[0]"));
    // Looking up by id in the whole catalogue gives the very object from the list of programs, not
    // an equal one.
    EXPECT_EQ((*Software)["PR-1"], Software->Programs["PR-1"]);
    EXPECT_TRUE((*Software)["OS-1"] && (*Software)["GM-1"]);
    EXPECT_FALSE((*Software)["PR-2"]);
    // A left-out title gives null, but the id of a part belongs to no kind of software and throws.
    EXPECT_THROW((*Software)["CP-1"], ArgumentException);
}

// Each is met by exactly what there is, and by nothing less.
TEST_F(SoftwareDbTest, DemandsOfTheWeakestPart) {
    Build({"CP-1", "RM-1", "RM-2", "GP-1", "GP-2"});
    EXPECT_TRUE(IsMet(CpuFrequencyRequirement(3800_MHz)));
    EXPECT_FALSE(IsMet(CpuFrequencyRequirement(3801_MHz)));
    EXPECT_TRUE(IsMet(CpuThreadRequirement(8)));
    EXPECT_FALSE(IsMet(CpuThreadRequirement(9)));
    // Sizes of RAM are added up, 8 + 8 GB. The clocks below are not: the slowest module decides,
    // here RM-1 with 2400 MHz.
    EXPECT_TRUE(IsMet(TotalRamSizeRequirement(16_GB)));
    EXPECT_FALSE(IsMet(TotalRamSizeRequirement(17_GB)));
    EXPECT_TRUE(IsMet(RamFrequencyRequirement(2400_MHz)));
    EXPECT_FALSE(IsMet(RamFrequencyRequirement(2401_MHz)));
    EXPECT_TRUE(IsMet(GpuCoreFrequencyRequirement(1500_MHz)));
    EXPECT_FALSE(IsMet(GpuCoreFrequencyRequirement(1501_MHz)));
    EXPECT_TRUE(IsMet(GpuRamCapacityRequirement(6_GB)));
    EXPECT_FALSE(IsMet(GpuRamCapacityRequirement(7_GB)));
    EXPECT_TRUE(IsMet(GPURamFrequencyRequirement(1600_MHz)));
    EXPECT_FALSE(IsMet(GPURamFrequencyRequirement(1601_MHz)));
}

TEST_F(SoftwareDbTest, IsNotContentWithoutThePart) {
    // A demand made without a value asks for nothing, yet it still fails when there is no such
    // part in the computer.
    EXPECT_FALSE(IsMet(CpuFrequencyRequirement()));
    EXPECT_FALSE(IsMet(CpuThreadRequirement()));
    EXPECT_FALSE(IsMet(RamFrequencyRequirement()));
    EXPECT_FALSE(IsMet(GpuCoreFrequencyRequirement()));
}

TEST_F(SoftwareDbTest, TakesItsPlaceOnTheDrives) {
    Build({"ST-1", "ST-1"});
    Computer.SoftwareInfo.SetPurchasedOS("OS-1");
    Computer.SoftwareInfo.InstallApp("PR-1");
    Computer.SoftwareInfo.PurchaseApp("GM-1");
    // Two drives of 500 GB, less 20 for the system and 10 for the program, leave 970. The game is
    // only bought and takes no room yet.
    EXPECT_TRUE(IsMet(TotalDriveSizeRequirement(970_GB)));
    EXPECT_FALSE(IsMet(TotalDriveSizeRequirement(971_GB)));

    Computer.SoftwareInfo.InstallApp("GM-1");
    // 2000 GB are more than the 970 left. The free space ends at 0 instead of wrapping around, so
    // a demand for nothing is met and one for a single byte isn't.
    EXPECT_TRUE(IsMet(TotalDriveSizeRequirement()));
    EXPECT_FALSE(IsMet(TotalDriveSizeRequirement(MemorySize{1})));
}
