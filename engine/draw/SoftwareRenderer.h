#pragma once

#include "engine/draw/Brush.h"
#include "engine/draw/Renderer.h"

struct SDL_Surface;
struct SDL_Window;

namespace Engine {

// Draws with the processor, and as little as it can: it remembers what each tile of the screen was made of, and fills only
// those anew where that has changed. So what stands still costs nothing, what moves costs only its place, and when all moves
// together the pixels are moved instead. Of a large shape that stands still under what moves it keeps the pixels, once they are mixed.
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
    // How a drawn shape is recognised in the next frame, even if it has moved.
    struct Fingerprint {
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
    // The pixels of a shape, as they came to the screen.
    struct Copy {
        PicturePage Pixels;
        // Its place among the shapes of this frame, and the shape itself while its pixels are taken from here.
        std::size_t Index = 0;
        std::optional<Shape> Original;
        int Frame = 0;
        // How many pixels have been mixed for it, frame after frame.
        int Mixed = 0;
    };

    // What was drawn. Most of a frame is drawn as in the one before, and then its shapes are there already.
    struct DrawCall {
        std::uint64_t Texture;
        std::array<Corner, 4> Corners;
        std::size_t CornerCount;
        PixelArea Clip;
        // Its name among the copies, if one may be made of it.
        std::uint64_t CopyKey = 0;
        // The place of its shape among those of the frame; none where nothing of it is on the screen.
        std::optional<std::uint32_t> Shape = {};

        bool IsSame(std::uint64_t texture, std::span<const Corner> corners, const PixelArea& clip) const;
    };

    SDL_Surface* Surface() const;
    // Adds the call's shape, if any of it is on the screen.
    void Make(DrawCall& call, const PixelTexture* texture, std::span<const Corner> corners);
    // Notes that the last shape may get a copy.
    void NoteCopy(const DrawCall& call);
    // Brings all pixels up to date and says where they have changed.
    std::vector<PixelArea> Fill();
    std::vector<PixelArea> FindChanges() const;
    // Takes the shapes' pixels from their copies, and makes copies of those that are mixed again and again.
    void UseCopies(std::span<const PixelArea> changes);
    // Numbers for all that the fingerprints leave on each tile when they are moved.
    void NumberTiles(std::vector<std::uint64_t>& tiles, std::span<const Fingerprint> fingerprints, Way way) const;
    // The way that what fills the screen has gone since it was last filled, if that was by whole pixels.
    Way FindWay() const;
    // Takes along the pixels that went the same way, if that spares enough. Returns whether it did.
    bool Scroll();

    SDL_Window* _window = nullptr;
    SDL_Surface* _memory = nullptr;
    Pixels::Pixel _background = 0;
    PixelArea _clip;
    std::vector<DrawCall> _calls, _callsBefore;
    // Which of them is probably drawn next.
    std::size_t _expected = 0;
    std::vector<Shape> _shapes, _shapesBefore;
    std::vector<Fingerprint> _fingerprints, _fingerprintsBefore, _filledFingerprints;
    std::unordered_map<std::uint64_t, Copy> _copies;
    int _frame = 0;
    // A number for all that lies on a tile, now and when it was last filled.
    std::vector<std::uint64_t> _tiles, _filled;
    int _columns = 0;
};

}
