/*
 * Gives the texts common to items and makes the references by which a player owns them.
 */
#include "Core/Catalogue/Item.h"

#include "Core/Catalogue/Extensions.h"
#include "engine/values/Guid.h"

namespace Wirecat::Core::Databases {

OrderedMap<std::string, std::string> Item::VisualizeFields() const {
    return {{"ITEMS_INFO/manufacturer", Manufacturer},
            {"ITEMS_INFO/model", Model},
            {"ITEMS_INFO/rarity", "RARITY/" + Extensions::PhraseToLowerSnakeCase(Rarity)}};
}

std::shared_ptr<ComputerItemReference> Item::CreateReference(std::string source) const {
    auto reference = std::make_shared<ComputerItemReference>();
    // The catalogue ID stays in front, so its first two letters still tell the kind, and the Guid
    // keeps two copies of one item apart.
    reference->ID = ID + "-" + Guid::New().Digits();
    reference->Source = std::move(source);
    return reference;
}

}
