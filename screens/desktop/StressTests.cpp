#include "screens/desktop/StressTests.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Computer/StressTestUtility.h"
#include "engine/values/Number.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

using namespace Core::ComputerSystem::Software;

namespace {

constexpr float StabilitySeconds = 10, GraphicsSeconds = 10;

}

void OSCT::ShowStart() { Say("OS_PROGRAMS/wobble", QuelvoLocalization::Translate("OS_PROGRAMS/wobble_note"), "OS_PROGRAMS/test_key"); }

Routine OSCT::Act() {
    using enum StressTestUtility::Result;
    const ComputerRuntime* runtime = MonitorController::Instance->Runtime();
    if (!runtime) co_return;
    const std::tuple<StressTestUtility::Result, const char*, const Temperatures::Temperature*> tests[] = {
        {cpu_test_result, "ITEM_CATEGORY/cpu", &runtime->CPUTemperature},
        {ram_test_result, "ITEM_CATEGORY/ram", &runtime->RAMTemperature},
        {gpu_test_result, "ITEM_CATEGORY/gpu", &runtime->GPUTemperature}};
    std::string results;
    float done = 0;
    for (const auto& [result, key, part] : tests) {
        const std::optional<float> degrees = part->GetStressTestTemperature();
        const float next = result == gpu_test_result ? 1 : done + 1.0f / static_cast<float>(std::size(tests));
        if (degrees) {
            const std::string line = Format("{0}: {1:F0}°C", QuelvoLocalization::Translate(key), *degrees);
            Say("OS_PROGRAMS/wobbling", line, nullptr);
            co_await Fill(StabilitySeconds * (next - done), done, next);
            StressTestUtility::SetTestResult(Software(), result, true);
            results += (results.empty() ? "" : "\n") + line;
        }
        done = next;
    }
    co_await Fill(0);
    Say("OS_PROGRAMS/wobbled", results, "OS_PROGRAMS/test_key");
}

int GpuStressTest::CalculateAVGFPS(int gpuPoints, int gpuCount, RunSettings difficulty) {
    const float divisor = difficulty == RunSettings::High ? 15 : difficulty == RunSettings::Recomended ? 12 : 8;
    const float frames = static_cast<float>(gpuPoints) / divisor * (0.5f * static_cast<float>(gpuCount) + 0.5f);
    return std::max(1, Number::Truncate<int>(frames));
}

void GpuStressTest::ShowStart() {
    Say("OS_PROGRAMS/teapot", QuelvoLocalization::Translate("OS_PROGRAMS/teapot_note"), "OS_PROGRAMS/test_key");
}

Routine GpuStressTest::Act() {
    const InstalledComponents parts(*MonitorController::Instance->Session()->Computer());
    const int count = static_cast<int>(parts.GPUs.size());
    const int points = count > 0 ? parts.GPUs.front().Item->Points : EconomyMetricsProvider::IntegratedGraphicPoints;
    const int frames = CalculateAVGFPS(points, count, RunSettings::Recomended);
    Say("OS_PROGRAMS/teapot_turning", Format("{0} FPS", frames), nullptr);
    co_await Fill(GraphicsSeconds);
    Say("OS_PROGRAMS/teapot_done",
        QuelvoLocalization::Translate("OS_PROGRAMS/teapot_result",
                                      {std::to_string(frames), Format("{0:N0}", points * std::max(1, count) * 2)}),
        "OS_PROGRAMS/test_key");
}

}
