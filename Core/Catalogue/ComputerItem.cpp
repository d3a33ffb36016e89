/*
 * Holds what parts of every kind share: the frame around the rule for fitting, and the common
 * lines for display.
 */
#include "Core/Catalogue/ComputerItem.h"

#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Databases::ComputerItems {

FitResult ComputerItem::CanBeInserted(const IComputerItemsGetter& computer, int slot) const {
    FitResult fit = FitsInto(computer, slot);
    // The model goes behind the arguments that the rule gave, so their places in the text stay the
    // same: two sockets become two sockets and the model.
    for (ComputerSystem::ComputerError& error : fit.Errors) error.Args.push_back(Model);
    return fit;
}

OrderedMap<std::string, std::string> ComputerItem::VisualizeFields() const {
    auto fields = Item::VisualizeFields();
    fields.Add("ITEMS_INFO/category", TranslationKeyOf(Category()));
    fields.Add("ITEMS_INFO/color", "COLORS/" + Color);
    fields.Add("ITEMS_INFO/rgb", YesOrNo(RGB));
    fields.Add("ITEMS_INFO/is_server", YesOrNo(IsServer));
    return fields;
}

std::string ComputerItem::YesOrNo(bool value) { return value ? "GLOBAL_UI/yes" : "GLOBAL_UI/no"; }

std::pair<const std::string, std::string> ComputerItem::Specification(std::string_view key, std::string value) {
    // The label is translated here already, whereas VisualizeFields hands out keys.
    return {QuelvoLocalization::Translate("FILTER_CATEGORY/" + std::string(key)), std::move(value)};
}

}
