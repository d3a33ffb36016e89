/*
 * Defines the kinds of hardware work that a template can ask for. Draw fixes a random goal where a
 * kind needs one, AllowsAtFirst keeps parts off the starting computer that would meet the goal
 * already or leave no room for the work, and Work carries it out on the generator.
 * CreateRequirement and GetStars then read the definite wish and its stars from the draft. The
 * drawn values are kept in the object, so Draw has to come before the others.
 */
#include "Core/Orders/Technical/Requirements/BuildingRequirements.h"

#include "Core/Orders/Technical/ComputerGeneratorByTechOrderAndPc.h"

namespace Wirecat::Core::Orders::Technical::Requirements {

using namespace Databases::ComputerItems;
using namespace Orders::Requirements::Building;
using ComputerSystem::Computer;
using Databases::ItemCategory;

namespace {

// 16 GB bring 4 stars. The callers cut off fractions, so 6 GB bring 1.
constexpr double StarsPerGigabyte = 0.25;
constexpr int GigabytesOfDriveAStar = 500;
constexpr int StarsForCommon = 3;

ItemCategory CategoryOf(const std::string& type) { return Orders::Requirements::Requirement::GetCategoryByType(type); }

template <class T> MemorySize GetCapacity(const Draft& draft, const ComputerSystem::Computer& computer) {
    MemorySize sum;
    for (const auto& part : computer.GetItemReferences(T::Kind)) {
        // Parts that the catalogue doesn't know, or that aren't a T, add nothing to the sum.
        if (const auto item = std::dynamic_pointer_cast<const T>((*draft.Catalogues.Parts)[*part])) sum += item->Capacity;
    }
    return sum;
}

template <class T> MemorySize GetCapacity(const Draft& draft) { return GetCapacity<T>(draft, *draft.Desired); }

// Customers want more as the player gets on: of the values that something on sale reaches, one of those just below the greatest third,
// which only the dearest parts have. Null when nothing reaches any.
template <class Value> const Value* DrawReachable(const std::vector<Value>& values, Random& random, auto isReached) {
    constexpr int choice = 3;
    std::vector<const Value*> reached;
    for (const Value& value : values) {
        if (isReached(value)) reached.push_back(&value);
    }
    // Sorts the pointers by the values behind them, greatest first. The result points into the
    // caller's vector and is valid only as long as that is.
    std::ranges::sort(reached, std::greater(), [](const Value* value) { return *value; });
    if (reached.empty()) return nullptr;
    // With six values reached, 32, 24, 16, 12, 8 and 4, first is 2 and the choice is among 16, 12
    // and 8. With fewer than three, first is 0 and the greatest can be drawn too.
    const int first = static_cast<int>(reached.size()) / 3;
    return reached[random.Int(first, std::min(first + choice, static_cast<int>(reached.size())))];
}

}

// Restricts nothing but motherboards. The starting computer may already use one slot for a part of
// this kind, so a second one is needed for the additional part.
bool InsertAdditionalItem::AllowsAtFirst(const ComputerItem& part) const {
    const auto* board = dynamic_cast<const Motherboard*>(&part);
    if (!board) return true;
    switch (CategoryOf(_type)) {
    case ItemCategory::GPU:
        return board->Slots.GPU >= 2;
    case ItemCategory::RAM:
        return board->Slots.RAM >= 2;
    case ItemCategory::M2:
        return board->Slots.M2 >= 2;
    default:
        return true;
    }
}

bool InsertAdditionalItem::Work(ComputerGeneratorByTechOrderAndPc& generator) const { return generator.AddPart(CategoryOf(_type)); }

RuntimePointer InsertAdditionalItem::CreateRequirement(const Draft&) { return std::make_shared<InsertAdditionalItemRequirement>(_type); }

namespace Building {

RuntimePointer ChangeThermalGrease::CreateRequirement(const Draft&) { return std::make_shared<ChangeThermalGreaseRequirement>(); }

// True even if nothing could be added. FillSlots has no result, and the capacity wanted is
// measured afterwards.
bool DriveSize::Work(ComputerGeneratorByTechOrderAndPc& generator) const {
    generator.FillSlots(ItemCategory::SATA);
    generator.FillSlots(ItemCategory::M2);
    return true;
}

RuntimePointer DriveSize::CreateRequirement(const Draft& draft) {
    // Nobody asks for 14.61 TB. Customers want whole ones, as long as these are more than they have.
    constexpr std::uint64_t terabyte = std::uint64_t{1} << 40;
    const MemorySize wanted = GetCapacity<Drive>(draft), whole{wanted.Bytes / terabyte * terabyte};
    // 14.61 TB become 14 TB if the customer has 10 TB. With 14.2 TB at the start, 14 would ask for
    // nothing, so the exact 14.61 stays. Below one terabyte whole is 0, and the exact size stays
    // too.
    const bool isMore = whole > GetCapacity<Drive>(draft, *draft.Scratch);
    return std::make_shared<DriveSizeRequirement>(isMore ? whole : wanted);
}

// Counts the full capacity of the finished computer, not the rounded wish: 1900 GB bring 3 stars.
int DriveSize::GetStars(const Draft& draft) const { return static_cast<int>(GetCapacity<Drive>(draft).GB() / GigabytesOfDriveAStar); }

bool RAMSize::Work(ComputerGeneratorByTechOrderAndPc& generator) const {
    generator.FillSlots(ItemCategory::RAM);
    return true;
}

// Asks for the capacity that the filled slots of Desired reached, so the goal is known to be
// attainable with parts on sale.
RuntimePointer RAMSize::CreateRequirement(const Draft& draft) { return std::make_shared<RAMSizeRequirement>(GetCapacity<RAM>(draft)); }

int RAMSize::GetStars(const Draft& draft) const { return static_cast<int>(GetCapacity<RAM>(draft).GB() * StarsPerGigabyte); }

bool InsertCpuWithThreads::Draw(const Catalogues& catalogues, Random& random) {
    const int* threads = DrawReachable(_possibleThreads, random, [&](int count) {
        // A count is within reach if at least one processor on sale has that many threads or more.
        return std::ranges::any_of(catalogues.Parts->CPUs, [&](const auto& processor) { return processor->ThreadCount >= count; });
    });
    // Kept for AllowsAtFirst, Work and CreateRequirement, which all go by this number.
    _maxThreads = threads ? *threads : 0;
    return threads != nullptr;
}

bool InsertCpuWithThreads::AllowsAtFirst(const ComputerItem& part) const {
    const auto* processor = dynamic_cast<const CPU*>(&part);
    // Strictly fewer: for a goal of 16 threads the customer may come with 12, but not with 16, or
    // the work would be done already.
    return !processor || processor->ThreadCount < _maxThreads;
}

bool InsertCpuWithThreads::Work(ComputerGeneratorByTechOrderAndPc& generator) const {
    // The negation accepts just the processors with at least _maxThreads, because AllowsAtFirst is
    // true for parts of other kinds.
    return generator.ReplacePart(ItemCategory::CPU, [this](const ComputerItem& part) { return !AllowsAtFirst(part); });
}

RuntimePointer InsertCpuWithThreads::CreateRequirement(const Draft&) {
    return std::make_shared<InsertCpuWithThreadsRequirement>(_maxThreads);
}

bool InsertGpuWithMemory::Draw(const Catalogues& catalogues, Random& random) {
    const MemorySize* size = DrawReachable(_possibleSize, random, [&](MemorySize memory) {
        return std::ranges::any_of(catalogues.Parts->GPUs, [&](const auto& card) { return card->Memory >= memory; });
    });
    _maxSize = size ? *size : MemorySize();
    return size != nullptr;
}

bool InsertGpuWithMemory::AllowsAtFirst(const ComputerItem& part) const {
    // Work adds the new card and leaves the old one in, so the board needs a slot for each.
    if (const auto* board = dynamic_cast<const Motherboard*>(&part)) return board->Slots.GPU >= 2;
    const auto* card = dynamic_cast<const GPU*>(&part);
    return !card || card->Memory < _maxSize;
}

bool InsertGpuWithMemory::Work(ComputerGeneratorByTechOrderAndPc& generator) const {
    // As with processors, the negation leaves the cards that have _maxSize or more.
    return generator.AddPart(ItemCategory::GPU, [this](const ComputerItem& part) { return !AllowsAtFirst(part); });
}

RuntimePointer InsertGpuWithMemory::CreateRequirement(const Draft&) { return std::make_shared<InsertGpuWithMemoryRequirement>(_maxSize); }

int InsertGpuWithMemory::GetStars(const Draft&) const { return static_cast<int>(_maxSize.GB() * StarsPerGigabyte); }

bool OccupyAllSlots::Work(ComputerGeneratorByTechOrderAndPc& generator) const {
    // The slots were counted on no board yet; GetStars and the runtime requirement do that with
    // the finished computer.
    generator.FillSlots(CategoryOf(_type));
    return true;
}

RuntimePointer OccupyAllSlots::CreateRequirement(const Draft&) { return std::make_shared<OccupyAllSlotsRequirement>(_type); }

int OccupyAllSlots::GetStars(const Draft& draft) const {
    const ItemCategory category = CategoryOf(_type);
    const int slots = OccupyAllSlotsRequirement::GetSlotsCount(category, *draft.Desired, draft.Catalogues);
    // One star for each slot still to be filled and one more: four slots with one taken bring 4,
    // and a new computer with four brings 5.
    return slots + 1 - (draft.IsForNewComputer() ? 0 : draft.Scratch->Count(category));
}

bool ReplaceItemOfRarity::Draw(const Catalogues&, Random& random) {
    constexpr ItemCategory types[] = {ItemCategory::Cooler, ItemCategory::RAM, ItemCategory::SATA,
                                      ItemCategory::M2,     ItemCategory::GPU, ItemCategory::PowerSupply};
    // Fixed once for the whole attempt, since AllowsAtFirst and CreateRequirement must speak of
    // the same category.
    _targetType = random.Pick(types);
    return true;
}

bool ReplaceItemOfRarity::IsOfRarity(const ComputerItem& part) const {
    const int tier = static_cast<int>(RarityExtensions::GetRarity(part.Rarity));
    // Compares bits, so _rarity can stand for several tiers at once.
    return (tier & static_cast<int>(_rarity)) != 0;
}

bool ReplaceItemOfRarity::AllowsAtFirst(const ComputerItem& part) const {
    const ItemCategory category = part.Category();
    // The part to be replaced must be of the rarity, while case, motherboard and CPU must not be.
    // Other categories are free.
    if (category == _targetType) return IsOfRarity(part);
    return !(category & (ItemCategory::Case | ItemCategory::Motherboard | ItemCategory::CPU)) || !IsOfRarity(part);
}

RuntimePointer ReplaceItemOfRarity::CreateRequirement(const Draft& draft) {
    std::vector<std::string> candidates;
    // Looks at Scratch, because the part to be replaced is one that the customer brings. Two equal
    // parts are listed twice and so are drawn more often.
    for (const auto& part : draft.Scratch->GetItemReferences(_targetType)) {
        const auto item = (*draft.Catalogues.Parts)[*part];
        if (item && IsOfRarity(*item)) candidates.push_back(item->ID);
    }
    // Null if the computer came without such a part, for instance without a graphics card;
    // Order::Try then gives up the attempt.
    return candidates.empty() ? nullptr : std::make_shared<ReplaceItemOfRarityRequirement>(draft.Random.Pick(candidates));
}

int ReplaceItemOfRarity::GetStars(const Draft&) const { return _rarity == Rarity::Common ? StarsForCommon : 1; }

// Order::Requirements sorts by this, so that a new motherboard is in place before the parts that
// go onto it, and the power supply follows the other listed parts.
int InsertHardware::SortOrder() const {
    constexpr int last = 999;
    constexpr std::pair<ItemCategory, int> orders[] = {
        {ItemCategory::Case, 1},   {ItemCategory::Motherboard, 2},  {ItemCategory::CPU, 3},  {ItemCategory::RAM, 4},
        {ItemCategory::Cooler, 5}, {ItemCategory::GPU, 6},          {ItemCategory::SATA, 7}, {ItemCategory::M2, 8},
        {ItemCategory::Drive, 9},  {ItemCategory::PowerSupply, 20},
    };
    const auto found = std::ranges::find(orders, _itemCategory, &std::pair<ItemCategory, int>::first);
    return found == std::end(orders) ? last : found->second;
}

bool InsertHardware::AllowsAtFirst(const ComputerItem& part) const {
    const auto* board = dynamic_cast<const Motherboard*>(&part);
    if (!board) return true;
    // One slot is enough here, unlike for additional parts, because Work replaces a part that is
    // already there.
    if (_itemCategory == ItemCategory::GPU) return board->Slots.GPU > 0;
    return _itemCategory != ItemCategory::M2 || board->Slots.M2 > 0;
}

bool InsertHardware::Work(ComputerGeneratorByTechOrderAndPc& generator) const {
    return generator.ReplacePart(_itemCategory, [this](const ComputerItem& part) { return Accepts(part); });
}

// Leaves the parts that are there in place, where Work would exchange the first of them.
bool InsertHardware::AddTo(ComputerGeneratorByTechOrderAndPc& generator) const {
    return generator.AddPart(_itemCategory, [this](const ComputerItem& part) { return Accepts(part); });
}

RuntimePointer InsertHardware::CreateRequirement(const Draft& draft) {
    const std::optional<std::string> itemId = GetItemId(draft);
    // Tests whether there is an id at all, not what it says, so the result for _any makes a
    // requirement as well.
    return itemId ? std::make_shared<InsertHardwareRequirement>(_itemCategory, *itemId) : nullptr;
}

std::optional<std::string> InsertHardware::GetItemId(const Draft& draft) const {
    if (_any) return "";
    for (const auto& part : draft.Desired->GetItemReferences(_itemCategory)) {
        const auto item = (*draft.Catalogues.Parts)[*part];
        // The id of the reference tells a newly fitted part from one that was there before, even
        // if both are the same model. The order then names the model by the id of the item.
        if (item && Accepts(*item) && !draft.Scratch->GetItemReference(part->ID)) return item->ID;
    }
    return std::nullopt;
}

// The category SATA covers both hard disks and SSDs, so the type of the drive has to decide. Parts
// that aren't SATA drives fail the cast and are refused.
bool InsertHDD::Accepts(const ComputerItem& part) const {
    const auto* drive = dynamic_cast<const SATA*>(&part);
    return drive && drive->Type == SATA::DriveType::HDD;
}

bool InsertSSD::Accepts(const ComputerItem& part) const {
    const auto* drive = dynamic_cast<const SATA*>(&part);
    return drive && drive->Type == SATA::DriveType::SSD;
}

}

}
