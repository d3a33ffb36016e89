/*
 * Checks limits and races between players by sending real calls to a running backend. The fixture
 * signs up named devices and keeps the ID that the backend gave each, because chats and trades
 * name players by that ID. One test fills a player's chat list from many senders, the other lets
 * threads compete for one trade.
 */
#include "World.h"

// What players do to each other over the backend's calls.

namespace {

struct Players : World {
    struct Player : Visitor {
        using Visitor::Visitor;
        std::string Id;
    };

    Player SignUp(const std::string& device) const {
        Player player(Backend->Port());
        player.Id = player.SignUp(device).Json().Text("/ID");
        return player;
    }
};

}

TEST_F(Players, NobodyIsFloodedWithChats) {
    const std::string chats = "/api/boxsmith-two/messenger/chats/";
    const Player mia = SignUp("device-1");
    const std::string withMia = R"({"prefix": "buy", "users": {")" + mia.Id + R"(": null}})";
    for (int i = 0; i < 5; ++i) {
        const Player pest = SignUp("pest-" + std::to_string(i));
        for (int j = 0; j < 20; ++j) ASSERT_EQ(pest.Post(chats + "create", withMia).Status, 200);
        EXPECT_EQ(pest.Post(chats + "create", withMia).Key(), "too_many_chats");
    }
    // They keep her neither from her friends nor from chats of her own.
    const Player tom = SignUp("device-2");
    const std::string friends = tom.Post(chats + "create", withMia).Json().Text("/ID");
    EXPECT_EQ(mia.Post(chats + "create", R"({"prefix": "own", "users": {")" + tom.Id + R"(": null}})").Status, 200);
    const Player late = SignUp("late pest");
    for (int j = 0; j < 20; ++j) late.Post(chats + "create", withMia);
    const std::string hers = mia.Get(chats + "list").Body;
    // Mia was put into 5 * 20 + 1 chats and opened one herself, so 102 calls had succeeded before
    // the late pest began; the list still holds 101, and Tom's chat has to be among them.
    EXPECT_EQ(Server::JsonReader(hers).List("").size(), 101u);
    EXPECT_NE(hers.find(friends), std::string::npos);
    // Nor do many who come once each.
    for (int i = 0; i < 100; ++i) ASSERT_EQ(SignUp("guest-" + std::to_string(i)).Post(chats + "create", withMia).Status, 200);
    EXPECT_EQ(SignUp("device-3").Post(chats + "create", withMia).Status, 200);
}

TEST_F(Players, OfManyWhoWantTheSameOneGetsIt) {
    const Player mia = SignUp("device-1");
    mia.Post("/api/trading/trader", R"({"inventory": ["fan"]})");
    const std::string trade = mia.Post("/api/trading/trade", R"({"items": {")" + mia.Id + R"(": ["fan"]}})").Json().Text("/ID");
    std::vector<Player> others;
    for (int i = 0; i < 16; ++i) others.push_back(SignUp("other-" + std::to_string(i)));
    std::atomic<int> accepted = 0;
    {
        // Joined at the end of this block, so the count is final before it is compared, and the
        // vector that the threads refer into is not extended until they are done.
        std::vector<std::jthread> threads;
        for (const Player& other : others)
            threads.emplace_back([&] { accepted += other.Post("/api/trading/trade/accept", R"({"ID": ")" + trade + "\"}").Status == 200; });
    }
    EXPECT_EQ(accepted, 1);
    int fans = 0;
    others.push_back(mia);
    // One fan among 17 inventories shows that it was neither lost nor doubled.
    for (const Player& player : others) fans += !player.Post("/api/trading/trader/get", "{}").Json().List("/inventory").empty();
    EXPECT_EQ(fans, 1);
}
