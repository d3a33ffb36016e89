/*
 * Takes a flow level through its states. Begin generates a board in the background, Play connects
 * a fresh play object to the labels, board and timer, and Win or Lose closes it through EndLevel.
 * The state decides which buttons and events count: an ending is accepted only while Playing, a
 * retry only after Lost. Streaks change later than the ending, when the prize is collected, the
 * level is retried for energy or the window is left.
 */
#include "minigames/flowgame/FlowGameController.h"

#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Session/UserService.h"
#include "engine/motion/Tween.h"
#include "engine/time/Task.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/Popup.h"

namespace Wirecat {

using Core::UserService;
using Core::FlowGame::FlowGameManager;

namespace {

// Other seeds that are tried when a board can't be made.
constexpr int SeedTries = 3;
constexpr float StarSeconds = 0.3f;

FlowGameManager Rules() { return FlowGameManager(*Core::UserSystem::User::Instance); }

}

void FlowGameController::OnStart() {
    _closeBtn->OnClick.Add(this, &FlowGameController::Close);
    _collectBtn->OnClick.Add(this, &FlowGameController::Collect);
    _againBtn->OnClick.Add(this, &FlowGameController::PlayAgain);
    _doneBtn->OnClick.Add(this, &FlowGameController::Leave);
    _retryWithEnergyBtn->OnClick.Add(this, &FlowGameController::RetryWithEnergy);
    _retryWithHardBtn->OnClick.Add(this, &FlowGameController::RetryWithHard);
    AddToPanelsPool();
    AudioService::SwitchMusicTo("Flow_Game_bgSound");
}

// The difficulty is set first because Config reads it. The energy must be paid by the caller, as
// nothing is subtracted here.
void FlowGameController::OpenPanel(Difficulty difficulty) {
    _difficulty = difficulty;
    for (const Ref<Label>& price : _prices) price->SetText(std::to_string(Config().EnergyCost));
    StartRoutine(Begin(std::nullopt));
}

Routine FlowGameController::Begin(std::optional<int> seed) {
    // While the board is being made, the state makes Win, Lose and the paid buttons return at
    // once.
    _state = State::Making;
    _won->SetActive(false);
    _lost->SetActive(false);
    std::shared_ptr<const FlowGameSystem::LevelData> level;
    for (int i = 0; i < SeedTries && !level; ++i) {
        // A given seed is used for the first try only. The member keeps the seed that worked, so a
        // retry can ask for the same board.
        _seed = seed && i == 0 ? *seed : Random::SecureInt(1, std::numeric_limits<int>::max());
        // The config's address and the seed are captured by themselves, so the background work
        // doesn't read the controller's fields.
        level = co_await Background([config = &Config(), made = _seed](std::stop_token) { return config->Generate(made); });
    }
    if (level) {
        Play(std::move(level));
        co_return;
    }
    // When no try gave a level, the energy price is credited before the window goes. The state is
    // still Making, so Leave doesn't report a loss.
    UserService::Managers().EnergyManager->AddEnergy(Config().EnergyCost);
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("FLOW_GAME/no_level"));
    Leave();
}

void FlowGameController::Play(std::shared_ptr<const FlowGameSystem::LevelData> level) {
    // Comes first, because the move count and the timer below are both taken from it.
    _parameters = Rules().GetStreakConfig(_difficulty);
    _play = std::make_shared<FlowGameSystem::FlowInputManager>(std::move(level));
    // These listeners sit on a play object made for this level, so they don't pile up from one
    // level to the next.
    _play->OnMove.Add(this, &FlowGameController::ShowMoves);
    _play->OnWin.Add(this, &FlowGameController::Win);
    _play->OnFillPercentChanged.Add(this, [this](int percent) { _fill->SetText(Format("{0}%", percent)); });
    _play->OnPairCompleted.Add(this, [] { AudioService::PlaySound("FlowGamePop"); });
    _board->Show(_play);
    _board->SetPlayable(true);
    _state = State::Playing;
    _fill->SetText("0%");
    ShowMoves(0);
    ShowStreak();

    // The last seconds are long ones.
    const TimerEnding ending{TimeSpan::FromSeconds(3), 0.51f, true};
    // Writes the time and fills the bar in one go: 45 seconds left of 60 give "45" and 0.75.
    // Fractions are cut off, so 44.9 reads as 44.
    const auto seconds = [this](TimeSpan left) {
        _timeBar->SetFill(static_cast<float>(left.TotalSeconds()) / static_cast<float>(_parameters.TimeLimit));
        return std::to_string(static_cast<int>(left.TotalSeconds()));
    };
    // The timer is used again for the next level, so the listener of the last one has to go or
    // they would add up.
    _timer->OnTimerEnd.Clear();
    _timer->StartTimer(seconds, TimeSpan::FromSeconds(0.1), TimeSpan::FromSeconds(_parameters.TimeLimit), {}, true, ending);
    _timer->OnTimerEnd.Add(this, [this] { Lose("time"); });
    EventLogsAdapter::LogEvent(GameFlowTags::StartGame, {{"difficulty", _difficulty}, {"streak", Rules().GetCurrentStreak(_difficulty)}});
}

void FlowGameController::ShowMoves(int movesDone) {
    const int left = _parameters.MovesCount - movesDone;
    _movesLeft->SetText(std::to_string(left));
    // With 20 moves allowed, the twentieth leaves 0 and loses, unless the level is already won, in
    // which case Lose returns.
    if (left < 1) Lose("moves");
}

void FlowGameController::ShowStreak() {
    const int streak = Rules().GetCurrentStreak(_difficulty);
    _flame->SetSprite(streak ? "flow-flame-" + Text::Lower(NameOf(_difficulty)) : "flow-flame-off");
    _streak->SetText(std::to_string(streak));
}

void FlowGameController::EndLevel(State state) {
    // Whole seconds left are taken off the limit: 12.4 left of 60 counts as 48 spent.
    const int spent = _parameters.TimeLimit - static_cast<int>(_timer->TimeLeft().TotalSeconds());
    // Set before the board is locked: locking ends an open stroke, and whatever that sets off
    // finds the level already over.
    _state = state;
    _timer->PauseTimer();
    _board->SetPlayable(false);
    // The streak is logged as it stood during play, since OnWin and OnLose are not called before
    // this point.
    EventLogsAdapter::LogEvent(GameFlowTags::EndGame, {{"difficulty", _difficulty},
                                                       {"time_spent", spent},
                                                       {"bonus_used", false},
                                                       {"winned", state == State::Won},
                                                       {"streak", Rules().GetCurrentStreak(_difficulty)}});
    Core::FlowGame::FlowGameManager::OnLevelEnded(state == State::Won, {});
}

void FlowGameController::Win() {
    if (_state != State::Playing) return;
    EndLevel(State::Won);
    // The prize is drawn once here and waits in _rewards until Collect hands it over.
    _rewards = {_parameters.RewardsDropTable().GetRandomRewardOrDefault()};
    AudioService::PlaySound("Flow_Game_Win");
    _won->SetActive(true);
    // Collecting is the only button left on, so the prize isn't passed by. Collect brings the
    // others back.
    _closeBtn->Object()->SetActive(false);
    _collectBtn->Object()->SetActive(true);
    _againBtn->Object()->SetActive(false);
    _doneBtn->Object()->SetActive(false);
    _prize->Object()->SetActive(false);
    _prizeName->SetText(QuelvoLocalization::Translate("FLOW_GAME/won_note"));
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        // The middle star grows larger than the rest. Each starts from nothing, 0.3 seconds after
        // the one before it.
        const Vec2 size = i == 1 ? Vec2{1.4f, 1.4f} : Vec2{1, 1};
        _stars[i]->Transform.SetScale({});
        Tween::Scale(_stars[i].Get(), size, StarSeconds).Ease(Easing::OutBack).Delay(StarSeconds * static_cast<float>(i));
    }
}

void FlowGameController::Collect() {
    if (_rewards.empty()) return;
    // The list is emptied before the prize is granted, so a second press finds nothing and
    // returns.
    const auto rewards = std::exchange(_rewards, {});
    Rules().OnWin(_difficulty, rewards);
    // Has to follow OnWin to show the streak that the win leaves.
    ShowStreak();
    const auto [group, name] = rewards[0]->GetSpriteInfo();
    _prize->SetSprite(group + "-" + name);
    _prize->Object()->SetActive(true);
    _prizeName->SetText(QuelvoLocalization::Translate(rewards[0]->GetDescription()));
    _collectBtn->Object()->SetActive(false);
    _againBtn->Object()->SetActive(true);
    _doneBtn->Object()->SetActive(true);
    _closeBtn->Object()->SetActive(true);
}

// The reason becomes part of the text's key, so "time" looks up "FLOW_GAME/lost_time". The loss
// isn't reported to the rules yet, as the player may still pay to keep the streak.
void FlowGameController::Lose(const std::string& reason) {
    if (_state != State::Playing) return;
    EndLevel(State::Lost);
    AudioService::PlaySound("Flow_Game_Lose");
    _lostText->SetText(QuelvoLocalization::Translate("FLOW_GAME/lost_" + reason, {std::to_string(_play->FillPercent())}));
    _lost->SetActive(true);
}

void FlowGameController::PlayAgain() {
    if (_state != State::Won) return;
    if (!UserService::Managers().EnergyManager->TrySubtractEnergy(Config().EnergyCost))
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("FLOW_GAME/no_energy"));
    StartRoutine(Begin(std::nullopt));
}

void FlowGameController::RetryWithEnergy() {
    if (_state != State::Lost) return;
    // Payment comes before OnLose, so a refusal leaves the lost window and its other choices as
    // they were.
    if (!UserService::Managers().EnergyManager->TrySubtractEnergy(Config().EnergyCost))
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("FLOW_GAME/no_energy"));
    Rules().OnLose(_difficulty);
    EventLogsAdapter::LogEvent(GameFlowTags::RetryGame,
                               {{"difficulty", _difficulty}, {"streak", 0}, {"type", "energy"}, {"streak_save", false}});
    StartRoutine(Begin(_seed));
}

void FlowGameController::RetryWithHard() {
    // The state is tested first, so nothing is charged unless a level was lost. OnLose is left out
    // on this way, which keeps the streak.
    if (_state != State::Lost || !Rules().TryPayRetry()) return;
    EventLogsAdapter::LogEvent(
        GameFlowTags::RetryGame,
        {{"difficulty", _difficulty}, {"streak", Rules().GetCurrentStreak(_difficulty)}, {"type", "hard"}, {"streak_save", true}});
    StartRoutine(Begin(_seed));
}

// Only a running level asks first. The timer isn't paused meanwhile; if it runs out before the
// answer, Leave finds the state Lost and still counts one loss.
void FlowGameController::Close() {
    if (_state != State::Playing) return Leave();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("POPUP/waste_energy", {std::to_string(Config().EnergyCost)}))
        .OnConfirm(this, &FlowGameController::Leave);
}

void FlowGameController::Leave() {
    // Lost counts here as well as Playing, because Lose itself doesn't report to the rules. After
    // a win or a failed start there is nothing to report.
    if (_state == State::Playing || _state == State::Lost) Rules().OnLose(_difficulty);
    // Nothing that still runs may end the level once more.
    _state = State::Making;
    _board->SetPlayable(false);
    _timer->PauseTimer();
    _closeBtn->SetInteractable(false);
    _doneBtn->SetInteractable(false);
    AudioService::SwitchMusicTo("bgSound");
    RmDropFromPool();
}

}
