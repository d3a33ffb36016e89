#pragma once

#include "engine/draw/Painter.h"
#include "engine/ui/Graphic.h"
#include "foundation/Names.h"

namespace Wirecat {

// A surface on which the pointer spreads paste. It counts how much of it is covered. A movement costs only the pixels that it
// covers, however large the surface is.
class RawDrawer : public Graphic {
public:
    // After each movement that paints, with the covered part in hundredths.
    Event<float> onFillAmountChanged;
    // Where the pointer is while it is held, also when there is no paste left.
    Event<Vec2> OnPointerMoved;

    // It takes no more paste when more than this is covered.
    float MaxFill = 1;
    float FillPercent() const { return _fillPercent; }
    // Wipes it for a paste of that colour.
    void Clear(Color paste);

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Field("Strength", &RawDrawer::Strength).Field("cornerRadius", &RawDrawer::_cornerRadius);
    }

protected:
    void OnDraw(Painter& painter) override;
    void OnDestroy() override;
    bool OnPointerDown(const Pointer&) override { return IsActive(); }
    void OnPointerUp(const Pointer&) override { LastDrawPixel.reset(); }
    bool OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer&) override { LastDrawPixel.reset(); }

private:
    // What is drawn anew when one of its pixels has changed.
    struct Tile {
        TextureId Texture = Painter::White;
        bool IsStale = true;
    };

    void PaintTo(Vec2 rootPoint);
    // Covers all that lies nearer to the way than the brush is wide.
    void PaintLine(Vec2 from, Vec2 to);
    PicturePage ShadeTile(int left, int top) const;
    bool IsCovered(int x, int y) const;
    // How much of a pixel lies on the surface, whose corners are round.
    float OnSurface(int x, int y) const;

    // Half the width of the brush.
    int Strength = 10;
    float _cornerRadius = 0;
    Color _paste;
    int _width = 0;
    int _height = 0;
    // How far each pixel is covered, in rows; half or more counts.
    std::vector<std::uint8_t> _drawPixels;
    int _coveredCount = 0;
    float _fillPercent = 0;
    // None between two strokes.
    std::optional<Vec2> LastDrawPixel;
    std::vector<Tile> _tiles;
    Painter* _painter = nullptr;
};

}
