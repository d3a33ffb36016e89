/*
 * Checks the rules by which parts go into and come out of a single computer, without a player or
 * an inventory. Each test starts from a complete computer, applies one or more changes through the
 * builder, and reads the outcome from the computer and from the result, which carries errors and
 * the parts left over. A refused change has to leave the computer as it was, yet an error can also
 * accompany a change that did take place.
 */
#include "Core/Computer/Parts.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem;
using Core::Databases::ItemCategory;
using Parts::Describe;
using Parts::New;
using testing::IsEmpty;

namespace {

struct ComputerBuilderTest : testing::Test {
    ComputerBuilder Builder{Parts::Db(), *Parts::NewComputer()};

    std::string Now() { return Describe(Builder.Computer()->Items); }
    std::string Text() { return ToJson(*Builder.Computer()); }
    std::string IdOf(ItemCategory category) { return Builder.Computer()->GetItemReference(category)->ID; }
    static std::string KeyOf(const FitResult& result) { return result.Errors.empty() ? "" : result.Errors.front().TranslationKey; }
};

}

TEST_F(ComputerBuilderTest, MakesANewComputerOfFittingParts) {
    const std::string id = Builder.Computer()->ID;
    EXPECT_THAT(id, testing::MatchesRegex("PC-[0-9a-f]+"));
    // "PC-" and 32 hexadecimal digits make 35 characters.
    EXPECT_EQ(id.size(), 35u);
    EXPECT_EQ(Builder.Computer()->Source, "building");
    // The case hangs on the computer's own ID, which makes that ID the root of the tree of parts.
    EXPECT_EQ(Builder.Computer()->GetItemReference(ItemCategory::Case)->Parent, id);
    const Bios::BiosInfo& bios = Builder.Computer()->BiosInfo;
    EXPECT_EQ(bios.CpuOverclock.Frequency.MHz(), 3000);
    EXPECT_EQ(bios.RamsOverclock.Count(), 2);
    // Settings for cards are filed under the ID of the single part, not under its model.
    EXPECT_EQ(bios.GpusOverclock.Find(IdOf(ItemCategory::GPU))->RamFrequency.MHz(), 900);
}

TEST_F(ComputerBuilderTest, RefusesWhatDoesNotFitAndStaysAsItWas) {
    const std::string before = Text();
    EXPECT_EQ(KeyOf(Builder.TryAutoAddItem(New("CS-1"))), "case_is_inserted");
    // Adding to a given slot does not push out what is there; that takes TryChangeItem.
    EXPECT_EQ(KeyOf(Builder.TryAddItem(New("RM-1"), 1)), "slot_busy");
    EXPECT_EQ(KeyOf(Builder.TryChangeItem(New("CP-2"), 0)), "incompatible_socket");
    const auto unknown = New("RM-1");
    // The catalogue has no such model, so there are no data to check the part against.
    unknown->ID = "RM-9-a";
    EXPECT_FALSE(Builder.TryAutoAddItem(unknown));
    // One comparison covers all the refusals above, including the processor that might have been
    // taken out before its successor proved unfit.
    EXPECT_EQ(Text(), before);
}

TEST_F(ComputerBuilderTest, MovesPartsOverToANewBoardAsFarAsTheyFit) {
    // A third module, which MB-2 has no slot for. One RM-2 is therefore left over below, together
    // with the old board and the M.2 drive.
    Builder.TryAutoAddItem(New("RM-2"));
    const auto result = Builder.TryChangeItem(New("MB-2"), 0);
    // Parts left behind don't make the result a failure.
    EXPECT_TRUE(result);
    EXPECT_EQ(Now(), "CS-1:0 MB-2:0 CP-1:0 RM-1:0 RM-2:1 GP-1:0 ST-1:0 CL-1:0 PS-1:0");
    EXPECT_EQ(Describe(result.Left()), "MB-1:-1 RM-2:-1 M2-1:-1");
    EXPECT_TRUE(Builder.IsValid());
}

// The new board stays in although the result names an error, so an error can't be read as "nothing
// has changed". The processor doesn't fit MB-3, and the cooler that hangs on it must leave with
// it.
TEST_F(ComputerBuilderTest, LeavesNoCoolerWithoutItsProcessor) {
    const auto result = Builder.TryChangeItem(New("MB-3"), 0);
    EXPECT_EQ(KeyOf(result), "incompatible_socket");
    EXPECT_EQ(Describe(result.Left()), "MB-1:-1 CP-1:-1 CL-1:-1");
    EXPECT_EQ(Now(), "CS-1:0 MB-3:0 RM-1:0 RM-2:1 GP-1:0 ST-1:0 M2-1:0 PS-1:0");
}

TEST_F(ComputerBuilderTest, TakesAPartOutWithAllThatHangsOnIt) {
    EXPECT_EQ(Describe(Builder.RemoveItemByID(IdOf(ItemCategory::CPU)).Left()), "CP-1:-1 CL-1:-1");
    // A model's ID is not the ID of a part, so nothing is found and nothing removed.
    EXPECT_THAT(Builder.RemoveItemByID("CP-1").Removed, IsEmpty());
    Builder.RemoveItemByID(IdOf(ItemCategory::RAM));
    // Taking out the first module leaves a gap, and the lowest free slot is the one that is
    // offered.
    EXPECT_EQ(Builder.GetFreeSlot(ItemCategory::RAM), 0);
    // Of ten parts, processor, cooler and one module are already out. The other seven all hang on
    // the case, directly or through the board.
    EXPECT_EQ(Builder.RemoveItemByID(IdOf(ItemCategory::Case)).Removed.size(), 7u);
    EXPECT_EQ(Now(), "");
}

TEST_F(ComputerBuilderTest, FindsWhatKeepsAComputerFromRunning) {
    Builder.RemoveItemByID(IdOf(ItemCategory::PowerSupply));
    Builder.RemoveItemByID(IdOf(ItemCategory::CPU));
    const std::string before = Text();
    const FitResult result = Builder.Assemble();
    EXPECT_EQ(KeyOf(result), "not_enough_components_to_run_pc");
    // All that is missing comes in one argument. The processor is named first though it was
    // removed last, so the order isn't that of removal.
    EXPECT_THAT(result.Errors.front().Args, testing::ElementsAre("ITEM_CATEGORY/cpu, ITEM_CATEGORY/powersupply"));
    EXPECT_EQ(Text(), before);

    // Nobody put this one in by the rules.
    Builder.TryAutoAddItem(New("PS-1"));
    // Going around the builder gives IsValid something that TryAddItem would have refused.
    Builder.Computer()->Items.Add(New("CP-2"));
    EXPECT_EQ(KeyOf(Builder.IsValid()), "incompatible_socket");
}
