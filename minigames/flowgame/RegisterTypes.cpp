/*
 * Makes the flow game's component types known to Layout, in one function to be called at startup
 * before a layout that uses them is created.
 */
#include "minigames/flowgame/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "minigames/flowgame/DemoFlowGame.h"
#include "minigames/flowgame/EnergyButton.h"
#include "minigames/flowgame/FlowGameBtn.h"
#include "minigames/flowgame/FlowGameController.h"
#include "minigames/flowgame/FlowGamePanel.h"
#include "minigames/flowgame/FlowViewSelectorPanel.h"
#include "minigames/flowgame/Leaderboard.h"
#include "minigames/flowgame/MiniGamesRewardsView.h"
#include "minigames/flowgame/NotEnoughtEnergy.h"
#include "minigames/flowgame/StreakInfoPanel.h"
#include "minigames/flowgame/TutorialGameController.h"
#include "minigames/flowgame/UIStaggerPopText.h"

namespace Wirecat {

// A new component of this game that layouts should create needs its header above and a line here.
// Each call names its type at compile time, so a class that is renamed or removed stops the build
// instead of being missed.
void RegisterFlowGameTypes() {
    Layout::Register<BonusView>();
    Layout::Register<DifficultyInfoValue>();
    Layout::Register<EnergyButton>();
    Layout::Register<FlowBoard>();
    Layout::Register<FlowGameBtn>();
    Layout::Register<FlowGameController>();
    Layout::Register<FlowGamePanel>();
    Layout::Register<FlowViewSelectorPanel>();
    Layout::Register<GetRewardPanel>();
    Layout::Register<LeaderBoardMainBtn>();
    Layout::Register<LeaderBoardView>();
    Layout::Register<Leaderboard>();
    Layout::Register<LeaderboardLine>();
    Layout::Register<LosePanel>();
    Layout::Register<MiniGamesRewardsView>();
    Layout::Register<NotEnoughtEnergy>();
    Layout::Register<RewardLine>();
    Layout::Register<StreakInfoPanel>();
    Layout::Register<TutorialGameController>();
    Layout::Register<UIStaggerPopText>();
    Layout::Register<WinPanel>();
#ifndef NDEBUG
    // Registered only when NDEBUG is not defined, so layouts used in release builds must not count
    // on it.
    Layout::Register<DemoFlowGame>();
#endif
}

}
