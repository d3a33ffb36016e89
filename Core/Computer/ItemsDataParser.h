#pragma once

#include "Core/Catalogue/ComputerItem.h"

// Single facts of parts, as an old screen prints them.
namespace Wirecat::Core::ComputerSystem::ItemsDataParser {

// Saves hold values under these names, so they must stay.
enum class ParseDataType {
    Model,
    CPUFreq,
    BoostClock,
    CoreClock,
    MemoryClock,
    MemoryBoostClock,
    Capacity,
    _powerConsumption,
    CapacityMB,
    TotalCapacity
};

using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;

// Empty for what a part of that kind doesn't have.
std::string DataParse(ParseDataType type, const Item& item);
// A text for each part, or one for all of them together. Clocks and sizes are given only for parts of the first part's kind.
std::vector<std::string> DataParseList(ParseDataType type, const std::vector<Item>& items);

}
