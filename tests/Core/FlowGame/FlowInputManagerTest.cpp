/*
 * Plays small boards through FlowInputManager as a pointer would and checks the lines, the events
 * and their order. Play builds a level from letters, makes a new manager for it and writes what
 * its events tell into Told. Draw presses on the first cell and drags over the others but doesn't
 * release, so a test calls EndDrag where the release matters. Path gives a pair's cells as x and y
 * digits, which reads clearly while boards stay under ten cells wide and high.
 */
#include "Core/FlowGame/Play/FlowInputManager.h"

#include "engine/time/Clock.h"
#include "engine/values/Format.h"

#include <gtest/gtest.h>

using namespace Wirecat;
using namespace Wirecat::FlowGameSystem;

namespace {

// A board drawn in letters: those that stand twice are pairs, # is a wall, + a bridge, * a chip that A and B share.
struct FlowInputManagerTest : testing::Test {
    void Play(const std::vector<std::string>& rows) {
        // The first row sets the width, so the other rows must be as long.
        auto level = std::make_shared<LevelData>(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
        for (int i = 0; i < level->Width * level->Height; ++i) {
            const Cell cell = level->At(i);
            const char letter = rows[cell.y][cell.x];
            // A wall from a cell to itself shuts off that single cell.
            if (letter == '#') level->Walls.push_back({cell, cell});
            if (letter == '+') level->Bridges.push_back({cell});
            if (letter == '*') level->Endpoints.push_back({cell, {0, 1}});
            // The letter gives the pair's number, A being 0 and B 1, which is how the tests name
            // pairs.
            if (std::isupper(letter)) level->Endpoints.push_back({cell, {letter - 'A'}});
        }
        Manager = std::make_unique<FlowInputManager>(level);
        // Emptied for each board, as a test may play several.
        Told.clear();
        Manager->OnMove.Add([this](int moves) { Told += Format(" move{0}", moves); });
        Manager->OnWin.Add([this] { Told += " win"; });
        Manager->OnFillPercentChanged.Add([this](int percent) { Told += Format(" {0}%", percent); });
        Manager->OnPairCompleted.Add([this](int pair) { Told += Format(" joined{0}", pair); });
        Manager->OnPairCleared.Add([this](int pair) { Told += Format(" cleared{0}", pair); });
        Manager->AnyPointerDown.Add([this] { Told += " press"; });
    }
    // Without a release.
    void Draw(const std::vector<Cell>& cells) {
        // Keeps this press far enough from the last one that the two aren't taken for a double
        // press.
        Clock::Advance(1);
        Manager->BeginDragFrom(cells[0]);
        for (std::size_t i = 1; i < cells.size(); ++i) Manager->DragOver(cells[i]);
    }
    std::string Path(int pair) const {
        std::string text;
        for (const Cell cell : Manager->PathOf(pair)) text += Format("{0}{1} ", cell.x, cell.y);
        return text;
    }

    std::unique_ptr<FlowInputManager> Manager;
    std::string Told;
};

}

TEST_F(FlowInputManagerTest, TellsOfAMoveWhenAPairIsJoinedAndOfTheWinBeforeIt) {
    Play({"A.A", "B.B"});
    Draw({{0, 0}, {1, 0}, {2, 0}});
    EXPECT_EQ(Told, " press joined0 move1 50%");
    Draw({{0, 1}, {1, 1}, {2, 1}});
    // On the last line the win is told twice, before the move and after the percentage, so a
    // listener must bear both calls.
    EXPECT_EQ(Told, " press joined0 move1 50% press joined1 win move2 100% win");
}

TEST_F(FlowInputManagerTest, FollowsThePointer) {
    struct Case {
        const char* Name;
        std::vector<std::string> Rows;
        std::vector<Cell> Way;
        std::string Path;
    };
    const Case cases[] = {
        {"back over itself", {"A....", ".....", "....A"}, {{0, 0}, {1, 0}, {2, 0}, {2, 1}, {1, 0}}, "00 10 "},
        {"skipping cells", {"A....", ".....", "....A"}, {{0, 0}, {3, 0}}, "00 10 20 30 "},
        {"round a corner too fast", {"A....", ".....", "....A"}, {{0, 0}, {1, 1}}, "00 10 11 "},
        {"not through walls", {"A#...", ".....", "....A"}, {{0, 0}, {1, 0}, {2, 0}}, "00 01 11 21 20 "},
        {"not through the chips of others", {"AB..B", ".....", "....A"}, {{0, 0}, {1, 0}}, "00 "},
        {"not where there is no way", {"A#...", "#....", "....A"}, {{0, 0}, {3, 2}}, "00 "},
    };
    // Each case gets a fresh board. Going back to a cell of the line cuts it there, and a skipped
    // or diagonal step is filled in with neighbouring cells. Where the next cell is a wall the
    // line waits, then goes round: from 00 to 20 by 01, 11 and 21. With no way at all it stays as
    // it is.
    for (const Case& each : cases) {
        Play(each.Rows);
        Draw(each.Way);
        EXPECT_EQ(Path(0), each.Path) << each.Name;
    }
}

TEST_F(FlowInputManagerTest, ReleasedBesideItsGoalItIsJoinedElseItGoes) {
    Play({"A...A", "....."});
    Draw({{0, 0}, {1, 0}, {2, 0}});
    Manager->EndDrag();
    // The line ends at 20 and its goal is 40, two cells off, so the release takes it away.
    EXPECT_EQ(Path(0), "");
    Draw({{0, 0}, {1, 0}, {2, 0}, {3, 0}});
    Manager->EndDrag();
    // From 30 the goal is the next cell, and the release adds it.
    EXPECT_EQ(Path(0), "00 10 20 30 40 ");

    // A press alone draws nothing, even where its goal is the next cell.
    Play({"AA", ".."});
    Draw({{0, 0}});
    Manager->EndDrag();
    EXPECT_EQ(Path(0), "");
    EXPECT_EQ(Told, " press");
    Draw({{0, 0}, {1, 0}});
    EXPECT_EQ(Path(0), "00 10 ");

    // Its own chip lies beside its end as well, and comes first.
    Play({"...", ".A.", ".A."});
    Draw({{1, 1}, {0, 1}, {0, 2}});
    Manager->EndDrag();
    EXPECT_EQ(Path(0), "11 01 02 12 ");
}

TEST_F(FlowInputManagerTest, NeverCutsTheLineOfAnotherPair) {
    Play({".B.", "A.A", ".B."});
    Draw({{0, 1}, {1, 1}, {2, 1}});
    Draw({{1, 0}, {1, 1}, {1, 2}});
    // The line stops at its own chip, since the middle cell belongs to pair 0.
    EXPECT_EQ(Path(1), "10 ");
    EXPECT_EQ(Path(0), "01 11 21 ");

    Play({".B.", "A+A", ".B."});
    Draw({{0, 1}, {1, 1}, {2, 1}});
    Draw({{1, 0}, {1, 1}, {1, 2}});
    // Over a bridge both lines hold the middle cell, 11.
    EXPECT_EQ(Path(1), "10 11 12 ");
    EXPECT_EQ(Path(0), "01 11 21 ");
}

TEST_F(FlowInputManagerTest, ALineFromASharedChipBelongsToThePairThatItJoins) {
    Play({"*..A", "...B"});
    Draw({{0, 0}, {0, 1}});
    // The line could still become pair 0's or pair 1's.
    EXPECT_TRUE(Manager->IsColorOpen(0));
    Manager->DragOver({1, 1});
    Manager->DragOver({2, 1});
    // Released at 21, next to the chip of B at 31, so the line becomes pair 1's.
    Manager->EndDrag();
    EXPECT_EQ(Path(0), "");
    EXPECT_EQ(Path(1), "00 01 11 21 31 ");
    // Five of eight cells are told as 60%, so the percentage is coarser than the exact 62.5.
    EXPECT_EQ(Told, " press joined1 move1 60%");
    Draw({{0, 0}, {1, 0}});
    // Pair 1 has its line by now, so this one can only be pair 0's, even before it reaches its
    // goal.
    EXPECT_FALSE(Manager->IsColorOpen(0));
    Manager->DragOver({2, 0});
    Manager->DragOver({3, 0});
    EXPECT_EQ(Told, " press joined1 move1 60% press joined0 win move2 100% win");
}

TEST_F(FlowInputManagerTest, TwoPressesTakeAJoinedLineAway) {
    Play({"A.A", "B.B"});
    Draw({{0, 0}, {1, 0}, {2, 0}});
    Told.clear();
    Clock::Advance(1);
    Manager->BeginDragFrom({1, 0});
    Clock::Advance(0.31);
    Manager->BeginDragFrom({1, 0});
    // 0.31 seconds is too long for a double press, so this one counts as a new first press.
    EXPECT_EQ(Told, " press press");
    Clock::Advance(0.2);
    // 0.2 seconds is short enough. The cell is another one than before, so it's the line that must
    // be pressed twice and not the cell.
    Manager->BeginDragFrom({2, 0});
    EXPECT_EQ(Told, " press press press cleared0");
    EXPECT_EQ(Path(0), "");
    // Taking the line away tells no new percentage, and the old one stays.
    EXPECT_EQ(Manager->FillPercent(), 50);
}

TEST_F(FlowInputManagerTest, AGateLetsOnlyOnePairBeDrawn) {
    Play({"A..A", "B..B"});
    Manager->SetInteractionGateToPair(1);
    Draw({{0, 0}, {1, 0}});
    // The gate stops the press before anything is told, even AnyPointerDown.
    EXPECT_EQ(Told, "");
    Draw({{0, 1}, {1, 1}});
    EXPECT_EQ(Path(1), "01 11 ");
    Manager->ClearInteractionGate();
    // A press while a line is drawn ends that line first.
    Draw({{0, 0}, {1, 0}});
    // Pair 1's line had reached 11, two cells from its goal at 31, so ending it takes it away.
    EXPECT_EQ(Path(1), "");
    EXPECT_EQ(Path(0), "00 10 ");
}
