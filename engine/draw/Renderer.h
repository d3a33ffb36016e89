#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// What fills the pixels of a window, or of a picture in memory: the graphics card, or the processor where there is none.
// Places are in pixels from the top left corner. What is drawn later lies on top.
class Renderer {
public:
    // Pixels to draw from.
    class Texture {
    public:
        virtual ~Texture() = default;
    };
    struct Corner {
        Vec2 Place;
        // In pixels of the texture.
        Vec2 Source;
        Color Tint;
    };

    virtual ~Renderer() = default;
    virtual std::string Name() const = 0;
    virtual Vec2 Size() const = 0;

    virtual std::unique_ptr<Texture> Create(PicturePage pixels) = 0;
    // Changes a part of which nothing has been drawn yet.
    virtual void Update(Texture& texture, int x, int y, const PicturePage& pixels) = 0;

    virtual void Begin(Color background) = 0;
    // Nothing outside of it is drawn from now on. It has whole pixels.
    virtual void SetClip(const Rect& clip) = 0;
    // A triangle, or a parallelogram with one tint; without a texture it is plain. The texture must last until it is shown.
    virtual void Draw(const Texture* texture, std::span<const Corner> corners) = 0;
    // Brings what was drawn to the screen. Returns whether anything there has changed, as far as it knows.
    virtual bool Show() = 0;
    // What was drawn, instead of showing it.
    virtual PicturePage Read() = 0;
    // The window has lost what it showed.
    virtual void Forget() {}
};

}
