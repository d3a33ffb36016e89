/*
 * Shows a part of the world by moving and scaling its own object, under which the sprites are
 * found. Requests to look or zoom are fitted to the edges, kept as position and size, and turned
 * into the transform by `Apply`; `OnLateUpdate` repeats this when the screen has changed. Drawing
 * and picking rest on the order made in `Sprites`, which is kept until `SortAgain` discards it.
 */
#include "engine/world/Camera.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"

namespace Engine {

void Camera::OnCreate() {
    Transform& transform = Object()->Transform;
    transform.SetAnchors({}, {});
    transform.SetPivot({});
    transform.SetSizeDelta({});
}

void Camera::OnEnable() {
    if (_world) {
        const Rect seen = _world->Transform.RootRect();
        const Vec2 corner = ToWorld(seen.Position()), other = ToWorld({seen.Right(), seen.Bottom()});
        _edges = {corner.X, corner.Y, other.X - corner.X, other.Y - corner.Y};
    }
    Look(_position, _size);
}

float Camera::Fit(float size) const {
    if (_edges.Width <= 0) return size;
    // With an own size of 5, edges of 4000 by 1000 and a screen of 2000 by 1000 allow 10 and 5, so
    // 8 becomes 5.
    return std::min({size, _ownSize * _edges.Width / Screen().X, _ownSize * _edges.Height / Screen().Y});
}

void Camera::Look(Vec2 position, float size) {
    size = Fit(size);
    if (_edges.Width > 0) {
        const Vec2 reach = Screen() / ScaleAt(size) / 2;
        // The near edge wins if the view is wider than the edges; std::clamp doesn't allow such
        // crossed bounds.
        position.X = std::max(_edges.X + reach.X, std::min(position.X, _edges.Right() - reach.X));
        position.Y = std::max(_edges.Y + reach.Y, std::min(position.Y, _edges.Bottom() - reach.Y));
    }
    // What only moves does so by whole pixels: it stays as sharp as it is, and most of it needn't be drawn again.
    const bool onlyMoves = size == _size;
    _position = position;
    _size = size;
    Apply(onlyMoves);
}

void Camera::Zoom(float size, Vec2 around) {
    size = Fit(size);
    // The point is noted before the transform changes. If it lies 100 right of the middle and the
    // new scale is 2, the camera looks 50 left of it, unless the edges push it back.
    const Vec2 kept = ToWorld(around), fromMiddle = around - Object()->Parent()->Transform.ToRoot() * (Screen() / 2);
    Look(kept - fromMiddle / ScaleAt(size), size);
}

void Camera::Apply(bool onWholePixels) {
    _screen = Screen();
    const float scale = ScaleAt(_size);
    // Puts `_position` in the middle: with a screen of 1000, position 300 and scale 2 the corner
    // is -100, and -100 + 600 is 500.
    Vec2 corner = _screen / 2 - _position * scale;
    if (onWholePixels) {
        const float pixels = Canvas::Instance->PixelsPerUnit();
        corner = {std::round(corner.X * pixels) / pixels, std::round(corner.Y * pixels) / pixels};
    }
    Object()->Transform.SetScale({scale, scale});
    Object()->Transform.SetPosition(corner);
}

void Camera::OnLateUpdate() {
    if (_screen != Screen()) Look(_position, _size);
    // Stored before the call, so several changes between two updates are told at most once, and
    // one made by the handler is told next time.
    if (std::exchange(_toldSize, _size) != _size) OnSizeChanged(_size);
}

bool Camera::Sees(const GameObject& object, float margin) const {
    if (!IsEnabled()) return false;
    // The margin is a share of the screen taken off at each side: 0.1 leaves the middle 80%.
    const Vec2 corner = Object()->Parent()->Transform.ToRoot() * (_screen * margin), size = _screen * (1 - 2 * margin);
    return object.Transform.RootRect().Overlaps({corner.X, corner.Y, size.X, size.Y});
}

const Collider* Camera::Pick(Vec2 point) const {
    // Called for the ranks it renews, not for the list.
    Sprites();
    const Collider* top = nullptr;
    for (const Collider* collider : _colliders) {
        const bool answers = (ClickableLayers >> collider->Layer & 1) != 0 && collider->Covers(point);
        if (answers && (!top || collider->Rank() > top->Rank())) top = collider;
    }
    return top;
}

void Camera::SortAgain() {
    _isSorted = false;
    World::RequestDraw();
}

const std::vector<Sprite*>& Camera::Sprites() const {
    if (std::exchange(_isSorted, true)) return _sprites;
    _sprites = Object()->GetComponentsInChildren<Sprite>();
    std::erase_if(_sprites, [](const Sprite* sprite) { return !sprite->IsActive(); });
    std::vector<std::pair<int, Sprite*>> numbered;
    // The order is worked out once for each sprite instead of at each comparison; equal orders
    // keep the sequence in which they were found.
    for (Sprite* sprite : _sprites) numbered.emplace_back(sprite->WholeOrder(), sprite);
    std::ranges::stable_sort(numbered, {}, &std::pair<int, Sprite*>::first);
    for (std::size_t i = 0; i < numbered.size(); i++) {
        _sprites[i] = numbered[i].second;
        _sprites[i]->_rank = static_cast<int>(i);
    }
    // An empty place has its rank as well, because it can be pressed.
    std::erase_if(_sprites, [](const Sprite* sprite) { return !sprite->Shown(); });
    return _sprites;
}

void Camera::OnDraw(Painter& painter) {
    Canvas& canvas = *Canvas::Instance;
    // Lower ranks come first and are covered by later ones, which is why `Pick` takes the highest.
    for (const Sprite* sprite : Sprites()) {
        const Transform& transform = sprite->Object()->Transform;
        const Color tint = sprite->WholeTint();
        // The pixels of what is out of sight needn't even be unpacked.
        if (tint.A > 0 && transform.RootRect().Overlaps(painter.Clip())) canvas.DrawSprite(*sprite->Shown(), transform.ToRoot(), tint);
    }
}

}
