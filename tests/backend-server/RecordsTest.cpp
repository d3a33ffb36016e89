/*
 * Saves games as signed-in visitors and reads them back in two steps: a call to the game's path
 * answers with an address, and a call to that address gives the text. Single cases restart the
 * backend, move its clock, switch players or send bodies that it refuses.
 */
#include "World.h"

using Records = World;

namespace {

const std::string Path = "/api/v1/hashable/user/v2_flow_game";
const std::string InfoPath = "/api/v1/hashable/info/user/v2_flow_game";

}

TEST_F(Records, ASavedGameComesBackAsItWasWritten) {
    Visitor player = Visit();
    player.SignUp("device-1");
    EXPECT_EQ(player.Get(InfoPath).Status, 404);

    // Reading and rewriting this as JSON could change it: the escape, the trailing zero of 0.10, a
    // number beyond signed 64 bits and 1e2 might come back in another form. The comparison below
    // is therefore byte for byte.
    const std::string record = R"({"ID":"Zoë \u00e9","level":0.10,"big":12345678901234567890,"list":[1e2,null]})";
    ASSERT_EQ(player.Post(Path, R"({"Hashable":)" + record + R"(,"Values":{"level":null}})").Status, 200);
    EXPECT_EQ(player.Get(InfoPath).Json().Text("/lastModified"), "2027-01-15T08:00:00.000Z");

    // The new visitor carries the new backend's port but no token, so it signs in again; the saved
    // game has to come from the folder, which stays.
    Start();
    player = Visit();
    player.Token = player.Post("/id/v2/sign-in", R"({"connections": {"deviceID": "device-1"}})").Json().Text("/token");
    const std::string address = player.Get(Path).Body;
    EXPECT_EQ(player.Get(address).Body, record);

    Now += 60 * 60 * 1000;
    EXPECT_EQ(player.Get(address).Status, 404) << "a link must not last for ever";
}

TEST_F(Records, NobodySeesTheSavedGameOfAnother) {
    Visitor player = Visit(), other = Visit();
    player.SignUp("device-1");
    other.SignUp("device-2");
    player.Post(Path, R"({"Hashable": {"money": 5}, "Values": {}})");
    EXPECT_EQ(other.Get(InfoPath).Status, 404);
    EXPECT_EQ(other.Get(Path).Status, 404);
    other.Token = "";
    EXPECT_EQ(other.Get(InfoPath).Status, 401);
}

TEST_F(Records, WhatIsNoSavedGameLeavesTheOldOne) {
    Visitor player = Visit();
    player.SignUp("device-1");
    player.Post(Path, R"({"Hashable":{"money":5},"Values":{}})");
    for (const char* body : {"", "{", "[]", R"({"Hashable": 3})", R"({"Hashable": {"money":)"})
        EXPECT_EQ(player.Post(Path, body).Status, 400) << body;
    EXPECT_EQ(player.Get(player.Get(Path).Body).Body, R"({"money":5})");
}

TEST_F(Records, APlayerHasRoomForOneLargeGameButNotForMany) {
    Visitor player = Visit();
    player.SignUp("device-1");
    // Two such games would make about 18 MB: the second post to one path replaces the first and
    // passes, while one to another path is refused, though a small game still fits there.
    const std::string large = R"({"Hashable":{"x":")" + std::string(9'000'000, 'x') + "\"}}";
    EXPECT_EQ(player.Post(Path, large).Status, 200);
    EXPECT_EQ(player.Post(Path, large).Status, 200);
    EXPECT_EQ(player.Post(Path + "2", large).Status, 413);
    EXPECT_EQ(player.Post(Path + "2", R"({"Hashable":{}})").Status, 200);
}
