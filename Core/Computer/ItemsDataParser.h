#pragma once

#include "Core/Catalogue/ComputerItem.h"

// Single facts of parts, as an old screen prints them.
namespace Wirecat::Core::ComputerSystem::ItemsDataParser {

// Values kept under these names belong to saves.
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
// A text for each part, or one for all of them together. Of clocks and sizes only those of the first part's kind are told.
std::vector<std::string> DataParseList(ParseDataType type, const std::vector<Item>& items);

}
