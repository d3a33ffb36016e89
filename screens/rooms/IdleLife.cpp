/*
 * Starts the drop's animation and an endless routine that rests for 9 to 20 seconds, picks a cat
 * and swaps its picture for the one ending in "-ear" for 0.12 seconds. A single routine serves all
 * the cats, so two flicks can't overlap.
 */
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
        const bool isBusy = cat->GetComponent<Animation>()->IsPlaying();
        // A cat that is busy, inactive or out of the camera's sight is passed over, and a whole
        // new rest begins.
        if (isBusy || !cat->IsActive() || !Camera::Of(*cat->Object())->Sees(*cat->Object())) continue;
        const std::string asleep = cat->Name(), flicking = asleep + "-ear";
        cat->SetName(flicking);
        co_await Seconds(FlickSeconds);
        // Somebody may have pressed it meanwhile.
        if (cat->Name() == flicking) cat->SetName(asleep);
    }
}

}
