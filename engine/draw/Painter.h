#pragma once

#include "engine/objects/Transform.h"
#include "engine/values/Geometry.h"

struct SDL_Renderer;

namespace Engine {

using TextureId = std::uint32_t;

// Draws a frame: textured and plain rectangles and triangles, gathered into as few calls as possible. Places are in the
// space that the given transform leads from, the root's units in the end; the painter turns them into pixels. What is drawn
// later lies on top.
class Painter {
public:
    // One white pixel: for what has a colour and no picture.
    static constexpr TextureId White = 0;

    explicit Painter(SDL_Renderer* renderer);
    ~Painter();
    Painter(const Painter&) = delete;

    // Pixels are four bytes each: red, green, blue, alpha. A texture without pixels begins transparent.
    TextureId CreateTexture(int width, int height, const std::uint8_t* pixels = nullptr);
    void UpdateTexture(TextureId texture, int x, int y, int width, int height, const std::uint8_t* pixels);
    void DestroyTexture(TextureId texture);
    // A texture as large as the screen, which can itself be drawn on.
    TextureId CreateCanvas();

    // Begins a frame in which a unit is so many pixels wide.
    void Begin(float pixelsPerUnit, Color background);
    void End();
    float Scale() const { return _scale; }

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

    // What is drawn meanwhile goes onto a canvas, at the same places as on the screen.
    void DrawOn(TextureId canvas, const std::function<void()>& draw);
    // Puts a canvas as it is, moved by so many pixels, over all that is there.
    void CopyCanvas(TextureId canvas, Vec2 pixels = {});

    // Nothing outside of this rectangle of the root is drawn until it is taken back.
    void PushClip(const Rect& rootRect);
    void PopClip();
    // The part of the root that can be drawn on now.
    const Rect& Clip() const { return _clips.back(); }
    // Everything is so much more transparent until it is taken back.
    void PushOpacity(float opacity) { _opacities.push_back(_opacities.back() * opacity); }
    void PopOpacity() { _opacities.pop_back(); }
    float Opacity() const { return _opacities.back(); }

private:
    struct Texture;
    struct Batch;

    TextureId Create(int access, int width, int height);
    void Flush();
    void Use(TextureId texture);
    void ApplyClip();

    SDL_Renderer* _renderer;
    std::vector<std::unique_ptr<Texture>> _textures;
    std::unique_ptr<Batch> _batch;
    float _scale = 1;
    std::vector<Rect> _clips;
    std::vector<float> _opacities{1};
};

}
