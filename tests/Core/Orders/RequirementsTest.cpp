/*
 * Checks what order requirements accept, and how the helpers around them judge a customer's
 * computer, against the shipped catalogues. The fixture holds an upgrade order in Request; most
 * tests build altered copies of its computer and ask a requirement or OrderExtensions about the
 * copy. Verdicts often come from comparing the copy with Request.Computer, so a test that changes
 * the order's types, computer or requirements must do it before the assertions that depend on it.
 */
#include "Core/Computer/ComputerBuilder.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/GameNeeds.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Orders/Shipped.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Orders;
using namespace Wirecat::Core::Orders::Requirements;
using namespace Wirecat::Core::Orders::Requirements::Building;
using namespace Wirecat::Core::Orders::Requirements::Software;
using testing::ElementsAre;
using testing::Pair;

namespace {

// Names the kind of part with its assembly. The GPU name given to OccupyAllSlotsRequirement
// further down has no assembly and is expected to work too.
constexpr const char* RAMType = "Wirecat.Core.Databases.ComputerItems.RAM, Gamecode";

// A customer whose computer has one module of memory, a graphics card and a hard disk.
struct RequirementsTest : testing::Test, Shipped {
    using Computer = ComputerSystem::Computer;
    using Builder = ComputerSystem::ComputerBuilder;

    // Bases are constructed before members, so Shipped has loaded the catalogues by the time this
    // runs. It must also stay above any member that needs parts.
    const Catalogues All = Catalogues::Loaded();
    Order Request;

    RequirementsTest() {
        Request.Types = {OrderType::Upgrade};
        // The parts are fitted in list order and each must find a place at once, so the case and
        // board lead and the cooler follows its processor.
        Request.Computer = std::make_shared<Computer>(With({}, {"CS-04", "MB-04", "CP-03", "CL-04", "RM-02", "GP-01", "ST-03", "PS-02"}));
    }

    // Works on a copy and leaves the given computer alone. A part that doesn't fit is reported by
    // its ID and the rest still go in; ASSERT_TRUE can't be used here because the method returns a
    // value.
    Computer With(const Computer& computer, const std::vector<const char*>& parts) const {
        Builder builder(All.Parts, computer);
        for (const char* id : parts) EXPECT_TRUE(builder.TryAutoAddItem((*All.Parts)[id]->CreateReference("shop"))) << id;
        return *builder.Computer();
    }
    // The customer's, with a part in place of another one.
    Computer Changed(ItemCategory category, const char* id) const {
        // Starts from Request.Computer and takes the slot from it as well, so that computer must
        // have a part of the category. The result can be passed on to With to combine both
        // changes.
        Builder builder(All.Parts, *Request.Computer);
        EXPECT_TRUE(builder.TryChangeItem((*All.Parts)[id]->CreateReference("shop"), Request.Computer->GetItemReference(category)->Slot))
            << id;
        return *builder.Computer();
    }
    // Takes a temporary, so each assertion judges with a new requirement that remembers nothing of
    // earlier checks. Tests of progress or events keep one requirement and call IsCompleted
    // themselves.
    bool Meets(const Computer& computer, Requirement&& requirement) { return requirement.IsCompleted(Request, &computer, All); }
};

}

TEST_F(RequirementsTest, WantOneMorePartBesideTheOldOnes) {
    EXPECT_FALSE(Meets(*Request.Computer, InsertAdditionalItemRequirement(RAMType)));
    EXPECT_TRUE(Meets(With(*Request.Computer, {"RM-02"}), InsertAdditionalItemRequirement(RAMType)));
    // There are two modules here as well, but the customer's own RM-02 was swapped for one of
    // them, so nothing was added beside it.
    EXPECT_FALSE(Meets(With(Changed(ItemCategory::RAM, "RM-04"), {"RM-04"}), InsertAdditionalItemRequirement(RAMType)));
    // In a new computer it takes two.
    Request.Types = {OrderType::Create};
    // The customer's computer no longer serves as the starting point: its single module is one of
    // the two needed, and a second RM-02 completes them.
    EXPECT_FALSE(Meets(*Request.Computer, InsertAdditionalItemRequirement(RAMType)));
    EXPECT_TRUE(Meets(With(*Request.Computer, {"RM-02"}), InsertAdditionalItemRequirement(RAMType)));
}

TEST_F(RequirementsTest, WantABetterPartAndTheOldOneOut) {
    // One requirement serves all four checks, because IsRemoved and IsInserted tell of the latest
    // check and the progress is collected across them.
    ReplaceItemOfRarityRequirement requirement("GP-01");
    std::vector<std::pair<std::string, std::string>> progress;
    requirement.OnProgressChanged.Add([&](const std::string& done, const std::string& all) { progress.emplace_back(done, all); });
    const auto test = [&](const Computer& computer) { return requirement.IsCompleted(Request, &computer, All); };
    EXPECT_FALSE(test(*Request.Computer));
    // GP-02 takes the old card's place but isn't good enough, so only the removal counts.
    EXPECT_FALSE(test(Changed(ItemCategory::GPU, "GP-02")));
    EXPECT_TRUE(requirement.IsRemoved());
    EXPECT_FALSE(requirement.IsInserted());
    // The reverse case: GP-13 is good enough, but GP-01 is still in the computer.
    EXPECT_FALSE(test(With(*Request.Computer, {"GP-13"})));
    EXPECT_TRUE(test(Changed(ItemCategory::GPU, "GP-13")));
    // One entry for each check: nothing done, only the old card out, only the new card in, then
    // both. The two middle ones show the same number for different halves.
    EXPECT_THAT(progress, ElementsAre(Pair("0", "2"), Pair("1", "2"), Pair("1", "2"), Pair("2", "2")));
}

TEST_F(RequirementsTest, TellDrivesApart) {
    const Computer disk = With(*Request.Computer, {"ST-05"}), solid = With(*Request.Computer, {"ST-04"});
    // The customer's own hard disk ST-03 doesn't count as inserted.
    EXPECT_FALSE(Meets(*Request.Computer, InsertHDDRequirement()));
    EXPECT_TRUE(Meets(disk, InsertHDDRequirement()));
    EXPECT_FALSE(Meets(solid, InsertHDDRequirement()));
    EXPECT_TRUE(Meets(solid, InsertSSDRequirement()));
    EXPECT_FALSE(Meets(disk, InsertSSDRequirement()));
    // Of another drive whose ID only begins alike.
    EXPECT_FALSE(Meets(disk, InsertHDDRequirement("ST-0")));
    EXPECT_TRUE(Meets(disk, InsertHDDRequirement("ST-05")));
}

TEST_F(RequirementsTest, AddUpWhatIsInstalled) {
    using Databases::ComputerItems::ItemsDetails::operator""_GB;
    // Now there are two modules, RM-02 and RM-05, and two cards, GP-01 and GP-009.
    const Computer more = With(*Request.Computer, {"RM-05", "GP-009"});
    // The modules are added together, and the sum lies from 12 GB up to just under 13 GB.
    EXPECT_TRUE(Meets(more, RAMSizeRequirement(12_GB)));
    EXPECT_FALSE(Meets(more, RAMSizeRequirement(13_GB)));
    // A single card has to have it.
    EXPECT_TRUE(Meets(more, InsertGpuWithMemoryRequirement(4_GB)));
    EXPECT_FALSE(Meets(more, InsertGpuWithMemoryRequirement(6_GB)));
    // No drive was added, so the customer's own is enough here, unlike in InsertHDDRequirement.
    EXPECT_TRUE(Meets(more, DriveSizeRequirement(250_GB)));
    // The two cards fill the graphics slots, while the two modules leave a memory slot free.
    EXPECT_TRUE(Meets(more, OccupyAllSlotsRequirement("Wirecat.Core.Databases.ComputerItems.GPU")));
    EXPECT_FALSE(Meets(more, OccupyAllSlotsRequirement(RAMType)));
    // A computer without parts has no free slot either, but that doesn't pass as all of them being
    // occupied.
    EXPECT_FALSE(Meets({}, OccupyAllSlotsRequirement(RAMType)));
}

TEST_F(RequirementsTest, WantFreshGreaseAndNoLessOfIt) {
    const auto spread = [](Computer& computer, float amount, int day) {
        computer.GetItemReference(ItemCategory::CPU)->SetAppliedTG({amount, "TG-000", DateTime::Utc(2026, 3, day, 12)});
    };
    spread(*Request.Computer, 0.5F, 1);
    // The copy needs item references of its own. If it shared them, the spreads below would change
    // the customer's grease too and leave no newer day to find.
    Computer computer = *Request.Computer;
    EXPECT_FALSE(Meets(computer, ChangeThermalGreaseRequirement()));
    // Newer by a day, but 0.4 is less than the 0.5 that was there. The same 0.5 on the newer day
    // is enough.
    spread(computer, 0.4F, 2);
    EXPECT_FALSE(Meets(computer, ChangeThermalGreaseRequirement()));
    spread(computer, 0.5F, 2);
    EXPECT_TRUE(Meets(computer, ChangeThermalGreaseRequirement()));
}

TEST_F(RequirementsTest, CallNoEmptyComputerCured) {
    Computer computer = *Request.Computer;
    computer.SoftwareInfo.SetPurchasedOS("OS-000");
    // Gets only the catalogue, so the system to install has to be named by SetPurchasedOS first.
    computer.SoftwareInfo.SetInstalledOS(*All.Software);
    EXPECT_TRUE(Meets(computer, CleanVirusesRequirement()));
    // No virus can be left without a system, yet wiping the computer must not pass as cleaning it.
    computer.SoftwareInfo.RemoveOS();
    EXPECT_FALSE(Meets(computer, CleanVirusesRequirement()));
}

TEST_F(RequirementsTest, TellOnlyWhenTheyChange) {
    RAMSizeRequirement requirement;
    std::vector<bool> told;
    requirement.OnCompleted.Add([&](const Requirement&, bool isCompleted) { told.push_back(isCompleted); });
    // The casts give all the elements one pointer type, without which the list's type can't be
    // deduced.
    for (const Computer* computer :
         {static_cast<Computer*>(nullptr), Request.Computer.get(), Request.Computer.get(), static_cast<Computer*>(nullptr)})
        requirement.IsCompleted(Request, computer, All);
    // Four checks give two calls. The first null matches the initial state, the repeated computer
    // changes nothing, and the last null takes the completion back.
    EXPECT_THAT(told, ElementsAre(true, false));
}

// Nobody is glad of a new computer that doesn't start, whatever is in it.
TEST_F(RequirementsTest, AreNotEnoughForAComputerThatDoesntStart) {
    Order order;
    order.Types = {OrderType::Create};
    order.Requirements = {std::make_shared<PCScoreRequirement>()};
    // Its processor has graphics of its own.
    const Computer bare = With({}, {"CS-04", "MB-04", "CP-03", "RM-02", "PS-02"});
    // The list must have this order. No graphics card is missing from it.
    EXPECT_THAT(order.GetMissingParts(bare, All), ElementsAre(ItemCategory::Drive, ItemCategory::Cooler));
    EXPECT_FALSE(order.IsCompleted(&bare, All));
    const Computer whole = With(bare, {"ST-03", "CL-04"});
    EXPECT_THAT(order.GetMissingParts(whole, All), testing::IsEmpty());
    EXPECT_TRUE(order.IsCompleted(&whole, All));
    order.Types = {OrderType::Upgrade};
    order.Computer = std::make_shared<Computer>(bare);
    // For an upgrade only parts that the customer's computer came with are demanded, so the same
    // bare computer passes here and lacks two parts once the whole one is the original.
    EXPECT_TRUE(order.IsCompleted(&bare, All)) << "a customer's own that came like this";
    order.Computer = std::make_shared<Computer>(whole);
    EXPECT_THAT(order.GetMissingParts(bare, All), ElementsAre(ItemCategory::Drive, ItemCategory::Cooler)) << "it had them when it came";
}

TEST_F(RequirementsTest, LeaveOutWhatThePlayerGivesBeside) {
    Request.Requirements = {std::make_shared<InsertAdditionalItemRequirement>(RAMType)};
    const auto name = [&](const char* id) { return (*All.Parts)[id]->Manufacturer + " " + (*All.Parts)[id]->Model; };
    const auto unasked = [&](const Computer& computer) { return OrderExtensions::NameUnaskedParts(Request, computer, All); };
    const Computer done = With(*Request.Computer, {"RM-02"});
    EXPECT_EQ(unasked(done), "");
    EXPECT_EQ(unasked(With(done, {"ST-03"})), name("ST-03"));
    // Two modules were added and the requirement accounts for one, so the name appears once and
    // not twice.
    EXPECT_EQ(unasked(With(*Request.Computer, {"RM-02", "RM-02"})), name("RM-02")) << "one of the two";
    Request.Requirements = {std::make_shared<ReplaceItemOfRarityRequirement>("GP-01")};
    // GP-02 doesn't complete this requirement, but it went where a card was asked for and so isn't
    // named as a gift.
    EXPECT_EQ(unasked(Changed(ItemCategory::GPU, "GP-02")), "");
    // A new computer is given away whole.
    Request.Computer = nullptr;
    EXPECT_EQ(unasked(done), "");
}

TEST_F(RequirementsTest, TellWhatGamesNeedOfNewComputers) {
    const InstallGameRequirement game("GM-003");
    const std::string memory = GameNeeds(Order(), game, ItemCategory::RAM, All);
    // A no-break space stands between number and unit; an ordinary one wouldn't match.
    EXPECT_THAT(memory, testing::AllOf(testing::HasSubstr("16\u00A0GB"), testing::HasSubstr("2666\u00A0MHz")));
    EXPECT_THAT(memory, testing::Not(testing::HasSubstr("3400\u00A0MHz"))) << "the processor's";
    // A category without needs gives an empty text, and so do programs and orders with a
    // customer's computer.
    EXPECT_EQ(GameNeeds(Order(), game, ItemCategory::Case, All), "");
    EXPECT_EQ(GameNeeds(Order(), InstallProgramRequirement("PR-003"), ItemCategory::All, All), "");
    EXPECT_EQ(GameNeeds(Request, game, ItemCategory::All, All), "") << "a customer's own";
}

TEST_F(RequirementsTest, LetWhatHasComeOutGoBackIn) {
    Request.Requirements = {std::make_shared<InsertCpuWithThreadsRequirement>()};
    Builder builder(All.Parts, *Request.Computer);
    const auto isOpen = [&](ItemCategory category) {
        return OrderExtensions::IsSlotChangable(&Request, *builder.Computer(), category, 0, All);
    };
    EXPECT_FALSE(isOpen(ItemCategory::Cooler));
    // It sits on the processor.
    builder.RemoveItemByID(Request.Computer->GetItemReference(ItemCategory::CPU)->ID);
    // The cooler went out together with the processor, so its slot opens to let it back in. The
    // memory wasn't touched and stays closed.
    EXPECT_TRUE(isOpen(ItemCategory::Cooler));
    EXPECT_FALSE(isOpen(ItemCategory::RAM));
    EXPECT_TRUE(builder.TryAutoAddItem((*All.Parts)["CP-03"]->CreateReference("shop")));
    EXPECT_TRUE(builder.TryAutoAddItem((*All.Parts)["CL-04"]->CreateReference("shop")));
    // The same model as the customer's cooler, but a new reference, so the two are told apart by
    // the item and not by the model.
    EXPECT_TRUE(isOpen(ItemCategory::Cooler)) << "this one is the player's";
}

TEST_F(RequirementsTest, LeaveTheRestOfTheComputerAlone) {
    const auto isOpen = [this](std::shared_ptr<Requirement> requirement, ItemCategory category, int slot) {
        // Replaces the previous wish, so each call is judged by a single requirement.
        Request.Requirements = {std::move(requirement)};
        return OrderExtensions::IsSlotChangable(&Request, category, slot, All);
    };
    const auto card = std::make_shared<InsertGpuWithMemoryRequirement>();
    EXPECT_TRUE(isOpen(card, ItemCategory::GPU, 0));
    // Slot 0 holds the customer's module, which this wish doesn't concern, while the empty slot 1
    // may be filled.
    EXPECT_FALSE(isOpen(card, ItemCategory::RAM, 0));
    EXPECT_TRUE(isOpen(card, ItemCategory::RAM, 1));
    EXPECT_FALSE(isOpen(std::make_shared<InsertAdditionalItemRequirement>(RAMType), ItemCategory::RAM, 0));
    // A wish for software alone closes even the empty slot.
    EXPECT_FALSE(isOpen(std::make_shared<CleanVirusesRequirement>(), ItemCategory::RAM, 1));
    // Any part can raise the score, so even the case may be changed.
    EXPECT_TRUE(isOpen(std::make_shared<PCScoreRequirement>(), ItemCategory::Case, 0));
    // Nobody gives away what is that rare.
    Request.Computer = std::make_shared<Computer>(With({}, {"CS-04", "MB-04", "GP-10"}));
    // The wish is for a card, but GP-10 is too rare to be taken out. With a new computer there is
    // no customer's card to protect.
    EXPECT_FALSE(isOpen(card, ItemCategory::GPU, 0));
    Request.Types = {OrderType::Create};
    EXPECT_TRUE(isOpen(card, ItemCategory::GPU, 0));
}
