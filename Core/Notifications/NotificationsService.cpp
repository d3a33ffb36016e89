/*
 * Looks at the clock every half minute and, in the hour from 19:00 local time, puts one of a few
 * notes on the desktop unless the game's window has the focus. The time of the next note moves on
 * by whole days before that is tested, so a day that was missed is skipped.
 */
#include "Core/Notifications/NotificationsService.h"

#include "engine/app/App.h"
#include "engine/app/Desktop.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core {

namespace {

constexpr int ReminderHour = 19;
constexpr float LookSeconds = 30;
constexpr std::array Reminders{"NOTIFICATIONS/lights", "NOTIFICATIONS/cat", "NOTIFICATIONS/tabbert", "NOTIFICATIONS/nine"};

}

// Started on Monday, whether at 08:00 or at 23:00, the first one is due on Tuesday at 19:00.
DateTime NotificationsService::NextReminder(const DateTime& now) {
    return now.ToLocal().Date() + TimeSpan::FromDays(1) + TimeSpan::FromHours(ReminderHour);
}

void NotificationsService::Execute() {
    _fireTime = NextReminder(Clock::UtcNow());
    Interval(LookSeconds, [this] { Remind(); });
}

void NotificationsService::Remind() {
    const DateTime now = Clock::UtcNow().ToLocal();
    if (now < _fireTime) return;
    while (_fireTime <= now) _fireTime += TimeSpan::FromDays(1);
    // A computer that was asleep in the evening doesn't make up for it at night.
    if (now.Hour() != ReminderHour || App::Instance->Screen().HasFocus()) return;
    Desktop::Notify(QuelvoLocalization::Translate("NOTIFICATIONS/title"), QuelvoLocalization::Translate(Random::Global().Pick(Reminders)));
}

}
