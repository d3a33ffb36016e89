#pragma once

#include "engine/draw/Painter.h"
#include "engine/world/Sprite.h"

namespace Engine {

// What a camera sees, kept as one picture. Where a sprite has changed since the last time, and only there, it is drawn
// again; when the camera moves, what has come into view is added at the edge.
class WorldPicture {
public:
    WorldPicture() = default;
    ~WorldPicture();
    WorldPicture(const WorldPicture&) = delete;

    // Brings it up to date and puts it on the screen. The sprites come from back to front.
    void Draw(Painter& painter, const Affine& eye, std::span<Sprite* const> sprites);

private:
    // How a sprite was drawn, and the pixels that it took.
    struct Look {
        const Picture* Shown = nullptr;
        Affine ToRoot;
        Color Tint;
        int Order = 0;
        Rect Area;
    };
    // Looks as it did, but for what rounding makes of a moving camera.
    static bool IsSame(const Look& look, const Look& other);
    Look LookOf(const Sprite& sprite) const;

    void Prepare(Painter& painter);
    void Follow(const Affine& eye);
    void Compare(std::span<Sprite* const> sprites);
    void Change(Rect area);
    void Redraw();

    Painter* _painter = nullptr;
    // The second one is there to move the first.
    std::array<TextureId, 2> _canvases{};
    Rect _screen;
    float _scale = 0;
    Affine _eye;
    std::vector<std::pair<const Sprite*, Look>> _looks;
    // In whole pixels.
    std::vector<Rect> _changed;
};

}
