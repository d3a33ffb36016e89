#include "screens/quests/LastPresses.h"

#include "engine/objects/World.h"
#include "engine/time/Clock.h"

namespace Wirecat {

namespace {

// While the story fades, and half a second from then on.
constexpr double CatchSeconds = 0.65;
// Presses that follow each other as fast as this are one habit.
constexpr double QuickSeconds = 0.45;

}

void LastPresses::Catch() { GameObject::Create("LastPresses", World::KeptRoot())->AddComponent<LastPresses>(); }

void LastPresses::OnCreate() { CatchFor(CatchSeconds); }

void LastPresses::OnUpdate() {
    if (Clock::Now() >= _end) Object()->Destroy();
}

bool LastPresses::OnPointerDown(const Pointer&) {
    CatchFor(QuickSeconds);
    return true;
}

void LastPresses::CatchFor(double seconds) { _end = std::max(_end, Clock::Now() + seconds); }

}
