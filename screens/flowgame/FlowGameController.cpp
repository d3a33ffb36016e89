/*
 * Runs a round of the flow game from paying to leaving. OpenPanel sets difficulty and limits,
 * Begin makes a board in the background, Play starts it, and Win or Lose ends it through EndLevel;
 * a retry goes back to Begin with the same seed. The state guards these steps: handlers check it
 * first, because timers, questions and routines may answer after the round has moved on. Energy
 * paid for a board that hasn't started yet is kept in _paidEnergy, so that leaving or quitting can
 * return it.
 */
#include "screens/flowgame/FlowGameController.h"

#include "Core/FlowGame/EnergyManager.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Session/UserService.h"
#include "engine/app/App.h"
#include "engine/time/Task.h"
#include "engine/ui/Theme.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/Popup.h"
#include "screens/costs/PriceQuestion.h"
#include "screens/flowgame/FlowGameSettings.h"
#include "screens/flowgame/NotEnoughtEnergy.h"

namespace Wirecat {

using Core::UserService;
using Core::FlowGame::FlowGameManager;
using FlowGameSystem::LevelData;

namespace {

constexpr float LastLookSeconds = 0.8f;
constexpr const char* Unlimited = "∞";
// Other seeds that are tried when a board can't be made.
constexpr int SeedTries = 3;

FlowGameManager Rules() { return FlowGameManager(*Core::UserSystem::User::Instance); }

// No level means that none could be made; the seed then says nothing.
struct Made {
    int Seed = 0;
    std::shared_ptr<const LevelData> Level;
};

// Gives back the seed that was found, not the one that came in, so that a retry can make the same
// board by looking at just one. It runs in the background and works only with what it is given.
Made MakeLevel(const Core::FlowGame::DifficultyConfig& config, int seed, int boards) {
    const auto found = config.FindHardest(seed, boards);
    return found ? Made{*found, config.Generate(*found)} : Made{};
}

}

void FlowGameController::OnStart() {
    _closeBtn->OnClick.Add(this, &FlowGameController::Close);
    _playBtn->OnClick.Add(this, [this] {
        _startLogo->SetActive(false);
        StartRoutine(Begin(std::nullopt));
    });
    _bonusView->CanUse = [this](BonusType type) { return CanUseBonus(type); };
    _bonusView->OnBonusUsed.Add(this, &FlowGameController::ApplyBonus);
    // Nobody should decide about gems while the water rises.
    _bonusView->OnAsk.Add(this, [this] { _timer->PauseTimer(); });
    _bonusView->OnAnswer.Add(this, [this] {
        // An answer may come after the round has ended, and without a time limit there is no clock
        // to set going.
        if (_state == State::Playing && _hasTimeLimit) _timer->Resume(_timer->TimeLeft());
    });
    winPanel->OnCollect.Add(this, [this] {
        ShowStreak();
        _closeBtn->Object()->SetActive(true);
    });
    winPanel->OnDone.Add(this, &FlowGameController::Leave);
    winPanel->OnPlayAgain.Add(this, [this] {
        // The state is checked before paying, so a press that comes too late costs nothing.
        if (_state == State::Won && TryPayEnergy()) StartRoutine(Begin(std::nullopt));
    });
    losePanel->OnRetryWithEnergy.Add(this, &FlowGameController::RetryWithEnergy);
    losePanel->OnRetryWithHard.Add(this, [this] {
        PriceQuestion::AskOrPay(this, FlowGameManager::RetryGems, QuelvoLocalization::Translate("FLOW_GAME/same_level"), [this] {
            // Checked again at the answer, as the player may have left while the question was
            // open; only then are the gems taken.
            if (_state == State::Lost && Rules().TryPayRetry()) Retry("hard");
        });
    });
    losePanel->OnRetryAfterAds.Add(this, [this] {
        if (_state != State::Lost) return;
        Rules().NoteFilm();
        Retry("ad");
    });
    App::Instance->OnQuit.Add(this, &FlowGameController::GiveBackEnergy);
    AddToPanelsPool();
    AudioService::SwitchMusicTo("Flow_Game_bgSound");
}

void FlowGameController::OpenPanel(Difficulty difficulty, bool noTime, bool noMoves) {
    _difficulty = difficulty;
    _hasTimeLimit = !noTime;
    _hasMovesLimit = !noMoves;
    // Nothing is taken here: the first try counts as paid when the panel opens, and the cost is
    // returned if no board is ever played.
    _paidEnergy = Config().EnergyCost;
    const auto& parameters = Rules().GetStreakConfig(difficulty);
    _levelTime->SetText(
        QuelvoLocalization::Translate("FLOW_GAME/ready_limits", {_hasTimeLimit ? Readable(parameters.TimeLimit) : Unlimited,
                                                                 _hasMovesLimit ? Readable(parameters.MovesCount) : Unlimited}));
    ShowStreak();
}

Routine FlowGameController::Begin(std::optional<int> seed) {
    _state = State::Making;
    winPanel->Object()->SetActive(false);
    losePanel->Object()->SetActive(false);
    _energy->SetActive(false);
    _closeBtn->Object()->SetActive(true);
    _parameters = Rules().GetStreakConfig(_difficulty);
    // Only a new board starts without puzzle pieces; a retry keeps those already found.
    if (!seed) _bonusView->Begin(0);
    Made made;
    for (int i = 0; i < SeedTries && !made.Level; ++i) {
        // A retry uses its old seed for the first try only. Should that fail, the others are
        // random like those of a new board.
        const int next = seed && i == 0 ? *seed : Random::SecureInt(1, std::numeric_limits<int>::max());
        // The level that was played before is known to be the hardest.
        const int boards = seed && i == 0 ? 1 : _parameters.Boards;
        made = co_await Background([config = &Config(), next, boards](std::stop_token) { return MakeLevel(*config, next, boards); });
    }
    // The player may have closed the panel during the wait. Leave has then returned the energy,
    // and the finished board is dropped.
    if (_state != State::Making) co_return;
    if (made.Level) {
        _seed = made.Seed;
        Play(std::move(made.Level));
        co_return;
    }
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("FLOW_GAME/no_level"));
    // Play was not reached, so energy still noted as paid goes back here.
    Leave();
}

void FlowGameController::Play(std::shared_ptr<const LevelData> level) {
    // From here on the energy is spent, and leaving no longer returns it.
    _paidEnergy = 0;
    _usedBonuses.clear();
    _play = std::make_shared<FlowGameSystem::FlowInputManager>(std::move(level));
    _play->OnMove.Add(this, &FlowGameController::ShowMoves);
    _play->OnWin.Add(this, &FlowGameController::Win);
    _play->OnFillPercentChanged.Add(this, [this](int percent) { _fill->SetText(ReadablePercent(percent)); });
    _play->OnPairCompleted.Add(this, &FlowGameController::FindPuzzle);
    _board->Show(_play, FlowGameSettings::ShowsThings());
    _board->SetPlayable(true);
    // Set before the bonuses and moves are shown, because CanUseBonus and Lose both ask for this
    // state.
    _state = State::Playing;
    _beganAt = Clock::RealNow();
    _fill->SetText(ReadablePercent(0));
    _cat->SetActive(true);
    // Hands the view its own count again, so that pieces found before a retry stay.
    _bonusView->Begin(_bonusView->Puzzles());
    HidePuzzles();
    ShowMoves(0);
    ShowStreak();
    StartTimer();
    Log(GameFlowTags::StartGame, {});
}

void FlowGameController::StartTimer() {
    if (!_hasTimeLimit) {
        _timer->StopTimer();
        _timer->SetText(Unlimited);
        return _timeBar->SetFill(1);
    }
    // The last three seconds pass at half speed.
    const TimerEnding ending{TimeSpan::FromSeconds(3), 0.51f, true};
    const auto seconds = [this](TimeSpan left) {
        // Bonus time can lift the rest above the limit: 75 seconds of 60 would be 1.25, so the bar
        // stops at full.
        _timeBar->SetFill(std::min(1.0f, static_cast<float>(left.TotalSeconds()) / static_cast<float>(_parameters.TimeLimit)));
        return Readable(static_cast<int>(left.TotalSeconds()));
    };
    // The timer is used for every round; without this, the handlers of earlier rounds would pile
    // up.
    _timer->OnTimerEnd.Clear();
    _timer->StartTimer(seconds, TimeSpan::FromSeconds(0.1), TimeSpan::FromSeconds(_parameters.TimeLimit), {}, true, ending);
    _timer->OnTimerEnd.Add(this, [this] {
        // The count ends at its last second.
        _timer->SetText("0");
        _timeBar->SetFill(0);
        Lose("time");
    });
}

void FlowGameController::HidePuzzles() {
    std::vector<int> pairs;
    for (const auto& [pair, chips] : _play->Board().Pairs()) pairs.push_back(pair);
    Random::Global().Shuffle(pairs);
    // Never more than there are pairs: growing the list would fill it with zeros, which would pass
    // for pair 0.
    pairs.resize(std::min(pairs.size(), static_cast<std::size_t>(FlowGameManager::CountPuzzles(_difficulty))));
    _board->Puzzles = {pairs.begin(), pairs.end()};
}

void FlowGameController::FindPuzzle(int pair) {
    AudioService::PlaySound("FlowGamePop");
    // Erasing succeeds only once for each pair, so breaking a line and joining it again brings no
    // second piece. The piece starts from the cell where the line ended.
    if (_board->Puzzles.erase(pair)) _bonusView->AddPuzzle(_board->RootPlaceOf(_play->PathOf(pair).back()));
}

void FlowGameController::ShowMoves(int movesDone) {
    if (!_hasMovesLimit) return _movesLeft->SetText(Unlimited);
    const int left = _parameters.MovesCount - movesDone;
    _movesLeft->SetText(Readable(left));
    // If the last move allowed is also the one that wins, Win has already changed the state and
    // Lose returns at once.
    if (left < 1) Lose("moves");
}

void FlowGameController::ShowStreak() {
    const int streak = Rules().GetCurrentStreak(_difficulty);
    _flame->SetSprite(streak ? "flow-flame-" + Text::Lower(NameOf(_difficulty)) : "flow-flame-off");
    _streak->SetText(Readable(streak));
    _streak->SetTint(Theme::FindColor(streak ? "legend" : "text"));
}

bool FlowGameController::CanUseBonus(BonusType type) const {
    if (_state != State::Playing) return false;
    if (type == BonusType::AdditionalTime) return _hasTimeLimit;
    // What remains is the hint, which is offered only while some pair still has something to show.
    return type == BonusType::AdditionalMoves ? _hasMovesLimit : FindPairToHint().has_value();
}

void FlowGameController::ApplyBonus(BonusType type) {
    ++_usedBonuses[type];
    const int amount = FlowGameManager::BonusOf(type).Amount;
    if (type == BonusType::AdditionalTime)
        _timer->SetTimeLeft(_timer->TimeLeft() + TimeSpan::FromSeconds(amount));
    else if (type == BonusType::AdditionalMoves)
        _play->SetMovesDone(_play->MovesDone() - amount);
    else
        AddHint();
    Log(GameFlowTags::BonusUsed, {{"bonus_type", type}, {"time_spent", SecondsSpent()}, {"steps_used", _play->MovesDone()}});
}

void FlowGameController::AddHint() {
    std::set<int> hints = _board->Hints();
    // Relies on CanUseBonus having found a pair; with none left, value() throws.
    hints.insert(FindPairToHint().value());
    _board->SetHints(std::move(hints));
}

// Prefers the first pair that is neither hinted nor joined. If all those are joined, it takes the
// first whose line differs from the solution, since such a line may block the rest of the board.
// Nothing comes back when no pair fits either case.
std::optional<int> FlowGameController::FindPairToHint() const {
    std::optional<int> other;
    for (const auto& solution : _play->Board().Level().Solutions) {
        const int pair = solution.ColorId;
        if (_board->Hints().contains(pair)) continue;
        if (!_play->IsPairCompleted(pair)) return pair;
        std::vector<FlowGameSystem::Cell> way = solution.Cells();
        // A line may be drawn from either chip, so the solution is turned to start at the same one
        // before the two are compared.
        if (way.front() != _play->PathOf(pair).front()) std::ranges::reverse(way);
        if (!other && way != _play->PathOf(pair)) other = pair;
    }
    return other;
}

int FlowGameController::SecondsSpent() const { return static_cast<int>(Clock::RealNow() - _beganAt); }

void FlowGameController::Log(EventTag tag, const EventParameters& more) const {
    EventParameters parameters{{"difficulty", _difficulty}};
    parameters.insert(parameters.end(), more.begin(), more.end());
    parameters.push_back({"streak", Rules().GetCurrentStreak(_difficulty)});
    EventLogsAdapter::LogEvent(tag, parameters);
}

void FlowGameController::EndLevel(State state) {
    _state = state;
    // Pausing keeps the time left, which Win reads afterwards.
    _timer->PauseTimer();
    _board->SetPlayable(false);
    _energy->SetActive(true);
    // The cat sleeps on the board only while a level runs.
    _cat->SetActive(false);
    Log(GameFlowTags::EndGame, {{"time_spent", SecondsSpent()}, {"bonus_used", !_usedBonuses.empty()}, {"winned", state == State::Won}});
}

void FlowGameController::Win() {
    if (_state != State::Playing) return;
    EndLevel(State::Won);
    Core::RewardsSystem::Reward::List rewards{_parameters.RewardsDropTable().GetRandomRewardOrDefault()};
    if (_bonusView->Puzzles() > 0) rewards.push_back(std::make_shared<Core::RewardsSystem::FlowGameHintPuzzle>(_bonusView->Puzzles()));
    _closeBtn->Object()->SetActive(false);
    // The streak is read before OnWin is told, so this win is added by hand.
    WinPanel::Result result{{}, {}, Rules().GetCurrentStreak(_difficulty) + 1, "flow-flame-" + Text::Lower(NameOf(_difficulty))};
    if (_hasTimeLimit) result.SecondsLeft = static_cast<int>(_timer->TimeLeft().TotalSeconds());
    // The move that won is counted only after the win.
    if (_hasMovesLimit) result.MovesLeft = _parameters.MovesCount - _play->MovesDone() - 1;
    // It is the player's from now on, even if the game ends before they have seen it.
    Rules().OnWin(_difficulty, rewards);
    // The pieces count among the player's own now.
    _bonusView->Begin(0);
    _board->Celebrate();
    // One wants to see what one has made before the sum lies over it.
    Delay(LastLookSeconds, [this, result, rewards] { winPanel->Init(result, rewards, Config().EnergyCost); });
    FlowGameManager::OnGameEnded(true, _usedBonuses);
}

// The loss isn't reported to the rules yet. A retry for gems or a film keeps the streak; OnLose is
// called only when the player retries with energy or leaves.
void FlowGameController::Lose(const std::string& reason) {
    if (_state != State::Playing) return;
    EndLevel(State::Lost);
    const LosePanel::Ways ways{Config().EnergyCost, FlowGameManager::RetryGems, Rules().CountFilmsLeft(_difficulty)};
    losePanel->Init(QuelvoLocalization::Translate("FLOW_GAME/lost_" + reason, {Readable(_play->FillPercent())}), ways, _difficulty,
                    Rules().GetCurrentStreak(_difficulty));
    FlowGameManager::OnGameEnded(false, _usedBonuses);
}

bool FlowGameController::TryPayEnergy() {
    if (UserService::Managers().EnergyManager->TrySubtractEnergy(Config().EnergyCost)) {
        // Noted until Play starts the board, so that it can be returned if none comes about.
        _paidEnergy = Config().EnergyCost;
        return true;
    }
    NotEnoughtEnergy::Open();
    return false;
}

void FlowGameController::RetryWithEnergy() {
    if (_state != State::Lost || !TryPayEnergy()) return;
    // Before the retry, so that its log entry and the parameters read in Begin already reflect the
    // loss.
    Rules().OnLose(_difficulty);
    Retry("energy");
}

void FlowGameController::Retry(const std::string& type) {
    Log(GameFlowTags::RetryGame, {{"type", type}, {"streak_save", type != "energy"}});
    StartRoutine(Begin(_seed));
}

void FlowGameController::Close() {
    // Only a running round is worth a question; in every other state the panel closes at once.
    if (_state != State::Playing) return Leave();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("POPUP/waste_energy", {Readable(Config().EnergyCost)}))
        .OnConfirm(this, &FlowGameController::Leave);
}

void FlowGameController::GiveBackEnergy() {
    // The exchange sets the note to zero, so that quitting after leaving doesn't pay it back
    // twice.
    if (_paidEnergy > 0) UserService::Managers().EnergyManager->AddEnergy(std::exchange(_paidEnergy, 0));
}

void FlowGameController::Leave() {
    if (_state == State::Left) return;
    // Leaving a running or lost round counts as a loss; leaving a won one, or one still being
    // made, doesn't.
    if (_state == State::Playing || _state == State::Lost) Rules().OnLose(_difficulty);
    GiveBackEnergy();
    _state = State::Left;
    _board->SetPlayable(false);
    _timer->PauseTimer();
    _closeBtn->SetInteractable(false);
    AudioService::SwitchMusicTo("bgSound");
    RmDropFromPool();
}

}
