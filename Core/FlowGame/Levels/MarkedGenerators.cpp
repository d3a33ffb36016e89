/*
 * Lists the level generators by name, each with named values for its settings. The list is built
 * at the first call, and later calls return the same one.
 */
#include "Core/FlowGame/Levels/MarkedGenerators.h"

#include "Core/FlowGame/Levels/FlowGeneratorRearranger.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearrangerWithObstaclesAndWalls.h"
#include "Core/FlowGame/Levels/FlowGeneratorRoutedFeatures.h"

namespace Wirecat::FlowGameSystem {

const std::vector<MarkedConstructor<BaseFlowGenerator>>& MarkedGenerators() {
    using Marked = MarkedConstructor<BaseFlowGenerator>;
    using std::pair;
    // A static local is built once, even with several threads, and lives until the program ends,
    // so the returned reference stays valid. Each pair keeps the type of its literal: false is a
    // bool and 4 an int, so writing 0 for a switch would change its type too.
    static const std::vector<Marked> generators{
        Marked::Of<FlowGeneratorRearranger>("FlowGeneratorRearranger", pair("seed", 1)),
        Marked::Of<FlowGeneratorRearrangerWithObstacles>("FlowGeneratorRearrangerWithObstacles", pair("seed", 1), pair("sharedChipsMin", 0),
                                                         pair("sharedChipsMax", 3)),
        Marked::Of<FlowGeneratorRearrangerWithObstaclesAndWalls>("FlowGeneratorRearrangerWithObstaclesAndWalls", pair("seed", 1),
                                                                 pair("sharedChipsMin", 0), pair("sharedChipsMax", 3), pair("wallPairs", 2),
                                                                 pair("wallsShorterBy", 4)),
        Marked::Of<FlowGeneratorRoutedFeatures>("FlowGeneratorRoutedFeatures", pair("seed", 1), pair("walls", false), pair("bridges", true),
                                                pair("bridgeMustBeUsed", false), pair("sharedChips", true), pair("maxWalls", 4),
                                                pair("maxBridges", 2), pair("retries", 3), pair("routeTimeMs", 250)),
    };
    return generators;
}

}
