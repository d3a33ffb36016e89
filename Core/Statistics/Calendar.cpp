/*
 * Both read the server's clock, and both move the calendar's stored state on.
 */
#include "Core/Statistics/Calendar.h"

#include "foundation/time/ServerTime.h"

namespace Wirecat::Core::UserSystem::StatisticsSystem {

DateTime Calendar::Now() { return Follow(ServerTime::Now()); }
DateTime Calendar::Today() { return FollowDay(ServerTime::Now()); }

}
