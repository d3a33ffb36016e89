/*
 * Registers the arcade's components with Layout, small parts such as PushButton and
 * DailyChallengesTask as well as whole panels. A new component that layouts are to use needs its
 * own line here, and registration has to come before a layout with these types is loaded.
 */
#include "screens/arcade/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/arcade/Arcade.h"
#include "screens/arcade/BlocksPanel.h"
#include "screens/arcade/BlocksSettingsPanel.h"
#include "screens/arcade/BricksPanel.h"
#include "screens/arcade/DailyChallengesPanel.h"
#include "screens/arcade/SnakePanel.h"
#include "screens/arcade/TokensInfo.h"

namespace Wirecat {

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
