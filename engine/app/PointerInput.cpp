/*
 * Turns the pointer's moves, presses and wheel into calls on the components under it. Pick finds
 * the topmost object at a place, and AskUpwards offers the event to it and then to its parents
 * until a component takes it. Press remembers who took it, Move may make a drag of it, and Release
 * ends whichever is under way. Move must come before Press, which works with the position last
 * stored. Answers may destroy objects, so what is kept between calls is held in Refs.
 */
#include "engine/app/PointerInput.h"

#include "engine/time/Clock.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

template <class Call> void Tell(Call call) {
    try {
        call();
    } catch (...) { Log::Exception("A press was answered with an error", std::current_exception()); }
}

template <class Call> void Guard(const Component& component, Call call) {
    try {
        call();
    } catch (...) { Log::Exception("\"" + component.Object()->Name + "\" failed to answer the pointer", std::current_exception()); }
}

}

template <class Ask> Component* PointerInput::AskUpwards(GameObject* object, Ask ask) {
    // We hold on to handles: an answer may destroy what comes next.
    for (Ref<GameObject> next = object; next;) {
        const Ref<GameObject> parent = next->Parent();
        const std::vector<Component*> components(next->Components().begin(), next->Components().end());
        for (Component* component : components) {
            if (!next) break;
            if (!component->IsActive()) continue;
            // An answer that throws leaves this false, so the next component is asked as if this
            // one had declined.
            bool taken = false;
            const Ref<Component> asked = component;
            Guard(*component, [&] { taken = ask(*component); });
            if (taken) return asked.Get();
        }
        next = parent;
    }
    return nullptr;
}

GameObject* PointerInput::Pick(Vec2 position) {
    if (GameObject* found = Pick(*World::KeptRoot(), position)) return found;
    return Pick(*World::SceneRoot(), position);
}

GameObject* PointerInput::Pick(GameObject& object, Vec2 position) {
    // A key that has yet to grow out of nothing can't be pressed.
    if (!object.IsActive() || object.Transform.ToRoot().IsFlat()) return nullptr;
    for (const Component* component : object.Components()) {
        if (component->IsActive() && !component->LetsPointerIn(position)) return nullptr;
    }
    // Children are searched before the object itself, from the last to the first, so that the last
    // one hit wins over its siblings and its parent.
    const auto children = object.Children();
    for (std::size_t i = children.size(); i-- > 0;) {
        if (GameObject* found = Pick(*children[i], position)) return found;
    }
    for (const Component* component : object.Components()) {
        if (component->IsActive() && component->IsHit(position)) return &object;
    }
    return nullptr;
}

void PointerInput::Move(Vec2 position, bool isTouch) {
    _pointer.Delta = _isOver ? position - _pointer.Position : Vec2{};
    _pointer.Position = position;
    _pointer.IsTouch = isTouch;
    _isOver = true;
    // Measured from where the press began: a slip of 12 units is still a press, one of 13 asks for
    // a drag. The object that was pressed is asked, whatever lies under the pointer by now, and if
    // nobody takes it, the next move asks again.
    if (_isPressed && !_dragged && (position - _pointer.Start).Length() > DragThreshold) {
        if (Component* dragged = AskUpwards(_hit.Get(), [&](Component& component) { return component.OnBeginDrag(_pointer); }))
            GiveDrag(dragged);
    }
    if (_dragged && _dragged->IsActive()) Guard(*_dragged, [&] { _dragged->OnDrag(_pointer); });
    Hover(Pick(position));
}

void PointerInput::GiveDrag(Component* component) {
    // It was no press of anything, so whatever lies there now may be pressed at once.
    if (!_isCalledOff) _lastPress = -HastySeconds;
    _dragged = component;
    // A component that was pressed and now drags keeps its press, so Release tells it of both. Any
    // other pressed component gets its OnPointerUp here, and no click follows.
    if (_pressed != component) CallOff();
}

void PointerInput::CallOff() {
    _isCalledOff = true;
    if (const Ref<Component> pressed = std::exchange(_pressed, {})) Guard(*pressed, [&] { pressed->OnPointerUp(_pointer); });
}

void PointerInput::Grab(Component* component) {
    if (!_isPressed || _dragged) return;
    bool takes = false;
    Guard(*component, [&] { takes = component->OnBeginDrag(_pointer); });
    if (takes) GiveDrag(component);
}

bool PointerInput::IsHasty(Vec2 place) const {
    // By the time of play: in a frame that took long nobody has seen anything new.
    const double now = Clock::Now(), pause = now - _meant.Time < LookingSeconds ? HastySeconds : HammeringSeconds;
    if (now - _lastPress >= pause || (place - _meant.Place).Length() >= HastyReach) return false;
    const GameObject* there = Pick(_meant.Place);
    return there != _meant.Hit.Get() && !(there && _meant.Answering && there->IsWithin(*_meant.Answering));
}

void PointerInput::Press() {
    if (_isPressed) return;
    _isPressed = true;
    _isAnswered = false;
    // Must be asked before _lastPress is set, or no time would seem to have passed. Hasty presses
    // renew _lastPress as well but leave _meant alone, so that quick hammering is still compared
    // with the last press that counted.
    _isCalledOff = IsHasty(_pointer.Position);
    _lastPress = Clock::Now();
    _pointer.Start = _pointer.Position;
    _hit = Pick(_pointer.Position);
    // A finger points at what it presses.
    if (_pointer.IsTouch) Hover(_hit.Get());
    Tell([&] { OnPress(_hit.Get()); });
    if (_isCalledOff) return;
    _pressed = AskUpwards(_hit.Get(), [&](Component& component) { return component.OnPointerDown(_pointer); });
    _isAnswered = _pressed != nullptr;
    _meant = {_lastPress, _pointer.Position, _hit, _isAnswered ? _pressed->Object() : nullptr};
}

void PointerInput::Release() {
    if (!_isPressed) return;
    _isPressed = false;
    if (const Ref<Component> pressed = std::exchange(_pressed, {})) {
        Guard(*pressed, [&] { pressed->OnPointerUp(_pointer); });
        // Looked up only now, and the component checked again, because OnPointerUp may have
        // destroyed or disabled it or changed what lies there.
        const GameObject* under = Pick(_pointer.Position);
        if (pressed && pressed->IsActive() && under && under->IsWithin(*pressed->Object())) {
            Guard(*pressed, [&] { pressed->OnPointerClick(_pointer); });
        }
    }
    const Ref<Component> dragged = std::exchange(_dragged, {});
    if (dragged) Guard(*dragged, [&] { dragged->OnEndDrag(_pointer); });
    if (!dragged && !_isCalledOff) Tell([&] { OnClick(); });
    if (_pointer.IsTouch) Leave();
}

void PointerInput::Turn(float wheel) {
    _pointer.Wheel = wheel;
    AskUpwards(Pick(_pointer.Position), [&](Component& component) { return component.OnWheel(_pointer); });
    _pointer.Wheel = 0;
}

void PointerInput::PressSecondary() {
    if (_isPressed) return;
    AskUpwards(Pick(_pointer.Position), [&](Component& component) { return component.OnSecondaryClick(_pointer); });
}

Cursor PointerInput::HoverCursor() const {
    for (const Ref<GameObject>& object : _hovered) {
        if (!object) continue;
        for (const Component* component : object->Components()) {
            const Cursor cursor = component->IsActive() ? component->HoverCursor() : Cursor::Arrow;
            if (cursor != Cursor::Arrow) return cursor;
        }
    }
    return Cursor::Arrow;
}

bool PointerInput::IsPressedOn(const GameObject& object) const { return _isPressed && _hit && _hit->IsWithin(object); }

void PointerInput::LookAgain() {
    if (_isOver && !_isPressed) Hover(Pick(_pointer.Position));
}

void PointerInput::Leave() {
    _isOver = false;
    Hover(nullptr);
}

void PointerInput::Hover(GameObject* target) {
    // A finger that isn't down points at nothing.
    if (_pointer.IsTouch && !_isPressed) target = nullptr;
    std::vector<Ref<GameObject>> now;
    for (GameObject* object = target; object; object = object->Parent()) now.emplace_back(object);
    const auto tell = [&](const std::vector<Ref<GameObject>>& objects, const std::vector<Ref<GameObject>>& others, auto call) {
        for (const Ref<GameObject>& object : objects) {
            // Objects in both lists are skipped: when the pointer goes from one child to its
            // sibling, their common parent is neither left nor entered.
            if (!object || std::ranges::find(others, object) != others.end()) continue;
            const std::vector<Component*> components(object->Components().begin(), object->Components().end());
            for (Component* component : components) {
                if (object && component->IsActive()) Guard(*component, [&] { (component->*call)(_pointer); });
            }
        }
    };
    const auto before = std::exchange(_hovered, now);
    tell(before, now, &Component::OnPointerExit);
    tell(now, before, &Component::OnPointerEnter);
}

}
