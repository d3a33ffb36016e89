#pragma once

#include "engine/objects/Event.h"
#include "engine/time/Routine.h"
#include "engine/values/Geometry.h"

namespace Engine {

class GameObject;
class Painter;

// The one pointer that there is: the primary mouse button or a finger. Places are in the root's units.
struct Pointer {
    Vec2 Position;
    // The way since the last event of this kind.
    Vec2 Delta;
    // Where it was pressed.
    Vec2 Start;
    // The wheel's turn: up is positive.
    float Wheel = 0;
    // A finger, which cannot hover.
    bool IsTouch = false;
};

// How the mouse looks: as ever, over what can be pressed, and over what can be written in.
enum class Cursor { Arrow, Hand, Beam };

// What an object can do. A component is made by its object (AddComponent, or a layout) and dies with it.
//
// The engine calls it in this order: OnCreate and OnEnable before the maker's call returns (for an inactive object, when
// it is first activated); OnStart before its first update, when the maker has bound it; then every frame OnUpdate and
// OnLateUpdate; OnDisable, which ends its routines; OnDestroy.
class Component : public Listener {
public:
    virtual ~Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    GameObject* Object() const { return _object; }
    // Its own switch. It is active when its object is as well, with all that this hangs on.
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsActive() const { return _isActive; }

    // Starts a routine that ends when this is disabled or destroyed. One that is switched off starts none, and the log says so.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();

    template <class T> T* GetComponent() const;

protected:
    Component() = default;

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnUpdate() { _wantsUpdate = false; }
    virtual void OnLateUpdate() { _wantsLateUpdate = false; }
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    // A child came, went or changed its place among the others.
    virtual void OnChildrenChanged() {}

    // How large it wants to be when it may be as large as the given room (which may be infinite); nothing when it has no
    // wish of its own.
    virtual std::optional<Vec2> PreferredSize(Vec2) const { return std::nullopt; }

    // What a person reads on it.
    virtual std::string ShownText() const { return {}; }

    // Whether it changes how the object's other components are drawn, and so has to come before them.
    virtual bool ComesFirst() const { return false; }
    // Draws itself, below its children.
    virtual void OnDraw(Painter&) {}
    // Called after the children: ends what OnDraw began for them, such as a mask.
    virtual void OnDrawn(Painter&) {}
    // Whether the pointer at this place of the root may reach this object and what hangs on it.
    virtual bool LetsPointerIn(Vec2) const { return true; }
    // Whether this stops the pointer there.
    virtual bool IsHit(Vec2) const { return false; }

    // The topmost object under the pointer is asked first, then those that it hangs on, until one answers true. That one
    // also gets the pointer's release, wherever it happens, and the click when it happens over it.
    virtual bool OnPointerDown(const Pointer&) { return false; }
    virtual void OnPointerUp(const Pointer&) {}
    virtual void OnPointerClick(const Pointer&) {}
    // The mouse's other button: a quicker way to what a long press does. Asked as for a press.
    virtual bool OnSecondaryClick(const Pointer&) { return false; }
    // These go to the target and all that it hangs on.
    virtual void OnPointerEnter(const Pointer&) {}
    virtual void OnPointerExit(const Pointer&) {}
    // Whoever answers true gets the drag until its end, and the press underneath is called off.
    virtual bool OnBeginDrag(const Pointer&) { return false; }
    virtual void OnDrag(const Pointer&) {}
    virtual void OnEndDrag(const Pointer&) {}
    virtual bool OnWheel(const Pointer&) { return false; }
    // How the mouse looks over it, unless what lies on top knows better.
    virtual Cursor HoverCursor() const { return Cursor::Arrow; }

private:
    friend class GameObject;
    friend class World;
    friend class PointerInput;
    friend class Driver;
    friend class LayoutGroup;

    GameObject* _object = nullptr;
    bool _enabled = true;
    bool _isCreated = false;
    bool _isActive = false;
    bool _isStarted = false;
    bool _isListed = false;
    bool _wantsUpdate = true;
    bool _wantsLateUpdate = true;
    bool _hasRoutines = false;
};

}
