#pragma once

#include "engine/draw/Brush.h"
#include "engine/draw/Renderer.h"

struct SDL_Surface;
struct SDL_Window;

namespace Engine {

// Draws with the processor, and as little as it can: it remembers what each tile of the screen was made of, and fills only
// those anew where that has changed. So what stands still costs nothing, what moves costs only its place, and when all moves
// together the pixels are moved instead.
class SoftwareRenderer : public Renderer {
public:
    explicit SoftwareRenderer(SDL_Window* window);
    // Draws a picture in memory.
    SoftwareRenderer(int width, int height);
    ~SoftwareRenderer() override;

    std::string Name() const override { return "software"; }
    Vec2 Size() const override;
    std::unique_ptr<Texture> Create(PicturePage pixels) override;
    void Update(Texture& texture, int x, int y, const PicturePage& pixels) override;
    void Begin(Color background) override;
    void SetClip(const Rect& clip) override;
    void Draw(const Texture* texture, std::span<const Corner> corners) override;
    bool Show() override;
    PicturePage Read() override;
    void Forget() override { _filled.clear(); }

private:
    struct PixelTexture;
    // What a shape leaves behind when it has been drawn, to be known again elsewhere.
    struct Trace {
        // A number for all but its place.
        std::uint64_t Look;
        // Its first corner, in 64ths of pixels: finer differences can't be seen.
        std::int64_t X, Y;
        PixelArea Place;
        bool IsOpaque;
    };
    struct Way {
        int X = 0, Y = 0;
    };

    SDL_Surface* Surface() const;
    // Brings all pixels up to date and says where they have changed.
    std::vector<PixelArea> Fill();
    std::vector<PixelArea> FindChanges() const;
    // Numbers for all that the traces leave on each tile when they are moved.
    void Tread(std::vector<std::uint64_t>& tiles, std::span<const Trace> traces, Way way) const;
    // The way that what fills the screen has gone since it was last filled, if that was by whole pixels.
    Way FindWay() const;
    // Takes along the pixels that went the same way, if that spares enough. Returns whether it did.
    bool Scroll();

    SDL_Window* _window = nullptr;
    SDL_Surface* _memory = nullptr;
    Pixels::Pixel _background = 0;
    PixelArea _clip;
    std::vector<Shape> _shapes;
    std::vector<Trace> _traces, _filledTraces;
    // A number for all that lies on a tile, now and when it was last filled.
    std::vector<std::uint64_t> _tiles, _filled;
    int _columns = 0;
};

}
