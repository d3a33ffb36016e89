/*
 * Fixed tables of the furniture places in each room and of the rooms that begin locked. Both
 * functions hand out references to constants that live as long as the program, so nothing is
 * copied. The tables are filled while the program starts, so other globals must not read them
 * during their own initialisation.
 */
#include "Core/Rooms/RoomSlots.h"

namespace Wirecat::Core::Rooms {

namespace {

// Without a shelf, a table and a workbench the player could do nothing in a room. Places under rubbish get their furniture when it is
// cleared away.
const std::vector<FurnitureSlot> Attic{
    {"CSL-000", "ArmChair", ""},
    {"CSL-001", "Bed", ""},
    {"CSL-002", "Carpet", ""},
    {"CSL-003", "Chair", "OR-004"},
    {"CSL-004", "Garland", "OR-007"},
    {"CSL-005", "Monitor", ""},
    {"CSL-006", "MonitorPoster", "OR-009"},
    {"CSL-007", "Nightstand", ""},
    {"CSL-008", "NightStandPoster", ""},
    {"CSL-009", "OSTable", "OR-002", false},
    {"CSL-010", "PCShelf", "OR-001", false},
    {"CSL-011", "Rug", "OR-006"},
    {"CSL-012", "TV", ""},
    {"CSL-013", "Wallpaper", ""},
    {"CSL-014", "WallShelf", ""},
    {"CSL-015", "WindowPoster", "OR-008"},
    {"CSL-016", "Workbench", "OR-003", false},
    {"CSL-017", "TopNeon", ""},
};

// The closing `false` is CanBeEmpty. Rows without it keep the default and may stand empty.
const std::vector<FurnitureSlot> Office{
    {"OSL-000", "Carpet", ""},
    {"OSL-001", "Chair", ""},
    {"OSL-002", "Curtains", "Of-008"},
    {"OSL-003", "Lamp", "Of-009"},
    {"OSL-004", "MiningRig", "Of-013"},
    {"OSL-005", "Monitor", "Of-003"},
    {"OSL-006", "OSTable", "Of-002", false},
    {"OSL-007", "PCShelf", "Of-001", false},
    {"OSL-008", "Picture", "Of-010"},
    {"OSL-009", "Plant", ""},
    {"OSL-010", "Sofa", "Of-006"},
    {"OSL-011", "WallShelf", "Of-012"},
    {"OSL-012", "Workbench", "Of-004", false},
};

// In the order of RoomLockInfo: room, chapter, quest, lock name. The Attic has no entry, so it has
// no lock.
const std::vector<RoomLockInfo> Locks{{Databases::Interior::Room::Office, "office", "office.key", "office"}};

}

const std::vector<FurnitureSlot>& RoomSlots(Databases::Interior::Room room) {
    // Whatever isn't the Attic gets the Office's places, so a further room needs a case of its own
    // here.
    return room == Databases::Interior::Room::Attic ? Attic : Office;
}

const std::vector<RoomLockInfo>& RoomLocks() { return Locks; }

}
