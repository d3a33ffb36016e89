/*
 * Runs the season's window: it builds a stop for each step, shows the progress and moves the tram.
 * OnStart subscribes to level, experience and season events and then calls ShowSeason, which sets
 * _season before anything that reads it. Gained experience only needs ShowProgress, while a change
 * of level or a purchase goes through UpdateSteps, which refreshes the stops as well. Both end in
 * MoveTram, and WayOfTram alone decides where the tram belongs.
 */
#include "screens/season/TechPassController.h"

#include "Core/Season/TechPassData.h"
#include "Core/Season/TechPassService.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/season/RewardSample.h"
#include "screens/season/SeasonLook.h"
#include "screens/season/UpgradePassPanel.h"

namespace Wirecat::TechPass {

using Core::UserSystem::User;

namespace {

constexpr float ScrollDelay = 0.5f, TramSeconds = 0.6f;
// From one stop to the next, and from the line's beginning to its first stop.
constexpr float StopDistance = 202, FirstStop = 213;
// Where the tram waits before the first one.
constexpr float Depot = 72;
// How far the tram stays from the left end of what is seen.
constexpr float RoomBehindTram = 640;

auto& Level() { return User::Instance->TechPassData->LevelData; }

}

void TechPassController::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &TechPassController::RmDropFromPool);
    _upgradePassBtn->OnClick.Add(this, &TechPassController::OpenUpgrade);
    Level().OnExpGained.Add(this, &TechPassController::ShowProgress);
    Level().OnLevelUp.Add(this, &TechPassController::UpdateSteps);
    Level().OnLevelDown.Add(this, &TechPassController::UpdateSteps);
    TechPassService::Instance->OnSeasonChanged.Add(this, &TechPassController::ShowSeason);
    ShowSeason();
    EventLogsAdapter::LogEvent(TechPassTag::Opened);
}

void TechPassController::ShowSeason() {
    const auto season = TechPassService::CurrenTechPass();
    if (!season) return RmDropFromPool();
    // The same season again keeps its stops and the place to which the player has scrolled.
    if (_season && _season->Id == season->Id) return;
    _season = season;
    _sign->SetSprite(SeasonLook::SignOf(season->Id));
    _seasonName->SetText(SeasonLook::NameOf(season->Id));
    // A season needs at least one step, here and for the clamp in ShowProgress. The last step may
    // lack a reward for first class, and PictureOf must not get a null pointer.
    const auto& prize = season->Steps.back().Advanced.Reward;
    _lastRewardIcon->SetSprite(prize ? RewardSample::PictureOf(prize) : "");
    _lastStep->SetText(QuelvoLocalization::Translate("TECH_PASS/stop", {Readable(season->Steps.size())}));
    _timerController->StartTimer(&TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), TechPassService::Manager()->TimeLeft());
    SpawnStepsAndScroll();
    UpdateSteps();
    // UpdateSteps has just started a glide through ShowProgress. This replaces it with a move of
    // zero seconds, so that a newly shown season doesn't begin with a ride.
    MoveTram(0);
}

void TechPassController::SpawnStepsAndScroll() {
    for (const auto& step : std::exchange(_steps, {})) step->Object()->Destroy();
    // Without a price the function stays empty, which tells the locked rewards that there is
    // nothing to sell.
    const std::function<void()> sell = _season->PremiumPrice ? [this] { OpenUpgrade(); } : std::function<void()>();
    for (const PassStep& step : _season->Steps) {
        auto* view = Layout::Create("parts/SeasonStop", _placeToSpawn.Get())->GetComponent<StepView>();
        view->Init(static_cast<int>(_steps.size()) + 1, step, sell);
        _steps.emplace_back(view);
    }
    // Ten stops give 213 + 202 * 9.9 = 2212.8. The last one is at 2031 and the tram's final place
    // at 2132, so both fit; a smaller width could cut off the end.
    _scrollRect->Content()->Transform.SetWidth(FirstStop + StopDistance * (static_cast<float>(_steps.size()) - 0.1f));
    // The tram's place is worked out when the delay is over, so progress made in the meantime
    // counts.
    Delay(ScrollDelay, [this] { _scrollRect->GlideTo({WayOfTram() - RoomBehindTram, 0}); });
}

void TechPassController::UpdateSteps() {
    for (const auto& step : _steps) step->UpdateStep();
    const TechPassManager& season = *TechPassService::Manager();
    _hasAdvanced->SetActive(season.IsAdvancedPassActive());
    _upgradePassBtn->Object()->SetActive(!season.IsAdvancedPassActive() && _season->PremiumPrice);
    ShowProgress();
}

void TechPassController::ShowProgress() {
    const auto last = static_cast<int>(_season->Steps.size()) - 1;
    // The level counts finished steps and is also the index of the step in progress. With ten
    // steps, level 3 shows the points of the fourth; level 10 is held at index 9 and shown as
    // full.
    const int step = std::clamp(Level().Level(), 0, last), points = _season->Steps[static_cast<std::size_t>(step)].Points;
    _currentStep->SetText(QuelvoLocalization::Translate("TECH_PASS/level", {Readable(step + 1)}));
    // Stars are still counted behind the last stop, but there is nothing left that they could bring.
    const bool isAtEnd = Level().Level() > last;
    const int stars = isAtEnd ? points : Level().Experience();
    _progressText->SetText(Format("{0:N0}<color=#A8C3C6>/{1:N0}</color>", stars, points));
    _progressFill->SetFill(points < 1 ? 0 : static_cast<float>(stars) / static_cast<float>(points));
    _hint->SetText(QuelvoLocalization::Translate(isAtEnd ? "TECH_PASS/hint_end" : "TECH_PASS/hint"));
    MoveTram(TramSeconds);
}

float TechPassController::WayOfTram() const {
    const auto level = static_cast<std::size_t>(Level().Level());
    // At level 2 the tram is between the second stop at 415 and the third at 617, and half of the
    // points put it at 516. At level 0 it sets out from the depot, so half of the points give
    // 142.5.
    const float next = FirstStop + StopDistance * static_cast<float>(level), last = level == 0 ? Depot : next - StopDistance;
    // At the end of the line it stands behind the last stop, whose number one still wants to read.
    if (level >= _season->Steps.size()) return last + StopDistance / 2;
    return std::lerp(last, next, static_cast<float>(Level().Experience()) / static_cast<float>(std::max(_season->Steps[level].Points, 1)));
}

void TechPassController::MoveTram(float seconds) {
    const float way = WayOfTram();
    // A glide still under way would go on setting the position against the new one. The new one
    // starts from wherever the tram is now.
    Tween::KillAll(_tram.Get());
    Tween::To(_tram.Get(), _tram->Transform.Position().X, way, seconds, [this](float x) {
        // The line behind the tram grows with it in the same step, so the two can't drift apart.
        _tram->Transform.SetPosition({x, _tram->Transform.Position().Y});
        _way->Transform.SetWidth(x);
    });
}

void TechPassController::OpenUpgrade() { UpgradePassPanel::Open()->OnPurchaseSuccessful.Add(this, &TechPassController::UpdateSteps); }

// OnClose is raised on destruction and not by the close key, so listeners such as the main
// screen's key hear of it however the window goes.
void TechPassController::OnDestroy() {
    OnClose();
    CBehaviour::OnDestroy();
}

}
