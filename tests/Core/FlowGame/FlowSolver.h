#pragma once

#include "Core/FlowGame/Play/FlowInputManager.h"
#include "engine/time/Clock.h"

namespace Wirecat::FlowGameSystem {

// Draws the lines that the generator knows of as a player would, at most so many. From a chip that two pairs share it isn't known
// where a line leads, so those begin at their other end.
inline void DrawSolution(FlowInputManager& play, std::size_t lines = std::numeric_limits<std::size_t>::max()) {
    const auto solutions = play.Board().Level().Solutions;
    for (std::size_t i = 0; i < std::min(lines, solutions.size()); ++i) {
        auto steps = solutions[i].Steps;
        if (play.Board().ChipAt(steps.front().Cell)->IsShared()) std::ranges::reverse(steps);
        play.BeginDragFrom(steps.front().Cell);
        for (const CellStep& step : steps) play.DragOver(step.Cell);
        play.EndDrag();
        // Or two presses on one chip would be a double click.
        Clock::Advance(1);
    }
}

inline bool IsWonByItsSolution(const LevelData& level) {
    FlowInputManager play(std::make_shared<LevelData>(level));
    int wins = 0;
    play.OnWin.Add([&] { ++wins; });
    DrawSolution(play);
    return wins > 0 && play.FillPercent() == 100;
}

}
