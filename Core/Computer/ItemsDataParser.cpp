/*
 * Turns single facts of parts into text. DataParse answers for one part: it settles the special
 * types first, then tries the clocks and then the sizes, and gives an empty text when nothing
 * fits. DataParseList either calls it for each part or, for memory clocks and sizes, picks out the
 * parts that are like the first one and formats them itself.
 */
#include "Core/Computer/ItemsDataParser.h"

#include "Core/Catalogue/CPU.h"
#include "Core/Catalogue/Drive.h"
#include "Core/Catalogue/GPU.h"
#include "Core/Catalogue/RAM.h"
#include "engine/values/Format.h"

namespace Wirecat::Core::ComputerSystem::ItemsDataParser {

namespace {

using namespace Databases::ComputerItems;
using ItemsDetails::Frequency;
using ItemsDetails::MemorySize;

// A null item gives null as well, as dynamic_cast passes it through.
template <class Kind> const Kind* As(const Item& item) { return dynamic_cast<const Kind*>(item.get()); }

// Nothing comes back both for a type that is no clock and for a clock that the part lacks.
// DataParse relies on that to go on to the sizes.
std::optional<Frequency> FindClock(ParseDataType type, const Item& item) {
    using enum ParseDataType;
    if (const auto* cpu = As<CPU>(item)) {
        if (type == BoostClock) return cpu->BoostClock;
        if (type == CoreClock) return cpu->CoreClock;
    }
    if (const auto* card = As<GPU>(item)) {
        if (type == BoostClock) return card->BoostClock;
        if (type == CoreClock) return card->CoreClock;
        if (type == MemoryClock) return card->MemoryClock;
        if (type == MemoryBoostClock) return card->MemoryBoostClock;
    }
    if (const auto* module = As<RAM>(item)) {
        if (type == MemoryClock) return module->MemoryClock;
        if (type == MemoryBoostClock) return module->MemoryBoostClock;
    }
    return std::nullopt;
}

// Doesn't know what was asked for, so the callers check the type themselves.
std::optional<MemorySize> FindCapacity(const Item& item) {
    if (const auto* module = As<RAM>(item)) return module->Capacity;
    if (const auto* drive = As<Drive>(item)) return drive->Capacity;
    return std::nullopt;
}

std::string InMegabytes(MemorySize size) { return ReadableAmount(size.MB(), "MB"); }

// Drives of both kinds belong together.
bool IsAlike(const Item& one, const Item& other) {
    return As<Drive>(one) ? As<Drive>(other) != nullptr : one->Category() == other->Category();
}

}

std::string DataParse(ParseDataType type, const Item& item) {
    using enum ParseDataType;
    if (!item) return {};
    if (type == Model) return item->Model;
    if (type == CPUFreq) {
        const auto* cpu = As<CPU>(item);
        return cpu ? Readable(cpu->CoreClock) + " – " + Readable(cpu->BoostClock) : std::string();
    }
    // A part that draws no power gets an empty text instead of a zero.
    if (type == _powerConsumption) return item->PowerConsumption().Watts > 0 ? Readable(item->PowerConsumption()) : std::string();
    if (const auto clock = FindClock(type, item)) return Readable(*clock);
    const auto capacity = FindCapacity(item);
    if (capacity && type == Capacity) return Readable(*capacity);
    if (capacity && type == CapacityMB) return InMegabytes(*capacity);
    // TotalCapacity ends here even for memory and drives, since only a list has a total.
    return {};
}

std::vector<std::string> DataParseList(ParseDataType type, const std::vector<Item>& items) {
    using enum ParseDataType;
    std::vector<std::string> texts;
    // For these types there is one text for each item, empty ones included, so the two lists match
    // by index. Below, parts are skipped and the result may be shorter.
    if (type != MemoryClock && type != Capacity && type != CapacityMB && type != TotalCapacity) {
        for (const Item& item : items) texts.push_back(DataParse(type, item));
        return texts;
    }
    MemorySize total;
    for (const Item& item : items) {
        // The loop body runs only when there is an item, so front() is valid even though an empty
        // list is allowed.
        if (!IsAlike(items.front(), item)) continue;
        const auto clock = FindClock(MemoryClock, item);
        const auto capacity = FindCapacity(item);
        // Given in MHz here, while DataParse leaves the unit to Readable.
        if (type == MemoryClock && clock) texts.push_back(ReadableAmount(clock->MHz(), "MHz"));
        if (type == MemoryClock || !capacity) continue;
        if (type == TotalCapacity)
            total += *capacity;
        else
            texts.push_back(type == Capacity ? Readable(*capacity) : InMegabytes(*capacity));
    }
    // Only TotalCapacity adds to the sum, so for the other types it stays zero. Two modules of 8
    // GB followed by a drive give one text for 16 GB; a list without any sizes gives no text at
    // all.
    if (total.Bytes > 0) texts.push_back(Readable(total));
    return texts;
}

}
