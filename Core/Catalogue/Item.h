#pragma once

#include "Core/Catalogue/ItemReference.h"

namespace Wirecat::Core::Databases {

// Something that can be owned, as the catalogue tells of it. There is one of it, and it never changes; what the player has are
// references to it.
class Item {
public:
    virtual ~Item() = default;

    std::string ID;
    std::string Manufacturer;
    std::string Model;
    // The text of its tier, "Epic II".
    std::string Rarity;
    // In soft money.
    int Price = 0;

    // All that a player may read of it, a line each: the key of its label, and its value or the key of that.
    virtual OrderedMap<std::string, std::string> VisualizeFields() const;

    // A new copy for the player. `source` says where they have it from.
    std::shared_ptr<ComputerItemReference> CreateReference(std::string source) const;

    static void Members(auto& type) {
        type.Field("ID", &Item::ID)
            .Field("Manufacturer", &Item::Manufacturer)
            .Field("Model", &Item::Model)
            .Field("Rarity", &Item::Rarity)
            .Field("Price", &Item::Price);
    }
};

}
