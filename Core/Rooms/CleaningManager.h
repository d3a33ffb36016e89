#pragma once

#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/DirtyItems.h"

namespace Wirecat::Core::Rooms {

// Shows refusals as the texts that they are.
class CleaningErrorNotifier : public QUELVOAPI::Data::IErrorNotify {
public:
    using IErrorNotify::Notify;
    void Notify(const std::string& reason) override;
};

// The rules of clearing up: each piece of rubbish has its price, and some can only go after others.
class CleaningManager : public Managers::ManagerBase {
public:
    // The session's refusals are texts for the player.
    CleaningManager(Managers::Session session, CustomizationManager& customization)
        : ManagerBase(std::move(session)), _customization(customization) {}

    // Says whether it is gone. `placeId` is the place for furniture on which it lies, or empty.
    bool RemoveTrash(Room room, const DirtyItem* dirtyItem, const std::string& placeId);
    bool IsRoomCleaned(Room room) const;
    bool IsTrashCleaned(Room room, const DirtyItem& dirtyItem) const;
    // What still has to go before it.
    std::vector<std::string> Blockers(Room room, const DirtyItem& dirtyItem) const;

private:
    CustomizationManager& _customization;
};

}
