#pragma once

#include "engine/values/Geometry.h"

namespace Engine {

// Maps points from one space to another: turned, scaled and moved.
struct Affine {
    float XX = 1, XY = 0, YX = 0, YY = 1, X = 0, Y = 0;

    // Clockwise, round the origin.
    static Affine Turned(float degrees);
    constexpr Vec2 operator*(Vec2 point) const { return {XX * point.X + YX * point.Y + X, XY * point.X + YY * point.Y + Y}; }
    constexpr Affine operator*(const Affine& inner) const {
        return {XX * inner.XX + YX * inner.XY, XY * inner.XX + YY * inner.XY,   XX * inner.YX + YX * inner.YY,
                XY * inner.YX + YY * inner.YY, XX * inner.X + YX * inner.Y + X, XY * inner.X + YY * inner.Y + Y};
    }
    constexpr Affine Moved(Vec2 by) const { return *this * Affine{1, 0, 0, 1, by.X, by.Y}; }
    Affine Inverse() const;
    // Straight rectangles stay straight.
    constexpr bool IsStraight() const { return XY == 0 && YX == 0; }
    // All points fall into one line or spot, so none can be told from the next.
    constexpr bool IsFlat() const { return XX * YY == XY * YX; }
};

class GameObject;

// Where an object is: a rectangle that hangs by anchors on its parent's. The anchors are fractions of the parent's
// rectangle; between them the object stretches, and SizeDelta is added. Position is the place of the pivot, from the
// point between the anchors that corresponds to it. Objects of the world simply have no size and a position.
class Transform {
public:
    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return _pivot; }
    void SetPivot(Vec2 pivot);
    Vec2 Position() const { return _position; }
    void SetPosition(Vec2 position);
    Vec2 SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vec2 size);
    Vec2 Scale() const { return _scale; }
    void SetScale(Vec2 scale);
    // Degrees, clockwise.
    float Rotation() const { return _rotation; }
    void SetRotation(float degrees);

    // The size that results, in units.
    Vec2 Size() const;
    // Changes the size along both axes, or one, whatever the anchors.
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize({width, Size().Y}); }
    void SetHeight(float height) { SetSize({Size().X, height}); }
    // The rectangle in the parent's space, whose origin is the parent's top left corner; unturned and unscaled.
    Rect LocalRect() const;
    // Puts it there by its top left corner, anchored to the parent's.
    void SetLocalRect(const Rect& rect);

    // From the object's own space, whose origin is its top left corner, to that of the root.
    const Affine& ToRoot() const;
    // The straight rectangle around it in the root's space.
    Rect RootRect() const;
    // Moves it so that its pivot lies there.
    void SetRootPosition(Vec2 point);
    Vec2 RootPosition() const;

    // Forgets what was computed, here and below.
    void Invalidate() const;

private:
    friend class GameObject;
    explicit Transform(GameObject& object) : _object(object) {}

    // Puts the pivot there, and makes it as large and as turned on screen as this maps it.
    void SetRootPlace(Vec2 point, const Affine& toRoot);
    void Resolve() const;
    void Change();

    GameObject& _object;
    Vec2 _anchorMin, _anchorMax, _pivot{0.5f, 0.5f}, _position, _sizeDelta, _scale{1, 1};
    float _rotation = 0;

    mutable bool _isResolved = false;
    mutable Vec2 _size;
    mutable Affine _toRoot;
};

}
