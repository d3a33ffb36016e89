/*
 * Removes from the player's inventory the materials that the catalogue doesn't know.
 */
#include "Core/Inventory/Materials.h"

#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Managers {

using Databases::UpgradeResources::ResourcesDatabase;

void Materials::RemoveLost(UserSystem::User& user) {
    const auto catalogue = ResourcesDatabase::Instance;
    // With an empty catalogue each material would seem lost, and the player would lose them all.
    if (!catalogue || catalogue->MapResources.empty()) return;
    auto lost = user.Inventory->UpgradeResources.ToVector();
    // What stays in the list is to be removed, null entries included.
    std::erase_if(lost, [&](const auto& piece) { return piece && catalogue->GetResourceByIdentifier(piece->Identifier); });
    if (!lost.empty()) user.Change([&](auto& changed) { changed.Inventory->UpgradeResources.Remove(lost); });
}

}
