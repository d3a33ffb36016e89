/*
 * Plays a clip at a given frame rate and meanwhile shows a slightly wavering frame count and the
 * load and heat of processor and graphics cards. Play lists the parts and starts Count, which
 * updates the figures every half second until it is stopped or the runtime is gone. The values
 * _played and _hottest belong to one run: Play resets them, and they stay after Stop. IsTooHot
 * only compares; ending the run is up to the caller.
 */
#include "screens/desktop/FrameScreen.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

using namespace Core::ComputerSystem::Software;

namespace {

constexpr float CounterSeconds = 0.5f;
constexpr float WarmUpSeconds = 8;
constexpr int SmoothFrames = 50, PlayableFrames = 25, MostFrames = 9999;
constexpr float Warm = 80;
constexpr Color Hot{0xD8, 0x43, 0x4C}, Cool{0x2B, 0x3B, 0x45};

}

void GPUTestInfo::Show(int busyness, float degrees) const {
    gpuBusynessText->SetText(ReadablePercent(busyness));
    _fill->SetFill(static_cast<float>(busyness) / 100);
    gpuTempText->SetText(ReadableDegrees(degrees));
    gpuTempText->SetTint(degrees >= Warm ? Hot : Cool);
}

void FrameScreen::SetClip(const std::string& clip, const std::string& note) {
    Stop();
    streamVideo->SetClip(clip);
    _note->SetText(note);
    gpuTestInfoContent->DestroyChildren();
}

void FrameScreen::Play(int framesPerSecond, Work work) {
    const auto& session = *MonitorController::Instance->Session();
    const ComputerRuntime& runtime = *MonitorController::Instance->Runtime();
    // The old count uses _parts and the lines in the content, so it has to end before both are
    // cleared.
    _counting.Stop();
    _parts.clear();
    _played = _hottest = 0;
    gpuTestInfoContent->DestroyChildren();
    AddPart(QuelvoLocalization::Translate("ITEM_CATEGORY/cpu"), runtime.CPUTemperature, Temperatures::CPUTemperature(session.Computer()));
    const int cards = session.Computer()->GetItemReferences(Core::Databases::ItemCategory::GPU).size();
    _note->SetText(cards > 0 ? "" : QuelvoLocalization::Translate("OS_PROGRAMS/no_graphics"));
    // Each card gets a line of its own, but all of them read the same GPUTemperature.
    for (int i = 1; i <= cards; ++i)
        AddPart(Format("{0} {1}", QuelvoLocalization::Translate("BIOS/graphics"), i), runtime.GPUTemperature,
                Temperatures::GPUTemperature(session.Computer()));
    streamVideo->Play(framesPerSecond);
    _counter->SetActive(true);
    _counting = StartRoutine(Count(framesPerSecond, work));
}

void FrameScreen::Stop() {
    _counting.Stop();
    _counter->SetActive(false);
    streamVideo->Stop();
}

void FrameScreen::AddPart(const std::string& name, const Temperature& heat, const Temperature& idle) {
    const std::optional<float> degrees = idle.CalculateTemperature();
    // A part without an idle temperature gets no line, and so takes no part in the heat that
    // IsTooHot looks at.
    if (!degrees) return;
    const auto* line = Layout::Create("parts/GPUTestInfo", gpuTestInfoContent.Get())->GetComponent<GPUTestInfo>();
    line->SetInfo(name);
    // The heat is kept by address and read at every count, so it must outlast the run. The idle
    // one may be a temporary and is kept as a number.
    _parts.push_back({line, &heat, *degrees});
}

Routine FrameScreen::Count(int framesPerSecond, Work work) {
    for (const double start = Clock::Now(); MonitorController::Instance->Runtime(); co_await Seconds(CounterSeconds)) {
        const float seconds = static_cast<float>(Clock::Now() - start);
        _played = seconds * streamVideo->Pace();
        ShowFrames(framesPerSecond);
        // Warmth grows evenly from 0 to 1: after 4 seconds it is 0.5, from 8 seconds on it stays
        // 1.
        ShowParts(framesPerSecond, work, std::min(seconds / WarmUpSeconds, 1.0f));
    }
}

void FrameScreen::ShowFrames(int framesPerSecond) const {
    const int frames = std::clamp(framesPerSecond + Random::Global().Int(-2, 2), 1, MostFrames);
    fpsText->SetText(Readable(frames));
    // From 50 frames the figure is mint, from 25 to 49 amber, below that rose-light.
    fpsText->SetTint(Theme::FindColor(frames >= SmoothFrames ? "mint" : frames >= PlayableFrames ? "amber" : "rose-light"));
}

void FrameScreen::ShowParts(int framesPerSecond, Work work, float warmth) {
    // How much of its time (in per cent) a part works for a smooth picture; in a test, all of it.
    const int needed = work == Work::Test ? 100 : 100 * StreamVideo::FullSpeed / std::max(framesPerSecond, 1);
    for (const auto& [line, heat, idle] : _parts) {
        // Shown heat moves from idle towards its goal with warmth: idle at 40 and a goal of 80
        // give 60 at half warmth, before the random wavering.
        const float most = *heat->GetStressTestTemperature();
        // A game makes a part no hotter than the stress test does.
        const float degrees = std::lerp(idle, work == Work::Test ? most : std::min(*heat->CalculateTemperature(), most), warmth) +
                              static_cast<float>(Random::Global().Int(-1, 2));
        // Below full speed, needed exceeds 100 and is capped here; at twice full speed it is 50.
        line->Show(std::min(needed, 100) - Random::Global().Int(0, 4), degrees);
        _hottest = std::max(_hottest, degrees);
    }
}

bool FrameScreen::IsTooHot() const { return _hottest >= EconomyMetricsProvider::GameCrashTemperature; }

}
