/*
 * Takes parts out of a working computer, or spoils their IDs, and compares the list of failures
 * that the self-test gives for what remains. DeskTest brings the computer and the means to change
 * it; Run() tests it as it is at that moment, so the steps within a test build on each other.
 */
#include "Core/Computer/PostChecker.h"
#include "Core/Software/DeskTest.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem::Software;
using Core::Databases::ItemCategory;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Failure = PostChecker::PostFailure;
using enum Failure::Severity;
using Kind = enum Failure::Type;

struct PostCheckerTest : DeskTest {
    std::vector<Failure> Run() const { return PostChecker::RunPOST(*PC, *ComputerItemsDb::Instance); }
};

}

TEST_F(PostCheckerTest, StopsAtTheFirstThingWithoutWhichNothingGoes) {
    EXPECT_THAT(Run(), IsEmpty());
    // Nothing is put back: in the last round all four are gone, and still only the power supply is
    // reported. The order of this table is thus the reverse of the order of the checks.
    const std::pair<ItemCategory, Kind> vital[] = {{ItemCategory::RAM, Kind::RAM},
                                                   {ItemCategory::CPU, Kind::CPU},
                                                   {ItemCategory::Motherboard, Kind::Motherboard},
                                                   {ItemCategory::PowerSupply, Kind::PowerSupply}};
    // Each is missed before those that went before it.
    for (const auto& [category, type] : vital) {
        Remove(category);
        EXPECT_THAT(Run(), ElementsAre(Failure{Critical, type}));
    }
}

TEST_F(PostCheckerTest, HearsNothingFromWhatTheCatalogueNoLongerHas) {
    // The drive stays in its slot, but its ID leads to nothing in the catalogue, which counts as
    // having none.
    PC->GetItemReference(ItemCategory::Drive)->ID = "M2-999-1";
    EXPECT_THAT(Run(), ElementsAre(Failure{NonCritical, Kind::NoDrives}));
    PC->GetItemReference(ItemCategory::CPU)->ID = "CP-999-1";
    // The drive is still unknown too, but a critical failure stands alone.
    EXPECT_THAT(Run(), ElementsAre(Failure{Critical, Kind::CPU}));
}

TEST_F(PostCheckerTest, MissesGraphicsAndDrivesTogether) {
    Remove(ItemCategory::Drive);
    EXPECT_THAT(Run(), ElementsAre(Failure{NonCritical, Kind::NoDrives}));
    Remove(ItemCategory::GPU);
    EXPECT_THAT(Run(), ElementsAre(Failure{NonCritical, Kind::NoGraphics}, Failure{NonCritical, Kind::NoDrives}));
    // Some processors draw by themselves.
    Remove(ItemCategory::CPU);
    // The graphics card stays out, so it is CP-2 that makes the computer pass.
    Build({"CP-2", "M2-1"});
    EXPECT_THAT(Run(), IsEmpty());
}
