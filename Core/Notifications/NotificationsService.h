#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// Reminds the player of the evening's gift by a note on their desktop, if the game still runs then and they look at something else.
class NotificationsService : public QUELVOAPI::Service::SingletonService<NotificationsService, CBehaviour> {
public:
    // By the device's own clock and in its own time: the evening of the day after this one.
    static DateTime NextReminder(const DateTime& now);

    void Execute() override;

private:
    void Remind();

    DateTime _fireTime;
};

}
