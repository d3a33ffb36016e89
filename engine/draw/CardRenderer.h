#pragma once

#include "engine/draw/Renderer.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace Engine {

// Leaves the work to the graphics card, in as few calls as possible.
class CardRenderer : public Renderer {
public:
    // Nothing when this machine has no graphics card that is of use.
    static std::unique_ptr<CardRenderer> Open(SDL_Window* window);
    ~CardRenderer() override;

    std::string Name() const override;
    Vec2 Size() const override;
    std::unique_ptr<Texture> Create(PicturePage pixels) override;
    void Update(Texture& texture, int x, int y, const PicturePage& pixels) override;
    void Begin(Color background) override;
    void SetClip(const Rect& clip) override;
    void Draw(const Texture* texture, std::span<const Corner> corners) override;
    bool Show() override;
    PicturePage Read() override;

private:
    struct CardTexture;
    struct Batch;

    explicit CardRenderer(SDL_Renderer* renderer);
    void Flush();

    SDL_Renderer* _renderer;
    // What was drawn last from one texture and isn't handed over yet.
    std::unique_ptr<Batch> _batch;
};

}
