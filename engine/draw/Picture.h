#pragma once

#include "engine/values/Geometry.h"

// What the game knows of its drawn pictures. Canvas units are the pixels of a picture at scale 1; every
// picture is there at scale 1 and at scale 2, for large screens.

namespace Engine {

// A distance from each edge of a rectangle.
struct Edges {
    float Left = 0;
    float Top = 0;
    float Right = 0;
    float Bottom = 0;

    constexpr bool operator==(const Edges&) const = default;
};

struct Picture {
    // Where its pixels are.
    struct Place {
        int Page = 0;
        Rect Area;

        constexpr bool operator==(const Place&) const = default;
    };

    std::string Name;
    // In canvas units, with all that a widget's shadow covers.
    Vec2 Size;
    // From the top left corner: the point that is put where the picture stands. It may lie outside.
    Vec2 Pivot;
    // A widget that stretches: its corners and edges keep these measures, counted from the edges of the whole picture.
    Edges Borders;
    // How far a widget's shadow stands out around the widget itself. A widget that fills a rectangle is drawn larger by this.
    Edges Bleed;
    // At scale 1 and at scale 2.
    std::array<Place, 2> Places;

    bool operator==(const Picture&) const = default;
};

// Pixels that are drawn from together: rows from the top, four bytes each: red, green, blue and straight alpha.
struct PicturePage {
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Pixels;
};

// A picture of a composed scene, and where its pivot stands.
struct ScenePlace {
    std::string Picture;
    Vec2 Position;

    bool operator==(const ScenePlace&) const = default;
};

}
