#include "engine/draw/Painter.h"

#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <SDL.h>

namespace Engine {

struct Painter::Texture {
    SDL_Texture* Handle = nullptr;
    float Width = 1;
    float Height = 1;
    ~Texture() { SDL_DestroyTexture(Handle); }
};

struct Painter::Batch {
    TextureId Texture = White;
    std::vector<SDL_Vertex> Vertices;
    std::vector<int> Indices;
};

namespace {

// What is meant to lie on a whole pixel does so: a renderer that cuts off fractions would else leave a gap.
Vec2 Settle(Vec2 place) {
    constexpr float near = 0.02f;
    const Vec2 whole{std::round(place.X), std::round(place.Y)};
    return {std::abs(place.X - whole.X) < near ? whole.X : place.X, std::abs(place.Y - whole.Y) < near ? whole.Y : place.Y};
}

}

Painter::Painter(SDL_Renderer* renderer) : _renderer(renderer), _batch(std::make_unique<Batch>()) {
    constexpr std::uint8_t white[] = {255, 255, 255, 255};
    CreateTexture(1, 1, white);
}

Painter::~Painter() = default;

TextureId Painter::CreateTexture(int width, int height, const std::uint8_t* pixels) {
    const TextureId texture = Create(SDL_TEXTUREACCESS_STATIC, width, height);
    if (pixels) {
        SDL_UpdateTexture(_textures[texture]->Handle, nullptr, pixels, width * 4);
    } else {
        const std::vector<std::uint8_t> clear(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4);
        SDL_UpdateTexture(_textures[texture]->Handle, nullptr, clear.data(), width * 4);
    }
    return texture;
}

TextureId Painter::Create(int access, int width, int height) {
    auto texture = std::make_unique<Texture>();
    texture->Handle = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, access, width, height);
    if (!texture->Handle) throw Exception(std::string("There is no room for a picture in the graphics memory: ") + SDL_GetError());
    texture->Width = static_cast<float>(width);
    texture->Height = static_cast<float>(height);
    SDL_SetTextureBlendMode(texture->Handle, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(texture->Handle, SDL_ScaleModeLinear);
    const auto free = std::ranges::find_if(_textures, [](const auto& old) { return !old; });
    if (free != _textures.end()) {
        *free = std::move(texture);
        return static_cast<TextureId>(free - _textures.begin());
    }
    _textures.push_back(std::move(texture));
    return static_cast<TextureId>(_textures.size() - 1);
}

void Painter::UpdateTexture(TextureId texture, int x, int y, int width, int height, const std::uint8_t* pixels) {
    // What is gathered so far was meant with the old pixels.
    if (_batch->Texture == texture) Flush();
    const SDL_Rect place{x, y, width, height};
    SDL_UpdateTexture(_textures[texture]->Handle, &place, pixels, width * 4);
}

void Painter::DestroyTexture(TextureId texture) {
    if (_batch->Texture == texture) Flush();
    _textures[texture].reset();
}

TextureId Painter::CreateCanvas() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    return Create(SDL_TEXTUREACCESS_TARGET, width, height);
}

void Painter::DrawOn(TextureId canvas, const std::function<void()>& draw) {
    Flush();
    SDL_Texture* const before = SDL_GetRenderTarget(_renderer);
    const auto clips = std::exchange(_clips, {_clips.front()});
    const auto opacities = std::exchange(_opacities, {1});
    SDL_SetRenderTarget(_renderer, _textures[canvas]->Handle);
    ApplyClip();
    draw();
    Flush();
    SDL_SetRenderTarget(_renderer, before);
    _clips = clips;
    _opacities = opacities;
    ApplyClip();
}

void Painter::CopyCanvas(TextureId canvas, Vec2 pixels) {
    Flush();
    const Texture& copied = *_textures[canvas];
    const SDL_FRect place{pixels.X, pixels.Y, copied.Width, copied.Height};
    SDL_SetTextureBlendMode(copied.Handle, SDL_BLENDMODE_NONE);
    SDL_RenderCopyF(_renderer, copied.Handle, nullptr, &place);
}

void Painter::Begin(float pixelsPerUnit, Color background) {
    _scale = pixelsPerUnit;
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    _clips.assign(1, {0, 0, static_cast<float>(width) / _scale, static_cast<float>(height) / _scale});
    _opacities.assign(1, 1);
    SDL_RenderSetClipRect(_renderer, nullptr);
    SDL_SetRenderDrawColor(_renderer, background.R, background.G, background.B, 255);
    SDL_RenderClear(_renderer);
}

void Painter::End() {
    Flush();
    SDL_RenderSetClipRect(_renderer, nullptr);
}

void Painter::DrawTexture(TextureId texture, const Rect& source, const Affine& toRoot, const Rect& place, Color tint) {
    const Vec2 corners[] = {{place.X, place.Y}, {place.Right(), place.Y}, {place.Right(), place.Bottom()}, {place.X, place.Bottom()}};
    const Vec2 sources[] = {
        {source.X, source.Y}, {source.Right(), source.Y}, {source.Right(), source.Bottom()}, {source.X, source.Bottom()}};
    const float alpha = static_cast<float>(tint.A) * _opacities.back();
    if (alpha < 0.5f) return;
    Use(texture);
    const Texture& used = *_textures[texture];
    const SDL_Color color{tint.R, tint.G, tint.B, static_cast<std::uint8_t>(alpha + 0.5f)};
    const int first = static_cast<int>(_batch->Vertices.size());
    for (int i = 0; i < 4; i++) {
        const Vec2 at = Settle(toRoot * corners[i] * _scale);
        _batch->Vertices.push_back({{at.X, at.Y}, color, {sources[i].X / used.Width, sources[i].Y / used.Height}});
    }
    for (const int index : {0, 1, 2, 0, 2, 3}) _batch->Indices.push_back(first + index);
}

void Painter::DrawTriangles(TextureId texture, const Affine& toRoot, std::span<const Corner> corners) {
    Use(texture);
    const Texture& used = *_textures[texture];
    for (const Corner& corner : corners) {
        const Vec2 at = toRoot * corner.Place * _scale;
        const auto alpha = static_cast<std::uint8_t>(static_cast<float>(corner.Tint.A) * _opacities.back() + 0.5f);
        _batch->Indices.push_back(static_cast<int>(_batch->Vertices.size()));
        _batch->Vertices.push_back({{at.X, at.Y},
                                    {corner.Tint.R, corner.Tint.G, corner.Tint.B, alpha},
                                    {corner.Source.X / used.Width, corner.Source.Y / used.Height}});
    }
}

void Painter::PushClip(const Rect& rootRect) {
    Flush();
    _clips.push_back(_clips.back().Cut(rootRect));
    ApplyClip();
}

void Painter::PopClip() {
    Flush();
    _clips.pop_back();
    ApplyClip();
}

void Painter::ApplyClip() {
    const Rect& clip = _clips.back();
    const int left = static_cast<int>(std::lround(clip.X * _scale)), top = static_cast<int>(std::lround(clip.Y * _scale));
    const SDL_Rect place{left, top, static_cast<int>(std::lround(clip.Right() * _scale)) - left,
                         static_cast<int>(std::lround(clip.Bottom() * _scale)) - top};
    SDL_RenderSetClipRect(_renderer, _clips.size() > 1 ? &place : nullptr);
}

void Painter::Use(TextureId texture) {
    if (_batch->Texture == texture) return;
    Flush();
    _batch->Texture = texture;
}

void Painter::Flush() {
    if (_batch->Vertices.empty()) return;
    if (SDL_RenderGeometry(_renderer, _textures[_batch->Texture]->Handle, _batch->Vertices.data(),
                           static_cast<int>(_batch->Vertices.size()), _batch->Indices.data(),
                           static_cast<int>(_batch->Indices.size())) != 0) {
        Log::Once(LogKind::Error, std::string("Drawing failed: ") + SDL_GetError());
    }
    _batch->Vertices.clear();
    _batch->Indices.clear();
}

}
