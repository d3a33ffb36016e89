/*
 * Turns places in units into the renderer's pixels, under a stack of clips and one of opacities
 * whose last entries hold for what is drawn. Begin has to come before drawing and clipping, as it
 * sets the scale and refills both stacks. A TextureId is an index into the list of textures, where
 * the first stays null for White.
 */
#include "engine/draw/Painter.h"

namespace Engine {

namespace {

// What is meant to lie on a whole pixel does so, or its neighbour would leave a gap.
Vec2 Settle(Vec2 place) {
    // In pixels: 9.99 becomes 10, while 9.9 stays, so that slow movement remains smooth.
    constexpr float near = 0.02f;
    const Vec2 whole{std::round(place.X), std::round(place.Y)};
    return {std::abs(place.X - whole.X) < near ? whole.X : place.X, std::abs(place.Y - whole.Y) < near ? whole.Y : place.Y};
}

}

TextureId Painter::CreateTexture(PicturePage pixels) {
    auto texture = _renderer.Create(std::move(pixels));
    // A slot left empty by DestroyTexture is used again; the search skips the first, which is null
    // for good. Ids therefore hold only until their texture is destroyed.
    const auto free = std::find(_textures.begin() + 1, _textures.end(), nullptr);
    const auto id = static_cast<TextureId>(free - _textures.begin());
    if (free == _textures.end())
        _textures.push_back(std::move(texture));
    else
        *free = std::move(texture);
    return id;
}

void Painter::UpdateTexture(TextureId texture, int x, int y, const PicturePage& pixels) {
    _renderer.Update(*_textures[texture], x, y, pixels);
}

// The slot is free at once, but the texture lives until the next Begin, since the renderer may
// still hold triangles that use it.
void Painter::DestroyTexture(TextureId texture) { _destroyed.push_back(std::move(_textures[texture])); }

void Painter::Begin(float pixelsPerUnit, Color background) {
    _frame++;
    _scale = pixelsPerUnit;
    const Vec2 size = _renderer.Size() / _scale;
    _clips.assign(1, {0, 0, size.X, size.Y});
    _opacities.assign(1, 1);
    _renderer.Begin(background);
    _destroyed.clear();
}

void Painter::DrawTexture(TextureId texture, const Rect& source, const Affine& toRoot, const Rect& place, Color tint) {
    const float alpha = static_cast<float>(tint.A) * _opacities.back();
    // Less than half a step of alpha would round to 0 and show nothing.
    if (alpha < 0.5f) return;
    const Color color{tint.R, tint.G, tint.B, static_cast<std::uint8_t>(alpha + 0.5f)};
    const auto corner = [&](float x, float y, float sourceX, float sourceY) {
        return Renderer::Corner{Settle(toRoot * Vec2{x, y} * _scale), {sourceX, sourceY}, color};
    };
    _renderer.Draw(_textures[texture].get(),
                   std::array{corner(place.X, place.Y, source.X, source.Y), corner(place.Right(), place.Y, source.Right(), source.Y),
                              corner(place.Right(), place.Bottom(), source.Right(), source.Bottom()),
                              corner(place.X, place.Bottom(), source.X, source.Bottom())});
}

void Painter::DrawTriangles(TextureId texture, const Affine& toRoot, std::span<const Corner> corners) {
    std::array<Renderer::Corner, 3> triangle;
    for (std::size_t i = 0; i < corners.size(); i++) {
        const auto& [place, source, tint] = corners[i];
        triangle[i % 3] = {toRoot * place * _scale, source, tint.WithAlpha(static_cast<float>(tint.A) * _opacities.back() / 255)};
        // Drawn at each third corner; one or two left over at the end are ignored.
        if (i % 3 == 2) _renderer.Draw(_textures[texture].get(), triangle);
    }
}

void Painter::PushClip(const Rect& rootRect) {
    _clips.push_back(_clips.back().Cut(rootRect));
    ApplyClip();
}

void Painter::PopClip() {
    _clips.pop_back();
    ApplyClip();
}

void Painter::ApplyClip() {
    const Rect& clip = _clips.back();
    // Edges are rounded, not the width, so neighbouring clips share an edge. At scale 1.5, from 1
    // to 2 becomes from 2 to 3, one pixel wide; a rounded width of 1.5 would reach into the next.
    const float left = std::round(clip.X * _scale), top = std::round(clip.Y * _scale);
    _renderer.SetClip({left, top, std::round(clip.Right() * _scale) - left, std::round(clip.Bottom() * _scale) - top});
}

}
