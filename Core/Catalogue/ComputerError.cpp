/*
 * Turns the reason for a refusal or a warning into a sentence in the player's language.
 */
#include "Core/Catalogue/ComputerError.h"

#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::ComputerSystem {

std::string ComputerError::ToText() const {
    std::vector<std::string> args;
    for (const std::string& arg : Args) {
        // An argument may be a list: "ITEM_CATEGORY/CPU, ITEM_CATEGORY/GPU" is split, each key
        // translated, and the names joined again.
        std::vector<std::string> names = Text::Split(arg, ", ");
        for (std::string& name : names) {
            name = name.starts_with("ITEM_CATEGORY/") ? QuelvoLocalization::Translate(name) : ReadableAmount(name);
        }
        args.push_back(Text::Join(names, ", "));
    }
    return QuelvoLocalization::Translate("BUILDING_ERROR/" + TranslationKey, args);
}

}
