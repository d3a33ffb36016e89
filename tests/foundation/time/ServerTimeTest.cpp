/*
 * The service asks a stub backend for the time and from then on runs ahead of the device's clock
 * by the difference. The fixture notes when each request came and can refuse to answer, while Pass
 * moves frames and clock together, so minutes of waiting take no real time.
 */
#include "foundation/time/ServerTime.h"

#include "backend/ClientTest.h"

using namespace Wirecat;

namespace {

const TimeSpan Ahead = TimeSpan::FromSeconds(90);

// The backend's clock is 90 seconds ahead of the device's.
struct ServerTimeTest : ClientTest {
    ServerTimeTest() {
        Backend.OnRequest = [this](const StubBackend::Request& request) {
            EXPECT_EQ(request.Path, "/api/timestamp");
            // Noted even when the answer is refused, so failed attempts can be counted and timed
            // too.
            Asked.push_back(Clock::RealNow());
            if (IsAway) return StubBackend::Answer{.Status = 503};
            return StubBackend::Answer{.Body = R"({"ticks":)" + std::to_string(Clock::UnixMilliseconds() + 90'000) + "}"};
        };
    }

    ServerTime* Run() {
        auto* service = GameObject::Create("Time")->AddComponent<ServerTime>();
        Pass(0);
        return service;
    }
    TimeSpan Skew() { return ServerTime::Now() - Clock::UtcNow(); }
    // The calendar tells whole milliseconds, and the clock stands between two.
    bool IsAhead() { return std::abs((Skew() - Ahead).Ticks()) < TimeSpan::TicksPerMillisecond; }
    // The end is included: Pass(0) still makes one frame and moves the clock by a quarter of a
    // second.
    void Pass(double seconds) {
        constexpr double step = 0.25;
        for (double passed = 0; passed <= seconds; passed += step) {
            Frame();
            Settle();
            Clock::Advance(step);
        }
    }

    std::vector<double> Asked;
    bool IsAway = false;
};

}

TEST_F(ServerTimeTest, GoesOnFromTheBackendsAnswer) {
    struct : Listener {
    } owner;
    std::vector<DateTime> told;
    // The listener that throws is first in line, and the one after it must be told nonetheless.
    ServerTime::OnServerTimeInitialized(&owner, [](DateTime) { throw Exception("not now"); });
    ServerTime::OnServerTimeInitialized(&owner, [&](DateTime now) { told.push_back(now); });
    EXPECT_EQ(Skew(), TimeSpan::Zero);

    ServerTime* service = Run();
    EXPECT_TRUE(IsAhead());
    EXPECT_EQ(told.size(), 1u);
    // Whoever asks after the time is known is told at once.
    ServerTime::OnServerTimeInitialized(&owner, [&](DateTime now) { told.push_back(now); });
    EXPECT_EQ(told.size(), 2u);

    const DateTime before = ServerTime::Now();
    // With the game's time at a standstill the server's time still moves on by the full hour.
    Clock::SetScale(0);
    Clock::Advance(3600);
    Clock::SetScale(1);
    EXPECT_EQ(ServerTime::Now() - before, TimeSpan::FromHours(1));

    // Whoever comes back gets a fresh answer; without one the clock goes on.
    IsAway = true;
    service->OnApplicationFocus(false);
    service->OnApplicationFocus(true);
    Settle();
    EXPECT_EQ(Asked.size(), 2u);
    EXPECT_TRUE(IsAhead());
}

TEST_F(ServerTimeTest, AsksLessAndLessOftenWhileNobodyAnswers) {
    IsAway = true;
    Run();
    // Attempts fall at about 0, 1, 3, 7, 15, 31, 61, 91 and 121 seconds: the pause doubles up to
    // 16 and then stays at 30.
    Pass(130);
    std::vector<int> pauses;
    for (std::size_t i = 1; i < Asked.size(); i++) pauses.push_back(static_cast<int>(Asked[i] - Asked[i - 1]));
    EXPECT_EQ(pauses, (std::vector{1, 2, 4, 8, 16, 30, 30, 30}));
    EXPECT_EQ(Skew(), TimeSpan::Zero);

    IsAway = false;
    // The next attempt is due at about 151, within these 30 seconds. After its success the
    // requests end.
    Pass(30);
    EXPECT_TRUE(IsAhead());
    const std::size_t asked = Asked.size();
    Pass(60);
    EXPECT_EQ(Asked.size(), asked);
}

TEST_F(ServerTimeTest, BelievesNoAnswerWithoutATime) {
    // An answer that succeeds but has no ticks must not be read as the time 0.
    Backend.OnRequest = [](const StubBackend::Request&) { return StubBackend::Answer{.Body = "{}"}; };
    EXPECT_FALSE(Run()->IsInitialized());
    EXPECT_EQ(Skew(), TimeSpan::Zero);
}
