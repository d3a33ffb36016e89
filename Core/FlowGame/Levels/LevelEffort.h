#pragma once

#include "Core/FlowGame/Levels/LevelData.h"

namespace Wirecat::FlowGameSystem {

// How hard a level is for a person.
struct LevelEffort {
    // The steps that are the only possible ones, since any other would leave a cell empty or close a ring. They are seen at once; the
    // others have to be found.
    int Forced = 0;
    int Free = 0;
    int Turns = 0;
    // In cells.
    int LongestLine = 0;

    // Turns count more, because they are what a player has to try out.
    int Total() const { return Free + 3 * Turns + LongestLine; }
};

// It is measured on the level's own solution.
LevelEffort MeasureEffort(const LevelData& level);

}
