/*
 * Keeps the number on a category tab in step with the player's parts: it counts once on creation,
 * then again whenever the collection of parts or that of used parts changes.
 */
#include "screens/inventory/first/InventoryCategoryButton.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "engine/values/Readable.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::UserSystem::User;

void InventoryCategoryButton::OnCreate() {
    ToggleStateHandler::OnCreate();
    auto& inventory = *User::Instance->Inventory;
    for (auto* parts : {&inventory.ComputerItems, &inventory.UsedComputerItems})
        parts->CollectionChanged.Add(this, [this] { UpdateCount(); });
    UpdateCount();
}

void InventoryCategoryButton::UpdateCount() const {
    const auto& inventory = *User::Instance->Inventory;
    // Categories are tested as bit flags, so a part counts if it shares a bit with the tab. None
    // shares no bit with anything, hence its own branch below.
    const auto isOfKind = [this](const auto& part) { return part->Category() & TabID(); };
    const auto count =
        TabID() == ItemCategory::None ? inventory.UsedComputerItems.Count() : std::ranges::count_if(inventory.ComputerItems, isOfKind);
    _count->SetText(Readable(count));
}

}
