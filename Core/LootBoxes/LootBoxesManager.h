#pragma once

#include "Core/LootBoxes/LootBoxInfo.h"
#include "Core/Session/ManagerBase.h"
#include "engine/objects/Event.h"

namespace Wirecat::Core::Managers {

// The loot boxes that the player has and hasn't opened yet.
class LootBoxesManager : public ManagerBase {
public:
    using Box = std::shared_ptr<UserSystem::LootBoxInfo>;

    // After the player has bought one.
    static inline Engine::Event<UserSystem::LootBoxType> LootBoxBought;

    explicit LootBoxesManager(Session session) : ManagerBase(std::move(session)) {}

    int CountFreeLootBoxes(UserSystem::LootBoxType type) const;
    // The first of that type, or null.
    Box GetFreeLootBox(UserSystem::LootBoxType type) const;
    // Takes this very box from the player, within the change that gives them what is in it. Says whether they had it.
    bool OpenFreeLootBox(const Box& lootBox);
};

}
