/*
 * Sets the device's clock by hand and checks how a purse gains a note a week and what can be paid
 * from it. The fixture fills the purse once at the start. The tests then choose a day counted from
 * that start, call Fill again where a later start of the game is meant, and read the balance.
 */
#include "Core/Purchasing/Purse.h"

#include "Core/PlayerTest.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "engine/time/Clock.h"

using namespace Wirecat;
using Core::Purchasing::Purse;

namespace {

struct PurseTest : PlayerTest {
    Purse Notes{*User};

    PurseTest() { Notes.Fill(); }
    // What the device's clock shows from now on.
    void SetDay(double day) { Clock::Reset((Begin + TimeSpan::FromDays(day) - DateTime::Utc(1970, 1, 1)).TotalMilliseconds()); }

    const DateTime Begin = Clock::UtcNow();
};

}

TEST_F(PurseTest, ANoteComesEachWeekAndWhatIsNotSpentIsKept) {
    EXPECT_EQ(Notes.Balance(), 1);
    EXPECT_FALSE(Notes.TryPay(1.99));
    EXPECT_TRUE(Notes.TryPay(0.99));
    EXPECT_DOUBLE_EQ(Notes.Balance(), 0.01);
    SetDay(6);
    EXPECT_EQ(Notes.TimeToNextNote(), TimeSpan::FromDays(1));
    // Notes fell due on days 7 and 14, so 0.01 grows to 2.01 without another Fill, and the next
    // one is due on day 21.
    SetDay(15);
    EXPECT_DOUBLE_EQ(Notes.Balance(), 2.01);
    EXPECT_EQ(Notes.TimeToNextNote(), TimeSpan::FromDays(6));
    // A later start begins nothing anew.
    Notes.Fill();
    EXPECT_TRUE(Notes.TryPay(1.99));
    EXPECT_DOUBLE_EQ(Notes.Balance(), 0.02);
}

TEST_F(PurseTest, AClockThatIsTurnedBringsNoWeekTwiceAndTakesNoneAway) {
    SetDay(365);
    Notes.Fill();
    EXPECT_EQ(Notes.Balance(), 5) << "a month's at most";
    for (const double day : {0.0, 365.0, 1.0, 365.0}) {
        SetDay(day);
        Notes.Fill();
        EXPECT_EQ(Notes.Balance(), 5) << day;
    }
    // Whose clock was ahead by mistake waits no longer than others.
    SetDay(2);
    // Filling at the earlier time counts the week from there: day 10 is over seven days after day
    // 2, so one note comes.
    Notes.Fill();
    SetDay(10);
    EXPECT_EQ(Notes.Balance(), 6);
}
