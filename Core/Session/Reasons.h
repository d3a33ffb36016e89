/*
 * Groups the reasons for a refusal as string keys, by feature. A derived struct inherits the
 * common keys, so one name gives access to both kinds. ActionNotify appends such a key to its
 * prefix to look up the text, so a changed value needs a changed translation key too.
 */
#pragma once

#include "foundation/Names.h"

// Why managers refuse something. These are the keys by which they report it; a feature has its own beside those of all.
namespace Wirecat::Core::Managers {

struct Reasons {
    static constexpr const char* NotFound = "not_found";
    static constexpr const char* NotEnoughMoney = "not_enough_money";
};

struct InventoryComputerItemsReasons : Reasons {
    static constexpr const char* NotEnoughResources = "not_enough_resources";
    static constexpr const char* MaxLevelReached = "max_level_reached";
};

struct ComputerReasons : Reasons {
    // With the prefix ROOMS/ its text is looked up as ROOMS/not_your_pc.
    static constexpr const char* NotYourPC = "not_your_pc";
    static constexpr const char* InventoryNotEnoughSpace = "not_enough_space_inventory";
    static constexpr const char* UsedInventoryNotEnoughSpace = "not_enough_space_used";
    static constexpr const char* RoomHasNoSpace = "room_has_no_space";
};

struct SalesMarketReasons : Reasons {
    static constexpr const char* NotEnoughSpace = "not_enough_space";
    static constexpr const char* NotEnoughResources = "not_enough_resources";
    static constexpr const char* SlotBusy = "slot_busy";
    static constexpr const char* NotYetSold = "not_yet_sold";
    static constexpr const char* AlreadySold = "already_sold";
    static constexpr const char* MaxLevelReached = "max_level_reached";
};

struct EncryptedStoryReasons : Reasons {
    static constexpr const char* FloppyAlreadyAdded = "floppy_already_added";
    static constexpr const char* FloppyNotFound = "floppy_not_found";
};

}
