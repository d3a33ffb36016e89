#pragma once

#include "backend-data/core/Identifier.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

enum class LootBoxType { Basic, Common, Rare, Unique, Epic, Legendary };

// A box of parts that the player owns and hasn't opened yet. Its content is drawn when it is opened, unless it was fixed beforehand.
struct LootBoxInfo {
    UserSystem::LootBoxType LootBoxType = UserSystem::LootBoxType::Basic;
    bool PredefinedItems = false;
    std::vector<QUELVOAPI::Data::Identifier> ItemIds;

    static void Members(auto& type) {
        type.Field("type", &LootBoxInfo::LootBoxType)
            .Field("isPredefined", &LootBoxInfo::PredefinedItems)
            .Field("items", &LootBoxInfo::ItemIds);
    }
};

}
