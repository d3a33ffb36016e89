/*
 * Gathers triangles that share a texture and hands them to SDL's accelerated renderer in one call.
 * Draw merely adds to the batch; a change of texture, SetClip, Show and Read flush it, because
 * what waits belongs to the texture, the clip and the frame that held when it was drawn. Pixels
 * and tints are both premultiplied, and one blend mode serves them. Open comes first and returns
 * null where drawing without the card is the better choice.
 */
#include "engine/draw/CardRenderer.h"

#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <SDL.h>

namespace Engine {

namespace {

// OpenGL's name for the name of what draws.
constexpr unsigned GlRenderer = 0x1F01;

// Whether there is anything that could be a graphics card. To ask OpenGL takes time, and where there is none a hundred
// megabytes that are never given back.
bool MayHaveCard() {
    constexpr std::array devices{"/dev/dri", "/dev/nvidiactl", "/dev/dxg"};
    return std::ranges::any_of(devices, [](const char* device) { return std::filesystem::exists(device); });
}

// OpenGL works without a card too, but slower than the processor could.
bool IsEmulated() {
    using GetString = const char* (*)(unsigned);
    // This needs a current context, which the new renderer leaves behind when it draws with
    // OpenGL. Without the function or a name the text is empty, matches nothing, and counts as a
    // real card.
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const char* const text = getString ? getString(GlRenderer) : nullptr;
    const std::string_view name = text ? text : "";
    return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "Software"},
                               [&](const char* emulation) { return name.find(emulation) != std::string_view::npos; });
}

// Source plus target times one minus the source's alpha, for colours and alpha alike.
// Half-transparent white, premultiplied to 128, over a grey of 100 gives 128 + 100 * 127 / 255,
// about 178.
SDL_BlendMode Blending() {
    static const SDL_BlendMode mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                   SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return mode;
}

}

// SDL frees a renderer's textures along with it, so these have to be gone before the CardRenderer
// is.
struct CardRenderer::CardTexture : Texture {
    SDL_Texture* Handle = nullptr;
    Vec2 Size;
    ~CardTexture() override { SDL_DestroyTexture(Handle); }
};

// Doesn't own its texture, which has to live until the next Flush. A null texture means plain
// colour.
struct CardRenderer::Batch {
    const CardTexture* Texture = nullptr;
    std::vector<SDL_Vertex> Vertices;
    std::vector<int> Indices;
};

std::unique_ptr<CardRenderer> CardRenderer::Open(SDL_Window* window) {
    // Whoever names a driver gets it.
    const char* const named = SDL_GetHint(SDL_HINT_RENDER_DRIVER);
    // A named driver skips the search for devices and, below, the test for emulation; the name
    // "software" always yields null.
    if (named ? std::string_view(named) == "software" : !MayHaveCard()) return nullptr;
    SDL_Renderer* const renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    if (renderer && (named || !IsEmulated())) return std::unique_ptr<CardRenderer>(new CardRenderer(renderer));
    if (renderer) SDL_DestroyRenderer(renderer);
    return nullptr;
}

CardRenderer::CardRenderer(SDL_Renderer* renderer) : _renderer(renderer), _batch(std::make_unique<Batch>()) {
    // Holds for triangles without a texture; textured ones take the mode that Create sets.
    SDL_SetRenderDrawBlendMode(_renderer, Blending());
}

CardRenderer::~CardRenderer() { SDL_DestroyRenderer(_renderer); }

std::string CardRenderer::Name() const {
    SDL_RendererInfo info;
    return SDL_GetRendererInfo(_renderer, &info) == 0 ? info.name : "";
}

Vec2 CardRenderer::Size() const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

std::unique_ptr<Renderer::Texture> CardRenderer::Create(PicturePage pixels) {
    auto texture = std::make_unique<CardTexture>();
    texture->Handle = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, pixels.Width, pixels.Height);
    if (!texture->Handle) throw Exception(std::string("There is no room for a picture in the graphics memory: ") + SDL_GetError());
    texture->Size = {static_cast<float>(pixels.Width), static_cast<float>(pixels.Height)};
    SDL_SetTextureBlendMode(texture->Handle, Blending());
    SDL_SetTextureScaleMode(texture->Handle, SDL_ScaleModeLinear);
    Update(*texture, 0, 0, pixels);
    return texture;
}

void CardRenderer::Update(Texture& texture, int x, int y, const PicturePage& pixels) {
    const SDL_Rect place{x, y, pixels.Width, pixels.Height};
    // Rows follow each other without gaps, four bytes a pixel. Triangles still in the batch would
    // show the new pixels, so a part that they use mustn't change before a Flush.
    SDL_UpdateTexture(static_cast<CardTexture&>(texture).Handle, &place, pixels.Pixels.data(), pixels.Width * 4);
}

void CardRenderer::Begin(Color background) {
    // Painter::Begin resets its clips without calling SetClip, so the last frame's clip has to be
    // lifted here.
    SDL_RenderSetClipRect(_renderer, nullptr);
    SDL_SetRenderDrawColor(_renderer, background.R, background.G, background.B, 255);
    SDL_RenderClear(_renderer);
}

void CardRenderer::SetClip(const Rect& clip) {
    Flush();
    const SDL_Rect place{static_cast<int>(clip.X), static_cast<int>(clip.Y), static_cast<int>(clip.Width), static_cast<int>(clip.Height)};
    SDL_RenderSetClipRect(_renderer, &place);
}

void CardRenderer::Draw(const Texture* texture, std::span<const Corner> corners) {
    const auto* const used = static_cast<const CardTexture*>(texture);
    if (_batch->Texture != used) Flush();
    _batch->Texture = used;
    const Vec2 size = used ? used->Size : Vec2{1, 1};
    const int first = static_cast<int>(_batch->Vertices.size());
    for (const Corner& corner : corners) {
        const Vec2 source = corner.Source / size;
        const Color tint = corner.Tint.Premultiplied();
        _batch->Vertices.push_back({{corner.Place.X, corner.Place.Y}, {tint.R, tint.G, tint.B, tint.A}, {source.X, source.Y}});
    }
    // The corners form a fan around the first: four of them, with 8 vertices already waiting, add
    // 8, 9, 10 and 8, 10, 11. This suits convex outlines; fewer than three corners add no
    // triangle.
    for (int i = 2; i < std::ssize(corners); i++) {
        for (const int corner : {0, i - 1, i}) _batch->Indices.push_back(first + corner);
    }
}

void CardRenderer::Flush() {
    if (_batch->Vertices.empty()) return;
    if (SDL_RenderGeometry(_renderer, _batch->Texture ? _batch->Texture->Handle : nullptr, _batch->Vertices.data(),
                           static_cast<int>(_batch->Vertices.size()), _batch->Indices.data(),
                           static_cast<int>(_batch->Indices.size())) != 0) {
        Log::Once(LogKind::Error, std::string("Drawing failed: ") + SDL_GetError());
    }
    // Emptied after a failure too, so the same triangles aren't tried again.
    _batch->Vertices.clear();
    _batch->Indices.clear();
}

bool CardRenderer::Show() {
    Flush();
    SDL_RenderPresent(_renderer);
    return true;
}

PicturePage CardRenderer::Read() {
    Flush();
    const Vec2 size = Size();
    PicturePage read{static_cast<int>(size.X), static_cast<int>(size.Y), {}};
    read.Pixels.resize(std::size_t(read.Width) * read.Height);
    SDL_RenderSetClipRect(_renderer, nullptr);
    if (SDL_RenderReadPixels(_renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, read.Pixels.data(), read.Width * 4) != 0) {
        throw Exception(std::string("What was drawn can't be read (") + SDL_GetError() + ")");
    }
    return read;
}

}
