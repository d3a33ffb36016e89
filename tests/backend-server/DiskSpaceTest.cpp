/*
 * Checks who may still save when room runs short, first by a daily allowance for an address and
 * then by a reserve on the disk. The tests move the clock Now to begin a new day or to make an
 * account older.
 */
#include "World.h"

namespace {

constexpr std::int64_t Day = 24LL * 60 * 60 * 1000;
const std::string Game = R"({"Hashable":{}})";

struct DiskSpace : World {
    Visitor Guest(const std::string& device, const std::string& address) {
        Visitor guest = Visit();
        guest.Address = address;
        guest.SignUp(device);
        return guest;
    }
};

}

TEST_F(DiskSpace, NobodyFillsTheDiskFromOneAddress) {
    const std::string large = R"({"Hashable":{"x":")" + std::string(15'000'000, 'x') + "\"}}";
    int saved = 0;
    for (int i = 0; i < 12; ++i) {
        const Visitor guest = Guest("device-" + std::to_string(i), "1.1.1.1");
        // Twelve guests with two saves make 24 tries of about 15 MB. Eight come to 120 MB and a
        // ninth would reach 135, so the allowance, shared by the whole address, ends in between.
        for (const char* path : {"/api/v1/hashable/user", "/api/storage/game/log"}) saved += guest.Post(path, large).Status == 200;
    }
    EXPECT_EQ(saved, 8);
    EXPECT_EQ(Guest("elsewhere", "2.2.2.2").Post("/api/v1/hashable/user", large).Status, 200);
    Now += Day;
    EXPECT_EQ(Guest("tomorrow", "1.1.1.1").Post("/api/v1/hashable/user", large).Status, 200);
}

TEST_F(DiskSpace, AFullDiskRefusesNewGuestsAndNotThoseWhoPlay) {
    const Visitor known = Guest("device-1", "1.1.1.1");
    Now += Day;
    const Visitor recent = Guest("device-2", "1.1.1.1"), begun = Guest("device-4", "1.1.1.1");
    begun.Post("/api/v1/hashable/user", Game);
    // No disk has this much to spare, so the backend counts as full from Start on. Known is a day
    // old by then and recent is not.
    KeptForPlayers = std::numeric_limits<std::uint64_t>::max();
    Start();
    const auto save = [&](const Visitor& player) {
        Visitor back = Visit();
        back.Token = player.Token;
        return back.Post("/api/v1/hashable/user", Game).Status;
    };
    EXPECT_EQ(save(known), 200);
    EXPECT_EQ(save(recent), 507);
    EXPECT_EQ(save(begun), 200) << "what doesn't grow needs no room";
    EXPECT_EQ(Visit().SignUp("device-3").Key(), "backend_full");
    EXPECT_EQ(Visit().SignUp("device-1").Key(), "connections_registered");
}
