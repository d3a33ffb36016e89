#include "screens/desktop/GameView.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::ComputerSystem::Software::Temperatures::Temperature;

namespace {

constexpr float LoadingSeconds = 4;
constexpr double RoundSeconds = 30;
constexpr double CounterSeconds = 0.5;
constexpr int MostFrames = 60;
constexpr int SmoothFrames = 50, PlayableFrames = 25;
constexpr float Warm = 80;
// The picture drifts about its middle.
constexpr Vec2 Drift{46, 30};

}

void GameView::OnOpen() {
    _title->SetText(OSDatabase::GetName(AppId()));
    _picture->SetSprite(OSDatabase::GetCover(AppId()));
    OnPress(playButton, this, [this] { StartRoutine(Play()); });
    OnPress(crashContinueButton, this, [this] { SetStartStage(); });
    for (std::size_t i = 0; i < _quality->Children().size(); ++i)
        OnPress(_quality->Children()[i]->GetComponent<Button>(), this, [this, i] { SetDifficulty(static_cast<RunSettings>(i)); });
    SetDifficulty(RunSettings::Minimal);
    SetStartStage();
}

void GameView::SetStartStage() {
    playButton->Object()->SetActive(true);
    for (const auto& part : {_loading, _counter, crashStage, _heat}) part->SetActive(false);
    _picture->Object()->Transform.SetPosition({});
}

void GameView::SetDifficulty(RunSettings difficulty) {
    currentDifficulty = difficulty;
    for (std::size_t i = 0; i < _quality->Children().size(); ++i) {
        const bool isChosen = i == static_cast<std::size_t>(difficulty);
        _quality->Children()[i]->GetComponent<Image>()->SetAlpha(isChosen ? 1.0f : 0.0f);
    }
}

Routine GameView::Play() {
    playButton->Object()->SetActive(false);
    _loading->SetActive(true);
    for (const double start = Clock::Now(); Clock::Now() - start < LoadingSeconds;) {
        progressImg->SetFill(static_cast<float>(Clock::Now() - start) / LoadingSeconds);
        co_await NextFrame();
    }
    _loading->SetActive(false);
    _counter->SetActive(true);
    _heat->SetActive(true);

    double nextFrame = 0, nextCount = 0;
    int average = 1;
    for (const double start = Clock::Now(); Clock::Now() - start < RoundSeconds; co_await NextFrame()) {
        const double time = Clock::Now() - start;
        if (time >= nextFrame) {
            nextFrame = time + 1.0 / std::min(average, MostFrames);
            const Vec2 place{std::sin(static_cast<float>(time) * 1.9f) * Drift.X, std::sin(static_cast<float>(time) * 2.7f) * Drift.Y};
            _picture->Object()->Transform.SetPosition(place);
        }
        if (time < nextCount) continue;
        nextCount = time + CounterSeconds;
        const auto* runtime = MonitorController::Instance->Runtime();
        if (!runtime) co_return;
        average = std::max(1, runtime->FPSCalculator.GetFPS(AppId(), currentDifficulty));
        ShowFrameRate(average);
        if (!ShowHeat()) continue;
        _counter->SetActive(false);
        crashStage->SetActive(true);
        co_return;
    }
    SetStartStage();
}

void GameView::ShowFrameRate(int average) const {
    const int frames = std::clamp(average + Random::Global().Int(-2, 2), 1, 9999);
    fpsText->SetText(std::to_string(frames));
    fpsText->SetTint(Theme::FindColor(frames >= SmoothFrames ? "mint" : frames >= PlayableFrames ? "amber" : "rose-light"));
}

bool GameView::ShowHeat() const {
    const auto& runtime = *MonitorController::Instance->Runtime();
    const std::pair<const char*, const Temperature*> parts[] = {{"ITEM_CATEGORY/cpu", &runtime.CPUTemperature},
                                                                {"ITEM_CATEGORY/gpu", &runtime.GPUTemperature}};
    _heat->DestroyChildren();
    bool isTooHot = false;
    for (const auto& [key, part] : parts) {
        const std::optional<float> reading = part->GetTemperature();
        if (!reading) continue;
        // One that can't follow the game isn't busier than in the stress test.
        const std::optional degrees = std::min(*reading, *part->GetStressTestTemperature());
        GameObject* line = Layout::Create("parts/GPUTestInfo", _heat.Get());
        line->Find("Part")->GetComponent<Label>()->SetText(QuelvoLocalization::Translate(key));
        line->Find("HeatFill")
            ->GetComponent<Image>()
            ->SetFill(std::clamp(*degrees / EconomyMetricsProvider::GameCrashTemperature, 0.0f, 1.0f));
        auto* text = line->Find("Degrees")->GetComponent<Label>();
        text->SetText(Format("{0:F0}°C", *degrees));
        if (*degrees >= Warm) text->SetTint(Color{0xD8, 0x43, 0x4C});
        isTooHot |= *degrees >= EconomyMetricsProvider::GameCrashTemperature;
    }
    return isTooHot;
}

}
