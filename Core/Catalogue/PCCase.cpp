/*
 * Checks whether a case can go into a computer and turns its data into texts. A case needs no
 * other part to be there first; only a second case is refused. FormFactorsDisplay also supplies
 * the list that a board shows when it doesn't fit.
 */
#include "Core/Catalogue/PCCase.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "backend-data/core/StringExtensions.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

namespace {

// The order matters: GetSpecialTexts takes the first size that the case lists.
constexpr std::string_view FromLargeToSmall[] = {"E-ATX", "XL-ATX", "ATX", "Micro-ATX", "Mini-ITX"};

}

std::string PCCase::FormFactorsDisplay() const { return Text::Join(FormFactor, ", "); }

FitResult PCCase::FitsInto(const IComputerItemsGetter& computer, int) const {
    if (computer.HasItem<PCCase>()) return FitResult::Refused(ComputerError::Physical("PCCase is already inserted", "case_is_inserted"));
    return {};
}

OrderedMap<std::string, std::string> PCCase::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/compatibility", FormFactorsDisplay());
    // Here the value is a key as well, made from the supply's form in snake case.
    fields.Add("ITEMS_INFO/power_supply", "ITEMS_INFO/" + QUELVOAPI::Data::StringExtensions::WordToSnakeCase(PowerSupply));
    // Glass is appended unchanged, so the data must already hold it in the form that the key has.
    fields.Add("ITEMS_INFO/glass", "ITEMS_INFO/" + Glass);
    fields.Add("ITEMS_INFO/fan_slots", Readable(FanSlots));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    return fields;
}

// Shows only the largest board that fits: for "Mini-ITX" and "ATX" that is "ATX", whatever their
// order in the data. When no known size is listed, all entries are shown.
std::vector<std::pair<int, std::string>> PCCase::GetSpecialTexts() const {
    for (const std::string_view size : FromLargeToSmall) {
        if (std::ranges::find(FormFactor, size) != FormFactor.end()) return {{0, std::string(size)}};
    }
    return {{0, FormFactorsDisplay()}};
}

}
