/*
 * Draws a board of 4 by 4 cells whose chips take part in up to four pairs, saves a picture in both
 * styles, and expects five pairs on one chip to be refused.
 */
#include "screens/flowgame/FlowBoard.h"

#include "screens/SessionTest.h"
#include "screens/flowgame/RegisterTypes.h"

namespace Wirecat {

using namespace FlowGameSystem;

namespace {

struct FlowBoardTest : SessionTest {
    FlowBoard* Board = nullptr;

    FlowBoardTest() {
        RegisterFlowGameTypes();
        Board = Build(R"(<Object component="FlowBoard" width="800" height="800"/>)")->GetComponentInChildren<FlowBoard>();
    }
    void Show(const std::vector<EndpointChip>& chips, bool showsThings) {
        auto level = std::make_shared<LevelData>(4, 4);
        level->Endpoints = chips;
        Board->Show(std::make_shared<FlowInputManager>(level), showsThings);
        Wait(1);
    }
};

}

TEST_F(FlowBoardTest, AChipHasAPartForEachOfItsPairs) {
    // Pairs 0 to 8 each stand on two chips: once on one of the three shared chips and once alone.
    // Pair 4, say, joins {2, 0} and {2, 2}.
    const std::vector<EndpointChip> chips{{{0, 0}, {0, 1}}, {{2, 0}, {2, 3, 4}}, {{0, 2}, {5, 6, 7, 8}}, {{3, 0}, {0}}, {{3, 1}, {1}},
                                          {{3, 2}, {2}},    {{3, 3}, {3}},       {{2, 2}, {4}},          {{2, 3}, {5}}, {{1, 3}, {6}},
                                          {{0, 3}, {7}},    {{1, 1}, {8}}};
    Show(chips, true);
    Save("flow-shared-things");
    Show(chips, false);
    Save("flow-shared-shapes");
    EXPECT_THROW(Show({{{0, 0}, {0, 1, 2, 3, 4}}}, true), Exception);
}

}
