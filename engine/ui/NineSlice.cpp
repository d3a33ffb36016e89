/*
 * Draws a picture so that its corners keep their form while edges and middle stretch. Cuts works
 * out the dividing lines of each axis, on the screen and as shares of the picture, and the nine
 * cells between them are drawn one by one. A picture without borders is drawn as one part.
 */
#include "engine/ui/NineSlice.h"

#include "engine/draw/Canvas.h"

namespace Engine {

namespace {

// The four lines that part a picture along one axis, on the screen and on the picture.
struct Cuts {
    std::array<float, 4> Places, Parts;

    // With start 0, length 200, borders 20 and 30, size 100 and scale 1, Places are 0, 20, 170,
    // 200 and Parts 0, 0.2, 0.7, 1.
    Cuts(float start, float length, float near, float far, float size, float scale)
        : Places{start, start + near * scale, start + length - far * scale, start + length}, Parts{0, near / size, 1 - far / size, 1} {}

    // Moves the lines to the root's space and there onto whole pixels.
    void Round(float factor, float offset, float pixels) {
        for (float& place : Places) place = std::round((place * factor + offset) * pixels) / pixels;
    }
};

}

void DrawNineSlice(Painter& painter, const Picture& picture, const Affine& toRoot, const Rect& place, Color tint, float borderScale) {
    Canvas& canvas = Canvas::Current();
    const Edges &bleed = picture.Bleed, &borders = picture.Borders;
    // The bleed lies outside the given place, so the drawn rectangle is larger than the place by
    // that much.
    const Rect whole{place.X - bleed.Left * borderScale, place.Y - bleed.Top * borderScale,
                     place.Width + (bleed.Left + bleed.Right) * borderScale, place.Height + (bleed.Top + bleed.Bottom) * borderScale};
    if (borders == Edges{}) {
        canvas.DrawPart(picture, {0, 0, 1, 1}, toRoot, whole, tint);
        return;
    }
    // Shrinks borders that wouldn't fit: 20 + 20 in a width of 30 gives 0.75, so 15 each and no
    // middle. An axis without borders divides by zero, gives infinity and sets no limit.
    const float scale =
        std::min({borderScale, whole.Width / (borders.Left + borders.Right), whole.Height / (borders.Top + borders.Bottom)});
    Cuts x(whole.X, whole.Width, borders.Left, borders.Right, picture.Size.X, scale);
    Cuts y(whole.Y, whole.Height, borders.Top, borders.Bottom, picture.Size.Y, scale);
    Affine space = toRoot;
    if (toRoot.IsStraight()) {
        x.Round(toRoot.XX, toRoot.X, painter.Scale());
        y.Round(toRoot.YY, toRoot.Y, painter.Scale());
        // The rounded lines are in the root's space already and mustn't be transformed again.
        // Neighbouring cells share a line, so rounding opens no gap between them.
        space = {};
    }
    for (std::size_t row = 0; row < 3; row++) {
        for (std::size_t column = 0; column < 3; column++) {
            const Rect cell{x.Places[column], y.Places[row], x.Places[column + 1] - x.Places[column], y.Places[row + 1] - y.Places[row]};
            if (cell.Width <= 0 || cell.Height <= 0) continue;
            const Rect part{x.Parts[column], y.Parts[row], x.Parts[column + 1] - x.Parts[column], y.Parts[row + 1] - y.Parts[row]};
            canvas.DrawPart(picture, part, space, cell, tint);
        }
    }
}

}
