/*
 * Lays a group's opacity or a mask's clip over what is drawn between OnDraw and OnDrawn; each push
 * needs its pop. Whether an object works or shows is found by walking up its parents instead.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/draw/Painter.h"
#include "engine/objects/World.h"

namespace Engine {

void CanvasGroup::SetAlpha(float alpha) {
    if (_alpha == alpha) return;
    _alpha = alpha;
    World::RequestDraw();
}

namespace {

// Begins with the object itself and passes over disabled groups. Callers ask for the hindrance, so
// an object without groups works and shows.
bool HangsOn(const GameObject& object, bool (*isSo)(const CanvasGroup&)) {
    for (const GameObject* above = &object; above; above = above->Parent()) {
        const auto* group = above->GetComponent<CanvasGroup>();
        if (group && group->IsEnabled() && isSo(*group)) return true;
    }
    return false;
}

}

bool CanvasGroup::LetsWork(const GameObject& object) {
    return !HangsOn(object, [](const CanvasGroup& group) { return !group.Interactable; });
}
bool CanvasGroup::Shows(const GameObject& object) {
    return !HangsOn(object, [](const CanvasGroup& group) { return group._alpha <= 0; });
}

void CanvasGroup::OnDraw(Painter& painter) { painter.PushOpacity(_alpha); }
void CanvasGroup::OnDrawn(Painter& painter) { painter.PopOpacity(); }

void RectMask::OnDraw(Painter& painter) { painter.PushClip(Object()->Transform.RootRect()); }
void RectMask::OnDrawn(Painter& painter) { painter.PopClip(); }
bool RectMask::LetsPointerIn(Vec2 point) const { return Object()->Transform.RootRect().Contains(point); }

}
