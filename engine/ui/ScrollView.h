#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// A window onto content that is larger than itself. It is dragged, glides on when it is let go, gives way a little beyond its
// ends, and follows the wheel. Where the content fits, it stands still and leaves the pointer to what it lies on. Of scroll
// views in each other the innermost that can move in the drag's direction takes it. Disabled, it keeps its place.
//
// Places are counted from the content's beginning: 0 is its top or left end. A RectMask beside it cuts off what stands out.
class ScrollView : public Component {
public:
    bool Horizontal = false;
    bool Vertical = true;
    // How fast the content moves, in units a second. It may be set, to push it.
    Vec2 Velocity;

    // The new normalised position.
    Event<Vec2> OnScroll;
    Event<> OnDragStart;
    Event<> OnDragEnd;

    GameObject* Content() const { return _content.Get(); }
    void SetContent(GameObject* content);
    // How many units of the content lie before the window, and how many can.
    Vec2 Offset() const;
    Vec2 Range() const;
    // Puts it there at once. A glide ends.
    void SetOffset(Vec2 offset);
    void GlideTo(Vec2 offset);
    // Makes up for content that came or went before what is seen: a drag or a glide goes on as if nothing had happened.
    void Shift(Vec2 by);
    // Glides no further than it takes to see the object whole.
    void Reveal(const GameObject& object);

    // From 0 at the beginning to 1 at the end, along both axes; 0 where the content fits.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position) { SetOffset(position * Range()); }

    static void Members(auto& type) {
        type.Field("horizontal", &ScrollView::Horizontal).Field("vertical", &ScrollView::Vertical).Field("content", &ScrollView::_content);
    }

protected:
    void OnCreate() override { SetContent(_content.Get()); }
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    bool IsHit(Vec2 point) const override;
    bool OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;
    bool OnWheel(const Pointer& pointer) override;

private:
    Vec2 ToOwn(Vec2 rootPoint) const;
    void Put(Vec2 offset);
    // Whether it could go on along an axis in a direction.
    bool CanMove(bool alongX, float by) const;

    Ref<GameObject> _content;
    bool _isDragged = false;
    // Where the drag began, and where the content was then.
    Vec2 _dragStart, _dragOffset;
    // What a glide or the wheel leads to.
    std::optional<Vec2> _goal;
    Vec2 _lastOffset, _toldPosition;
};

}
