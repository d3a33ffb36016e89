/*
 * Keeps the camera's view on a canvas and repaints only the rectangles that have changed. Each
 * Draw first makes sure that the canvases fit the screen, then shifts the old picture along with
 * the camera, then compares every sprite with its remembered look, and at last repaints what was
 * gathered in _changed. The order matters: Follow moves the remembered looks too, so that Compare
 * finds only the sprites that changed by themselves. Areas are in pixels of the screen, transforms
 * in the root's units, with _scale between them.
 */
#include "engine/world/WorldPicture.h"

#include "engine/draw/Canvas.h"

#include <unordered_map>

namespace Engine {

namespace {

// Rounding moves nothing by as much, in pixels.
constexpr float Near = 0.02f;
// When the camera moves by more of the screen than this, everything is drawn again.
constexpr float LargestStep = 0.25f;
// Where the world has nothing.
constexpr Color Night{0x0B, 0x1B, 0x22, 0xFF};

bool IsNear(float a, float b) { return std::abs(a - b) < Near; }

}

// The canvases belong to this object and are given back through the painter, which must therefore
// still exist.
WorldPicture::~WorldPicture() {
    if (!_painter) return;
    for (const TextureId canvas : _canvases) _painter->DestroyTexture(canvas);
}

void WorldPicture::Draw(Painter& painter, const Affine& eye, std::span<Sprite* const> sprites) {
    Prepare(painter);
    Follow(eye);
    Compare(sprites);
    Redraw();
    painter.CopyCanvas(_canvases[0]);
}

void WorldPicture::Prepare(Painter& painter) {
    const float scale = painter.Scale();
    const Rect& root = painter.Clip();
    const Rect screen{0, 0, std::round(root.Width * scale), std::round(root.Height * scale)};
    if (_painter && screen == _screen && scale == _scale) return;
    for (TextureId& canvas : _canvases) {
        if (_painter) painter.DestroyTexture(canvas);
        canvas = painter.CreateCanvas();
    }
    _painter = &painter;
    _screen = screen;
    _scale = scale;
    // An eye of zeros has another scale than one that shows anything, so Follow marks the whole
    // screen and the new canvases get filled.
    _eye = {0, 0, 0, 0, 0, 0};
}

void WorldPicture::Follow(const Affine& eye) {
    const Vec2 step = Vec2{eye.X - _eye.X, eye.Y - _eye.Y} * _scale, whole{std::round(step.X), std::round(step.Y)};
    // Old pixels can be used again only if the scale is the same and the shift comes to whole
    // pixels. At a scale of 2, a move by 5 units is 10 pixels and will do; a move by 5.2 is 10.4
    // and won't.
    const bool onlyMoved = eye.XX == _eye.XX && eye.YY == _eye.YY && IsNear(step.X, whole.X) && IsNear(step.Y, whole.Y) &&
                           std::abs(whole.X) < _screen.Width * LargestStep && std::abs(whole.Y) < _screen.Height * LargestStep;
    _eye = eye;
    if (!onlyMoved) {
        _changed = {_screen};
        return;
    }
    if (whole == Vec2{}) return;
    // The shifted copy goes to the second canvas, and the swap makes that one the current picture.
    _painter->DrawOn(_canvases[1], [&] { _painter->CopyCanvas(_canvases[0], whole); });
    std::swap(_canvases[0], _canvases[1]);
    for (auto& [sprite, look] : _looks) {
        look.ToRoot.X += step.X / _scale;
        look.ToRoot.Y += step.Y / _scale;
        look.Area.X += whole.X;
        look.Area.Y += whole.Y;
    }
    // A shift by 10 to the right on a screen of 800 by 600 bares the strip 0, 0, 10, 600.
    if (whole.X != 0) Change({whole.X > 0 ? 0 : _screen.Width + whole.X, 0, std::abs(whole.X), _screen.Height});
    if (whole.Y != 0) {
        // If it also went down by 5, this strip is 10, 0, 790, 5: the corner already belongs to
        // the first one.
        Change({std::max(0.0f, whole.X), whole.Y > 0 ? 0 : _screen.Height + whole.Y, _screen.Width - std::abs(whole.X), std::abs(whole.Y)});
    }
}

WorldPicture::Look WorldPicture::LookOf(const Sprite& sprite) const {
    const Transform& transform = sprite.Object()->Transform;
    const Rect place = transform.RootRect();
    // A pixel more to each side, into which smoothed edges reach.
    const float left = std::floor(place.X * _scale) - 1, top = std::floor(place.Y * _scale) - 1;
    // From 10.3 to 20.6 pixels, the area begins at 9 and is 13 wide.
    const Rect area{left, top, std::ceil(place.Right() * _scale) + 1 - left, std::ceil(place.Bottom() * _scale) + 1 - top};
    return {sprite.Shown(), transform.ToRoot(), sprite.WholeTint(), sprite.WholeOrder(), area};
}

bool WorldPicture::IsSame(const Look& look, const Look& other) {
    const Affine &a = look.ToRoot, &b = other.ToRoot;
    return look.Shown == other.Shown && look.Tint == other.Tint && look.Order == other.Order && a.XX == b.XX && a.XY == b.XY &&
           a.YX == b.YX && a.YY == b.YY && IsNear(a.X, b.X) && IsNear(a.Y, b.Y);
}

void WorldPicture::Compare(std::span<Sprite* const> sprites) {
    const bool areSameSprites = std::ranges::equal(_looks, sprites, {}, &std::pair<const Sprite*, Look>::first);
    std::unordered_map<const Sprite*, Look> old;
    if (!areSameSprites) {
        old = {_looks.begin(), _looks.end()};
        _looks.clear();
        for (const Sprite* sprite : sprites) {
            const auto known = old.find(sprite);
            // A new sprite starts with a blank look. It differs from the real one, so the sprite
            // gets drawn.
            _looks.emplace_back(sprite, known == old.end() ? Look() : known->second);
            if (known != old.end()) old.erase(known);
        }
        // What is left in the old looks is no longer seen, and the place where it was must be
        // painted over.
        for (const auto& [sprite, look] : old) Change(look.Area);
    }
    for (auto& [sprite, look] : _looks) {
        const Look now = LookOf(*sprite);
        if (!IsSame(look, now)) {
            // Both places count: the old one to wipe the sprite away, the new one to show it.
            Change(look.Area);
            Change(now.Area);
        }
        look = now;
    }
}

void WorldPicture::Change(Rect area) {
    area = area.Cut(_screen);
    if (area.Width <= 0 || area.Height <= 0) return;
    const auto size = [](const Rect& rect) { return rect.Width * rect.Height; };
    for (std::size_t i = 0; i < _changed.size(); i++) {
        const Rect other = _changed[i];
        const float left = std::min(area.X, other.X), top = std::min(area.Y, other.Y);
        const Rect both{left, top, std::max(area.Right(), other.Right()) - left, std::max(area.Bottom(), other.Bottom()) - top};
        // Together they are drawn faster, unless that takes in much that hasn't changed.
        if (size(both) > size(area) + size(other)) continue;
        _changed.erase(_changed.begin() + static_cast<std::ptrdiff_t>(i));
        // The larger area may now join with others. Every round takes one out of the list, so this
        // comes to an end.
        Change(both);
        return;
    }
    _changed.push_back(area);
}

void WorldPicture::Redraw() {
    if (_changed.empty()) return;
    Canvas& canvas = Canvas::Current();
    _painter->DrawOn(_canvases[0], [&] {
        for (const Rect& area : _changed) {
            const Rect place{area.X / _scale, area.Y / _scale, area.Width / _scale, area.Height / _scale};
            _painter->PushClip(place);
            _painter->DrawRect({}, place, Night);
            // The background has wiped this area, so unchanged sprites that reach into it are
            // drawn again too, from back to front. The clip keeps them from painting over what
            // lies outside. Any that isn't fully transparent must show a picture.
            for (const auto& [sprite, look] : _looks) {
                if (look.Tint.A > 0 && look.Area.Overlaps(area)) canvas.DrawSprite(*look.Shown, look.ToRoot, look.Tint);
            }
            _painter->PopClip();
        }
    });
    _changed.clear();
}

}
