/*
 * Follows single sessions from opening to their end: who may start one, what they are told and how
 * a break differs from a close. Next sets a listener, runs the cause and waits for a text, while
 * Open from the fixture signs a player in. What a session reports lands in locals of the test, so
 * waiting comes before each check.
 */
#include "backend/modules/CurrencyRateModule.h"
#include "backend/modules/SessionModule.h"
#include "engine/storage/Files.h"
#include "together/Players.h"

using namespace QUELVOAPI;
using Answers = Modules::SessionModule::SessionResponses;

namespace {

struct SessionTest : PlayersTest {
    using Session = Core::WSSession<std::string>;

    // What the next frame says.
    std::string Next(const Session& session, const std::function<void()>& cause) {
        // Shared, because the listener can outlive this call. An empty text doesn't end the wait,
        // and if nothing comes the result is "".
        const auto answer = std::make_shared<std::string>();
        session.OnMessage([answer](const auto& frame) { *answer = frame.Response; });
        cause();
        RunUntil([&] { return !answer->empty(); });
        return *answer;
    }
};

}

TEST_F(SessionTest, APlayerPlaysOnOneDeviceAtATime) {
    const Session first = QUELVO_API::Session().Start<std::string>(), second = QUELVO_API::Session().Start<std::string>();
    EXPECT_EQ(Next(first, [&] { Open(Mia, first); }), Answers::SessionStarted);
    EXPECT_EQ(Next(first, [&] { first.Send("start", std::string()); }), Answers::SessionAlreadyStarted);
    // The second session does open, but hears that the player is busy elsewhere. Tom isn't held up
    // by Mia's session.
    EXPECT_EQ(Next(second, [&] { Open(Mia, second); }), Answers::SessionBusy);
    const Session other = QUELVO_API::Session().Start<std::string>();
    EXPECT_EQ(Next(other, [&] { Open(Tom, other); }), Answers::SessionStarted);

    first.Close();
    // The place is free only once the first session has closed. The second then starts on the
    // connection it already has.
    RunUntil([&] { return first.State() == Engine::WebSocket::SocketState::Closed; });
    EXPECT_EQ(Next(second, [&] { second.Send("start", std::string()); }), Answers::SessionStarted);
}

TEST_F(SessionTest, RatesComeWithoutAName) {
    Engine::Files::Write(Folder / "content" / "currency-rates.json", R"({"BTC": 61000.5, "ETH": 2500, "DOGE": 0.125})");
    std::optional<Models::CurrencyRate::CurrencyRate> rates;
    const auto session = QUELVO_API::CurrencyRate().Start<Models::CurrencyRate::CurrencyRate>();
    session.OnMessage([&](const auto& frame) { rates = frame.Response; }).Execute();
    ASSERT_TRUE(RunUntil([&] { return rates.has_value(); }));
    // 61000.5 and 0.125 have exact float values, so comparing with == works here.
    EXPECT_EQ(rates->BTC, 61000.5f);
    EXPECT_EQ(rates->DOGE, 0.125f);
}

TEST_F(SessionTest, TellsHowItEndsUnlessItWasClosed) {
    std::string log;
    const auto listen = [&] {
        const Session session = QUELVO_API::Session().Start<std::string>();
        session.OnError([&](const std::string& error) { log += "error "; }).OnDisconnect([&](const auto& end) {
            log += std::to_string(end.Code) + " ";
        });
        return session;
    };
    const Session cut = listen();
    Open(Mia, cut);
    Backend.CutBeyond();
    RunUntil([&] { return !cut.IsAlive(); });
    // 1006 is the WebSocket code for a connection that ended without a closing frame. The error is
    // told before the end.
    EXPECT_EQ(log, "error 1006 ");

    EXPECT_THROW(cut.Execute(), Engine::Exception) << "its listeners have gone";

    log.clear();
    const Session closed = listen();
    Open(Mia, closed);
    closed.Close();
    EXPECT_TRUE(RunUntil([&] { return closed.State() == Engine::WebSocket::SocketState::Closed; }));
    // A session closed from this side calls neither listener.
    EXPECT_EQ(log, "");

    // A server that speaks something else, one that isn't there, and nobody who has signed in.
    Fault = [](const auto&) { return StubBackend::Answer{.Status = 404}; };
    const Session refused = listen();
    refused.Execute();
    RunUntil([&] { return !log.empty(); });
    EXPECT_EQ(log, "error 1006 ");
    Modules::AuthenticationModule::TOKEN.clear();
    // Without a token, Execute throws at once instead of telling the listeners.
    EXPECT_THROW(listen().Execute(), Engine::Exception);
}

TEST_F(SessionTest, OnlyAGoodTokenOpensTheEars) {
    // The sign-in is refused without a word, and what is said after that as well.
    const Session session = QUELVO_API::Session().Start<std::string>();
    bool isKnown = false;
    Modules::AuthenticationModule::TOKEN = "guessed";
    // Not through Open, which would put Mia's good token back and expect the sign-in to succeed.
    session.OnAuthorized([&] { isKnown = true; }).Execute();
    // The connection itself comes up. Only what is said on it gets refused.
    RunUntil([&] { return session.IsAlive(); });
    const std::string answer = Next(session, [&] { session.Send("start", std::string()); });
    EXPECT_NE(answer.find("not_authorized"), std::string::npos) << answer;
    EXPECT_FALSE(isKnown);

    // What no client should send ends nobody's connection.
    for (const char* text : {"", "[", "[1]", "null", R"({"method": 7, "args": []})", R"({"method": "authorize"})"}) {
        Engine::WebSocket socket(session.URL());
        // Waits for the server's first frame, so the text is sent on an open connection.
        RunUntil([&] { return socket.Next().has_value(); });
        socket.Send(text);
        Frame();
    }
    // Open expects the sign-in to succeed, which shows that the server still serves others after
    // all of these.
    Open(Mia, QUELVO_API::Session().Start<std::string>());
}
