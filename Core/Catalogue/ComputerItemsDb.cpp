#include "Core/Catalogue/ComputerItemsDb.h"

#include "Core/Catalogue/CatalogueFile.h"

namespace Wirecat::Core::Databases {

using namespace ComputerItems;
using Filters::ItemFilter;

namespace {

// Copies a value that only refers to a part's member. `First` and `Others` are the types that such members have.
template <class First, class... Others> AnyValue Keep(const AnyValue& value) {
    // The types must be the same, not just convertible: a std::uint16_t isn't taken for an int.
    // That makes the cast valid. If the type differs, the next one in the list is tried, and after
    // the last one it throws.
    if (&value.GetType() == &TypeOf<First>()) return AnyValue(*static_cast<const First*>(value.Get()));
    if constexpr (sizeof...(Others) > 0)
        return Keep<Others...>(value);
    else
        throw Exception("Parts have no such values: " + value.GetType().Name());
}

AnyValue KeepAny(const AnyValue& value) {
    using namespace ItemsDetails;
    // A part's member of a type that isn't listed here makes GetDistinctFieldValues throw as soon
    // as a value of it is to be kept.
    return Keep<ItemCategory, std::string, bool, int, std::int64_t, std::uint64_t, std::uint16_t, std::uint8_t, float, double, MemorySize,
                Frequency, WattUnit, RPM, SATA::DriveType>(value);
}

// Stands for a part of an unknown kind, which another version of the game has saved. It fits into no computer.
class UnknownItem : public ComputerItem {
public:
    ItemCategory Category() const override { return ItemCategory::None; }
    FitResult IsCompatibleWith(const ComputerItem&) const override { return {false}; }

protected:
    FitResult FitsInto(const IComputerItemsGetter&, int) const override {
        return FitResult::Refused(ComputerSystem::ComputerError::UnknownPart(Model));
    }
};

// Stands for a part that is no longer in the catalogue. Only its kind is known.
template <class T> class ForgottenItem : public T {
public:
    // Doesn't ask the class of the kind, whose lines would show the members' defaults, such as 0
    // cores, as if they were facts.
    OrderedMap<std::string, std::string> VisualizeFields() const override {
        return {{"ITEMS_INFO/category", TranslationKeyOf(this->Category())}};
    }
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override { return {}; }
    OrderedMap<std::string, std::string> GetSpecifications() const override { return {}; }
};

// The class T gives the part its category; members not set here keep their defaults.
template <class T> std::shared_ptr<const ComputerItem> MakePlain(const std::string& id) {
    auto item = std::make_shared<ForgottenItem<T>>();
    item->ID = item->Model = id;
    item->Rarity = "Basic I";
    // Nobody sells it.
    item->OpenLevel = -1;
    return item;
}

}

std::shared_ptr<const ComputerItemsDb> ComputerItemsDb::Load(const std::filesystem::path& file) {
    return CatalogueFile::Load<ComputerItemsDb>(file);
}

// The ID alone tells the category, so just one database is searched. An ID that belongs to none of
// these categories gives null.
std::shared_ptr<const ComputerItem> ComputerItemsDb::operator[](std::string_view id) const {
    switch (ItemsIDPrefix::FindCategoryById(id)) {
    case ItemCategory::Case:
        return Cases[id];
    case ItemCategory::Motherboard:
        return Motherboards[id];
    case ItemCategory::CPU:
        return CPUs[id];
    case ItemCategory::GPU:
        return GPUs[id];
    case ItemCategory::RAM:
        return RAMs[id];
    // Both kinds of drives share one database.
    case ItemCategory::SATA:
    case ItemCategory::M2:
        return Drives[id];
    case ItemCategory::PowerSupply:
        return PowerSupplies[id];
    case ItemCategory::Cooler:
        return Coolers[id];
    case ItemCategory::ThermalGrease:
        return ThermalGreases[id];
    default:
        return nullptr;
    }
}

std::shared_ptr<const ComputerItem> ComputerItemsDb::GetItem(const ItemReference& reference) const {
    if (auto item = (*this)[reference]) return item;
    const std::string id(reference.DatabaseID());
    switch (ItemsIDPrefix::FindCategoryById(id)) {
    case ItemCategory::Case:
        return MakePlain<PCCase>(id);
    case ItemCategory::Motherboard:
        return MakePlain<Motherboard>(id);
    case ItemCategory::CPU:
        return MakePlain<CPU>(id);
    case ItemCategory::GPU:
        return MakePlain<GPU>(id);
    case ItemCategory::RAM:
        return MakePlain<RAM>(id);
    case ItemCategory::SATA:
        return MakePlain<SATA>(id);
    case ItemCategory::M2:
        return MakePlain<M2>(id);
    case ItemCategory::PowerSupply:
        return MakePlain<PowerSupply>(id);
    case ItemCategory::Cooler:
        return MakePlain<Cooler>(id);
    case ItemCategory::ThermalGrease:
        return MakePlain<ThermalGrease>(id);
    default:
        return MakePlain<UnknownItem>(id);
    }
}

ComputerItemsDb::Items ComputerItemsDb::GetItems(ItemCategory category, const ItemFilter& filter) const {
    Items items;
    const auto add = [&](const auto& database) {
        for (const auto& item : database) {
            // The category works as a set of bits, so one call can ask for several kinds. Each
            // part is tested by itself, as Drives holds more than one kind.
            if (item->Category() & category && filter.Passes(*item)) items.push_back(item);
        }
    };
    // The order of these calls is the order of the result: cases come first, thermal greases last.
    add(Cases);
    add(Motherboards);
    add(CPUs);
    add(RAMs);
    add(GPUs);
    add(Drives);
    add(Coolers);
    add(PowerSupplies);
    add(ThermalGreases);
    return items;
}

ComputerItemsDb::Items ComputerItemsDb::Shop(ItemCategory category, const ItemFilter& filter) const {
    Items items = GetItems(category, filter);
    // Level 0 stays in; only negative levels and server parts drop out.
    std::erase_if(items, [](const auto& item) { return item->IsServer || item->OpenLevel < 0; });
    return items;
}

std::vector<AnyValue> ComputerItemsDb::GetDistinctFieldValues(ItemCategory category, const std::string& fieldPath,
                                                              const ItemFilter& filter) const {
    const MemberPath path(fieldPath);
    std::vector<AnyValue> values;
    const auto add = [&](const AnyValue& value) {
        // The value refers to a member inside the part, so a copy is kept that can outlive it.
        // Core counts of 8, 4 and 8 leave 8 and 4 here, which the sort turns into 4 and 8.
        if (std::ranges::find(values, value) == values.end()) values.push_back(KeepAny(value));
    };
    bool isKnown = false;
    // The filter is left out here on purpose: a member counts as known even if no part with it
    // passes. The result is then an empty list and not an exception.
    for (const auto& item : GetItems(category)) {
        path.Read(*item, [&](const AnyValue& member) {
            isKnown = true;
            if (!filter.Passes(*item)) return;
            const Type& type = member.GetType();
            // A list counts by its elements, so an empty one adds nothing, though its member is
            // known.
            if (type.Kind == TypeKind::List)
                type.Each(member.Get(), [&](const void*, const void* element) { add(AnyValue::At(element, *type.Element)); });
            else
                add(member);
        });
    }
    if (!isKnown)
        throw ArgumentException("Field path '" + fieldPath + "' was not found on any database item types assignable to " +
                                NameOf(category) + ".");
    // Values of different types have no order between them, which only a stable sort can bear.
    std::ranges::stable_sort(values, [](const AnyValue& left, const AnyValue& right) { return left < right; });
    return values;
}

}
