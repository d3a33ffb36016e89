/*
 * Draws on the pipe board with the pointer itself, where the other tests of the game hand the
 * lines to the board. For each pair of chips it lays two named objects over their cells, so that
 * the `drag` command has something to find, and at least one move has to come of it.
 */
#include "Play.h"

#include "engine/objects/World.h"
#include "screens/flowgame/FlowBoard.h"

using namespace Wirecat;

TEST(FlowHand, LinesFollowTheHand) {
    const Device device;
    Play play;
    play("wait for Play");
    play("wait 2");
    play("tap Play");
    play("wait for Pipes");
    play("wait 2");
    play("tap Pipes");
    play("wait 1");
    // The first level is a lesson, in which any line may be drawn once the board is touched.
    play("tap Play");
    play("wait 1");
    const auto* board = World::SceneRoot()->GetComponentInChildren<FlowBoard>();
    const auto mark = [&](const char* name, FlowGameSystem::Cell cell) {
        GameObject* place = GameObject::Create(name, board->Object());
        const float size = board->Object()->Transform.Size().X / 5;
        // A mark covers the middle half of its cell: with cells of 100, cell (2, 1) gives a square
        // of 50 at (225, 125), whose centre (250, 150) is that of the cell.
        place->Transform.SetLocalRect({(cell.x + 0.25f) * size, (cell.y + 0.25f) * size, size / 2, size / 2});
        return place;
    };
    for (const auto& [pair, chips] : board->Play().Board().Pairs()) {
        GameObject *from = mark("FirstChip", chips.first), *to = mark("SecondChip", chips.second);
        play("drag FirstChip SecondChip");
        // Gone at once, because the next pair uses the same names.
        from->DestroyNow();
        to->DestroyNow();
    }
    EXPECT_GT(board->Play().MovesDone(), 0);
}
