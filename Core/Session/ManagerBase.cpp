/*
 * Both readings pass the world time through the calendar in the player's own statistics.
 */
#include "Core/Session/ManagerBase.h"

#include "Core/Statistics/Statistics.h"

namespace Wirecat::Core::Managers {

DateTime ManagerBase::TimeNow() const { return User().Statistics->Calendar.Follow(WorldTime()); }
DateTime ManagerBase::Today() const { return User().Statistics->Calendar.FollowDay(WorldTime()); }

}
