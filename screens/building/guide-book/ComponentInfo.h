#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"

// What the guide book's sheet tells of the computer on the bench.
namespace Wirecat::ComponentInfo {

struct Row {
    // Translated; a card's name has no values.
    std::string Title;
    // The first is what there is, the second what there could be. Most rows have one value, the second.
    std::string Value1 = {}, Value2 = {};
};

struct Block {
    Core::Databases::ItemCategory Category;
    std::vector<Row> Rows;
};

// A block for each kind of part that is in, but for what is spread or only cools. The power supply stands with the case.
std::vector<Block> Describe(const Core::ComputerSystem::Computer& computer, const Core::Databases::ComputerItemsDb& db);

}
