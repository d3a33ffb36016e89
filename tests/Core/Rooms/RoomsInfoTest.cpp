/*
 * Checks what a room remembers: which furniture stands where, what was bought and which trash is
 * gone. The first test records what listeners are told, so calls that change nothing show up as
 * missing entries. The second reads rooms from JSON and writes them back unchanged.
 */
#include "Core/Rooms/RoomsInfo.h"

#include "engine/data/Json.h"
#include "engine/values/Exception.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using Core::Databases::Interior::Room;
using testing::ElementsAre;

TEST(RoomInfo, PlacesOnlyWhatWasBought) {
    RoomInfo room;
    std::vector<std::string> told;
    room.OnFurnitureChanged.Add([&](const std::string& place, const std::string& furniture) { told.push_back(place + "=" + furniture); });
    room.SetNewItem("wall", "OR-01");
    room.AddBoughtItem("OR-01");
    room.SetNewItem("wall", "OR-01");
    room.SetNewItem("wall", "OR-01");
    room.SetNewItem("", "OR-01");
    room.SetNewItem("floor", "");
    room.SetDefaults({{"wall", "OR-02"}, {"desk", "OR-01"}});
    // The first call fails as nothing was bought yet, the repeated one changes nothing, and an
    // empty place name is ignored. Clearing the floor needs no purchase. SetDefaults empties the
    // wall before OR-01 goes to the desk, and OR-02 is placed nowhere.
    EXPECT_THAT(told, ElementsAre("wall=OR-01", "floor=", "wall=", "desk=OR-01"));
}

TEST(RoomsInfo, KeepsRoomsByTheirNames) {
    const std::string text = R"({"rooms":{"Office":{"places":{"wall":"Of-01"},"bought":["Of-01"],"trash":["box"]}}})";
    RoomsInfo rooms;
    ASSERT_TRUE(FromJson(text, rooms));
    EXPECT_TRUE(rooms[Room::Office].IsItemBought("Of-01"));
    EXPECT_TRUE(rooms[Room::Office].IsTrashCleaned("box"));
    // Asking for a room that isn't there throws and doesn't add it, or the text written below
    // would differ.
    EXPECT_THROW(rooms[Room::Attic], ArgumentException);
    EXPECT_EQ(ToJson(rooms), text);
}
