#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/LootBoxes/LootBoxInfo.h"
#include "Core/Session/ManagerBase.h"
#include "engine/objects/Event.h"

namespace Wirecat::Core::Managers {

class ComputerItemsManager;

// The loot boxes that the player has and hasn't opened yet.
class LootBoxesManager : public ManagerBase {
public:
    using Box = std::shared_ptr<UserSystem::LootBoxInfo>;

    // Raised after the player has bought one.
    static inline Engine::Event<UserSystem::LootBoxType> LootBoxBought;
    // Raised after a box was exchanged for its parts.
    static inline Engine::Event<UserSystem::LootBoxType> LootBoxOpened;

    explicit LootBoxesManager(Session session) : ManagerBase(std::move(session)) {}

    int CountFreeLootBoxes(UserSystem::LootBoxType type) const;
    // The first of that type, or null.
    Box GetFreeLootBox(UserSystem::LootBoxType type) const;
    // Gives the player what is in the box in its place: all of it, the best last. Nothing when the player hasn't that box, or no
    // room for the parts; then the box stays.
    std::vector<std::shared_ptr<const Databases::ComputerItems::ComputerItem>> Exchange(const Box& lootBox, ComputerItemsManager& items,
                                                                                        const Databases::ComputerItemsDb& db);
    // Takes this very box from the player, within the change that gives them what is in it. Says whether they had it.
    bool OpenFreeLootBox(const Box& lootBox);
};

}
