#pragma once

#include "Core/FlowGame/Levels/LevelData.h"

namespace Wirecat::FlowGameSystem {

// How hard a level is for a person.
struct LevelEffort {
    // The steps of its lines that nobody can do otherwise, since all else would leave a cell dry or close a ring. Those are seen
    // at once; the others have to be found out.
    int Forced = 0;
    int Free = 0;
    int Turns = 0;
    // In cells.
    int LongestLine = 0;

    // Turns are what one tries out.
    int Total() const { return Free + 3 * Turns + LongestLine; }
};

// It is measured on the level's own solution.
LevelEffort MeasureEffort(const LevelData& level);

}
