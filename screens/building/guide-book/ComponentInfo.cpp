/*
 * Turns a computer into blocks of translated rows. Describe sorts the parts by kind, looks them up
 * in the database and remembers the order in which kinds turn up. It then has OfCase or OfParts
 * write the rows, passing along the first power supply or motherboard, since some rows of one kind
 * need figures from another. Nothing is kept between calls.
 */
#include "screens/building/guide-book/ComponentInfo.h"

#include "Core/Catalogue/MemorySizeExtensions.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::ComponentInfo {

using namespace Core::Databases::ComputerItems;
using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;

namespace {

using Item = std::shared_ptr<const ComputerItem>;
using Items = std::vector<Item>;
constexpr const char* Missing = "-";

// A row with a single value leaves the first one empty, which tells the page to write no slash.
Row Line(const char* key, std::string value) { return {QuelvoLocalization::Translate(key), {}, std::move(value)}; }

// Picks out the items that are of type T, in their order. The pointers own nothing, so they are
// good only while something else keeps the items alive.
template <class T> std::vector<const T*> As(const Items& items) {
    std::vector<const T*> found;
    for (const Item& item : items) {
        if (const auto* part = dynamic_cast<const T*>(item.get())) found.push_back(part);
    }
    return found;
}

std::vector<Row> PointsAndPower(const Items& items) {
    int points = 0;
    std::int64_t power = 0;
    for (const Item& item : items) {
        points += item->Points;
        // Watts are cast to whole numbers item by item, so any fraction is dropped before the sum
        // and not after it.
        power += static_cast<std::int64_t>(item->PowerConsumption().Watts);
    }
    return {Line("ITEMS_INFO/points", Readable(points)), Line("ITEMS_INFO/power", ReadableAmount(static_cast<double>(power), "W"))};
}

// The supply may be null; its two rows are then still there, with a dash.
std::vector<Row> OfCase(const PCCase& pcCase, const PowerSupply* supply) {
    return {Line("ITEMS_INFO/points", Readable(pcCase.Points)),
            Line("BUILDING_MENU/guidebook_psPoints", supply ? Readable(supply->Points) : Missing),
            Line("BUILDING_MENU/guidebook_psWattage", supply ? ReadableAmount(static_cast<double>(supply->Wattage.Watts), "W") : Missing),
            Line("ITEMS_INFO/fan_count", Readable(pcCase.FanSlots))};
}

void AddBoard(std::vector<Row>& rows, const Motherboard& board) {
    rows.push_back(Line("ITEMS_INFO/viceocard_slots", Readable(board.Slots.GPU)));
    rows.push_back(Line("ITEMS_INFO/ram_slots", Readable(board.Slots.RAM)));
    rows.push_back(Line("ITEMS_INFO/memory_max", Readable(board.MemoryMax)));
    rows.push_back(Line("ITEMS_INFO/sata_slots", Readable(board.Slots.SATA)));
    rows.push_back(Line("ITEMS_INFO/m2_slots", board.Slots.M2 > 0 ? Readable(board.Slots.M2) : Missing));
}

void AddCards(std::vector<Row>& rows, const Items& cards) {
    // Several cards of one model are listed once.
    std::set<std::string> told;
    for (const Item& card : cards) {
        const std::string name = card->Manufacturer + " " + card->Model;
        const auto* gpu = dynamic_cast<const GPU*>(card.get());
        // The name is noted only for a real GPU. insert gives false in second for a name already
        // in the set, so the second of two equal cards is passed over.
        if (!gpu || !told.insert(name).second) continue;
        rows.push_back({name});
        // The figures are those of one card, not the sum over equal cards.
        std::ranges::move(PointsAndPower({card}), std::back_inserter(rows));
        rows.push_back(Line("ITEMS_INFO/memory", ReadableAmount(gpu->Memory.GB(), "GB")));
    }
}

// The lambda sum adds a row for the drives that pass its test, and none if no drive does. It
// returns whether there were any, so that the kinds can be counted.
void AddDrives(std::vector<Row>& rows, const Items& drives) {
    const auto sum = [&](const char* key, auto isCounted) {
        std::vector<const Drive*> counted = As<Drive>(drives);
        std::erase_if(counted, [&](const Drive* drive) { return !isCounted(*drive); });
        if (!counted.empty()) rows.push_back(Line(key, Readable(Sum(counted, &Drive::Capacity))));
        return !counted.empty();
    };
    const auto isOfType = [](SATA::DriveType type) {
        return [type](const Drive& drive) {
            const auto* sata = dynamic_cast<const SATA*>(&drive);
            return sata && sata->Type == type;
        };
    };
    // Adding the three bools gives the number of kinds present. Two HDDs and one M2 drive make 2,
    // so the total is written; with HDDs alone it would only repeat their own row.
    const int kinds =
        sum("BUILDING_MENU/guidebook_totalHddCapacity", isOfType(SATA::DriveType::HDD)) +
        sum("BUILDING_MENU/guidebook_totalSsdCapacity", isOfType(SATA::DriveType::SSD)) +
        sum("BUILDING_MENU/guidebook_totalSsdM2Capacity", [](const Drive& drive) { return drive.Category() == ItemCategory::M2; });
    if (kinds > 1) sum("BUILDING_MENU/guidebook_totalCapacity", [](const Drive&) { return true; });
}

// GPUs are listed model by model, so they leave early, without the summed points and power that
// open the other blocks. The board may be null.
std::vector<Row> OfParts(ItemCategory category, const Items& items, const Motherboard* board) {
    if (category == ItemCategory::GPU) {
        std::vector<Row> rows;
        AddCards(rows, items);
        return rows;
    }
    std::vector<Row> rows = PointsAndPower(items);
    if (category == ItemCategory::Motherboard && board) AddBoard(rows, *board);
    if (category == ItemCategory::Drive) AddDrives(rows, items);
    if (category == ItemCategory::RAM) {
        const auto size = Sum(As<RAM>(items), &RAM::Capacity);
        // Here both values are filled: the capacity that is in, and the most that the board takes.
        rows.push_back({QuelvoLocalization::Translate("BUILDING_MENU/guidebook_totalCapacity"), Readable(size),
                        board ? Readable(board->MemoryMax) : ""});
    }
    // This needs no test of the category, since for other kinds of part the list is empty.
    for (const CPU* cpu : As<CPU>(items)) {
        rows.push_back(Line("ITEMS_INFO/corecount", Readable(cpu->CoreCount)));
        rows.push_back(Line("ITEMS_INFO/thread_count", Readable(cpu->ThreadCount)));
    }
    return rows;
}

}

std::vector<Block> Describe(const Core::ComputerSystem::Computer& computer, const ComputerItemsDb& db) {
    std::map<ItemCategory, Items> parts;
    std::vector<ItemCategory> order;
    for (const auto& reference : computer.Items) {
        const auto own = reference->Category();
        if (own & (ItemCategory::Cooler | ItemCategory::ThermalGrease)) continue;
        // Categories are bit flags. Those that share a bit with Drive are filed under Drive, so
        // that AddDrives sees the drives together and can add them up.
        const auto category = own & ItemCategory::Drive ? ItemCategory::Drive : own;
        if (!parts.contains(category)) order.push_back(category);
        // The lookup may give null; such a part is left out.
        if (auto item = db[*reference]) parts[category].push_back(std::move(item));
    }
    // The index operator adds an empty list for a kind that is missing, so boards and supplies may
    // be empty and null is passed on below. The blocks follow order, not the map, so such an entry
    // adds none. The raw pointers hold because parts lives to the end of the function.
    const auto boards = As<Motherboard>(parts[ItemCategory::Motherboard]);
    const auto supplies = As<PowerSupply>(parts[ItemCategory::PowerSupply]);
    std::vector<Block> blocks;
    for (const ItemCategory category : order) {
        // The supply's figures are written by OfCase, so without a case they do not appear. A kind
        // with no item found in the database gets no block.
        if (category == ItemCategory::PowerSupply || parts[category].empty()) continue;
        // The cast below is unchecked: an item filed under Case has to be a PCCase.
        if (category == ItemCategory::Case)
            blocks.push_back(
                {category, OfCase(static_cast<const PCCase&>(*parts[category].front()), supplies.empty() ? nullptr : supplies.front())});
        else
            blocks.push_back({category, OfParts(category, parts[category], boards.empty() ? nullptr : boards.front())});
    }
    return blocks;
}

}
