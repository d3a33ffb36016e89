/*
 * Checks what is worked out from a computer together with the catalogue: its score, the list of
 * its known parts, and the heat and extra clock that come from overclocking. The tests change
 * parts or BIOS settings directly and ask again, so results have to follow the present state.
 * Parts that the catalogue doesn't know, and a computer without parts, must still give a usable
 * answer.
 */
#include "Core/Computer/ComputerExtensions.h"

#include "Core/Computer/BiosExtensions.h"
#include "Core/Computer/InstalledComponents.h"
#include "Core/Computer/Parts.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem;
using Core::Databases::ItemCategory;
using Software::InstalledComponents;

namespace {

struct ComputerExtensionsTest : testing::Test {
    std::shared_ptr<Computer> PC = Parts::NewComputer();
    // Refers into the computer, so a change here is seen by whatever reads PC. It has to be
    // declared after PC, because members are initialised in that order.
    Bios::BiosInfo& Settings = PC->BiosInfo;

    // Built anew for each question, since the parts may have changed since the last one.
    InstalledComponents Components() { return InstalledComponents(*PC, *Parts::Db()); }
    ComputerExtensions::Score Score() { return ComputerExtensions::GetTotalScore(*PC, *Parts::Db()); }
    // As if the catalogue had it no longer.
    void Forget(ItemCategory category) {
        const auto part = PC->GetItemReference(category);
        // Replaces the one character after "GP-", so "GP-1" turns into "GP-99" while the rest of
        // the ID stays.
        part->ID.replace(3, 1, "99");
    }
};

}

TEST_F(ComputerExtensionsTest, CountsPointsAndGrease) {
    EXPECT_EQ(Score().Text, "1,250");
    const auto processor = PC->GetItemReference(ItemCategory::CPU);
    // The grease has 7 points.
    processor->SetAppliedTG({0.5F, "TG-000", {}});
    // Half a portion is worth 3.5 points, and the fraction is cut off: 1250 + 3.
    EXPECT_EQ(Score().Points, 1253);
    processor->SetAppliedTG({0.5F, "TG-99", {}});
    EXPECT_EQ(Score().Points, 1250);
    // Unknown grease adds nothing, but doesn't count as a part without a score.
    EXPECT_TRUE(ComputerExtensions::AllItemsHaveScore(*PC, *Parts::Db()));
    Forget(ItemCategory::GPU);
    // The card made up 1000 of the 1250 points. The plus sign says that something could not be
    // counted.
    EXPECT_EQ(Score().Text, "250+");
    PC->Items = {};
    EXPECT_EQ(Score().Text, "?");
}

TEST_F(ComputerExtensionsTest, ListsKnownPartsByTheirKinds) {
    Forget(ItemCategory::Cooler);
    const InstalledComponents components = Components();
    EXPECT_EQ(components.CPU.Item->ID, "CP-1");
    EXPECT_EQ(components.RAMs.size(), 2u);
    ASSERT_EQ(components.Drives.size(), 2u);
    // The M.2 drive is listed both among all drives and in a list of its own, with the same item
    // behind it.
    EXPECT_EQ(components.Drives[1].Item, components.M2s[0].Item);
    EXPECT_FALSE(components.Cooler);
    // The forgotten cooler is left out entirely, which leaves nine of ten parts.
    EXPECT_EQ(components.AllItems.size(), 9u);
}

TEST_F(ComputerExtensionsTest, HeatsWhatRunsFasterThanItShould) {
    using namespace Bios::BiosExtensions;
    constexpr std::int64_t MHz = 1'000'000;
    // Takes the distance in MHz from 4000 MHz, which may be negative. Reaching that clock already
    // costs 10 degrees, and from 200 MHz above it the penalty is 20.
    const auto processorAt = [&](std::int64_t overBoost) {
        Settings.CpuOverclock.Frequency.Hertz = 4'000 * MHz + overBoost * MHz;
        return GetCpuFrequencyAvarageTemperaturePenalty(Settings, Components());
    };
    EXPECT_EQ(processorAt(-100), 0);
    EXPECT_EQ(processorAt(0), 10);
    EXPECT_EQ(processorAt(199), 10);
    EXPECT_EQ(processorAt(200), 20);
    EXPECT_EQ(processorAt(600), 30);

    // The computer has one card, so the first entry is the right one.
    Bios::GPUOverclockInfo& card = Settings.GpusOverclock.begin()->second;
    card.Frequency.Hertz = 1'900 * MHz;
    card.RamFrequency.Hertz = 1'040 * MHz;
    card.SetVoltage(0.02F);
    EXPECT_EQ(GetGpusFrequencyAvarageTemperaturePenalty(Settings, Components()), 20);
    EXPECT_FLOAT_EQ(GetGpusVoltageAvarageTemperaturePenalty(Settings), 9.6F);
    EXPECT_EQ(GetGpuMemoryFrequencyBonuses(Settings).MHz(), 8);

    // One of two modules.
    Settings.RamsOverclock.begin()->second.SetVoltage(0.03F);
    EXPECT_EQ(GetRamFrequencyBonuses(Settings).MHz(), 54);
    EXPECT_FLOAT_EQ(GetRamsVoltageAvarageTemperaturePenalty(Settings), 5.4F);

    PC->Items = {};
    // With no modules there is nothing to average over, and the answer has to be 0 rather than a
    // division by zero.
    EXPECT_EQ(GetRamsFrequencyAvarageTemperaturePenalty(Settings, Components()), 0);
    EXPECT_EQ(GetRamsVoltageAvarageTemperaturePenalty({}), 0);
}

TEST_F(ComputerExtensionsTest, KnowsWhetherSettingsWereChanged) {
    const Bios::BiosInfo before = Settings;
    EXPECT_FALSE(Settings.HasChanges(before));
    // A single hertz is enough to count as a change.
    Settings.GpusOverclock.begin()->second.RamFrequency.Hertz += 1;
    EXPECT_TRUE(Settings.HasChanges(before));
    // Reset takes the values from the parts and the catalogue, and these equal the untouched
    // settings that were copied at the start.
    Settings.Reset(*PC, *Parts::Db());
    EXPECT_FALSE(Settings.HasChanges(before));
    EXPECT_TRUE(Settings.HasChanges({}));
}
