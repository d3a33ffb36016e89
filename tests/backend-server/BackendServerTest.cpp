#include "World.h"

using TheBackend = World;

TEST_F(TheBackend, AnswersOnlyWhatTheGameHasSigned) {
    const std::string head = "GET /api/timestamp HTTP/1.1\r\nHost: game.example\r\ncontent-token: ";
    const auto ask = [&](std::string_view signature) {
        Socket socket(Backend->Port());
        socket.Send(head + std::string(signature) + "\r\n\r\n");
        return socket.Receive();
    };
    // printf 'http://game.example/api/timestamp000102…1e1f' | sha256sum
    const Reply reply = ask("34871c1a5f655f1d55cf8624b5c05ca57777cdcf89672b0a180696252ef72f28");
    EXPECT_EQ(reply.Status, 200);
    EXPECT_EQ(reply.Body, R"({"ticks":1800000000000})");
    EXPECT_EQ(ask("").Status, 403);
    EXPECT_EQ(ask(std::string(64, '0')).Status, 403);
}

TEST_F(TheBackend, SaysWhichVersionsAreOpen) {
    const Visitor visitor = Visit();
    EXPECT_EQ(visitor.Post("/api/version/game", R"({"version": "1.0", "platform": ""})").Body, "true");
    EXPECT_EQ(visitor.Post("/api/version/game", R"({"version": "0.9", "platform": ""})").Body, "false");
}

TEST_F(TheBackend, StartsAndStopsWithoutBeingNoticed) {
    using Clock = std::chrono::steady_clock;
    const Visitor visitor = Visit();
    const Socket idle(Backend->Port());
    visitor.Get("/api/timestamp");
    const auto start = Clock::now();
    Backend.reset();
    const auto stopped = Clock::now();
    Start();
    const auto started = Clock::now();
    EXPECT_LT(stopped - start, std::chrono::milliseconds(50));
    EXPECT_LT(started - stopped, std::chrono::milliseconds(20));
}
