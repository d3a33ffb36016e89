#include "screens/rooms/IdleLife.h"

#include "engine/time/Waits.h"
#include "engine/values/Random.h"
#include "engine/world/Camera.h"

namespace Wirecat {

namespace {

constexpr float ShortestRest = 9, LongestRest = 20;
constexpr double FlickSeconds = 0.12;

}

void IdleLife::OnStart() {
    _drop->Play();
    StartRoutine(FlickEars());
}

Routine IdleLife::FlickEars() {
    for (;;) {
        co_await Seconds(Random::Global().Float(ShortestRest, LongestRest));
        const Ref<Sprite> cat = Random::Global().Pick(_cats);
        if (!cat->IsActive() || !Camera::Of(*cat->Object())->Sees(*cat->Object())) continue;
        const std::string asleep = cat->Name();
        cat->SetName(asleep + "-ear");
        co_await Seconds(FlickSeconds);
        cat->SetName(asleep);
    }
}

}
