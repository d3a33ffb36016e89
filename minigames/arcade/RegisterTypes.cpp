/*
 * Hands the arcade's components to Layout, one by one, so that layouts can name them.
 */
#include "minigames/arcade/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "minigames/arcade/Arcade.h"
#include "minigames/arcade/BlocksPanel.h"
#include "minigames/arcade/BlocksSettingsPanel.h"
#include "minigames/arcade/BricksPanel.h"
#include "minigames/arcade/DailyChallengesPanel.h"
#include "minigames/arcade/SnakePanel.h"
#include "minigames/arcade/TokensInfo.h"

namespace Wirecat {

// Nothing is found by itself: a new component of the arcade needs its line here and its header
// above. The header of ArcadeCabinet comes in through BlocksPanel.h.
void RegisterArcadeTypes() {
    Layout::Register<ArcadeGame>();
    Layout::Register<Arcade>();
    Layout::Register<ArcadeCabinet>();
    Layout::Register<PushButton>();
    Layout::Register<BoardView>();
    Layout::Register<PieceView>();
    Layout::Register<BlocksTheme>();
    Layout::Register<BlocksPanel>();
    Layout::Register<BlocksSettingsPanel>();
    Layout::Register<SnakeView>();
    Layout::Register<SnakePanel>();
    Layout::Register<BricksView>();
    Layout::Register<BricksPanel>();
    Layout::Register<TokensInfo>();
    Layout::Register<DailyChallengesTask>();
    Layout::Register<DailyChallengesPanel>();
}

}
