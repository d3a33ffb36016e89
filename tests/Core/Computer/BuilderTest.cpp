/*
 * Checks that the builder of computers can be undone step by step and never loses a part. The
 * first tests use a small ready-made computer and compare its JSON before and after. The last one
 * makes thousands of random changes with the shipped parts and keeps its own history beside the
 * builder's. References are shared between builder and test, so the slot of a part tells on both
 * sides whether it is installed.
 */
#include "Core/Computer/Builder.h"

#include "Core/Computer/Parts.h"
#include "Core/Computer/PostChecker.h"
#include "Core/Texts.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem;
using Core::Databases::ItemCategory;
using Parts::Describe;
using Parts::New;
using Parts::Reference;

namespace {

struct BuilderTest : testing::Test {
    Core::ComputerSystem::Builder Builder{*Parts::NewComputer(), Parts::Db()};

    std::string Text() { return ToJson(*Builder.Computer()); }
    std::string IdOf(ItemCategory category) { return Builder.Computer()->GetItemReference(category)->ID; }
};

}

TEST_F(BuilderTest, UndoesOneChangeAfterTheOther) {
    const std::string before = Text();
    EXPECT_FALSE(Builder.Undo());

    const Reference module = New("RM-1"), board = New("MB-2");
    Builder.TryAutoAddItem(module);
    const std::string between = Text();
    // A refused change must leave nothing to undo: the three undos below match the three changes
    // that were done.
    EXPECT_FALSE(Builder.TryChangeItem(New("CP-2"), 0));
    Builder.TryChangeItem(board, 0);
    // Taking out the case takes all the other parts with it, and a single undo brings the nine
    // back.
    Builder.RemoveItemByID(IdOf(ItemCategory::Case));
    EXPECT_EQ(Builder.Computer()->Items.Count(), 0);

    EXPECT_EQ(Builder.Undo()->ReturnedToComputer.size(), 9u);
    const auto undone = Builder.Undo();
    // Slot -1 means that the part lies outside the computer.
    EXPECT_EQ(Describe(undone->RemovedFromComputer), "MB-2:-1");
    // The new board also drove out a memory module and a drive, and they return with the old board
    // in the same step.
    EXPECT_EQ(Describe(undone->ReturnedToComputer), "MB-1:0 RM-2:1 M2-1:0");
    EXPECT_EQ(Text(), between);
    EXPECT_EQ(Describe(Builder.Undo()->RemovedFromComputer), "RM-1:-1");
    EXPECT_EQ(Text(), before);
    EXPECT_FALSE(Builder.CanUndo());
}

TEST_F(BuilderTest, FiltersOutWhatWouldNotFit) {
    for (const ItemCategory category : {ItemCategory::Motherboard, ItemCategory::CPU, ItemCategory::RAM, ItemCategory::Cooler}) {
        Core::Filters::ItemFilter filter;
        for (const auto& criterion : Builder.GetFilters(category)) filter.AddCriterion(criterion);
        ASSERT_FALSE(filter.Criteria().empty());
        const Reference installed = Builder.Computer()->GetItemReference(category);
        for (const auto& item : Parts::Db()->GetItems(category)) {
            // The real attempt is the measure for the filters. A part that fits is taken out again
            // at once, so the next one meets the same computer and the installed part has its slot
            // back.
            const bool fits = Builder.TryChangeItem(item->CreateReference("shop"), installed->Slot).IsFit;
            EXPECT_EQ(filter.Passes(*item), fits) << item->ID;
            if (fits) Builder.Undo();
        }
    }
    Builder.RemoveItemByID(IdOf(ItemCategory::Motherboard));
    EXPECT_TRUE(Builder.GetFilters(ItemCategory::CPU).empty());
}

// With all parts that are shipped. Those that aren't in the computer lie on the bench.
TEST(Builder, NeitherLosesNorDoublesAPart) {
    Core::Databases::RegisterTypes();
    const auto db = Core::Databases::ComputerItemsDb::Load(BuiltAssets / "data/ComputerItems.json");
    constexpr int Rounds = 20'000, PartsOfEach = 2;
    // A fixed seed, so the random numbers are the same on each run.
    Random chance{5};
    std::map<std::string, Reference> all;
    for (const auto& item : db->GetItems(ItemCategory::All)) {
        for (int i = 0; i < PartsOfEach; ++i) {
            const Reference part = item->CreateReference("shop");
            all[part->ID] = part;
        }
    }
    std::vector<Reference> parts;
    for (const auto& [id, part] : all) parts.push_back(part);

    Builder builder(Computer(), db);
    const auto describe = [&] {
        std::string text;
        for (const Reference& part : builder.Computer()->Items) text += part->ID + part->Parent + std::to_string(part->Slot) + " ";
        return text;
    };
    // What the computer looked like before each change that can still be undone, the newest last.
    // It grows only when a change was done and shrinks with an undo, in step with the builder.
    std::vector<std::string> past;
    int largest = 0, undone = 0, complete = 0;
    for (int round = 0; round < Rounds && !testing::Test::HasFailure(); ++round) {
        const std::string before = describe();
        const Reference& part = chance.Pick(parts);
        // Of the 20 kinds, 0 undoes, 1 may remove, 2 to 7 change a given slot and 8 to 19 add.
        // Adding is the most frequent, so that computers get finished.
        const int kind = chance.Int(0, 20);
        bool isDone = true;
        if (kind == 0) {
            isDone = builder.Undo().has_value();
            if (isDone) {
                EXPECT_EQ(describe(), past.back());
                past.pop_back();
                ++undone;
            }
        } else {
            if (kind == 1) {
                const ComputerItemSet& items = builder.Computer()->Items;
                // Even then only one in four goes ahead, since removing a case or a board can
                // empty much of the computer. The count is tested first, because an empty set has
                // nothing to pick.
                const bool isThere = items.Count() > 0 && chance.Int(0, 4) == 0;
                isDone = isThere && builder.RemoveItemByID((*(items.begin() + chance.Int(0, items.Count())))->ID);
            } else if (kind < 8) {
                isDone = builder.TryChangeItem(part, chance.Int(0, 5)).IsFit;
            } else {
                isDone = builder.TryAutoAddItem(part).IsFit;
            }
            if (isDone) past.push_back(before);
        }
        if (!isDone) EXPECT_EQ(describe(), before);

        std::set<std::string> installed;
        for (const Reference& item : builder.Computer()->Items) {
            EXPECT_TRUE(installed.insert(item->ID).second);
            // Compares the pointers: the builder must hold the very part it was given, not a copy.
            EXPECT_EQ(item, all[item->ID]);
        }
        // A part has a slot exactly when it is installed, so those driven out or undone must have
        // lost theirs.
        for (const Reference& loose : parts) EXPECT_EQ(loose->Slot >= 0, installed.contains(loose->ID));
        // What the builder calls valid must start: only failures that aren't critical are allowed.
        if (builder.IsValid()) {
            ++complete;
            for (const auto& failure : Software::PostChecker::RunPOST(*builder.Computer(), *db))
                EXPECT_EQ(failure.Severity, Software::PostChecker::PostFailure::Severity::NonCritical);
        }
        largest = std::max(largest, builder.Computer()->Items.Count());
        // Tells which step went wrong; the condition of the loop then ends the run, so later
        // rounds don't bury the first failure.
        if (testing::Test::HasFailure()) ADD_FAILURE() << "in round " << round << ", " << kind << " " << part->ID;
    }
    // Without these bounds the test would also pass if nearly all changes were refused and nothing
    // was really tried.
    EXPECT_GT(largest, 12);
    EXPECT_GT(undone, 300);
    EXPECT_GT(complete, 300);
    // Goes back through the whole history to the empty computer it began with.
    while (builder.Undo()) {
        EXPECT_EQ(describe(), past.back());
        past.pop_back();
    }
    EXPECT_EQ(builder.Computer()->Items.Count(), 0);
}
