/*
 * Buys, installs and deletes software on a computer through a builder that keeps its own wallet
 * and software until Apply. Until then the player's computer and money stay as they were, and a
 * builder that is destroyed leaves no trace. Apply hands the result to the computer manager and
 * saves. Refusals are collected as short reasons, so most tests end by comparing the whole list in
 * order, which also shows that the successful steps refused nothing.
 */
#include "Core/Software/SoftwareBuilder.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Software/DeskTest.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::ComputerSystem::Software;
using ComputerSystem::Computer;
using Databases::ComputerItems::ItemsDetails::MemorySize;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct SoftwareBuilderTest : DeskTest {
    Managers::ComputerManager Computers{Session, [](auto) { return 3; }};
    std::optional<SoftwareBuilder> Builder;

    SoftwareBuilderTest() {
        // The price of OS-1 exactly. The money and the computer are set up before the builder,
        // which starts from both.
        User->Wallet->SOFT.SetValue(500);
        Computers.AddPC(PC);
        Builder.emplace(User, *PC, Refusals);
    }
    // Money is what the builder would leave, and Saved is what the player really has. They differ
    // until Apply.
    float Money() { return Builder->Wallet().SOFT.Value(); }
    float Saved() const { return User->Wallet->SOFT.Value(); }
};

}

TEST_F(SoftwareBuilderTest, SellsAndInstallsASystem) {
    EXPECT_FALSE(Builder->InstallOS());
    EXPECT_TRUE(Builder->PurchaseOS("OS-1"));
    EXPECT_EQ(Money(), 0);
    // It takes 30 of 40 GB, and not twice as much.
    EXPECT_TRUE(Builder->InstallOS());
    EXPECT_TRUE(Builder->SoftwareInfo().InstallInfo.IsInstalled);
    // PR-2 is a default program of OS-1, so it arrives with the system without being bought.
    EXPECT_TRUE(Builder->SoftwareInfo().GetApp("PR-2")->InstallInfo.IsInstalled);
    // The cache is a tenth of the size: 30 GB are 32,212,254,720 bytes.
    EXPECT_EQ(Builder->SoftwareInfo().Cache["OS-1"], (MemorySize{3'221'225'472}));
    // Once more it is free.
    EXPECT_TRUE(Builder->PurchaseOS("OS-1"));
    // Buying the system again puts it back to bought but not installed. It succeeds with 0 coins,
    // so nothing was charged.
    EXPECT_FALSE(Builder->SoftwareInfo().InstallInfo.IsInstalled);
    // After its removal it isn't.
    Builder->DeleteOS();
    EXPECT_FALSE(Builder->PurchaseOS("OS-1"));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_purchased", "not_enough_money"));
}

TEST_F(SoftwareBuilderTest, ChargesNobodyForWhatACustomerHasPaid) {
    Build({"M2-1"});
    Builder.emplace(User, *PC, Refusals);
    auto order = std::make_shared<Orders::Order>();
    // The order holds its own copy of the computer, on which OS-1 and GM-1 are paid. It is added
    // after the builder was made, which has to take notice of it all the same.
    order->Computer = std::make_shared<Computer>(*PC);
    order->Computer->SoftwareInfo.SetPurchasedOS("OS-1");
    order->Computer->SoftwareInfo.PurchaseApp("GM-1");
    User->OrdersData2->Orders.Add(order);
    // Whatever was tried on it first, and whoever deleted it.
    EXPECT_TRUE(Builder->PurchaseOS("OS-2"));
    Builder->DeleteOS();
    EXPECT_TRUE(Builder->PurchaseOS("OS-1"));
    EXPECT_TRUE(Builder->InstallOS());
    // The game was never bought through the builder. It comes back as paid because the order says
    // so.
    EXPECT_TRUE(Builder->SoftwareInfo().GetApp("GM-1")->InstallInfo.IsPurchased);
    EXPECT_EQ(Money(), 500);
}

TEST_F(SoftwareBuilderTest, SellsNothingThatTheDrivesCannotHold) {
    EXPECT_FALSE(Builder->PurchaseOS("OS-2"));
    EXPECT_EQ(Builder->SoftwareInfo().SoftwareID, "");
    EXPECT_TRUE(Builder->PurchaseOS("OS-1"));
    EXPECT_TRUE(Builder->InstallOS());
    // The builder has 0 left after OS-1. The player's coins go from 500 to 1000, and the builder's
    // wallet follows by the same 500, which must still be there at the end.
    User->Wallet->SOFT.SetValue(1000);
    EXPECT_FALSE(Builder->InstallApp("GM-1"));
    EXPECT_FALSE(Builder->PurchaseApp("GM-1"));
    // A refused game leaves no entry behind, neither as installed nor as bought.
    EXPECT_EQ(Builder->SoftwareInfo().GetApp("GM-1"), nullptr);
    EXPECT_EQ(Money(), 500);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_enough_drives_space", "not_enough_drives_space", "not_enough_drives_space"));
}

TEST_F(SoftwareBuilderTest, HasRoomForWhatHelpsAgainstTheVirusThatTookIt) {
    // 40 GB in bytes, the whole of ST-1, so an ordinary program finds no room.
    const MemorySize free{40ULL << 30};
    auto& cache = Builder->SoftwareInfo().Cache;
    cache.AddCache(Viruses::DiskMemoryEater::CacheKey, free);
    EXPECT_FALSE(Builder->CanInstall("PR-1"));
    for (const char* help : {Viruses::Cure, Viruses::Broom}) {
        EXPECT_TRUE(Builder->PurchaseApp(help));
        EXPECT_TRUE(Builder->InstallApp(help));
        EXPECT_EQ(SoftwareDb::Instance->GetUsedSpace(Builder->SoftwareInfo()), free) << "the drives hold no more";
    }
}

TEST_F(SoftwareBuilderTest, KeepsPaidWhatGaveWayToAnotherSystem) {
    // Room for either, though not for both.
    Build({"M2-1"});
    Builder.emplace(User, *PC, Refusals);
    EXPECT_TRUE(Builder->PurchaseOS("OS-1"));
    EXPECT_TRUE(Builder->PurchaseOS("OS-2"));
    EXPECT_TRUE(Builder->InstallOS());
    // OS-2 has taken the place of OS-1, but the payment for OS-1 isn't forgotten.
    EXPECT_TRUE(Builder->IsOwnedOS("OS-1"));
    Builder->DeleteOS();
    // The 500 coins went into the first purchase, so this can only succeed if it is free.
    EXPECT_TRUE(Builder->PurchaseOS("OS-1"));
    EXPECT_TRUE(Builder->InstallOS());
    EXPECT_EQ(Money(), 0);
    // It has moved in now, and goes like any other.
    Builder->DeleteOS();
    EXPECT_FALSE(Builder->IsOwnedOS("OS-1"));
    EXPECT_THAT(Refusals->Reasons, IsEmpty());
}

TEST_F(SoftwareBuilderTest, BringsNoReaperUntilAVirusWasCaught) {
    const auto open = [this] { Builder.emplace(User, *PC, Refusals); };
    const auto hasReaper = [this] { return Builder->SoftwareInfo().Viruses.HasVirus(Viruses::OSReaper()); };
    // The computer brings a reaper along, but the builder drops it when it opens, as long as no
    // virus has been caught.
    PC->SoftwareInfo.Viruses.Add(std::make_shared<Viruses::OSReaper>());
    open();
    // However often it is tried, there are never more than two viruses, and neither is a reaper.
    for (int i = 0; i < 100; ++i) Builder->TryAddVirus(1);
    EXPECT_EQ(Builder->SoftwareInfo().Viruses.Count(), 2);
    EXPECT_FALSE(hasReaper());
    Builder->ClearViruses();
    // Only what is kept has happened.
    open();
    EXPECT_FALSE(hasReaper());
    Builder->ClearViruses();
    Builder->Apply(Computers);
    // Opens the same computer as before. Only the Apply in between makes the difference: the
    // caught viruses now count, and the reaper stays.
    open();
    EXPECT_TRUE(hasReaper());
}

TEST_F(SoftwareBuilderTest, SellsEachProgramOnce) {
    EXPECT_TRUE(Builder->InstallApp("PR-1"));
    // A tenth of 123,456,789 bytes is 12,345,678.9, rounded to the nearest byte.
    EXPECT_EQ(Builder->SoftwareInfo().Cache["PR-1"], (MemorySize{12'345'679}));
    EXPECT_FALSE(Builder->InstallApp("PR-1"));
    // It was installed without being bought.
    EXPECT_TRUE(Builder->PurchaseApp("PR-1"));
    EXPECT_FALSE(Builder->PurchaseApp("PR-1"));
    EXPECT_TRUE(Builder->DeleteApp("PR-1"));
    // Deleting a program keeps its purchase, unlike deleting a system. The price of 100 is
    // therefore paid once, and 400 remain.
    EXPECT_FALSE(Builder->PurchaseApp("PR-1"));
    EXPECT_EQ(Money(), 400);
    EXPECT_FALSE(Builder->DeleteApp("PR-2"));
    EXPECT_FALSE(Builder->PurchaseApp("PR-77"));
    EXPECT_FALSE(Builder->InstallApp("PR-77"));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("already_installed", "already_purchased", "already_purchased", "can_not_remove_default",
                                               "not_found", "not_found"));
}

TEST_F(SoftwareBuilderTest, ChangesThePlayersOwnOnlyAtTheEnd) {
    Builder->PurchaseApp("PR-1");
    // A reward that comes in between.
    User->Wallet->SOFT.SetValue(Saved() + 70);
    User->Wallet->HARD.SetValue(5);
    // 500 - 100 + 70: the reward reaches the builder's wallet too, while the player's own shows
    // 570 and no purchase yet.
    EXPECT_EQ(Money(), 470);
    EXPECT_EQ(Saved(), 570);
    EXPECT_THAT(PC->SoftwareInfo.Apps, IsEmpty());

    // Uses up earlier saves, so that the next answer is about Apply alone.
    WasSaved();
    Builder->Apply(Computers);
    EXPECT_TRUE(WasSaved());
    EXPECT_EQ(Saved(), 470);
    EXPECT_EQ(User->Wallet->HARD.Value(), 5);
    EXPECT_EQ(Computers.GetComputerById("PC-1"), Builder->Computer());

    // Later changes are nobody's business here.
    User->Wallet->SOFT.SetValue(1000);
    // Applying again must not write the builder's 470 over the 1000.
    Builder->Apply(Computers);
    EXPECT_EQ(Saved(), 1000);
}

TEST_F(SoftwareBuilderTest, ThrowsItsWorkAwayWithItself) {
    Builder->PurchaseOS("OS-1");
    Builder.reset();
    EXPECT_EQ(Saved(), 500);
    EXPECT_EQ(Computers.GetComputerById("PC-1")->SoftwareInfo.SoftwareID, "");
    // Nothing is expected of this line but that it runs: a living builder follows this wallet, and
    // a destroyed one must no longer be reached by its changes.
    User->Wallet->SOFT.SetValue(10);
}
