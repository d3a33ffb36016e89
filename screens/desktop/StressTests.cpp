/*
 * Runs two test programs on the simulated computer. The graphics test works out a frame rate from
 * the cards, plays a teapot at that rate while a bar fills, and then shows score, frames and heat.
 * The other one lets the player choose a processor, memory or graphics card, shows its figures,
 * and stores a passed result once its bar is full. Both read the computer through the
 * MonitorController and do their waiting in routines, so a test spreads over many frames.
 */
#include "screens/desktop/StressTests.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Computer/BiosExtensions.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Child.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/values/Number.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using namespace Core::ComputerSystem::Software;
using Core::ComputerSystem::Bios::BiosExtensions::SettingsOf;
using Core::Databases::ItemCategory;

namespace {

// In seconds. Together with the rest below, a result appears after 9 to 15 seconds.
constexpr float ShortestTest = 8, LongestTest = 12;
// It goes on for a little while, so that one sees it full.
constexpr float ShortestRest = 1, LongestRest = 3;
constexpr float StabilitySeconds = 10;
constexpr float MissingAlpha = 0.6f;
// Both bounds belong to the worse state: 80 is already worrying and 95 already dangerous.
constexpr float Worrying = 80, Dangerous = 95;
// Each part that can be tested, in the order of its keys.
constexpr std::pair<ItemCategory, StressTestUtility::Result> Tests[] = {{ItemCategory::CPU, StressTestUtility::Result::cpu_test_result},
                                                                        {ItemCategory::RAM, StressTestUtility::Result::ram_test_result},
                                                                        {ItemCategory::GPU, StressTestUtility::Result::gpu_test_result}};

// The first part of that kind, unless the catalogue no longer has it.
std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem> FindWorking(const InstalledComponents& parts, ItemCategory category) {
    // Categories are compared as bits, so one shared bit is enough for a match. The order of
    // AllItems decides which of several parts is taken.
    for (const auto& part : parts.AllItems) {
        if (part.Item->Category() & category) return part.Item;
    }
    return nullptr;
}

}

int GpuStressTest::CalculateAVGFPS(int gpuPoints, int gpuCount, RunSettings difficulty) {
    // With 1200 points and one card this gives 1200 / 15 = 80 frames on High, 100 on Recomended
    // and 150 on anything else.
    const float divisor = difficulty == RunSettings::High ? 15 : difficulty == RunSettings::Recomended ? 12 : 8;
    // A second card adds only half of what the first one gives: the factor is 1 for one card, 1.5
    // for two and 2 for three. With no card it is 0.5, so integrated graphics reach half of what
    // their points would give on a card.
    const float frames = static_cast<float>(gpuPoints) / divisor * (0.5f * static_cast<float>(gpuCount) + 0.5f);
    // The fraction is cut off, and even the weakest computer gets one frame.
    return std::max(1, Number::Truncate<int>(frames));
}

void GpuStressTest::OnOpen() {
    _screen->SetClip("teapot", QuelvoLocalization::Translate("OS_PROGRAMS/teapot_note"));
    osInfoLine->ClearInfo();
    ShowStage(startStage);
    DifficultyButton::Listen(*_quality, this, [this](RunSettings difficulty) {
        // A press during a test is ignored, or two routines would fill the same bar.
        if (!isTesting) StartRoutine(Test(difficulty));
    });
}

void GpuStressTest::ShowStage(const Ref<GameObject>& stage) const {
    // Exactly the stage that is passed in stays visible, so it has to be one of these three.
    for (const auto& each : {startStage, testStage, resultStage}) each->SetActive(each == stage);
}

Routine GpuStressTest::Test(RunSettings difficulty) {
    isTesting = true;
    DifficultyButton::Choose(*_quality, difficulty);
    const InstalledComponents parts(*MonitorController::Instance->Session()->Computer());
    const int count = static_cast<int>(parts.GPUs.size());
    // The first card's points stand for all the cards; the others only count through their number.
    const int points = count > 0 ? parts.GPUs.front().Item->Points : EconomyMetricsProvider::IntegratedGraphicPoints;
    const int frames = CalculateAVGFPS(points, count, difficulty);
    ShowStage(testStage);
    _screen->Play(frames, FrameScreen::Work::Test);
    const float seconds = Random::Global().Float(ShortestTest, LongestTest);
    // The wait for the next frame sits in the loop's step, so the bar is drawn once per frame. It
    // is measured by the clock, and a slow frame doesn't make the test longer.
    for (const double start = Clock::Now(); Clock::Now() - start < seconds; co_await NextFrame())
        progressFill->SetFill(static_cast<float>(Clock::Now() - start) / seconds);
    progressFill->SetFill(1);
    co_await Seconds(Random::Global().Float(ShortestRest, LongestRest));

    _screen->Stop();
    // Unlike the frames, the score grows in full with each card and ignores the difficulty: two
    // cards of 1200 points give 4800. No card counts as one.
    scoreText->SetText(Format("{0:N0}", points * std::max(1, count) * 2));
    avgFpsText->SetText(Readable(frames));
    temperatureText->SetText(ReadableDegrees(_screen->HottestDegrees()));
    const auto system = Core::Databases::SoftwareDb::Instance->OSs[MonitorController::Instance->SoftwareInfo().SoftwareID];
    // A system that the database doesn't know leaves the line as empty as OnOpen made it.
    if (system) osInfoLine->AddInfoLine(system->Model);
    ShowStage(resultStage);
    isTesting = false;
}

// The higher bound is asked first, since 96 would also pass the lower one. So 79 gives 0, 80 gives
// 1 and 95 gives 2.
int OSCT::GetDetailStatus(float temperature) { return temperature >= Dangerous ? 2 : temperature >= Worrying ? 1 : 0; }

void OSCT::OnOpen() {
    const InstalledComponents parts(*MonitorController::Instance->Session()->Computer());
    // The keys are matched to Tests by their index alone, so the children of _parts must stand in
    // the same order.
    for (std::size_t i = 0; i < std::size(Tests); ++i) {
        const ItemCategory category = Tests[i].first;
        auto* key = _parts->Children()[i]->GetComponent<Button>();
        const auto part = FindWorking(parts, category);
        // A kind that the computer lacks keeps its key, but pale, without a picture and not to be
        // pressed. ShowPart relies on that.
        key->SetInteractable(part != nullptr);
        key->GetComponent<CanvasGroup>()->SetAlpha(part ? 1.0f : MissingAlpha);
        Child(*key->Object(), "Picture").SetActive(part != nullptr);
        if (part) Child<Image>(*key->Object(), "Picture").SetSprite("part-" + part->ID);
        OnPress(key, this, [this, category] { ShowPart(category); });
    }
    OnPress(testBackButton->GetComponentInChildren<Button>(true), this, [this] { ShowStart(); });
    OnPress(startTestButton, this, [this] { StartRoutine(Test()); });
    OnPress(resultExitButton, this, [this] { Close(); });
    ShowStart();
}

void OSCT::ShowStart() {
    // A test that runs is given up.
    StopRoutines();
    startStage->SetActive(true);
    testStage->SetActive(false);
    // Read again at each return to the start, so that a test just passed gets its mark.
    for (std::size_t i = 0; i < std::size(Tests); ++i)
        Child(*_parts->Children()[i], "Passed")
            .SetActive(StressTestUtility::GetTestResult(MonitorController::Instance->SoftwareInfo(), Tests[i].second));
}

void OSCT::ShowPart(Category category) {
    // Kept for GetTemperature and Test, which take no argument and work on the part shown last.
    _category = category;
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    const InstalledComponents parts(computer);
    // There has to be a part of this kind, because it and the first of its list are used below
    // without a check.
    const auto item = FindWorking(parts, category);
    const auto& settings = computer.BiosInfo;
    const auto clock = category == Category::CPU   ? settings.CpuOverclock.GetBoostedFrequency()
                       : category == Category::RAM ? SettingsOf(settings.RamsOverclock, parts.RAMs.front()).GetBoostedFrequency()
                                                   : SettingsOf(settings.GpusOverclock, parts.GPUs.front()).GetBoostedFrequency();
    const std::optional<float> degrees = GetTemperature().GetStressTestTemperature();
    testDetailImage->SetSprite("part-" + item->ID);
    testDetailModel->SetText(item->Manufacturer + " " + item->Model);
    detailVoltageInfo->SetText(Readable(item->PowerConsumption()));
    temperatureInfo->SetText(degrees ? ReadableDegrees(*degrees) : "-");
    detailLoadInfo->SetText(ReadablePercent(1));
    frequencyInfo->SetText(Readable(clock));
    // The page may still look as an earlier test left it, so graph, bar, verdict and keys are all
    // put back.
    _graph->SetClip("pulse-0");
    _progress->SetActive(false);
    _verdict->Object()->SetActive(false);
    startTestButton->Object()->SetActive(true);
    resultExitButton->Object()->SetActive(false);
    startStage->SetActive(false);
    testStage->SetActive(true);
}

const Temperatures::Temperature& OSCT::GetTemperature() const {
    const ComputerRuntime& runtime = *MonitorController::Instance->Runtime();
    if (_category == Category::CPU) return runtime.CPUTemperature;
    if (_category == Category::RAM) return runtime.RAMTemperature;
    return runtime.GPUTemperature;
}

Routine OSCT::Test() {
    startTestButton->Object()->SetActive(false);
    _progress->SetActive(true);
    detailLoadInfo->SetText(ReadablePercent(100));
    // The heat chooses the clip: 85 degrees plays pulse-1. Without a temperature 0 is taken, which
    // plays pulse-0.
    _graph->SetClip(Format("pulse-{0}", GetDetailStatus(GetTemperature().GetStressTestTemperature().value_or(0))));
    _graph->Play(StreamVideo::FullSpeed);
    for (const double start = Clock::Now(); Clock::Now() - start < StabilitySeconds; co_await NextFrame())
        testProgressFill->SetFill(static_cast<float>(Clock::Now() - start) / StabilitySeconds);
    // Finds the result that belongs to the part. _category comes from this same table or is CPU,
    // so there is an entry for it.
    const auto test = std::ranges::find(Tests, _category, &std::pair<ItemCategory, StressTestUtility::Result>::first);
    // Stored only after the full ten seconds. Going back earlier stops the routine before it gets
    // here.
    StressTestUtility::SetTestResult(MonitorController::Instance->SoftwareInfo(), test->second, true);
    _graph->SetClip("");
    _progress->SetActive(false);
    _verdict->Object()->SetActive(true);
    detailLoadInfo->SetText(ReadablePercent(1));
    resultExitButton->Object()->SetActive(true);
}

}
