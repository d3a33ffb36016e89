/*
 * Checks the computer as stored data: reading and writing it, copying it, finding parts in its
 * tree, and changing its software, voltages and power use. Stored text is the main yardstick,
 * since two computers with the same JSON agree in all that is saved. Software tells its listeners
 * of changes, and the tests count these calls so that neither silence nor repetition slips in.
 */
#include "Core/Computer/Parts.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/data/DeepCopy.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::ComputerSystem;
using Databases::ItemCategory;
using Databases::ComputerItems::ItemsDetails::MemorySize;
using Parts::Describe;

namespace {

// Compared character by character with what is written, so the order of keys, the spelling
// "Volatage" and the full type name of the virus are part of the format. Changing any of them here
// would stop it from matching what ToJson writes.
constexpr const char* Stored =
    R"({"ID":"PC-1","source":"building","items":[{"ID":"CS-1-a","source":"shop","additionalData":{},"parent":"PC-1","slot":0},)"
    R"({"ID":"MB-1-a","source":"shop","additionalData":{"used":true},"parent":"CS-1-a","slot":0}],)"
    R"("softwareInfo":{"softwareID":"OS-001","installInfo":{"isInstalled":true,"isPurchased":true},)"
    R"("apps":[{"appId":"PR-001","installInfo":{"isInstalled":false,"isPurchased":true},"additionalData":{"score":3}}],)"
    R"("desktop":{"wallpaper":"w1","boughtWallpapers":["w1","w2"]},"cache":{"sizes":{"order":{"_bytes":1024}}},)"
    R"("viruses":[{"$t":"Wirecat.Core.ComputerSystem.Software.Viruses.OSReaper, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null"}],)"
    R"("haveDrivers":true},"biosInfo":{"cpu":{"Volatage":0.01,"Frequency":{"_hertz":3000000000}},)"
    R"("rams":{"RM-1-a":{"Volatage":0.0,"Frequency":{"_hertz":2000000000}}},)"
    R"("gpus":{"GP-1-a":{"Volatage":-0.05,"Frequency":{"_hertz":1500000000},"RamFrequency":{"_hertz":900000000}}}}})";

struct ComputerTest : testing::Test {
    std::shared_ptr<Computer> PC = Parts::NewComputer();
};

}

TEST_F(ComputerTest, IsStoredWithAllThatIsOnIt) {
    Computer computer;
    ASSERT_TRUE(FromJson(Stored, computer, ThrowJsonError));
    // Writing again what was read must lose nothing. The same holds below for a plain copy and a
    // deep one.
    EXPECT_EQ(ToJson(computer), Stored);
    EXPECT_EQ(ToJson(Computer(computer)), Stored);
    EXPECT_EQ(ToJson(DeepCopy(computer)), Stored);
}

TEST_F(ComputerTest, PassesOverBrokenPartsOfASave) {
    Computer computer;
    std::vector<std::string> errors;
    FromJson(R"({"items":[{"ID":"PS-1-a"},{"ID":"XX-1-a"},null,{"ID":"CS-1-a"},{"ID":"PS-1-a","slot":3},{}]})", computer,
             [&](const JsonException& error) { errors.push_back(error.Path); });
    // Parts are sorted by kind, with the unknown kind kept at the end. The second PS-1-a with slot
    // 3 is dropped in favour of the first, and null and the empty object don't become parts.
    EXPECT_EQ(Describe(computer.Items), "CS-1:-1 PS-1:-1 XX-1:-1");
    EXPECT_THAT(errors, testing::SizeIs(2));
}

TEST_F(ComputerTest, KnowsWhatHangsOnEachPart) {
    EXPECT_EQ(Describe(PC->Items), "CS-1:0 MB-1:0 CP-1:0 RM-1:0 RM-2:1 GP-1:0 ST-1:0 M2-1:0 CL-1:0 PS-1:0");
    // Children are found at any depth: the cooler hangs on the processor and follows it directly.
    // Drive ST-1 and the power supply are absent because they hang on the case.
    EXPECT_EQ(Describe(PC->GetItemChildren(PC->GetItemReference(ItemCategory::Motherboard)->ID)),
              "CP-1:0 CL-1:0 RM-1:0 RM-2:1 GP-1:0 M2-1:0");
    // From the computer's own ID all ten parts are reached, the case included.
    EXPECT_EQ(PC->GetItemChildren(PC->ID).size(), 10u);
    EXPECT_THAT(PC->GetItemChildren(""), testing::IsEmpty());
    // An M.2 drive counts as a drive as well as being a kind of its own.
    EXPECT_EQ(Describe(PC->GetItemReferences(ItemCategory::Drive)), "ST-1:0 M2-1:0");
    EXPECT_EQ(PC->GetItemReference(ItemCategory::ThermalGrease), nullptr);
}

TEST_F(ComputerTest, SharesNothingWithItsCopy) {
    PC->SoftwareInfo.Viruses.Add(std::make_shared<Software::Viruses::DriversRemover>());
    const std::string before = ToJson(*PC);
    Computer copy = *PC;
    EXPECT_EQ(copy, *PC);
    // Parts are held by reference, so a copy that shared them would mark the original's parts as
    // used too.
    for (const auto& part : copy.Items) part->SetPartUsed();
    copy.SoftwareInfo.RemoveOS();
    copy.SoftwareInfo.InstallApp("PR-001");
    copy.BiosInfo = {};
    EXPECT_EQ(ToJson(*PC), before);
}

TEST_F(ComputerTest, TellsOfEveryChangeOfItsSoftware) {
    int changes = 0, driverChanges = 0;
    // The listeners are attached to this copy, and the fixture's computer isn't touched.
    Software::SoftwareInfo software = PC->SoftwareInfo;
    software.OnSoftwareChanged.Add([&] { ++changes; });
    software.OnDriversChanged.Add([&] { ++driverChanges; });
    // Sets the counter back before it runs the change, so each expectation stands for its own
    // change alone.
    const auto changesOf = [&](auto change) {
        changes = 0;
        change();
        return changes;
    };
    EXPECT_EQ(changesOf([&] { software.Cache.AddCache("order", MemorySize{5}); }), 1);
    EXPECT_EQ(changesOf([&] { software.Viruses.Add(std::make_shared<Software::Viruses::OSReaper>()); }), 1);
    EXPECT_EQ(changesOf([&] { software.PurchaseApp("PR-001"); }), 1);
    EXPECT_EQ(changesOf([&] { software.InstallApp("PR-001"); }), 1);
    // Removing a title that isn't there changes nothing and must stay silent.
    EXPECT_EQ(changesOf([&] { software.RemoveApp("PR-002"); }), 0);
    EXPECT_EQ(changesOf([&] {
                  // The second call sets the value that is already there, so one event is due for
                  // the pair.
                  software.SetHaveDrivers(true);
                  software.SetHaveDrivers(true);
              }),
              1);
    EXPECT_EQ(driverChanges, 1);
}

TEST_F(ComputerTest, GetsTheTitlesOfItsSystemWithIt) {
    Databases::SoftwareDb db;
    FromJson(R"({"Programs": [{"ID": "PR-1", "DefaultInfo": {"isDefault": true, "osIds": ["OS-1", "OS-2"]}},
                              {"ID": "PR-2", "DefaultInfo": {"isDefault": true, "osIds": ["OS-2"]}},
                              {"ID": "PR-3", "DefaultInfo": {"isDefault": false, "osIds": ["OS-1"]}}],
                 "Games": [{"ID": "GM-1", "DefaultInfo": {"isDefault": true, "osIds": ["OS-1"]}}]})",
             db, ThrowJsonError);
    Software::SoftwareInfo& software = PC->SoftwareInfo;
    // No system has been purchased yet, and so there is none to install.
    EXPECT_THROW(software.SetInstalledOS(db), ArgumentException);
    software.SetPurchasedOS("OS-1");
    software.SetInstalledOS(db);
    std::string apps;
    for (const Software::AppInfo& app : software.Apps) apps += app.AppId + (app.InstallInfo.IsInstalled ? " " : "? ");
    // PR-2 comes with OS-2 only and PR-3 isn't a default title. Programs are added before games.
    EXPECT_EQ(apps, "PR-1 GM-1 ");
    EXPECT_TRUE(software.InstallInfo.IsInstalled);
}

TEST_F(ComputerTest, LosesAllSoftwareWithItsSystem) {
    Software::SoftwareInfo& software = PC->SoftwareInfo;
    software.SetPurchasedOS("OS-001");
    software.InstallApp("GM-001");
    EXPECT_TRUE(software.GetApp("GM-001")->InstallInfo.IsInstalled);
    // Installing doesn't imply a purchase; the two are recorded separately.
    EXPECT_FALSE(software.GetApp("GM-001")->InstallInfo.IsPurchased);
    // One byte more than 100 MiB, or 104,857,601 bytes, which is enough for HaveCache to report
    // it.
    software.Cache.SetCache("order", MemorySize{(100 << 20) + 1});
    EXPECT_TRUE(software.Cache.HaveCache());
    software.RemoveOS();
    EXPECT_EQ(software.SoftwareID, "");
    EXPECT_EQ(software.GetApp("GM-001"), nullptr);
    EXPECT_FALSE(software.Cache.HaveCache());
    // It may be installed again.
    EXPECT_TRUE(software.InstallInfo.IsPurchased);
}

TEST_F(ComputerTest, TakesVoltagesInSteps) {
    Bios::OverclockInfo info;
    info.SetVoltage(0.026F);
    // 0.026 is rounded to the nearest hundredth, 0.03.
    EXPECT_EQ(info.Volatage(), 0.03F);
    EXPECT_THROW(info.SetVoltage(0.06F), ArgumentException);
    // Comparisons with NaN are false, so a range check that merely looks for values too low or too
    // high would let it through.
    EXPECT_THROW(info.SetVoltage(std::numeric_limits<float>::quiet_NaN()), ArgumentException);
    // A refused voltage leaves the last valid one in place.
    EXPECT_EQ(info.Volatage(), 0.03F);
}

TEST_F(ComputerTest, TakesMorePowerWhenItIsOverclocked) {
    // Of the small catalogue only memory takes power: 4 W a module.
    EXPECT_EQ(PC->GetTotalPowerConsumption(*Parts::Db()).Watts, 8u);
    // Points into the settings themselves, so it must not be used once BiosInfo is replaced
    // further down.
    Bios::OverclockInfo* module = PC->BiosInfo.RamsOverclock.Find(PC->GetItemReference(ItemCategory::RAM)->ID);
    module->Frequency.Hertz = 3'000'000'000;
    // The overclocked module now takes 9 W, while the other still takes 4.
    EXPECT_EQ(PC->GetTotalPowerConsumption(*Parts::Db()).Watts, 13u);
    // 3024 MHz at 1.02 V.
    module->SetVoltage(0.02F);
    EXPECT_EQ(PC->GetTotalPowerConsumption(*Parts::Db()).Watts, 14u);
    PC->BiosInfo = {};
    // Without settings of their own the modules fall back to the power given in the catalogue.
    EXPECT_EQ(PC->GetTotalPowerConsumption(*Parts::Db()).Watts, 8u);
}
