/*
 * Decides whether a piece of rubbish may be cleared from a room, takes its price and records it as
 * cleaned. RemoveTrash runs its checks first, two of them through IsTrashCleaned and Blockers;
 * payment, the mark and any replacement furniture then follow inside a single user change.
 */
#include "Core/Rooms/CleaningManager.h"

#include "Core/Outside.h"
#include "engine/values/Log.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Rooms {

void CleaningErrorNotifier::Notify(const std::string& reason) {
    Log::Error(reason);
    Outside::Toast(reason);
}

bool CleaningManager::RemoveTrash(Room room, const DirtyItem* dirtyItem, const std::string& placeId) {
    if (!dirtyItem) return Refuse("Null passed");
    const auto& items = DirtyItems(room);
    // Compares addresses, not Ids, so the pointer has to come from the list that DirtyItems
    // returns; a copy is refused.
    if (std::ranges::none_of(items, [dirtyItem](const DirtyItem& item) { return &item == dirtyItem; })) return Refuse("Not found");
    if (IsTrashCleaned(room, *dirtyItem)) return Refuse("Already cleaned");
    if (const auto blockers = Blockers(room, *dirtyItem); !blockers.empty()) {
        return Refuse("Should clean <b>\"" + Text::Join(blockers, ", ") + "\"</b> before");
    }
    if (!dirtyItem->CurrencyCost.CanWithdraw(User())) return Refuse("Not enough money");
    User().Change([&](auto& user) {
        dirtyItem->CurrencyCost.Withdraw(user, "cleaning", {dirtyItem->Id, "cleaning"});
        (*user.RoomsData)[room].SetTrashCleaned(dirtyItem->Id);
        const std::string& replacement = dirtyItem->ReplacementFurnitureId;
        // Only this one place is handed over, so the furniture in other slots stays as it is.
        if (!placeId.empty() && !replacement.empty()) _customization.SetNewItems(room, {{placeId, replacement}});
    });
    return true;
}

bool CleaningManager::IsRoomCleaned(Room room) const {
    const UserSystem::RoomInfo* info = User().RoomsData->Rooms.Find(room);
    // A room without a record counts as not cleaned.
    return info && info->CleanedTrash().Count() == std::ssize(DirtyItems(room));
}

bool CleaningManager::IsTrashCleaned(Room room, const DirtyItem& dirtyItem) const {
    const UserSystem::RoomInfo* info = User().RoomsData->Rooms.Find(room);
    return info && info->IsTrashCleaned(dirtyItem.Id);
}

std::vector<std::string> CleaningManager::Blockers(Room room, const DirtyItem& dirtyItem) const {
    std::vector<std::string> blockers = dirtyItem.BlockedBy;
    const UserSystem::RoomInfo* info = User().RoomsData->Rooms.Find(room);
    // With "Pizza boxes" cleaned, "Trunk" is left with "Newspapers"; without a record of the room
    // all blockers stay.
    std::erase_if(blockers, [info](const std::string& id) { return info && info->IsTrashCleaned(id); });
    return blockers;
}

}
