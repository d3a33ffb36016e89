/*
 * Draws a picture, or a plain tinted rectangle when no picture is named, over the object's
 * rectangle, and a gradient between two colours. Setters ask for a new frame only when the value
 * changes. OnDraw works out the place, gives up early if nothing would be seen, and leaves partly
 * filled pictures to DrawFilled.
 */
#include "engine/ui/Image.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"

#include <numbers>

namespace Engine {

void Image::SetSprite(const std::string& name) {
    if (_sprite == name) return;
    _sprite = name;
    // The remembered picture belongs to the old name; Drawn looks up the new one when it is next
    // needed.
    _picture = nullptr;
    World::RequestDraw();
}

void Image::SetFill(float fill) {
    fill = std::clamp(fill, 0.0f, 1.0f);
    if (_fill == fill) return;
    _fill = fill;
    World::RequestDraw();
}

void Image::SetTopInset(float inset) {
    if (_topInset == inset) return;
    _topInset = inset;
    World::RequestDraw();
}

const Picture& Image::Drawn() const {
    // Only the address is kept, so the canvas must leave the picture where it is for as long as
    // this name is set.
    if (!_picture) _picture = &Canvas::Instance->Find(_sprite);
    return *_picture;
}

void Image::UseNativeSize() {
    const Picture& picture = Drawn();
    // The picture's pivot is in its own units, the transform's is a share of the size: 25 of 100
    // becomes 0.25.
    Object()->Transform.SetPivot(picture.Pivot / picture.Size);
    Object()->Transform.SetSize(picture.Size);
}

std::optional<Vec2> Image::PreferredSize(Vec2) const {
    // A widget's picture has no size of its own.
    if (_sprite.empty() || Drawn().Borders != Edges{} || KeepAspect) return std::nullopt;
    return Drawn().Size;
}

void Image::OnDraw(Painter& painter) {
    if (_fill <= 0) return;
    const Affine& toRoot = Object()->Transform.ToRoot();
    const Vec2 size = Object()->Transform.Size();
    Rect place{0, _topInset, size.X, size.Y - _topInset};
    if (!IsInSight(painter, place)) return;
    if (_sprite.empty()) {
        painter.DrawRect(toRoot, place, Tint());
        return;
    }
    const Picture& picture = Drawn();
    if (KeepAspect) {
        // The tighter axis decides. A 50 x 50 picture in 200 x 100 gets min(4, 2) = 2, so it is
        // drawn 100 x 100 with its corner at (50, 0).
        const float scale = std::min(size.X / picture.Size.X, size.Y / picture.Size.Y);
        const Vec2 fitted = picture.Size * scale, corner = (size - fitted) / 2;
        place = {corner.X, corner.Y, fitted.X, fitted.Y};
    }
    if (_fill < 1)
        DrawFilled(picture, place);
    else
        Canvas::Instance->Draw(picture, toRoot, place, Tint(), BorderScale);
}

void Image::DrawFilled(const Picture& picture, const Rect& place) {
    Canvas& canvas = *Canvas::Instance;
    const Affine& toRoot = Object()->Transform.ToRoot();
    if (Direction == FillDirection::Clockwise) {
        // A fan round the middle, from the top; its rim follows the picture's edges.
        constexpr int parts = 48;
        constexpr float whole = 2 * std::numbers::pi_v<float>;
        const auto rim = [](float turn) {
            // Stretches the direction until it meets the unit square. An eighth of a turn has x =
            // 0.707 and y = -0.707, so reach is 0.707 and the point is the upper right corner (1,
            // 0). As 48 divides by 8, all four corners fall on the border between two parts and
            // none is cut off.
            const float angle = turn * whole, x = std::sin(angle), y = -std::cos(angle), reach = 0.5f / std::max(std::abs(x), std::abs(y));
            return Vec2{0.5f + x * reach, 0.5f + y * reach};
        };
        std::vector<Painter::Corner> corners;
        for (int part = 0; part < parts && static_cast<float>(part) / parts < _fill; part++) {
            // The last triangle ends at the fill itself: 0.26 takes 13 parts, the last from 0.25
            // to 0.26.
            const float from = static_cast<float>(part) / parts, to = std::min(_fill, static_cast<float>(part + 1) / parts);
            for (const Vec2 point : {Vec2{0.5f, 0.5f}, rim(from), rim(to)})
                corners.push_back({place.Position() + place.Size() * point, point, Tint()});
        }
        canvas.DrawTriangles(picture, toRoot, corners);
        return;
    }
    Rect part{0, 0, 1, 1};
    const bool isWide = Direction == FillDirection::Right || Direction == FillDirection::Left;
    (isWide ? part.Width : part.Height) = _fill;
    // The shown part stays at the far edge and grows back from it: a fill of 0.3 shows 0.7 to 1.
    if (Direction == FillDirection::Left) part.X = 1 - _fill;
    if (Direction == FillDirection::Up) part.Y = 1 - _fill;
    const Rect filled{place.X + part.X * place.Width, place.Y + part.Y * place.Height, part.Width * place.Width,
                      part.Height * place.Height};
    // A bar keeps its round ends however short it is.
    if (picture.Borders != Edges{})
        canvas.Draw(picture, toRoot, filled, Tint(), BorderScale);
    else
        canvas.DrawPart(picture, part, toRoot, filled, Tint());
}

void Gradient::OnDraw(Painter& painter) {
    const Vec2 size = Object()->Transform.Size();
    const Color from = Tint();
    const Painter::Corner topLeft{{0, 0}, {}, from}, topRight{{size.X, 0}, {}, IsVertical ? from : To},
        bottomLeft{{0, size.Y}, {}, IsVertical ? To : from}, bottomRight{size, {}, To};
    // Two triangles that share the diagonal from top left to bottom right. The colours sit in the
    // corners and are blended between them.
    painter.DrawTriangles(Painter::White, Object()->Transform.ToRoot(),
                          std::array{topLeft, topRight, bottomRight, topLeft, bottomRight, bottomLeft});
}

}
