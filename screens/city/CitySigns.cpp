/*
 * Turns the camera's size into one yes or no, fades the signs by it and passes it on through
 * OnSeen, by which the houses switch their colliders.
 */
#include "screens/city/CitySigns.h"

#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

namespace {

constexpr float FadeSeconds = 0.3f;

}

void CitySigns::OnStart() {
    MainCameraFocus& camera = *MainCameraFocus::Instance;
    camera.OnOrtoSizeChange.Add(this, &CitySigns::Follow);
    auto& group = *GetComponent<CanvasGroup>();
    group.SetAlpha(0);
    group.BlocksPointer = false;
    Follow(camera.GetCamera()->Size());
}

// The sign must lie below a CitySigns. The house takes the present state at once, since OnSeen
// tells of changes only.
void CitySigns::Follow(const Component& sign, Collider& house) {
    auto* signs = sign.Object()->GetComponentInParents<CitySigns>();
    house.SetEnabled(signs->IsSeen());
    signs->OnSeen.Add(&house, [&house](bool isSeen) {
        // While it is off, it doesn't hear that the pointer has left.
        if (!isSeen) house.OnPointedAt(false);
        house.SetEnabled(isSeen);
    });
}

void CitySigns::Follow(float size) {
    const bool isSeen = size >= _nearest;
    // The camera reports each change of size; only crossing _nearest goes further, so a running
    // fade isn't begun anew.
    if (std::exchange(_isSeen, isSeen) == isSeen) return;
    auto* group = GetComponent<CanvasGroup>();
    group->BlocksPointer = isSeen;
    OnSeen(isSeen);
    _fade.Kill();
    _fade = Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, isSeen ? 1 : 0, FadeSeconds);
}

}
