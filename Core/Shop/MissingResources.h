#pragma once

#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Costs/CostKinds.h"

namespace Wirecat::Core::ShopSystem {

// The pieces of a material that the player lacks for a price. They can be bought together, for gems.
class MissingResources {
public:
    MissingResources(UserSystem::User& user, const CostSystem::ResourceCost& cost);

    // Null when the catalogue doesn't know it; then it isn't sold either.
    const Databases::UpgradeResources::Resource* Resource() const { return _resource; }
    // None as soon as they are bought.
    int Count() const;
    std::shared_ptr<const CostSystem::CurrencyCost> Price() const;
    // Whether the player's box for materials can take them all.
    bool HaveRoom() const;
    // Says whether they were paid, and are the player's.
    bool TryBuy() const;

private:
    UserSystem::User& _user;
    const Databases::UpgradeResources::Resource* _resource;
    CostSystem::ResourceCost _cost;
};

}
