/*
 * Checks a computer at work: its temperatures, the frames it makes in a game, and what viruses do
 * while its system runs. Time passes only as the tests call for frames, so seconds of play are
 * simulated. The runtime links the pieces: its running state and its programs set the load, and
 * entering or leaving the system starts or stops the viruses. Temperature formulas are spelled out
 * in the expected values, so that each factor can be checked by hand.
 */
#include "Core/Computer/ComputerRuntime.h"
#include "Core/Computer/DriveSpace.h"
#include "Core/Computer/StressTestUtility.h"
#include "Core/Software/DeskTest.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem::Software;
using namespace Wirecat::Core::ComputerSystem::Software::Viruses;
using Core::Outside;
using Core::Databases::ItemCategory;
using Core::Databases::Software::CpuThreadRequirement;
using Core::Databases::ComputerItems::ItemsDetails::operator""_GB;
using Core::Databases::ComputerItems::ItemsDetails::operator""_MHz;
using testing::ElementsAre;

namespace {

// Gives the computer an installed system and records the headers of warnings. The hook for
// warnings is global and captures this object, so the destructor has to clear it before the next
// test.
struct ComputerRuntimeTest : DeskTest {
    SoftwareInfo& Software = PC->SoftwareInfo;
    std::vector<std::string> Warnings;

    ComputerRuntimeTest() {
        Outside::ShowOsWarning = [this](const std::string& header, const std::string&, const std::string&) { Warnings.push_back(header); };
        Software.SetPurchasedOS("OS-1");
        // The system must have been purchased first, since SetInstalledOS throws without one.
        Software.SetInstalledOS(*SoftwareDb::Instance);
    }
    ~ComputerRuntimeTest() override { Outside::ShowOsWarning = {}; }

    // Returns the same virus that was added, so that a test can stop it, start it again or listen
    // to it.
    template <class Kind> std::shared_ptr<Kind> Infect() {
        const auto virus = std::make_shared<Kind>();
        Software.Viruses.Add(virus);
        return virus;
    }
    // In frames of play.
    void Pass(double seconds) {
        // The end is fixed once, and the extra 0.01 keeps rounding from cutting off the last step.
        // Frame has to move the clock, or the loop would never end.
        for (const double end = Clock::Now() + seconds + 0.01; Clock::Now() < end;) Frame();
    }
    MemorySize Rubbish() const { return Software.Cache[DiskMemoryEater::CacheKey]; }
    // The models by hand: the case leaves 40 degrees.
    float Processor() const { return *Temperatures::CPUTemperature(PC).GetStressTestTemperature(); }
    // Reads the optional without a check, so a module must be present.
    float Memory() const { return *Temperatures::RAMTemperature(PC).GetStressTestTemperature(); }
    float Graphics() const { return *Temperatures::GPUTemperature(PC).GetStressTestTemperature(); }
};

}

TEST_F(ComputerRuntimeTest, HeatsTheProcessorByItsLoadItsCoolerAndItsGrease) {
    // 40 * 1.5 + 15 gives 75 degrees. A processor without grease is 15 degrees hotter; half a
    // portion of TG-1 takes off 2.5 instead, for 57.5.
    EXPECT_FLOAT_EQ(Processor(), 40 * 1.5f + 15);
    PC->GetItemReference(ItemCategory::CPU)->SetAppliedTG({.Amount = 0.5f, .TgDbId = "TG-1"});
    EXPECT_FLOAT_EQ(Processor(), 40 * 1.5f - 2.5f);
    // A thread out of four at 30 % of its clock.
    EXPECT_FLOAT_EQ(*Temperatures::CPUTemperature(PC).CalculateTemperature(), 40 * (1 + 0.5f * 0.3f / 4) - 2.5f);
    // Of several demands the last one counts.
    const Temperatures::Requirements demands{std::make_shared<CpuThreadRequirement>(1), std::make_shared<CpuThreadRequirement>(4)};
    // The demands are handed over by reference through the lambda, so they have to outlive this
    // object.
    const Temperatures::CPUTemperature busy(
        PC, [&]() -> auto& { return demands; });
    // The last demand wants four threads, which gives 40 * 1.15 - 2.5 = 43.5 degrees. Had the
    // first one counted, it would be 39.
    EXPECT_FLOAT_EQ(*busy.CalculateTemperature(), 40 * (1 + 0.5f * 0.3f) - 2.5f);
    Remove(ItemCategory::Cooler);
    // Without a cooler there is no temperature at all, not a very high one.
    EXPECT_FALSE(Temperatures::CPUTemperature(PC).GetTemperature());
    Build({"CL-2"});
    // CL-2 cools better and divides the load's share by 1.5, leaving about 50.8 degrees.
    EXPECT_FLOAT_EQ(Processor(), 40 * (1 + 0.5f / 1.5f) - 2.5f);
    // 50 degrees more for 1 GHz above the boost clock and the highest voltage; the load gets smaller.
    PC->BiosInfo.CpuOverclock.Frequency = 4000_MHz;
    PC->BiosInfo.CpuOverclock.SetVoltage(0.05f);
    // The load's share shrinks by 2000 / 4150, to about 0.16. That makes 46.4 degrees before
    // grease and penalty, and 93.9 with them.
    EXPECT_FLOAT_EQ(Processor(), 40 * (1 + 0.5f / 1.5f * 2000 / 4150) - 2.5f + 50);
}

TEST_F(ComputerRuntimeTest, HeatsCardsAndModulesOnAverage) {
    EXPECT_FLOAT_EQ(Graphics(), 80);
    EXPECT_FLOAT_EQ(Memory(), 42);
    // The weakest says what all have to do. This module shines and has no radiator.
    Build({"RM-2", "GP-2"});
    // The plain module counts 1 and the new one 10.25. Together that is 11.25 * 0.05 * 40 / 2, so
    // 11.25 degrees above the case.
    EXPECT_FLOAT_EQ(Memory(), 40 + (1 + (0.25f + 10)) * 0.05f * 40 / 2);
    // Takes the lesser value of the two cards in each place: 4096, 500 and 1000, which comes to
    // 1,025,000.
    const double small = 4096 * 500 * 0.5 + 1000;
    // Each card has to do about half of what it could, so the average is close to 60 degrees
    // instead of 80.
    EXPECT_NEAR(Graphics(), 40 + 20 * (small / (4096 * 1000 * 0.5 + 1000) + small / (8192 * 500 * 0.5 + 2000)), 0.001);
    Remove(ItemCategory::GPU);
    Remove(ItemCategory::RAM);
    EXPECT_FALSE(Temperatures::GPUTemperature(PC).GetTemperature());
    EXPECT_FALSE(Temperatures::RAMTemperature(PC).GetStressTestTemperature());
}

TEST_F(ComputerRuntimeTest, TellsOfTemperaturesOnceASecond) {
    // Without a card its event must stay silent, which is checked after the minute has passed.
    Remove(ItemCategory::GPU);
    ComputerRuntime runtime(PC);
    std::vector<float> readings;
    int others = 0;
    runtime.OnCpuTemperatureChanged.Add([&](float degrees) { readings.push_back(degrees); });
    runtime.OnGpuTemperatureChanged.Add([&](float) { ++others; });
    Pass(60);
    EXPECT_GT(readings.size(), 20u);
    // At most one reading a second. There may be fewer, because a value equal to the last one
    // isn't told again.
    EXPECT_LE(readings.size(), 60u);
    EXPECT_EQ(others, 0);
    const float idle = *runtime.CPUTemperature.CalculateTemperature();
    // Readings waver around the calculated value, from 2.5 degrees below to 1.5 above.
    EXPECT_THAT(readings, testing::Each(testing::AllOf(testing::Ge(idle - 2.5f), testing::Le(idle + 1.5f))));
    EXPECT_TRUE(std::ranges::adjacent_find(readings) == readings.end());
}

TEST_F(ComputerRuntimeTest, HasToDoWhatTheLatestProgramAsks) {
    ComputerRuntime runtime(PC);
    const auto idle = runtime.CPUTemperature.CalculateTemperature();
    runtime.SetRunningState(RunningState::OS);
    runtime.RunApp("PR-1");
    runtime.RunApp("GM-1");
    runtime.RunApp("GM-1");
    // GM-1 was started last and loads the processor as fully as the stress test does.
    EXPECT_EQ(runtime.CPUTemperature.CalculateTemperature(), runtime.CPUTemperature.GetStressTestTemperature());
    // One that comes later takes the place that was left.
    runtime.StopApp("PR-1");
    runtime.RunApp("PR-2");
    EXPECT_EQ(runtime.GetRequirements().size(), 7u);
    // Leaving the system ends the programs' demands too, so the load falls back to where it began.
    runtime.SetRunningState(RunningState::None);
    EXPECT_EQ(runtime.CPUTemperature.CalculateTemperature(), idle);
}

TEST_F(ComputerRuntimeTest, MakesAsManyFramesAsItsPowerAllows) {
    // The same calculator is asked again after the settings change, so it must not keep results
    // from its construction.
    const FPSCalculator calculator(PC);
    // It is the very computer that the game recommends.
    EXPECT_EQ(calculator.GetFPS("GM-1", RunSettings::Recomended), 75);
    EXPECT_EQ(calculator.GetFPS("GM-1", RunSettings::High), 50);
    EXPECT_GT(calculator.GetFPS("GM-1", RunSettings::Minimal), 100);
    PC->BiosInfo.GpusOverclock.begin()->second.RamFrequency = 2000_MHz;
    EXPECT_GT(calculator.GetFPS("GM-1", RunSettings::High), 50);
    // A game it can't answer for is an error, not a game with 0 frames.
    EXPECT_THROW(calculator.GetFPS("GM-2", RunSettings::High), ArgumentException);
    // Faster memory waits for the processor.
    const double slow = calculator.RamPower();
    PC->BiosInfo.RamsOverclock.begin()->second.Frequency = 9000_MHz;
    EXPECT_DOUBLE_EQ(calculator.RamPower(), 2 * slow);
    Remove(ItemCategory::GPU);
    // No card means no frames, even at the lowest settings.
    EXPECT_EQ(FPSCalculator(PC).GetFPS("GM-1", RunSettings::Minimal), 0);
}

TEST_F(ComputerRuntimeTest, LetsVirusesLooseUnderItsSystem) {
    Infect<DiskMemoryEater>();
    // Held in an optional so that the runtime can be destroyed in the middle of the test.
    std::optional<ComputerRuntime> runtime(PC);
    Pass(5);
    // The virus is there, but sleeps as long as the system isn't running.
    EXPECT_EQ(Rubbish(), 0_GB);
    runtime->SetRunningState(RunningState::OS);
    // 31 of 40 GB are taken.
    Pass(2);
    // The rubbish fills what is free, 40 - 31 = 9 GB, and then stays at that size.
    EXPECT_EQ(Rubbish(), 9_GB);
    Pass(4);
    EXPECT_EQ(Rubbish(), 9_GB);
    const DriveSpace space = DriveSpace::Of(*PC, *ComputerItemsDb::Instance, *SoftwareDb::Instance);
    EXPECT_EQ(space.Programs, 31_GB);
    EXPECT_EQ(space.Viruses, 9_GB);
    EXPECT_EQ(space.Free(), 0_GB);

    Software.Cache.Clear();
    runtime->SetRunningState(RunningState::None);
    Pass(5);
    runtime->SetRunningState(RunningState::OS);
    // Destroying the runtime has to stop its viruses. If this one went on, the five seconds after
    // it would fill the drive again.
    runtime.reset();
    Pass(5);
    EXPECT_EQ(Rubbish(), 0_GB);
}

TEST_F(ComputerRuntimeTest, LosesItsDriversAgainAndAgain) {
    Software.SetHaveDrivers(true);
    ComputerRuntime runtime(PC);
    runtime.SetRunningState(RunningState::OS);
    // One that comes now begins at once.
    const auto virus = Infect<DriversRemover>();
    EXPECT_FALSE(Software.HaveDrivers());
    Software.SetHaveDrivers(true);
    // The drivers vanish within the call that installs them, without a frame in between: the virus
    // reacts to the change itself.
    EXPECT_FALSE(Software.HaveDrivers());
    EXPECT_THAT(Warnings, testing::Each("OS_MENU/virus_driver_removed_header"));
    // Once stopped, it no longer reacts, and the drivers stay.
    virus->Stop();
    Software.SetHaveDrivers(true);
    EXPECT_TRUE(Software.HaveDrivers());
}

// The countdown takes 15 seconds, and starting the virus again sets it back to the beginning.
TEST_F(ComputerRuntimeTest, LosesItsSystemWhenNobodyStopsTheReaper) {
    ComputerRuntime runtime(PC);
    runtime.SetRunningState(RunningState::OS);
    const auto virus = Infect<OSReaper>();
    std::vector<float> left;
    virus->OnTimeChanged.Add([&](float seconds) { left.push_back(seconds); });
    Pass(10);
    // Ten seconds are already over. If the count went on from there, the system would be gone well
    // before the next 14.5 have passed.
    virus->Start(*PC);
    Pass(14.5);
    EXPECT_EQ(Software.SoftwareID, "OS-1");
    // Drops the earlier ticks, so that just those of the last half second are compared below.
    left.clear();
    Pass(0.5);
    EXPECT_EQ(Software.SoftwareID, "");
    // The virus goes with the system it destroyed.
    EXPECT_EQ(Software.Viruses.Count(), 0);
    EXPECT_THAT(left, ElementsAre(0.4f, 0.3f, 0.2f, 0.1f, 0));
}

TEST_F(ComputerRuntimeTest, CatchesEachKindOfVirusOnce) {
    // A chance of 0 never infects.
    EXPECT_FALSE(VirusesGenerationFactory::TryAddVirus(Software, 0));
    std::map<std::string, int> kinds;
    for (int i = 0; i < 2000; ++i) {
        VirusesGenerationFactory::TryAddVirus(Software, 1);
        const auto made = VirusesGenerationFactory::Create(1);
        // Through a reference to the object, typeid gives the actual kind of virus and not the
        // base class.
        const Virus& virus = *made;
        ++kinds[typeid(virus).name()];
    }
    // However often infection is certain, a kind that is already there isn't added again.
    EXPECT_EQ(Software.Viruses.Count(), 3);
    EXPECT_EQ(kinds.size(), 3u);
    // Half of 2000 draws should be of this kind and 30 percent of the next, which leaves 20
    // percent for the third. The tolerance of 150 is several times the usual scatter of about 22.
    EXPECT_NEAR(kinds[typeid(DriversRemover).name()], 1000, 150);
    EXPECT_NEAR(kinds[typeid(DiskMemoryEater).name()], 600, 150);
}

TEST_F(ComputerRuntimeTest, KeepsTheResultsOfItsStressTest) {
    using enum StressTestUtility::Result;
    StressTestUtility::SetTestResult(Software, cpu_test_result, true);
    // The result is kept with the installed program. As PR-009 isn't there yet, the first attempt
    // leaves no trace.
    EXPECT_FALSE(StressTestUtility::GetTestResult(Software, cpu_test_result));
    Software.InstallApp("PR-009");
    StressTestUtility::SetTestResult(Software, cpu_test_result, true);
    EXPECT_TRUE(StressTestUtility::GetTestResult(Software, cpu_test_result));
    EXPECT_FALSE(StressTestUtility::GetTestResult(Software, gpu_test_result));
}
