/*
 * Works out where objects lie. Setters store a placement relative to the parent and call Change,
 * which drops the cached results of the object and all below it and asks for a redraw. Getters
 * call Resolve, which computes size and map to the root again when needed, parents first. So
 * invalidating runs down the tree and resolving runs up it, and a resolved object has a resolved
 * parent.
 */
#include "engine/objects/Transform.h"

#include "engine/objects/GameObject.h"
#include "engine/objects/World.h"

#include <numbers>

namespace Engine {

Affine Affine::Turned(float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180, cosine = std::cos(angle), sine = std::sin(angle);
    return {cosine, sine, -sine, cosine, 0, 0};
}

Affine Affine::Inverse() const {
    // Dividing by a determinant of zero is avoided here: the zero map sends each point to the
    // origin instead.
    if (IsFlat()) return {0, 0, 0, 0, 0, 0};
    const float determinant = XX * YY - XY * YX;
    const float xx = YY / determinant, xy = -XY / determinant, yx = -YX / determinant, yy = XX / determinant;
    return {xx, xy, yx, yy, -(xx * X + yx * Y), -(xy * X + yy * Y)};
}

void Transform::SetAnchors(Vec2 min, Vec2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Change();
}

void Transform::SetPivot(Vec2 pivot) {
    _pivot = pivot;
    Change();
}

void Transform::SetPosition(Vec2 position) {
    // Setting an equal value again, as code may do in each frame, keeps the cached results and
    // costs no redraw.
    if (_position == position) return;
    _position = position;
    Change();
}

void Transform::SetSizeDelta(Vec2 size) {
    if (_sizeDelta == size) return;
    _sizeDelta = size;
    Change();
}

void Transform::SetScale(Vec2 scale) {
    if (_scale == scale) return;
    _scale = scale;
    Change();
}

void Transform::SetRotation(float degrees) {
    if (_rotation == degrees) return;
    _rotation = degrees;
    Change();
}

Vec2 Transform::Size() const {
    Resolve();
    return _size;
}

// Only the part that SizeDelta adds is changed. Stretched over a parent 100 wide with a delta of
// -20, the size is 80; asking for 50 gives -20 + 50 - 80 = -50.
void Transform::SetSize(Vec2 size) { SetSizeDelta(_sizeDelta + size - Size()); }

Rect Transform::LocalRect() const {
    Resolve();
    const Vec2 parent = _object.Parent() ? _object.Parent()->Transform.Size() : Vec2{};
    const Vec2 pivot = parent * (_anchorMin + (_anchorMax - _anchorMin) * _pivot) + _position;
    const Vec2 corner = pivot - _size * _pivot;
    return {corner.X, corner.Y, _size.X, _size.Y};
}

void Transform::SetLocalRect(const Rect& rect) {
    const Vec2 position = rect.Position() + rect.Size() * _pivot;
    if (_anchorMin == Vec2{} && _anchorMax == Vec2{} && _sizeDelta == rect.Size() && _position == position) return;
    _anchorMin = _anchorMax = {};
    _sizeDelta = rect.Size();
    _position = position;
    Change();
}

const Affine& Transform::ToRoot() const {
    Resolve();
    return _toRoot;
}

Rect Transform::RootRect() const {
    Resolve();
    // Once turned, any corner may be the outermost, so all four are mapped.
    const Vec2 corners[] = {_toRoot * Vec2{}, _toRoot * Vec2{_size.X, 0}, _toRoot * Vec2{0, _size.Y}, _toRoot * _size};
    Vec2 min = corners[0], max = corners[0];
    for (const Vec2 corner : corners) {
        min = {std::min(min.X, corner.X), std::min(min.Y, corner.Y)};
        max = {std::max(max.X, corner.X), std::max(max.Y, corner.Y)};
    }
    return {min.X, min.Y, max.X - min.X, max.Y - min.Y};
}

Vec2 Transform::RootPosition() const { return ToRoot() * (Size() * _pivot); }

void Transform::SetRootPosition(Vec2 point) {
    const Affine toParent = _object.Parent() ? _object.Parent()->Transform.ToRoot().Inverse() : Affine{};
    // Both points go through the same inverse and only their difference counts, so the anchors
    // needn't be known. Below a flat parent both become zero and the object stays where it is.
    SetPosition(_position + toParent * point - toParent * RootPosition());
}

void Transform::SetRootPlace(Vec2 point, const Affine& toRoot) {
    const Affine own = _object.Parent()->Transform.ToRoot().Inverse() * toRoot;
    const float width = Vec2{own.XX, own.XY}.Length();
    // What is shrunk to nothing, or hangs on such, keeps its own measures for later.
    if (width > 0) {
        // The determinant divided by the width gives the height with its sign, so a mirrored map
        // gets a negative Y scale. The object must have a parent here.
        SetScale({width, (own.XX * own.YY - own.XY * own.YX) / width});
        SetRotation(std::atan2(own.XY, own.XX) * 180 / std::numbers::pi_v<float>);
    }
    SetRootPosition(point);
}

void Transform::Invalidate() const {
    // What hangs on something unresolved is unresolved too.
    if (!_isResolved) return;
    _isResolved = false;
    for (const GameObject* child : _object.Children()) child->Transform.Invalidate();
}

void Transform::Resolve() const {
    if (_isResolved) return;
    Vec2 parentSize;
    Affine parent;
    if (_object.Parent()) {
        const Transform& above = _object.Parent()->Transform;
        above.Resolve();
        parentSize = above._size;
        parent = above._toRoot;
    }
    _size = parentSize * (_anchorMax - _anchorMin) + _sizeDelta;
    // With a parent 200 wide, anchors 0.25 and 0.75, pivot 0.5, position 10 and delta 20, the size
    // is 120, the pivot lies at 200 * 0.5 + 10 = 110 and the left edge at 50.
    const Vec2 pivot = parentSize * (_anchorMin + (_anchorMax - _anchorMin) * _pivot) + _position;
    Affine own{_scale.X, 0, 0, _scale.Y, 0, 0};
    if (_rotation != 0) own = Affine::Turned(_rotation) * own;
    // Scaling and turning happen round the pivot; the last move then puts the origin at the top
    // left corner.
    _toRoot = (parent.Moved(pivot) * own).Moved({-_size.X * _pivot.X, -_size.Y * _pivot.Y});
    _isResolved = true;
}

void Transform::Change() {
    Invalidate();
    World::RequestDraw();
}

}
