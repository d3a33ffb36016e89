#pragma once

#include "engine/draw/Pixels.h"
#include "engine/draw/Renderer.h"

struct SDL_Surface;
struct SDL_Window;

namespace Engine {

// Draws with the processor, and as little as it can: it remembers what each tile of the screen was made of, and fills only
// those anew where that has changed. So what stands still costs nothing, and what moves costs only its place.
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
    void Show() override;
    PicturePage Read() override;
    void Forget() override { _filled.clear(); }

private:
    struct PixelTexture;
    struct Shape;
    // From the first pixel to the one after the last.
    struct Area {
        int Left = 0, Top = 0, Right = 0, Bottom = 0;

        bool IsEmpty() const { return Left >= Right || Top >= Bottom; }
        Area Cut(const Area& other) const;
    };

    SDL_Surface* Surface() const;
    // Brings all pixels up to date and says where they have changed.
    std::vector<Area> Fill();
    std::vector<Area> FindChanges();
    void Fill(const Shape& shape, const Area& area);
    // The shape's own pixels along a row, until the next are taken.
    const Pixels::Pixel* Take(const Shape& shape, int x, int y, int count);
    const Pixels::Pixel* Take(const PicturePage& page, Pixels::Way way, int count);

    SDL_Window* _window = nullptr;
    SDL_Surface* _memory = nullptr;
    Pixels::Pixel _background = 0;
    Area _clip;
    std::vector<Shape> _shapes;
    // A number for all that lies on a tile, now and when it was last filled.
    std::vector<std::uint64_t> _tiles, _filled;
    int _columns = 0;
    std::vector<Pixels::Pixel> _line, _mixed, _tints;
};

}
