/*
 * Plays a game in rounds: a start stage, a loading bar, then the picture until enough of it has
 * passed, the round lasts too long or a part overheats. Play is a routine that goes through these
 * stages frame by frame, while FrameScreen draws and keeps track of the heat. _isRunning tells
 * SetDifficulty whether a new choice must reach the screen at once.
 */
#include "screens/desktop/GameView.h"

#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

namespace {

constexpr float LoadingSeconds = 4;
// Of the picture's own time, which a slow computer needs longer for; but nobody is kept for ever.
constexpr float RoundSeconds = 20;
// In real seconds. At half speed the picture's 20 seconds take 40; at a tenth they would take 200,
// so the round ends here instead.
constexpr double LongestRound = 90;
constexpr const char* Music = "bgSound";

}

void GameView::OnOpen() {
    _title->SetText(OSDatabase::GetName(AppId()));
    OnPress(playButton, this, [this] { StartRoutine(Play()); });
    OnPress(crashContinueButton, this, [this] { SetStartStage(); });
    DifficultyButton::Listen(*_quality, this, [this](RunSettings difficulty) { SetDifficulty(difficulty); });
    SetDifficulty(RunSettings::Minimal);
    SetStartStage();
}

void GameView::SetStartStage() {
    _isRunning = false;
    playButton->Object()->SetActive(true);
    _loading->SetActive(false);
    crashStage->SetActive(false);
    _screen->SetClip(OSDatabase::GetClip(AppId()), QuelvoLocalization::Translate("PR_DESCRIPTION/" + AppId() + "_description"));
    AudioService::UnpauseSound(Music);
}

void GameView::SetDifficulty(RunSettings difficulty) {
    currentDifficulty = difficulty;
    DifficultyButton::Choose(*_quality, difficulty);
    if (_isRunning) ShowGame();
}

void GameView::ShowGame() const {
    // Even a computer that can't draw at all manages a picture now and then.
    if (const auto* runtime = MonitorController::Instance->Runtime())
        _screen->Play(std::max(1, runtime->FPSCalculator.GetFPS(AppId(), currentDifficulty)), FrameScreen::Work::Game);
}

Routine GameView::Play() {
    AudioService::PauseSound(Music);
    playButton->Object()->SetActive(false);
    _loading->SetActive(true);
    for (const double start = Clock::Now(); Clock::Now() - start < LoadingSeconds;) {
        progressImg->SetFill(static_cast<float>(Clock::Now() - start) / LoadingSeconds);
        co_await NextFrame();
    }
    _loading->SetActive(false);
    _isRunning = true;
    ShowGame();
    for (const double start = Clock::Now(); _screen->PlayedSeconds() < RoundSeconds && Clock::Now() - start < LongestRound;) {
        co_await NextFrame();
        if (!_screen->IsTooHot()) continue;
        _isRunning = false;
        _screen->Stop();
        // The crash stage stays, with the music still paused, until its button leads back to
        // SetStartStage.
        crashStage->SetActive(true);
        co_return;
    }
    SetStartStage();
}

void GameView::OnDestroy() {
    // A game closed in the middle of a round doesn't get to SetStartStage, and the music would
    // stay silent.
    AudioService::UnpauseSound(Music);
    BaseApp::OnDestroy();
}

}
