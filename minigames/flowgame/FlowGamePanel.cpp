/*
 * Lets the player choose a difficulty and pay to start it. OnStart fills the cards with their
 * streaks and selects the first choice; Select keeps the chosen difficulty and shows its limits,
 * reward chances and price. TryStartGame charges for that same choice and hands it to the game
 * window.
 */
#include "minigames/flowgame/FlowGamePanel.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Session/UserService.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "minigames/flowgame/FlowGameController.h"

namespace Wirecat {

using Core::UserService;
using Core::FlowGame::Difficulty;
using Core::FlowGame::FlowGameManager;
using Core::Managers::EnergyManager;

void FlowGamePanel::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &FlowGamePanel::RmDropFromPool);
    _playBtn->OnClick.Add(this, &FlowGamePanel::TryStartGame);
    const FlowGameManager rules(*Core::UserSystem::User::Instance);
    // The index is the difficulty's value, so cards, flames and streak labels must stand in the
    // order of the enum, with a flame and a label for each card.
    for (std::size_t i = 0; i < _cards.size(); ++i) {
        const auto difficulty = static_cast<Difficulty>(i);
        const int streak = rules.GetCurrentStreak(difficulty);
        _flames[i]->SetSprite(streak ? "flow-flame-" + Text::Lower(NameOf(difficulty)) : "flow-flame-off");
        _streaks[i]->SetText(std::to_string(streak));
        _cards[i]->OnClick.Add(this, [this, difficulty] { Select(difficulty); });
    }
    // Fills the facts and the price before any card is pressed.
    Select(Difficulty::Easy);
    // Energy returns with time, so the count and the countdown are read again every half second.
    Interval(
        0.5f, [this] { ShowEnergy(); }, true);
}

void FlowGamePanel::Select(Difficulty difficulty) {
    _selected = difficulty;
    for (std::size_t i = 0; i < _rings.size(); ++i) _rings[i]->SetActive(i == static_cast<std::size_t>(difficulty));
    const FlowGameManager rules(*Core::UserSystem::User::Instance);
    const auto& parameters = rules.GetStreakConfig(difficulty);
    for (std::size_t i = 0; i < _chests.size(); ++i) {
        // A chest that can't drop is hidden. Chests, labels and Chances share one order.
        _chests[i]->SetActive(parameters.Chances[i] > 0);
        _chances[i]->SetText(Format("{0}%", parameters.Chances[i]));
    }
    _facts->SetText(
        QuelvoLocalization::Translate("FLOW_GAME/limits", {std::to_string(parameters.TimeLimit), std::to_string(parameters.MovesCount)}));
    _energyCost->SetText(std::to_string(Core::FlowGame::ConfigOf(difficulty).EnergyCost));
    // Streaks beyond the maximum are shown as full: with a maximum of 5, a streak of 7 reads
    // "5/5". The cast below keeps the division from dropping to whole numbers.
    const int streak = std::min(rules.GetCurrentStreak(difficulty), FlowGameManager::MaxStreak);
    _progress->SetFill(static_cast<float>(streak) / FlowGameManager::MaxStreak);
    _progressValue->SetText(Format("{0}/{1}", streak, FlowGameManager::MaxStreak));
}

void FlowGamePanel::ShowEnergy() {
    const int energy = Core::UserSystem::User::Instance->EnergyData->Value();
    _energy->SetText(Format("{0}/{1}", energy, EnergyManager::EnergyLimit));
    const std::string left = TimeSpanConverters::TotalTime(UserService::Managers().EnergyManager->TimeToNextEnergy());
    // Energy may stand above the limit, so the full text covers that too and the countdown is left
    // out.
    _energyTimer->SetText(energy >= EnergyManager::EnergyLimit ? QuelvoLocalization::Translate("FLOW_GAME/energy_full")
                                                               : QuelvoLocalization::Translate("FLOW_GAME/energy_next", {left}));
}

// The energy is taken before the game window opens, which counts on it being paid. A refusal
// leaves this panel open with the choice unchanged.
void FlowGamePanel::TryStartGame() {
    if (!UserService::Managers().EnergyManager->TrySubtractEnergy(Core::FlowGame::ConfigOf(_selected).EnergyCost))
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("FLOW_GAME/no_energy"));
    // Turned off at once, so a second press can't pay again while the panel is going away.
    _playBtn->SetInteractable(false);
    PrefabsService::OpenUI<FlowGameController>("FlowGameNew", PrefabType::Local)->OpenPanel(_selected);
    RmDropFromPool();
}

}
