/*
 * Settles whether a part in the album has been found and labels the tile of one that hasn't.
 */
#include "screens/building/collection/CollectionHWButton.h"

#include "Core/Inventory/ComputerItemsData.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

// Looked up once, so a keeper made earlier doesn't notice a later find. It reads the base's Item,
// as the parameter has been moved from.
CollectionItemKeeper::CollectionItemKeeper(ItemPointer item)
    : ComputerItemKeeper(std::move(item)), IsFound(Core::UserSystem::User::Instance->ComputerItemsData->FoundItems.Contains(Item->ID)) {}

void CollectionHWButton::Set(std::shared_ptr<CollectionItemKeeper> itemKeeper) {
    HWButtonBase::Set(std::move(itemKeeper));
    SetUnfit(ItemKeeper->IsFound ? "" : QuelvoLocalization::Translate("GLOBAL_UI/not_found"));
    // Nothing is wrong with it.
    Switch("Cross", false);
}

}
