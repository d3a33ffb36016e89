/*
 * Runs the window that comes before a level: the player picks a difficulty, sees its streak,
 * limits and prizes, and pays energy to begin. OnStart wires the buttons, fills the cards and then
 * calls Select with the difficulty that was stored last, so that the rest is filled just as after
 * a tap. Select keeps the choice in _selected, which the streak info and TryStartGame read later.
 * TryStartGame takes the energy and hands over to FlowGameController behind a transition.
 */
#include "screens/flowgame/FlowGamePanel.h"

#include "Core/FlowGame/EnergyManager.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Session/UserService.h"
#include "engine/app/Keyboard.h"
#include "engine/ui/Theme.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/TransitionService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/flowgame/FlowGameController.h"
#include "screens/flowgame/FlowGameSettings.h"
#include "screens/flowgame/NotEnoughtEnergy.h"
#include "screens/flowgame/StreakInfoPanel.h"

namespace Wirecat {

using Core::UserService;
using Core::FlowGame::Difficulty;
using Core::FlowGame::FlowGameManager;

namespace {

// Opened by the tutorial button and, until a lesson has been noted, in place of a level.
constexpr const char* LessonWindow = "FlowTutorial";

}

void FlowGamePanel::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &FlowGamePanel::RmDropFromPool);
    _playBtn->OnClick.Add(this, [this] { TryStartGame(); });
    _streakInfoBtn->OnClick.Add(this, [this] { StreakInfoPanel::Open(_selected); });
    const std::pair<Ref<Button>, const char*> windows[] = {{_settingsBtn, "FlowViewSelectorPanel"},
                                                           {_tutorialBtn, LessonWindow},
                                                           {viewAllRewards, "MiniGamesRewardsView"},
                                                           {_leadersBtn, "Leaderboard"}};
    // The handler copies the pointer, since the array ends with OnStart; the literals it points to
    // live on.
    for (const auto& [button, window] : windows) button->OnClick.Add(this, [window] { PrefabsService::OpenUI(window, PrefabType::Local); });
    const FlowGameManager rules(*Core::UserSystem::User::Instance);
    // The index is taken as the value of a Difficulty, so cards, flames and streaks must stand in
    // the order of the enum, and the latter two need an entry for each card.
    for (std::size_t i = 0; i < _cards.size(); ++i) {
        const auto difficulty = static_cast<Difficulty>(i);
        const int streak = rules.GetCurrentStreak(difficulty);
        _flames[i]->SetSprite(streak ? "flow-flame-" + Text::Lower(NameOf(difficulty)) : "flow-flame-off");
        _streaks[i]->SetText(Readable(streak));
        _streaks[i]->SetTint(Theme::FindColor(streak ? "legend" : "text"));
        _cards[i]->OnClick.Add(this, [this, difficulty] { Select(difficulty); });
    }
    Select(FlowGameSettings::LastDifficulty());
#ifndef NDEBUG
    _special->SetActive(true);
    _noTimeBtn->OnClick.Add(this, [this] { TryStartGame(true, false); });
    _noMovesBtn->OnClick.Add(this, [this] { TryStartGame(false, true); });
    _noLimitsBtn->OnClick.Add(this, [this] { TryStartGame(true, true); });
    Keyboard::OnKey().Add(this, [](const Key& key) {
        if (key.Name == "F9") PrefabsService::OpenUI("DemoFlowGame", PrefabType::Global);
    });
#endif
}

void FlowGamePanel::Select(Difficulty difficulty) {
    _selected = difficulty;
    FlowGameSettings::SetLastDifficulty(difficulty);
    for (std::size_t i = 0; i < _rings.size(); ++i) _rings[i]->SetActive(i == static_cast<std::size_t>(difficulty));
    const FlowGameManager rules(*Core::UserSystem::User::Instance);
    const auto& parameters = rules.GetStreakConfig(difficulty);
    DifficultyInfoValue::ShowAll(_chests, parameters, &Core::FlowGame::ConfigOf(difficulty).PlayParameters(0));
    _leaderBoardView->Refresh(difficulty);
    _rowFlame->SetSprite("flow-flame-" + Text::Lower(NameOf(difficulty)));
    _facts->SetText(QuelvoLocalization::Translate("FLOW_GAME/limits", {Readable(parameters.TimeLimit), Readable(parameters.MovesCount)}));
    _energyCost->SetText(Readable(Core::FlowGame::ConfigOf(difficulty).EnergyCost));
    // A streak beyond MaxStreak is cut, so the bar is never more than full: were MaxStreak 10, a
    // streak of 12 would show 10/10.
    const int streak = std::min(rules.GetCurrentStreak(difficulty), FlowGameManager::MaxStreak);
    _progress->SetFill(static_cast<float>(streak) / FlowGameManager::MaxStreak);
    _progressValue->SetText(Format("{0:N0}/{1:N0}", streak, FlowGameManager::MaxStreak));
}

void FlowGamePanel::TryStartGame(bool noTime, bool noMoves) {
    // Comes before the payment, so that being sent to the lesson costs no energy.
    if (!FlowGameSettings::HasSeenLesson()) {
        PrefabsService::OpenUI(LessonWindow, PrefabType::Local);
        return;
    }
    if (!UserService::Managers().EnergyManager->TrySubtractEnergy(Core::FlowGame::ConfigOf(_selected).EnergyCost))
        return NotEnoughtEnergy::Open();
    // The energy is gone by now; a second tap during the transition would pay again.
    _playBtn->SetInteractable(false);
    // Closed only once the transition covers the screen, or the workshop below would show for a moment.
    const auto open = [panel = Ref(this), difficulty = _selected, noTime, noMoves] {
        // This runs later, when the panel may be gone already, hence the check. The difficulty and
        // both flags are copies, so nothing is read from the panel after it is destroyed.
        if (panel) panel->DestroyMySelf();
        PrefabsService::OpenUI<FlowGameController>("FlowGameNew", PrefabType::Local)->OpenPanel(difficulty, noTime, noMoves);
    };
    TransitionService::StartTransition(TransitionService::TransitionNames::DiagonalRectangleGrid, open).Forget();
}

}
