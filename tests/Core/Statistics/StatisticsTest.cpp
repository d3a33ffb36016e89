/*
 * Checks the data classes behind the statistics: the count of days in a row, the named properties
 * that last a day, a week or a month, the saved JSON and the question whether the tutorial was
 * done earlier. Dates go in as text, apart from the creation date, which comes from a clock that
 * is set first. Each test builds its own objects, so nothing carries over between them.
 */
#include "Core/Statistics/Statistics.h"

#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem::StatisticsSystem;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The text must be a valid date, as the result is dereferenced unchecked.
DateTime On(std::string_view date) { return *DateTime::Parse(date); }

}

TEST(Retention, CountsDaysInARow) {
    Retention retention;
    int resets = 0;
    const auto visit = [&](const char* last, const char* now) {
        retention.CalculateRetentionDay(On(last), On(now), [&] { ++resets; });
        return std::pair(retention.RetentionDay(), retention.MaxDaysRetention());
    };
    // Calendar days count, not hours: two minutes across midnight make a second day, while almost
    // 24 hours within one date, in the next line, add nothing.
    EXPECT_EQ(visit("2026-02-28T23:59:00Z", "2026-03-01T00:01:00Z"), std::pair(2, 2));
    EXPECT_EQ(visit("2026-03-01T00:01:00Z", "2026-03-01T23:59:00Z"), std::pair(2, 2));
    EXPECT_EQ(visit("2026-03-01T23:59:00Z", "2026-03-02T08:00:00Z"), std::pair(3, 3));
    EXPECT_EQ(resets, 0);
    EXPECT_EQ(visit("2026-03-02T08:00:00Z", "2026-03-04T08:00:00Z"), std::pair(1, 3));
    // A last visit that lies after the present one breaks the row too, hence the second reset.
    EXPECT_EQ(visit("2026-03-05T08:00:00Z", "2026-03-04T08:00:00Z"), std::pair(1, 3));
    EXPECT_EQ(resets, 2);
}

TEST(PropertyGroups, ForgetTheirNamesWhenTheirTimeHasPassed) {
    DailyProperties daily;
    WeeklyProperties weekly;
    MonthlyProperties monthly;
    // Which of the groups still know their name on a date.
    const auto keptOn = [&](const char* date) {
        std::string kept;
        // Expiry comes first, then the count, then the name is put in again. So each call tells
        // whether the name from the call before it has survived.
        const auto check = [&](auto& group, char letter) {
            group.CheckExpiration(On(date));
            if (group.Properties().Count() == 1) kept += letter;
            group.AddProperty("login");
        };
        check(daily, 'd');
        check(weekly, 'w');
        check(monthly, 'm');
        return kept;
    };
    // The 1st of January 2026 is a Thursday.
    EXPECT_EQ(keptOn("2026-01-01"), "");
    EXPECT_EQ(keptOn("2026-01-01"), "dwm");
    // The 4th is a Sunday and still in the week of the 1st; Monday the 5th begins a new one.
    EXPECT_EQ(keptOn("2026-01-04"), "wm");
    EXPECT_EQ(keptOn("2026-01-05"), "m");
    EXPECT_EQ(keptOn("2026-02-01"), "");
    EXPECT_EQ(keptOn("2027-02-01"), "dm");
}

TEST(PropertyGroups, HoldEachNameOnce) {
    OneTimeProperties group;
    int changes = 0;
    group.PropertiesChanged().Add([&] { ++changes; });
    group.AddProperties(std::vector<std::string>{"a", "b", "a"});
    EXPECT_THAT(group.Properties(), ElementsAre("a", "b"));
    // Three names went in, but the repeated "a" is no change.
    EXPECT_EQ(changes, 2);
    EXPECT_TRUE(group.RemoveProperty("a"));
    EXPECT_FALSE(group.RemoveProperty("a"));
}

TEST(Statistics, AreSavedInAFixedForm) {
    // This is midnight of 2026-01-01 in milliseconds, set before the object is made because
    // "created" is taken from the clock.
    Clock::Reset(1'767'225'600'000);
    Statistics statistics;
    statistics.CommercialStats.Purchases.push_back({"gems_1", On("2026-01-02T10:00:00Z"), 4.99f});
    statistics.DailyProperties.AddProperty("login");
    // Names, order and the form of unset values are all compared. The daily group keeps day -1
    // though it holds a name, as adding one doesn't set the day.
    EXPECT_EQ(ToJson(statistics),
              R"({"created":"2026-01-01T00:00:00Z","registration":"0001-01-01T00:00:00","lastSessionDate":"0001-01-01T00:00:00",)"
              R"("firstSessionDate":"0001-01-01T00:00:00","playTime":0,"sessions":0,"tutorialSessionCompleted":-1,)"
              R"("commercials":{"adRevenue":0,"purchases":[{"id":"gems_1","date":"2026-01-02T10:00:00Z","price":4.99}],"offers":[]},)"
              R"("retention":{"RetentionDay":1,"MaxDaysRetention":1},"OneTimeProperties":{"properties":[]},)"
              R"("DailyProperties":{"properties":["login"],"day":-1},"WeeklyProperties":{"properties":[],"week":-1},)"
              R"("MonthlyProperties":{"properties":[],"month":-1},"calendar":{"latest":"0001-01-01T00:00:00","ahead":"00:00:00",)"
              R"("day":"0001-01-01T00:00:00","daysAhead":"00:00:00"}})");
}

TEST(Statistics, KnowWhetherTheTutorialWasDoneInAnEarlierSession) {
    // -1 stands for a tutorial that was not completed. It is less than 3 sessions as well, so
    // comparing the two numbers would not be enough.
    for (const auto& [completed, sessions, isEarlier] : {std::tuple(-1, 3, false), {3, 3, false}, {2, 3, true}}) {
        Statistics statistics;
        statistics.TutorialSessionCompleted = completed;
        statistics.Sessions = sessions;
        EXPECT_EQ(statistics.TutorCompletedOnPrevSession(), isEarlier);
    }
}
