/*
 * Holds the fixed list of rubbish for each room and hands it out by reference, so the address of
 * an entry stays the same and RemoveTrash can recognise it by that.
 */
#include "Core/Rooms/DirtyItems.h"

namespace Wirecat::Core::Rooms {

namespace {

CostSystem::CurrencyCost Coins(float amount) { return CostSystem::CurrencyCost({"SOFT", amount}); }

// BlockedBy holds Ids, not Names, from the same list. "Trunk" needs two others first, so getting
// rid of it costs 30 + 50 + 150 = 230 in all.
const std::vector<DirtyItem> Attic{
    {"Waste paper", "basket", Coins(20), "", {}},
    {"Pizza boxes", "pizza", Coins(30), "", {}},
    {"Cables", "cables", Coins(40), "", {}},
    {"Newspapers", "papers", Coins(50), "", {}},
    {"Laundry", "laundry", Coins(60), "OR-005", {}},
    {"Leak", "drip", Coins(80), "", {"Laundry"}},
    {"Old screen", "tube", Coins(100), "", {"Cables"}},
    {"Trunk", "trunk", Coins(150), "", {"Pizza boxes", "Newspapers"}},
};

const std::vector<DirtyItem> Office{
    {"Paper cups", "cups", Coins(100), "", {}},
    {"Shreds", "shreds", Coins(120), "", {}},
    {"Broken chair", "wreck", Coins(150), "Of-005", {}},
    {"Dry plant", "wilted", Coins(150), "Of-011", {}},
    {"Binders", "binders", Coins(200), "", {}},
    {"Printer", "printer", Coins(200), "", {"Shreds"}},
    {"Telephones", "phones", Coins(250), "", {"Binders"}},
    {"Rolled carpet", "roll", Coins(350), "Of-007", {"Broken chair"}},
};

}

// A room other than the attic gets the office's list.
const std::vector<DirtyItem>& DirtyItems(Databases::Interior::Room room) {
    return room == Databases::Interior::Room::Attic ? Attic : Office;
}

}
