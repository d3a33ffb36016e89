#include "screens/catalogue/ItemSpecificationPanel.h"

#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/ComputerItemExtensions.h"

namespace Wirecat {

namespace {

// What the card shows elsewhere, or a player has no use for.
constexpr std::array<std::string_view, 3> LeftOut{"ITEMS_INFO/category", "ITEMS_INFO/is_server", "ITEMS_INFO/fan_slots"};

}

void ItemSpecificationLine::Set(const std::string& parameter, const std::string& info, bool isSpecial) {
    Specification->SetText(parameter);
    Value->SetText(info);
    if (isSpecial) Value->SetColor(SpecialColor);
}

void ItemSpecificationPanel::Set(const Core::Databases::ComputerItems::ComputerItem& item) {
    Object()->DestroyChildren();
    const std::string special = ComputerItemExtensions::GetSpecial(item);
    for (const auto& [key, value] : item.VisualizeFields()) {
        if (std::ranges::find(LeftOut, key) != LeftOut.end()) continue;
        Layout::Create("parts/SpecificationLine", Object())
            ->GetComponent<ItemSpecificationLine>()
            // Most values are no keys; Translate returns those unchanged but for a blank at the end.
            ->Set(QuelvoLocalization::Translate(key), Text::Trim(QuelvoLocalization::Translate(value)), value == special);
    }
}

}
