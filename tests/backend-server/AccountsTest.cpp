#include "World.h"

using Accounts = World;

namespace {

constexpr std::int64_t Day = 24 * 60 * 60 * 1000;

std::string Device(std::string_view id) { return R"({"connections": {"deviceID": ")" + std::string(id) + R"("}, "claimsData": {}})"; }

}

TEST_F(Accounts, AGuestSignsUpOnceAndThenSignsIn) {
    Visitor guest = Visit();
    const Reply first = guest.SignUp("device-1");
    ASSERT_EQ(first.Status, 200);
    EXPECT_EQ(first.Json().Json("/email"), "\"\"");
    EXPECT_EQ(first.Json().Text("/createdAt"), "2027-01-15T08:00:00.000Z");

    const Reply again = guest.SignUp("device-1");
    EXPECT_EQ(again.Status, 409);
    EXPECT_EQ(again.Key(), "connections_registered");

    const Reply back = guest.Post("/id/v2/sign-in", Device("device-1"));
    EXPECT_EQ(back.Json().Text("/ID"), first.Json().Text("/ID"));
    EXPECT_NE(guest.SignUp("device-2").Json().Text("/ID"), first.Json().Text("/ID"));
}

TEST_F(Accounts, ARefreshBringsANewTokenAndLeavesTheRefreshTokenInForce) {
    Visitor guest = Visit();
    const Reply first = guest.SignUp("device-1");
    const std::string refresh = R"({"refreshToken": ")" + first.Json().Text("/refreshToken") + R"(", "data": {}})";

    Now += 2 * Day;
    EXPECT_EQ(guest.Get("/api/v1/hashable/info/user").Status, 401);
    guest.Token = guest.Post("/id/v1/refresh", refresh).Json().Text("/token");
    EXPECT_EQ(guest.Get("/api/v1/hashable/info/user").Status, 404);
    EXPECT_EQ(guest.Post("/id/v1/refresh", refresh).Status, 200);

    Now += 400 * Day;
    const Reply late = guest.Post("/id/v1/refresh", refresh);
    EXPECT_EQ(late.Status, 401);
    EXPECT_EQ(late.Key(), "refresh_token_invalid");
}

TEST_F(Accounts, AGuestFindsTheSameAccountAfterTheBackendLostItsData) {
    Visitor guest = Visit();
    const std::string id = guest.SignUp("device-1").Json().Text("/ID");
    Backend.reset();
    std::filesystem::remove_all(Folder / "data");
    Start();
    EXPECT_EQ(Visit().Post("/id/v2/sign-in", Device("device-1")).Json().Text("/ID"), id);
}
