#pragma once

#include "engine/values/Geometry.h"

// What the typesetter is asked for and what it gives back. All lengths are units of the canvas, unless they say otherwise.

namespace Engine {

struct TextStyle {
    // "Inter", "Inter Display", or "Icons", in which a text is the name of an icon.
    std::string Font = "Inter";
    int Weight = 600;
    float Size = 28;
    // What is added after each letter, as a part of the size.
    float Tracking = 0;
    // From line to line, as a multiple of the size.
    float LineHeight = 1.25f;
    Color Tint = {};
};

enum class HorizontalAlign { Left, Center, Right };
// The part of the free room that lies to the left.
constexpr float PartBefore(HorizontalAlign align) {
    return align == HorizontalAlign::Left ? 0 : align == HorizontalAlign::Center ? 0.5f : 1;
}

struct TextRequest {
    static constexpr float Endless = std::numeric_limits<float>::infinity();

    std::string_view Text = {};
    TextStyle Style = {};
    float MaxWidth = Endless;
    // Lines below it are left out, but for the first.
    float MaxHeight = Endless;
    int MaxLines = std::numeric_limits<int>::max();
    // Whether lines are broken at the greatest width.
    bool Wrap = false;
    // What ends a text that had to be cut to fit, such as "…". Without it, what is too wide stands out.
    std::string_view Ellipsis = {};
    // How lines stand to each other within the block.
    HorizontalAlign Align = HorizontalAlign::Left;
    // Pixels of the screen to a unit of the canvas.
    float Scale = 1;
    // Whether tags such as <b> are marks; they are not in what a player types.
    bool Rich = true;
    // How many letters are drawn, counted as FindLetter does; the others only keep their place.
    std::size_t Shown = std::string_view::npos;
    // Whether the places for a text cursor are wanted.
    bool Carets = false;
};

// One letter to draw. It covers whole pixels of the screen when its block stands on a whole pixel.
struct GlyphQuad {
    // It counts from the top left corner of the block.
    Rect Place;
    // In pixels of the atlas page.
    Rect Source;
    Color Tint;
    int Page = 0;
};

// A place between two letters, where a text cursor can stand.
struct Caret {
    // Bytes of the text before it.
    std::size_t Offset = 0;
    float X = 0;
    int Line = 0;
};

struct TextBlock {
    Vec2 Size;
    std::vector<GlyphQuad> Quads;
    std::vector<Rect> Lines;
    // They stand in the order of the text; the last stands behind it.
    std::vector<Caret> Carets;
};

}
