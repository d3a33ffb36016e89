/*
 * Puts the backend under well-formed and broken HTTP and checks the status, the timing and who
 * loses a connection when room runs out. A Visitor writes complete requests for a given address,
 * while a Socket sends bytes as they stand, so a test can break a request off or leave it open.
 * The backend runs in the test's own process, so limits on the process touch both ends.
 */
#include "World.h"

#include <fstream>
#include <sys/resource.h>

using TheBackend = World;

// The signature is the SHA-256 of the full address followed by the key in hex, so one path has a
// different signature under http and https. An empty one and one of the right length with wrong
// digits both bring 403.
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
    // The same with https, as it comes through a proxy.
    EXPECT_EQ(ask("bd57fb072325cadf3a072ac91f67f8b49b004191831e72ed1bcbfd3409ee3243").Status, 200);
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
    // This connection never sends anything and stays open across the stop, so a server that waited
    // for its clients to leave would miss the 50 milliseconds.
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

TEST_F(TheBackend, OutlivesWhatNoClientShouldSend) {
    const Visitor visitor = Visit();
    const std::string call = visitor.Written("POST", "/id/v2/sign-up", R"({"connections": {"deviceID": "device-1"}})");
    // Sent goes out unchanged and Status is what must come back, such as 431 for a header of
    // 100,000 characters or 413 for an announced body of 99,999,999,999 bytes. The last case sends
    // two calls in one go and reads one answer.
    struct {
        std::string Sent;
        int Status;
    } const cases[] = {
        {"\x16\x03\x01 garbage \r\n\r\n", 400},
        {"GET /api/timestamp HTTP/1.1\r\nContent-Length: many\r\n\r\n", 400},
        {"GET / HTTP/1.1\r\nX: " + std::string(100'000, 'x') + "\r\n\r\n", 431},
        {"POST /id/v2/sign-up HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n", 413},
        {"GET  HTTP/1.1\r\n\r\n", 400},
        {"BREW /api/timestamp HTTP/1.1\r\nContent-Length: 0\r\n\r\n", 404},
        {visitor.Written("POST", "/id/v2/sign-up", std::string(100'000, '[')), 400},
        {visitor.Written("POST", "/id/v2/sign-up", "\"\xff\xfe\""), 400},
        {visitor.Written("GET", "/api/storage/game/%", ""), 404},
        {call + call, 200},
    };
    for (const auto& [sent, status] : cases) {
        Socket socket(Backend->Port());
        socket.Send(sent);
        EXPECT_EQ(socket.Receive().Status, status) << sent.substr(0, 80);
    }
    // Breaks a valid call off after 0, 7, 14 and so on bytes. The Socket is a temporary, so it
    // hangs up at the end of the statement and leaves the server with a piece of a request.
    for (std::size_t length = 0; length < call.size(); length += 7) Socket(Backend->Port()).Send(call.substr(0, length));
    EXPECT_EQ(visitor.Get("/api/timestamp").Status, 200);
}

TEST_F(TheBackend, AnswersWhileMoreConnectionsAreOpenThanItCanHold) {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // Start meets a soft limit of 256 descriptors. The hard limit stays as it was, because the
    // soft one can rise again no further than that, and it has to rise: the 1000 client sockets
    // below live in this same process.
    const rlimit few{256, files.rlim_max};
    setrlimit(RLIMIT_NOFILE, &few);
    Start();
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);

    Visitor player = Visit();
    player.Address = "1.1.1.1";
    const std::string question = player.Written("GET", "/api/timestamp", "");
    Socket line(Backend->Port());
    line.Send(question);
    EXPECT_EQ(line.Receive().Status, 200);

    std::list<Socket> others;
    for (int i = 0; i < 1000; ++i) {
        others.emplace_back(Backend->Port());
        others.back().Send("GET /api/timestamp HTTP/1.1\r\n");
    }
    const auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(Visit().Get("/api/timestamp").Status, 200);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(500));
    EXPECT_EQ(others.front().Receive().Status, 0) << "the longest idle one gives way";
    line.Send(question);
    EXPECT_EQ(line.Receive().Status, 200) << "but not to an address that has nearly all";
}

TEST_F(TheBackend, HoldsOnlySoMuchOfWhatManySendAtOnce) {
    Socket player(Backend->Port());
    // The header gives this connection an address of its own, apart from the twenty below. Its
    // four bytes are announced now and sent last, so it has to keep its place through the whole
    // crowd.
    player.Send("POST / HTTP/1.1\r\nX-Forwarded-For: 1.1.1.1\r\nContent-Length: 4\r\n\r\n");
    std::list<Socket> others;
    for (int i = 0; i < 20; ++i) {
        others.emplace_back(Backend->Port());
        // Twenty times 16,000,000 announced bytes make 320 MB. No body has followed when the first
        // connection is given up, which shows as Status 0.
        others.back().Send("POST / HTTP/1.1\r\nContent-Length: 16000000\r\n\r\n");
    }
    EXPECT_EQ(others.front().Receive().Status, 0) << "who has held some for longest gives way";
    others.back().Send(std::string(16'000'000, 'x'));
    EXPECT_EQ(others.back().Receive().Status, 404);
    player.Send("save");
    EXPECT_EQ(player.Receive().Status, 404) << "but nobody who comes from elsewhere";
}

TEST_F(TheBackend, LetsAnAddressThatWantsMuchWaitAndNobodyElse) {
    std::filesystem::create_directories(Folder / "content/files");
    std::ofstream(Folder / "content/files/large") << std::string(48 << 20, 'x');
    // The answers needn't come all the way: it is enough that they were made.
    std::string question = Visit().Written("HEAD", "/api/storage/game/large", "");
    question.insert(question.find("\r\n"), "\r\nConnection: close");
    Socket first(Backend->Port()), second(Backend->Port());
    first.Send(question);
    first.Receive();
    // The first answer of 48 MiB has been made, so this one for the same address has to wait. The
    // other address asks in between, and the clock starts once it has its answer.
    second.Send(question);
    Visitor other = Visit();
    other.Address = "1.1.1.1";
    EXPECT_EQ(other.Get("/api/timestamp").Status, 200);
    const auto answered = std::chrono::steady_clock::now();
    second.Receive();
    EXPECT_GE(std::chrono::steady_clock::now() - answered, std::chrono::milliseconds(100)) << "the other is answered meanwhile";
}
