/*
 * Registers the flow game's component types with Layout, one call for each type. Whole panels
 * stand beside the parts they hold, such as the lines of a list. The function has to run before a
 * layout that uses one of these types is created.
 */
#include "screens/flowgame/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/flowgame/DemoFlowGame.h"
#include "screens/flowgame/EnergyButton.h"
#include "screens/flowgame/FlowGameBtn.h"
#include "screens/flowgame/FlowGameController.h"
#include "screens/flowgame/FlowGamePanel.h"
#include "screens/flowgame/FlowViewSelectorPanel.h"
#include "screens/flowgame/Leaderboard.h"
#include "screens/flowgame/MiniGamesRewardsView.h"
#include "screens/flowgame/NotEnoughtEnergy.h"
#include "screens/flowgame/StreakInfoPanel.h"
#include "screens/flowgame/TutorialGameController.h"
#include "screens/flowgame/UIStaggerPopText.h"

namespace Wirecat {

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
    // This type and WinPanel have no include of their own here; TutorialGameController.h brings in
    // both headers.
    Layout::Register<LosePanel>();
    Layout::Register<MiniGamesRewardsView>();
    Layout::Register<NotEnoughtEnergy>();
    Layout::Register<RewardLine>();
    Layout::Register<StreakInfoPanel>();
    Layout::Register<TutorialGameController>();
    Layout::Register<UIStaggerPopText>();
    Layout::Register<WinPanel>();
#ifndef NDEBUG
    // Registered only where NDEBUG isn't defined, so no layout of a release build may rely on it.
    Layout::Register<DemoFlowGame>();
#endif
}

}
