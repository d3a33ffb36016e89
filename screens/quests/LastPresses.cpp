#include "screens/quests/LastPresses.h"

#include "engine/objects/World.h"
#include "foundation/time/TimeService.h"

namespace Wirecat {

namespace {

// While the story fades, and half a second from then on.
constexpr float CatchSeconds = 0.65f;

}

void LastPresses::Catch() { GameObject::Create("LastPresses", World::KeptRoot())->AddComponent<LastPresses>(); }

void LastPresses::OnStart() {
    TimeService::Delay(
        CatchSeconds, [this] { Object()->Destroy(); }, this);
}

}
