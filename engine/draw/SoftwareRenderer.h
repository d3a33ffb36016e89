#pragma once

#include "engine/draw/Brush.h"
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

    SDL_Surface* Surface() const;
    // Brings all pixels up to date and says where they have changed.
    std::vector<PixelArea> Fill();
    std::vector<PixelArea> FindChanges();

    SDL_Window* _window = nullptr;
    SDL_Surface* _memory = nullptr;
    Pixels::Pixel _background = 0;
    PixelArea _clip;
    std::vector<Shape> _shapes;
    // A number for all that lies on a tile, now and when it was last filled.
    std::vector<std::uint64_t> _tiles, _filled;
    int _columns = 0;
};

}
