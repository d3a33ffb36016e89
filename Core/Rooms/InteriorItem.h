#pragma once

#include "Core/Catalogue/Item.h"
#include "Core/Costs/Cost.h"

namespace Wirecat::Core::Databases::Interior {

// A piece of furniture for one of the rooms, as the catalogue tells of it.
class InteriorItem : public Item {
public:
    // The style that it belongs to, "RETRO SETUP".
    std::string Set;
    // The place where it can stand, "Bed".
    std::string Type;
    // The player owns it from the start.
    bool IsDefault = false;
    bool HideInShop = false;
    // Null when it can't be bought.
    std::shared_ptr<CostSystem::Cost> Price;
    // How many computers it holds; only shelves for computers hold any.
    int Capacity = 0;

    static void Members(auto& type) {
        type.Field("Set", &InteriorItem::Set)
            .Field("Type", &InteriorItem::Type)
            .Field("IsDefault", &InteriorItem::IsDefault)
            .Field("HideInShop", &InteriorItem::HideInShop)
            .Field("Price", &InteriorItem::Price)
            .Field("Capacity", &InteriorItem::Capacity);
        Item::Members(type);
    }
};

}
