/*
 * Plays visits of one player on chosen days of March 2026 and checks the streak of days, the
 * level, the session count, the analytics events and the play time. Each visit restarts the game,
 * sets the clock and then reports the finished loading and the user to the service by hand. The
 * player's statistics carry over from visit to visit, so the order of the days matters.
 */
#include "Core/Statistics/StatisticsService.h"

#include "Core/PlayerTest.h"
#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Statistics/Statistics.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using testing::ElementsAre;

namespace {

struct StatisticsServiceTest : PlayerTest {
    StatisticsServiceTest() { User->LevelData->SetExperiencePerLevel(std::make_shared<ExperiencePerLevelProvider>()); }

    // The player comes into the workshop, on a day of March.
    StatisticsService& Enter(int day) {
        Restart();
        // The clock wants milliseconds since the Unix epoch, so the span's ticks are divided down.
        Clock::Reset((DateTime::Utc(2026, 3, day, 12) - DateTime::UnixEpoch).Ticks() / TimeSpan::TicksPerMillisecond);
        GameObject::Create("Analytics")->AddComponent<AnalyticsRemoteConfigService>();
        GameObject::Create("Statistics")->AddComponent<StatisticsService>();
        World::Update();
        StatisticsService::Instance->LogLoadingFinished(true);
        StatisticsService::Instance->OnUserLoaded(User);
        return *StatisticsService::Instance;
    }
    // Of the session that ends now.
    std::vector<std::string> Events() {
        // The world is cleared before the files are read, as that ends the session whose log is
        // wanted.
        World::Clear();
        std::vector<std::string> events;
        const auto files = Files::List(Folder / "ANALYTICS");
        for (const std::string& entry : Text::Split(Files::Read(files.back()), "\n\n")) {
            const std::size_t event = entry.find("LogEvent ");
            if (event != entry.npos) events.push_back(entry.substr(event + 9));
        }
        return events;
    }
};

}

TEST_F(StatisticsServiceTest, GivesALevelForEachNewDay) {
    // The day of a visit, and then: days in a row, their longest row, the level.
    const std::array<int, 4> visits[] = {{1, 1, 1, 1}, {1, 1, 1, 1}, {2, 2, 2, 2}, {3, 3, 3, 3}, {9, 1, 3, 4}, {11, 1, 3, 4}};
    int sessions = 0;
    for (const auto& [day, row, longest, level] : visits) {
        Enter(day);
        const auto& statistics = User->Statistics;
        EXPECT_EQ(std::tuple(statistics->Retention.RetentionDay(), statistics->Retention.MaxDaysRetention(), User->LevelData->Level()),
                  std::tuple(row, longest, level))
            << day;
        EXPECT_EQ(statistics->Sessions, ++sessions);
        EXPECT_EQ(statistics->FirstSessionDate, DateTime::Utc(2026, 3, 1, 12));
    }
    User->LevelData->SetLevel(140);
    Enter(12);
    EXPECT_EQ(User->LevelData->Level(), 140);
}

TEST_F(StatisticsServiceTest, TellsHowThePlayerFares) {
    // This visit makes day 2 the second in a row. Its own events are not in the list, since
    // Events() reads the last file alone.
    Enter(1);
    StatisticsService& service = Enter(2);
    service.LogSessionStart(*User->Statistics);
    EXPECT_THAT(Events(), ElementsAre(R"(loading_started {"parameters":{}})", R"(loading_finished {"parameters":{"successfully":"True"}})",
                                      R"(level_up {"parameters":{"level":2}})",
                                      R"(retention_new_day {"parameters":{"days_retention":2,"max_streak":2}})",
                                      R"(session_start {"parameters":{"last_session_time":"2026-03-02T12:00:00.0000000Z",)"
                                      R"("first_session_time":"2026-03-01T12:00:00.0000000Z","time_played":0,"user_session":2}})"));
}

TEST_F(StatisticsServiceTest, CountsTheTimeOfPlayOnceWhoeverCallsTwice) {
    // Enter() has already reported this user, so this is the second call.
    Enter(1).OnUserLoaded(User);
    EXPECT_EQ(User->Statistics->Sessions, 1);
    for (int second = 0; second < 29; ++second) {
        Clock::Advance(1);
        World::Update();
    }
    // Of 29 seconds 20 are counted so far. Time counted twice would give 40.
    EXPECT_EQ(User->Statistics->PlayTime, 20);
}
