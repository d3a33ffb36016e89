#include "screens/quests/LastPresses.h"

#include "engine/objects/World.h"
#include "foundation/time/TimeService.h"

namespace Wirecat {

namespace {

constexpr float CatchSeconds = 0.5f;

}

void LastPresses::Catch() { GameObject::Create("LastPresses", World::KeptRoot())->AddComponent<LastPresses>(); }

void LastPresses::OnStart() {
    TimeService::Delay(
        CatchSeconds, [this] { Object()->Destroy(); }, this);
}

}
