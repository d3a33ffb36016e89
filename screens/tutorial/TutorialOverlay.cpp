#include "screens/tutorial/TutorialOverlay.h"

#include "engine/app/PointerInput.h"
#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "engine/world/Camera.h"
#include "foundation/ui/PrefabsController.h"

namespace Wirecat {

namespace {

constexpr float LookSeconds = 0.2f;
// A window that comes and goes covers things for a moment.
constexpr int Patience = 2;
constexpr std::string_view GreyKey = "ui-key-off";
constexpr float FadeInSeconds = 0.3f, FadeOutSeconds = 0.15f;

// The window that an object belongs to; null for the scene itself.
const GameObject* WindowOf(const GameObject* object) {
    const PrefabsController* windows = PrefabsController::Instance.Get();
    while (object && !(windows && object->Parent() == windows->Object())) object = object->Parent();
    return object;
}

bool IsFaded(const GameObject& object) {
    const auto isGone = [](const CanvasGroup* group) { return group && group->Alpha() == 0; };
    for (const GameObject* above = &object; above; above = above->Parent()) {
        if (above->Transform.Scale() == Vec2{} || isGone(above->GetComponent<CanvasGroup>())) return true;
    }
    return false;
}

// The middle of the object, or what is nearest to it on the screen.
Vec2 PlaceOnScreen(const GameObject& object) {
    const Vec2 middle = object.Transform.RootRect().Center(), size = World::Size();
    return {std::clamp(middle.X, 1.0f, size.X - 1), std::clamp(middle.Y, 1.0f, size.Y - 1)};
}

}

void TutorialOverlay::OnStart() {
    auto* group = GetComponent<CanvasGroup>();
    group->SetAlpha(0);
    Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, FadeInSeconds);
    Interval(LookSeconds, [this] {
        _vainLooks = LookForTargets() ? 0 : _vainLooks + 1;
        if (_vainLooks >= Patience) Leave();
    });
}

void TutorialOverlay::Leave() {
    if (_isLeaving) return;
    _isLeaving = true;
    auto* group = GetComponent<CanvasGroup>();
    Tween::KillAll(group);
    // While it fades it no longer counts as the window on top.
    group->BlocksPointer = false;
    Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, FadeOutSeconds).OnComplete([this] { DestroyMySelf(); });
}

void TutorialOverlay::Finish() {
    if (_isLeaving) return;
    Leave();
    OnDone();
}

GameObject* TutorialOverlay::LookThrough(Vec2 place) {
    _isLookingThrough = true;
    GameObject* found = PointerInput::Pick(place);
    _isLookingThrough = false;
    return found;
}

bool TutorialOverlay::IsInView(const GameObject& target) {
    return target.IsActive() && !IsFaded(target) && WindowOf(LookThrough(PlaceOnScreen(target))) == WindowOf(&target);
}

bool TutorialOverlay::IsWithinReach(const GameObject& target) {
    const Vec2 place = PlaceOnScreen(target);
    if (!target.IsActive() || IsFaded(target) || place != target.Transform.RootRect().Center()) return false;
    const GameObject* hit = LookThrough(place);
    if (!Meets(hit, target)) return false;
    const auto* control = hit->GetComponent<Control>();
    if (!control) control = hit->GetComponentInParents<Control>();
    // Some grey keys can be pressed, but only say why they do nothing.
    return !control || (control->IsWorking() && control->Look() != GreyKey);
}

bool TutorialOverlay::Meets(const GameObject* hit, const GameObject& target) {
    // Presses beside all objects of the world go to the camera.
    return hit && !hit->GetComponent<Camera>() && (hit->IsWithin(target) || target.IsWithin(*hit));
}

}
