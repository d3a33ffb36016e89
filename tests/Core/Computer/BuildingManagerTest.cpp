/*
 * Checks how a player's computer is rebuilt from the parts that player owns. A test opens a
 * manager on a computer, moves parts about in the manager's own picture of computer and inventory,
 * and compares that picture, or the player's real belongings, with short texts of database IDs and
 * slots. Real belongings take over the changes when Build succeeds, while purchases and sales made
 * in the meantime show up in an open manager at once. The last test plays thousands of random
 * steps to see that the two sides keep agreeing.
 */
#include "Core/Computer/BuildingManager.h"

#include "Core/Computer/Parts.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Texts.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem;
using Core::Databases::ItemCategory;
using Core::Databases::Interior::Room;
using Parts::Describe;
using Parts::New;
using Parts::Reference;

namespace {

struct BuildingManagerTest : PlayerTest {
    Core::Managers::ComputerManager Computers{Session, [](Room) { return 2; }};
    std::shared_ptr<Computer> PC = Parts::NewComputer();

    // The loose parts are emptied first, so that a test can address what it buys by its place in
    // the list, beginning with 0.
    BuildingManagerTest() {
        User->Inventory->ComputerItems.Clear();
        Computers.AddPC(PC);
    }

    auto& Loose() { return User->Inventory->ComputerItems; }
    auto& Used() { return User->Inventory->UsedComputerItems; }
    // Hands back the very reference that went into the inventory, so a test can later sell that
    // part or look at it after Build.
    Reference Buy(const char* id) {
        const Reference part = New(id);
        Loose().ForceAdd(part);
        return part;
    }
    BuildingManager Open(const Computer& computer) { return {computer, *User, Computers, Parts::Db()}; }
    // Gives the key of the first error, or nothing if there is none. On the way it has the text
    // behind the key checked for its highest placeholder: an error with two arguments needs "{1}".
    // The error must carry at least one argument, since the size is unsigned and 0 - 1 would wrap
    // around.
    static std::string KeyOf(const FitResult& result) {
        if (result.Errors.empty()) return "";
        const ComputerError& error = result.Errors.front();
        ExpectText("BUILDING_ERROR/" + error.TranslationKey, "{" + std::to_string(error.Args.size() - 1) + "}");
        return error.TranslationKey;
    }
    // A part of that category has to be in the computer, because GetItemReference gives null for a
    // category that is missing.
    static std::string IdOf(const BuildingManager& manager, ItemCategory category) {
        return manager.Computer()->GetItemReference(category)->ID;
    }
    // All that the player has, the loose parts in front.
    std::string Text() { return Describe(Loose()) + " | " + Describe(Used()) + " | " + Describe(Computers.GetComputerById(PC->ID)->Items); }
};

}

// Changing the board in the manager leaves the player's stored state alone until Build. MB-2 has
// no place for M2-1, so that drive ends up loose next to the old board.
TEST_F(BuildingManagerTest, ChangesNothingBeforeItIsBuilt) {
    Buy("MB-2");
    BuildingManager manager = Open(*PC);
    const std::string before = ToJson(*User);
    // MB-2 is the one loose part, hence index 0.
    EXPECT_TRUE(manager.TryChangeItem(manager.Items()[0], 0));
    EXPECT_EQ(Describe(manager.Items()), "MB-1:-1 M2-1:-1");
    EXPECT_EQ(ToJson(*User), before);

    EXPECT_TRUE(manager.Build());
    // The slot -1 marks a part that is not built in. The empty middle section shows that nothing
    // landed among the used parts.
    EXPECT_EQ(Text(), "MB-1:-1 M2-1:-1 |  | CS-1:0 MB-2:0 CP-1:0 RM-1:0 RM-2:1 GP-1:0 ST-1:0 CL-1:0 PS-1:0");
    // Build put the changed computer in the place of the old one; a second entry would mean that
    // its parts exist twice.
    EXPECT_EQ(Computers.Computers().size(), 1u);
}

TEST_F(BuildingManagerTest, GivesTheRoomANewComputer) {
    for (const char* id : {"CS-1", "MB-1", "CP-1", "RM-1"}) Buy(id);
    // The empty computer is a temporary that is gone after this statement, so the manager can't
    // rely on the object it was given.
    BuildingManager manager = Open({});
    while (manager.Items().Count() > 0) ASSERT_TRUE(manager.TryChangeItem(manager.Items()[0], 0));
    // Case, board, processor and memory are in, and the power supply is what is lacking. A card, a
    // drive or a cooler is not demanded, as the second Build goes through without them.
    EXPECT_EQ(KeyOf(manager.Build(Room::Office)), "not_enough_components_to_run_pc");
    // What is bought in the meantime can be used at once.
    Buy("PS-1");
    // The loop above used up the whole list, so the new power supply is at index 0 although it was
    // bought after the manager was opened.
    manager.TryChangeItem(manager.Items()[0], 0);
    EXPECT_TRUE(manager.Build(Room::Office));
    const auto computer = Computers[Room::Office][0];
    ASSERT_TRUE(computer);
    EXPECT_THAT(computer->ID, testing::MatchesRegex("PC-[0-9a-f]+"));
    EXPECT_EQ(computer->Source, "building");
    EXPECT_EQ(Loose().Count(), 0);
}

// Used parts go back to an inventory of their own, and both inventories have a limit. A removal
// that would overfill either is refused as a whole.
TEST_F(BuildingManagerTest, KeepsUsedPartsApartAndNeedsRoomForEach) {
    PC->GetItemReference(ItemCategory::GPU)->SetPartUsed();
    // An order ID is enough to send a part to the used side: the processor is never marked as used
    // here, yet its removal fails for want of room there.
    PC->GetItemReference(ItemCategory::CPU)->SetOrderId("buildOrder.1");
    Loose().SetCapacity(1);
    Used().SetCapacity(1);
    BuildingManager manager = Open(*PC);
    const std::string before = ToJson(*manager.Computer());
    // The board would bring six parts along. Card and processor belong to the used side, which
    // leaves five for a loose inventory with a single place.
    EXPECT_EQ(KeyOf(manager.RemoveItemByID(IdOf(manager, ItemCategory::Motherboard))), "inventory_not_enough_space");
    EXPECT_EQ(ToJson(*manager.Computer()), before);
    // This fills the only place for used parts, which is what makes the processor fail next.
    EXPECT_TRUE(manager.RemoveItemByID(IdOf(manager, ItemCategory::GPU)));
    EXPECT_EQ(KeyOf(manager.RemoveItemByID(IdOf(manager, ItemCategory::CPU))), "used_inventory_not_enough_space");
    EXPECT_EQ(Describe(manager.UsedItems()), "GP-1:-1");
    // The cooler hangs on the processor and would have found room here. It stayed in too, so a
    // refused removal moves no part of the group.
    EXPECT_EQ(Describe(manager.Items()), "");
}

// Selling a part that is already built in takes it out of the manager's computer as well. The
// parts it had replaced do not return to their slots by themselves.
TEST_F(BuildingManagerTest, LosesWhatIsSoldMeanwhile) {
    const Reference processor = Buy("CP-1"), memory = Buy("RM-1"), card = Buy("GP-1");
    BuildingManager manager = Open(*PC);
    EXPECT_TRUE(manager.TryChangeItem(processor, 0));
    EXPECT_TRUE(manager.TryChangeItem(card, 1));
    // With no room at all, the cooler must still turn up among the manager's items when its
    // processor is sold, otherwise it would be lost.
    Loose().SetCapacity(0);
    // The two don't lie side by side.
    Loose().Remove(std::vector{processor, card});
    // Processor and cooler are gone, and so is the card from slot 1, while the first card in slot
    // 0 stays.
    EXPECT_EQ(Describe(manager.Computer()->Items), "CS-1:0 MB-1:0 RM-1:0 RM-2:1 GP-1:0 ST-1:0 M2-1:0 PS-1:0");
    EXPECT_EQ(Describe(manager.Items()), "RM-1:-1 CP-1:-1 CL-1:-1");
    EXPECT_EQ(KeyOf(manager.TryChangeItem(card, 1)), "part_not_found");
}

// The manager's grease is a separate copy until Build: using it up there must not touch the
// player's tube before.
TEST_F(BuildingManagerTest, KeepsWhatIsLeftOfGrease) {
    const Reference full = Buy("TG-000"), empty = Buy("TG-000");
    BuildingManager manager = Open(*PC);
    manager.Items()[0]->SetTGAmount(0.75F);
    manager.Items()[1]->SetTGAmount(0);
    EXPECT_EQ(KeyOf(manager.TryAutoAddItem(full)), "grease_has_no_slot");
    EXPECT_EQ(full->GetTGAmount(), 1);
    EXPECT_TRUE(manager.Build());
    // The tube with nothing left in it is dropped by Build.
    EXPECT_EQ(Loose().Count(), 1);
    // The reference from the purchase sees the new amount, so Build writes into the player's
    // existing part and does not swap it for another.
    EXPECT_EQ(full->GetTGAmount(), 0.75F);
}

// Listeners hear of removals first, then of insertions, and at the end a single time that the
// computer has changed.
TEST_F(BuildingManagerTest, TellsOfEachPartThatMoves) {
    Buy("MB-2");
    BuildingManager manager = Open(*PC);
    std::string heard;
    // The sign is captured by value because the parameter is gone once this helper returns,
    // whereas the inner listener lives on. The text is captured by reference so that the listeners
    // share one record.
    const auto listen = [&](auto& event, const char* sign) {
        event.Add([&heard, sign](const Reference& part, const auto& item, int slot) {
            heard += sign + std::string(part->DatabaseID()) + ":" + std::to_string(slot) + " ";
            EXPECT_EQ(item->ID, part->DatabaseID());
        });
    };
    listen(manager.OnItemRemoved, "-");
    listen(manager.OnItemInserted, "+");
    manager.OnComputerChanged.Add([&] { heard += "."; });
    // Whoever fails to listen stops nothing.
    manager.OnItemRemoved.Add([] { throw Exception("No ears"); });
    manager.TryChangeItem(manager.Items()[0], 0);
    // Seven parts come out, the board ahead of what hangs on it, and six go in with their former
    // slots. M2-1 has no plus sign because MB-2 can't take it.
    EXPECT_EQ(heard, "-MB-1:0 -CP-1:0 -CL-1:0 -RM-1:0 -RM-2:1 -GP-1:0 -M2-1:0 +MB-2:0 +CP-1:0 +CL-1:0 +RM-1:0 +RM-2:1 +GP-1:0 .");
}

// A computer that was stored by another version of the game.
TEST_F(BuildingManagerTest, TakesApartWhatNobodyKnowsAnyMore) {
    Reference board = PC->GetItemReference(ItemCategory::Motherboard);
    // "MB-1" has four characters, so substr(4) keeps the rest of the ID and only the model
    // changes.
    const std::string old = board->ID, gone = "MB-99" + old.substr(4);
    // Working on the stored text also reaches the places where other parts name the board as their
    // parent, so they still hang on it.
    const std::string text = Engine::Text::Replace(ToJson(*PC), old, gone);
    ASSERT_TRUE(FromJson(text, *PC, ThrowJsonError));
    BuildingManager manager = Open(*PC);
    EXPECT_EQ(manager.GetItems(ItemCategory::Motherboard).front()->Model, "MB-99");
    EXPECT_EQ(KeyOf(manager.IsValid()), "unknown_part");
    Buy("RM-1");
    // The memory itself is known; it is the board without an entry in the catalogue that stops it
    // from going in.
    EXPECT_EQ(KeyOf(manager.TryAutoAddItem(manager.Items()[0])), "unknown_part");
    Buy("MB-1");
    // Index 1 is the board, bought after the memory. Changing it is the way out: the unknown board
    // becomes loose, and the computer can be built again.
    EXPECT_TRUE(manager.TryChangeItem(manager.Items()[1], 0));
    EXPECT_EQ(Describe(manager.Items()), "RM-1:-1 MB-99:-1");
    EXPECT_TRUE(manager.Build());
}

// A player who buys, sells, builds and thinks better of it at random.
TEST_F(BuildingManagerTest, NeitherLosesNorDoublesAPart) {
    constexpr const char* Kinds[] = {"CS-1", "MB-1", "MB-2", "MB-3", "CP-1", "CP-2", "RM-1", "GP-1", "ST-1", "M2-1", "CL-1", "PS-1"};
    constexpr int Rounds = 5'000;
    // The fixed seed makes each run take the same steps, so a failing round can be repeated.
    Random chance{7};
    std::set<std::string> owned;
    for (const Reference& part : PC->Items) owned.insert(part->ID);
    std::optional<BuildingManager> manager;
    int built = 0;

    // Picks a part at random, or null from an empty list. The upper bound of Int has to be
    // exclusive here, as std::next would otherwise reach end().
    const auto any = [&](const auto& parts) -> Reference {
        const int count = static_cast<int>(std::ranges::distance(parts));
        return count == 0 ? nullptr : *std::next(parts.begin(), chance.Int(0, count));
    };
    // Collects the IDs in a multiset, so a part that lies in two lists counts twice and differs
    // from the expected one.
    const auto count = [&](const auto&... lists) {
        std::multiset<std::string> ids;
        const auto add = [&](const auto& parts) {
            for (const Reference& part : parts) ids.insert(part->ID);
        };
        (add(lists), ...);
        return ids;
    };
    // One change, so that nothing is written to the disk in between.
    User->Change([&](auto&) {
        // Small limits make refusals for lack of room part of the game.
        Loose().SetCapacity(20);
        Used().SetCapacity(3);
        for (int round = 0; round < Rounds && !HasFailure(); ++round) {
            // The computer is looked up by its ID each time, because a successful Build may have
            // put another object in its place.
            if (!manager) manager.emplace(*Computers.GetComputerById(PC->ID), *User, Computers, Parts::Db());
            // Of 24 numbers, 0 builds, 1 gives up the changes, 2 to 5 buy, 6 to 8 sell, 9 to 11
            // take a part out, and the remaining 12 put one in.
            const int kind = chance.Int(0, 24);
            if (kind == 0) {
                built += manager->Build().IsFit;
                manager.reset();
            } else if (kind == 1) {
                manager.reset();
            } else if (kind < 6) {
                const Reference part = New(chance.Pick(Kinds));
                if (chance.Int(0, 4) == 0) part->SetPartUsed();
                // A full inventory may refuse the part, and then it must not count as owned.
                if ((part->IsPartUsed() ? Used() : Loose()).TryAdd(part)) owned.insert(part->ID);
            } else if (kind < 9) {
                const Reference part = any(Loose());
                if (part && Loose().Remove(part)) owned.erase(part->ID);
            } else if (kind < 12) {
                if (const Reference part = any(manager->Computer()->Items)) manager->RemoveItemByID(part->ID);
            } else if (const Reference part = any(chance.Int(0, 4) == 0 ? manager->UsedItems() : manager->Items())) {
                // Neither the slot nor the kind of part is checked beforehand. A refusal is a
                // valid outcome, since only the sum of parts matters.
                manager->TryChangeItem(part, chance.Int(0, 3));
            }
            // Both the real belongings and the manager's picture have to add up to exactly the
            // owned parts, after each step and not just after a Build.
            const std::multiset<std::string> expected(owned.begin(), owned.end());
            EXPECT_EQ(count(Loose(), Used(), Computers.GetComputerById(PC->ID)->Items), expected) << "in round " << round << ", " << kind;
            if (manager)
                EXPECT_EQ(count(manager->Items(), manager->UsedItems(), manager->Computer()->Items), expected) << round << ", " << kind;
        }
    });
    // About 5000 / 24, or 208, builds are tried. If hardly one succeeded, the comparison would say
    // little about Build.
    EXPECT_GT(built, 20);
}
