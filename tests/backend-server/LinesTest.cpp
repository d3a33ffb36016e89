/*
 * Checks the WebSocket lines of the backend: how they open, what ends them and whether the server
 * goes on answering. A test opens a line by its path, SignIn sends the player's token over it, and
 * Next then hands out what arrives, one event at a time. Visitors send plain HTTP requests beside
 * the lines, to cause messages on them or to see that the server still works.
 */
#include "World.h"
#include "engine/http/WebSocket.h"

namespace {

using Kind = Engine::WebSocket::News::Kind;

struct Lines : World {
    std::string Address(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(Backend->Port()) + path; }

    // The next thing that happens on the line.
    static Engine::WebSocket::News Next(Engine::WebSocket& line) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (std::chrono::steady_clock::now() < end) {
            if (auto news = line.Next()) return *news;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return {Kind::Failed, "nothing has happened"};
    }
    // Uses up two events, Opened and the answer to authorize, so the caller's first Next sees what
    // came after signing in. The player must have signed up before, or there is no token to send.
    static void SignIn(Engine::WebSocket& line, const Visitor& player) {
        EXPECT_EQ(Next(line).What, Kind::Opened);
        line.Send(R"({"method": "authorize", "args": ")" + player.Token + R"("})");
        EXPECT_EQ(Next(line).Text, R"({"method":"Authorize","response":{"IsAuthorized":true}})");
    }
};

}

TEST_F(Lines, OutliveWhatNoClientShouldSend) {
    const std::string upgrade = "GET /ws/chat HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n"
                                "Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n\r\n";
    using namespace std::string_literals;
    // After a proper upgrade come plain bytes, a text frame of 5 bytes without the mask a client
    // must use, a masked one claiming the largest 64-bit length, and an empty close frame. The
    // suffix s keeps the zero bytes, at which a plain literal would end. The last upgrade lacks
    // its key.
    for (const std::string& sent :
         {upgrade, upgrade + "garbage", upgrade + "\x81\x05hello", upgrade + "\x81\xff\xff\xff\xff\xff\xff\xff\xff\xff",
          upgrade + "\x88\x80\0\0\0\0"s, "GET /ws/chat HTTP/1.1\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n\r\n"s}) {
        Socket(Backend->Port()).Send(sent);
    }
    Engine::WebSocket nowhere(Address("/ws/nothing"));
    EXPECT_EQ(Next(nowhere).What, Kind::Failed);
    EXPECT_EQ(Visit().Get("/api/timestamp").Status, 200);
}

TEST_F(Lines, AreCutWhereNobodyListens) {
    Visitor deaf = Visit();
    const std::string id = deaf.SignUp("device-1").Json().Text("/ID");
    Engine::WebSocket line(Address("/ws/tradenotifier"));
    SignIn(line, deaf);
    // It takes more than the system keeps on its way.
    const std::string item = "\"" + std::string(4000, 'x') + "\"";
    std::string items = item;
    for (int i = 1; i < 20; ++i) items += "," + item;
    for (int i = 0; i < 5; ++i) {
        Visitor sender = Visit();
        sender.SignUp("sender-" + std::to_string(i));
        for (int j = 0; j < 50; ++j)
            ASSERT_EQ(sender.Post("/api/trading/trade", R"({"receiver": ")" + id + R"(", "items": {"": [)" + items + "]}}").Status, 200);
    }
    int heard = 0;
    while (Next(line).What == Kind::Text) ++heard;
    EXPECT_LT(heard, 250);
    EXPECT_EQ(line.State(), Engine::WebSocket::SocketState::Closed);
    EXPECT_EQ(Visit().Get("/api/timestamp").Status, 200);
}

TEST_F(Lines, WhereSomebodyHasSpokenTheyStayHoweverManyInviteThem) {
    Visitor mia = Visit(), tom = Visit();
    const std::string id = mia.SignUp("device-1").Json().Text("/ID");
    tom.SignUp("device-2");
    const std::string chats = "/api/boxsmith-two/messenger/chats/", withMia = R"({"users": {")" + id + R"(": null}})";
    const std::string friends = tom.Post(chats + "create", withMia).Json().Text("/ID");
    Engine::WebSocket line(Address("/ws/chat"));
    SignIn(line, mia);
    line.Send(R"({"method": "subscribe", "args": ")" + friends + "\"}");
    line.Send(R"({"method": "sendMessage", "args": {"chatID": ")" + friends + R"(", "content": ["\"hello\""]}})");
    EXPECT_EQ(Next(line).What, Kind::Text);
    // These 110 chats are all newer than the one with tom, so it would be the first to go if age
    // alone decided.
    for (int i = 0; i < 110; ++i) {
        Visitor guest = Visit();
        guest.SignUp("guest-" + std::to_string(i));
        ASSERT_EQ(guest.Post(chats + "create", withMia).Status, 200);
    }
    EXPECT_NE(mia.Get(chats + "list").Body.find(friends), std::string::npos);
}

TEST_F(Lines, EndWithTheTokenAndWithTheServer) {
    Visitor player = Visit();
    player.SignUp("device-1");
    Engine::WebSocket line(Address("/ws/sessionmanager"));
    SignIn(line, player);
    EXPECT_EQ(Next(line).Text, R"({"method":"session","response":"session_started"})");
    // The token has run out by then but the line is still open, so the token has to be checked
    // again when a message comes, not just at sign-in.
    Now += 8LL * 24 * 60 * 60 * 1000;
    line.Send(R"({"method": "start"})");
    EXPECT_NE(Next(line).Text.find("not_authorized"), std::string::npos);

    player.SignUp("device-2");
    std::list<Engine::WebSocket> others;
    for (int i = 0; i < 30; ++i) SignIn(others.emplace_back(Address("/ws/tradenotifier")), player);
    EXPECT_EQ(Next(others.front()).What, Kind::Failed) << "of too many the oldest ends";
    Backend.reset();
    EXPECT_EQ(Next(others.back()).What, Kind::Failed);
    EXPECT_EQ(Next(others.back()).What, Kind::Closed);
}
