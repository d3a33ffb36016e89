/*
 * Runs the lesson level from the first line shown to the win or loss. Begin builds a new level and
 * wires its events, and TeachNext picks the next unfinished pair, for which a routine moves the
 * hand over the board. A touch hides the hand and lifts the limit to one pair; a completed line
 * leads to the next lesson, and a timer brings the hand back to an idle player. Win and Lose share
 * _isOver, so that only the first of them counts.
 */
#include "screens/flowgame/TutorialGameController.h"

#include "Core/FlowGame/Difficulties.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearranger.h"
#include "Core/User/User.h"
#include "engine/motion/Tween.h"
#include "engine/time/Clock.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "screens/flowgame/FlowGameSettings.h"

namespace Wirecat {

using Core::FlowGame::Difficulty;
using Core::UserSystem::User;
using FlowGameSystem::Cell;

namespace {

constexpr int Seed = 9, Size = 5, Pairs = 4, Moves = 15, TimeBudgetMs = 2000;
// After which of the lines one learns to take it out.
constexpr std::size_t LineToTakeOut = 2;
// How long somebody who has stopped drawing is left to think.
constexpr double PatienceSeconds = 3;
constexpr float StepSeconds = 0.4f, HoldSeconds = 1, PauseSeconds = 2, PressSeconds = 0.08f, PressedSize = 0.85f;

}

void TutorialGameController::OnStart() {
    AddToPanelsPool();
    AudioService::SwitchMusicTo("Flow_Game_bgSound");
    _closeBtn->OnClick.Add(this, &TutorialGameController::Leave);
    winPanel->OnDone.Add(this, &TutorialGameController::Leave);
    // Win hides the close button, and it comes back once the rewards are collected.
    winPanel->OnCollect.Add(this, [this] { _closeBtn->Object()->SetActive(true); });
    losePanel->OnRetryWithEnergy.Add(this, &TutorialGameController::Begin);
    FlowGameSettings::NoteLesson(false);
    Begin();
    // Started after Begin, because ComeBack reads _play, which Begin creates.
    Interval(1, [this] { ComeBack(); });
}

// Runs for the first try and for each retry. The handlers below belong to the new _play and are
// added each time, whereas those of the buttons must stay in OnStart, or they would pile up.
void TutorialGameController::Begin() {
    _closeBtn->Object()->SetActive(true);
    auto level = FlowGameSystem::FlowGeneratorRearranger(Seed).Generate({Size, Size}, Pairs, TimeBudgetMs);
    _play = std::make_shared<FlowGameSystem::FlowInputManager>(std::make_shared<const FlowGameSystem::LevelData>(std::move(level.value())));
    _play->OnWin.Add(this, &TutorialGameController::Win);
    // The fifteenth move brings the label to 0 and loses the level, unless it has been won
    // already.
    _play->OnMove.Add(this, [this](int moves) {
        _movesLeft->SetText(Readable(Moves - moves));
        if (moves >= Moves) Lose();
    });
    _play->OnFillPercentChanged.Add(this, [this](int percent) { _fill->SetText(ReadablePercent(percent)); });
    _play->OnPairCompleted.Add(this, &TutorialGameController::OnPairCompleted);
    _play->AnyCellPointerDown.Add(this, &TutorialGameController::OnTouch);
    _play->AnyPointerDown.Add(this, &TutorialGameController::HideHand);
    _play->OnPairCleared.Add(this, [this](int pair) { Teach(pair); });
    _board->Show(_play, FlowGameSettings::ShowsThings());
    _board->SetPlayable(true);
    winPanel->Object()->SetActive(false);
    losePanel->Object()->SetActive(false);
    _movesLeft->SetText(Readable(Moves));
    _fill->SetText(ReadablePercent(0));
    _toTakeOut.reset();
    _hasLearntToTakeOut = _isOver = false;
    TeachNext();
}

// Goes by the order of the solutions, not by what was drawn last: if the first and third pairs are
// done, the second is taught. With all pairs joined but the board not yet full, only the hint to
// fill it is left.
void TutorialGameController::TeachNext() {
    for (const auto& solution : _play->Board().Level().Solutions) {
        if (!_play->IsPairCompleted(solution.ColorId)) return Teach(solution.ColorId);
    }
    HideHand();
    Write(Lesson::Fill);
}

void TutorialGameController::Teach(int pair) {
    // This has to come first: it stops the running routine and also clears the gate that the next
    // line sets.
    HideHand();
    _play->SetInteractionGateToPair(pair);
    _board->SetHints({pair});
    Write(Lesson::Draw);
    const auto& solutions = _play->Board().Level().Solutions;
    _showing = StartRoutine(DrawLine(std::ranges::find(solutions, pair, &FlowGameSystem::PathSolution::ColorId)->Cells()));
}

void TutorialGameController::TeachToTakeOut(int pair) {
    HideHand();
    _toTakeOut = pair;
    _play->SetInteractionGateToPair(pair);
    Write(Lesson::TakeOut);
    const std::vector<Cell>& path = _play->PathOf(pair);
    // The middle cell is tapped: of a path of 5 cells, the one at index 2.
    _showing = StartRoutine(TapTwice(path[path.size() / 2]));
}

void TutorialGameController::OnPairCompleted(int pair) {
    AudioService::PlaySound("FlowGamePop");
    // LineToTakeOut counts from 0, so the pair of the third solution leads to the lesson on taking
    // out, even if the player draws it earlier.
    const auto& solutions = _play->Board().Level().Solutions;
    // The line's own handlers come first: they end the level when the board is full.
    SkipFrames([this, pair, isTheOne = solutions[LineToTakeOut].ColorId == pair] {
        if (_isOver) return;
        if (isTheOne && !_hasLearntToTakeOut)
            TeachToTakeOut(pair);
        else
            TeachNext();
    });
}

// Notes the time for ComeBack. While a line is to be taken out, the first touch on any of its
// cells already counts as learnt; once the line is cleared, OnPairCleared teaches its pair again.
void TutorialGameController::OnTouch(Cell cell) {
    _touchedAt = Clock::Now();
    if (!_toTakeOut || _play->PairAt(cell) != *_toTakeOut) return;
    _toTakeOut.reset();
    _hasLearntToTakeOut = true;
}

// The hand returns only while the level runs, no hand is shown, no line is being dragged and the
// last touch is more than 3 s ago. As this is asked once a second, it may take nearly 4 s.
void TutorialGameController::ComeBack() {
    if (!_isOver && !_showing.IsRunning() && _play->DraggedPair() == FlowGameSystem::NoPair && Clock::Now() - _touchedAt > PatienceSeconds)
        TeachNext();
}

// Hiding the hand also opens the board to all pairs, so a lesson that limits them must set its
// gate afterwards.
void TutorialGameController::HideHand() {
    _showing.Stop();
    _hand->SetActive(false);
    _play->ClearInteractionGate();
}

void TutorialGameController::Write(Lesson lesson) {
    // Indexed by the value of Lesson, so the keys must keep the order of the enum.
    const char* const keys[] = {"FLOW_GAME/teach_draw", "FLOW_GAME/teach_take_out", "FLOW_GAME/teach_fill"};
    _lesson->SetText(QuelvoLocalization::Translate(keys[static_cast<int>(lesson)]));
}

// Takes the path by value, as the routine outlives the call that starts it. It loops until
// HideHand stops it; a path of 5 cells takes 4 steps of 0.4 s.
Routine TutorialGameController::DrawLine(std::vector<Cell> path) {
    for (;;) {
        _hand->SetActive(true);
        _hand->Transform.SetRootPosition(_board->RootPlaceOf(path.front()));
        co_await Seconds(HoldSeconds);
        co_await Tween::Scale(_hand.Get(), PressedSize, PressSeconds);
        for (std::size_t i = 1; i < path.size(); ++i)
            co_await Tween::Move(_hand.Get(), _board->RootPlaceOf(path[i]), StepSeconds, Tween::Space::Root).Ease(Easing::Linear);
        co_await Tween::Scale(_hand.Get(), 1, PressSeconds);
        co_await Seconds(PauseSeconds);
    }
}

Routine TutorialGameController::TapTwice(Cell cell) {
    _hand->SetActive(true);
    _hand->Transform.SetRootPosition(_board->RootPlaceOf(cell));
    for (;;) {
        for (int tap = 0; tap < 2; ++tap) {
            co_await Tween::Scale(_hand.Get(), PressedSize, PressSeconds);
            co_await Tween::Scale(_hand.Get(), 1, PressSeconds);
        }
        co_await Seconds(HoldSeconds);
    }
}

void TutorialGameController::Win() {
    if (std::exchange(_isOver, true)) return;
    HideHand();
    _board->SetPlayable(false);
    // The list stays empty if the lesson was won before. That is asked ahead of NoteLesson(true),
    // which records this win.
    Core::RewardsSystem::Reward::List rewards;
    if (!FlowGameSettings::HasWonLesson())
        rewards = {Core::FlowGame::ConfigOf(Difficulty::Easy).PlayParameters(0).RewardsDropTable().GetRandomRewardOrDefault()};
    // The rewards are applied before the list is moved into the panel, which only shows them.
    User::Instance->Change([&](auto& user) { Core::RewardsSystem::Reward::Apply(rewards, user, {.Source = "flow_game"}); });
    FlowGameSettings::NoteLesson(true);
    _closeBtn->Object()->SetActive(false);
    // With 9 moves done the panel says 5, as one more is taken off.
    winPanel->Init({std::nullopt, Moves - _play->MovesDone() - 1, std::nullopt, "flow-flame-off"}, std::move(rewards), 0);
}

void TutorialGameController::Lose() {
    if (std::exchange(_isOver, true)) return;
    HideHand();
    _board->SetPlayable(false);
    // The empty Ways leave neither gems nor films on offer, so a retry for no energy is the only
    // one, and the only one OnStart listens to.
    losePanel->Init(QuelvoLocalization::Translate("FLOW_GAME/lost_moves", {Readable(_play->FillPercent())}), {}, std::nullopt, 0);
}

void TutorialGameController::Leave() {
    _closeBtn->SetInteractable(false);
    _board->SetPlayable(false);
    AudioService::SwitchMusicTo("bgSound");
    RmDropFromPool();
}

}
