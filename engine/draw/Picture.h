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
    std::string Name;
    // In canvas units, with all that a widget's shadow covers.
    Vec2 Size;
    // The point that is put where the picture stands, from the top left corner. It may lie outside.
    Vec2 Pivot;
    // A widget that stretches: its corners and edges keep these measures, counted from the edges of the whole picture.
    Edges Borders;
    // How far a widget's shadow stands out around the widget itself. A widget that fills a rectangle is drawn larger by this.
    Edges Bleed;
    // The numbers of its pages at scale 1 and at scale 2.
    std::array<std::int32_t, 2> Pages{};

    bool operator==(const Picture&) const = default;
};

void* TakePixelRoom(std::size_t bytes);

// Gives room for pixels that doesn't have to be cleared, and for many of them in large pieces, which come from the system in
// a fraction of the time.
template <class T> struct PixelRoom {
    using value_type = T;

    PixelRoom() = default;
    template <class Other> PixelRoom(const PixelRoom<Other>&) {}
    bool operator==(const PixelRoom&) const = default;

    T* allocate(std::size_t count) { return static_cast<T*>(TakePixelRoom(count * sizeof(T))); }
    void deallocate(T* room, std::size_t) { std::free(room); }
    template <class Made, class... Args> void construct(Made* at, Args&&... args) {
        if constexpr (sizeof...(Args) == 0)
            ::new (at) Made;
        else
            ::new (at) Made(std::forward<Args>(args)...);
    }
};

// The pixels of a picture, in rows from the top. Each is 0xAARRGGBB, and its colours are already multiplied by its alpha:
// so it can be scaled without a fringe.
struct PicturePage {
    int Width = 0;
    int Height = 0;
    std::vector<std::uint32_t, PixelRoom<std::uint32_t>> Pixels;
};

// A picture of a composed scene, and where its pivot stands.
struct ScenePlace {
    std::string Picture;
    Vec2 Position;

    bool operator==(const ScenePlace&) const = default;
};

}
