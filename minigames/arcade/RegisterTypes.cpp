#include "minigames/arcade/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "minigames/arcade/Arcade.h"
#include "minigames/arcade/BlocksPanel.h"
#include "minigames/arcade/BricksPanel.h"
#include "minigames/arcade/SnakePanel.h"

namespace Wirecat {

void RegisterArcadeTypes() {
    Layout::Register<ArcadeGame>();
    Layout::Register<Arcade>();
    Layout::Register<ArcadeCabinet>();
    Layout::Register<PushButton>();
    Layout::Register<BoardView>();
    Layout::Register<PieceView>();
    Layout::Register<BlocksPanel>();
    Layout::Register<SnakeView>();
    Layout::Register<SnakePanel>();
    Layout::Register<BricksView>();
    Layout::Register<BricksPanel>();
}

}
