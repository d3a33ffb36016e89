#pragma once

#include "engine/draw/Renderer.h"
#include "engine/objects/Transform.h"

namespace Engine {

using TextureId = std::uint32_t;

// Draws a frame: textured and plain rectangles and triangles. Places are in the space that the given transform leads from,
// the root's units in the end; the painter turns them into pixels. What is drawn later lies on top.
class Painter {
public:
    // Stands for what has a colour and no picture.
    static constexpr TextureId White = 0;

    explicit Painter(Engine::Renderer& renderer) : _renderer(renderer) {}
    Painter(const Painter&) = delete;

    TextureId CreateTexture(PicturePage pixels);
    // Changes a part of which nothing has been drawn yet.
    void UpdateTexture(TextureId texture, int x, int y, const PicturePage& pixels);
    void DestroyTexture(TextureId texture);

    // Begins a frame in which a unit is so many pixels wide.
    void Begin(float pixelsPerUnit, Color background);
    float Scale() const { return _scale; }
    // Counts the frames.
    int Frame() const { return _frame; }

    // A part of a texture (in pixels) stretched over a rectangle.
    void DrawTexture(TextureId texture, const Rect& source, const Affine& toRoot, const Rect& place, Color tint = {});
    void DrawRect(const Affine& toRoot, const Rect& place, Color color) { DrawTexture(White, {0, 0, 1, 1}, toRoot, place, color); }
    struct Corner {
        Vec2 Place;
        // In pixels of the texture.
        Vec2 Source;
        Color Tint;
    };
    // Triangles, three corners each.
    void DrawTriangles(TextureId texture, const Affine& toRoot, std::span<const Corner> corners);

    // Nothing outside of this rectangle of the root is drawn until it is taken back.
    void PushClip(const Rect& rootRect);
    void PopClip();
    // The part of the root that can be drawn on now.
    const Rect& Clip() const { return _clips.back(); }
    // Whether whatever is drawn now would stay unseen.
    bool IsBlind() const { return _opacities.back() * 255 < 0.5f || _clips.back().Width <= 0 || _clips.back().Height <= 0; }
    // Everything is so much more transparent until it is taken back.
    void PushOpacity(float opacity) { _opacities.push_back(_opacities.back() * opacity); }
    void PopOpacity() { _opacities.pop_back(); }

private:
    void ApplyClip();

    Engine::Renderer& _renderer;
    // The first one stands for White.
    std::vector<std::unique_ptr<Renderer::Texture>> _textures{1};
    // The frame that runs may still need them.
    std::vector<std::unique_ptr<Renderer::Texture>> _destroyed;
    float _scale = 1;
    int _frame = 0;
    std::vector<Rect> _clips;
    std::vector<float> _opacities{1};
};

}
