#include "engine/draw/Canvas.h"

#include "engine/objects/World.h"
#include "engine/time/Clock.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

constexpr Vec2 MissingSize{64, 64};
constexpr Color MissingColor{0xFF, 0x5C, 0xC8, 0xFF};
// Above this many pixels to a unit, the larger pictures are drawn.
constexpr float LargeScale = 1.1f;
// Larger pictures, in square units, have no detail that were worth the memory of a larger copy when one comes near.
constexpr float VastArea = 2'000'000;
// So much memory may pictures take that nobody has seen for a while.
constexpr std::size_t MostPageBytes = 100 << 20;
constexpr double SeenSeconds = 5;
// What differs less from its own size is drawn in it.
constexpr float OwnSize = 0.001f;
// Letters of sizes no longer in use fill pages; beyond so many all begin anew.
constexpr int MostLetterPages = 12;

Canvas* Shown = nullptr;

// The four lines that part a picture along one axis, on the screen and on the picture.
struct Cuts {
    std::array<float, 4> Places, Parts;

    Cuts(float start, float length, float near, float far, float size, float scale)
        : Places{start, start + near * scale, start + length - far * scale, start + length}, Parts{0, near / size, 1 - far / size, 1} {}

    // Moves the lines to the root's space and there onto whole pixels.
    void Round(float factor, float offset, float pixels) {
        for (float& place : Places) place = std::round((place * factor + offset) * pixels) / pixels;
    }
};

}

Canvas::Canvas(Engine::Painter& painter, const std::filesystem::path& assets)
    : _painter(painter), _pictures(assets / "pictures.pack"), _letters(assets / "fonts") {
    _pages.resize(static_cast<std::size_t>(_pictures.PageCount()));
    _missing.Size = MissingSize;
    Shown = this;
}

Canvas::~Canvas() { Shown = nullptr; }

Canvas& Canvas::Current() {
    if (!Shown) throw Exception("There is no screen to draw on");
    return *Shown;
}

const Picture& Canvas::Find(std::string_view name) {
    if (const Picture* found = _pictures.Find(name)) return *found;
    Log::Once(LogKind::Error, "There is no picture \"" + std::string(name) + "\"");
    return _missing;
}

std::pair<TextureId, Rect> Canvas::Pixels(const Picture& picture, float scale) {
    if (&picture == &_missing) return {Painter::White, {0, 0, 1, 1}};
    const Picture::Place& place = picture.Places[scale > LargeScale ? 1 : 0];
    Page& page = _pages[static_cast<std::size_t>(place.Page)];
    page.LastUse = Clock::RealNow();
    if (!page.Texture) {
        const PicturePage read = _pictures.ReadPage(place.Page);
        MakeRoom(read.Pixels.size());
        page.Texture = _painter.CreateTexture(read.Width, read.Height, read.Pixels.data());
        page.Bytes = read.Pixels.size();
    }
    return {*page.Texture, place.Area};
}

void Canvas::MakeRoom(std::size_t bytes) {
    for (const Page& page : _pages) bytes += page.Bytes;
    while (bytes > MostPageBytes) {
        const auto isOlder = [](const Page& a, const Page& b) { return a.Texture && (!b.Texture || a.LastUse < b.LastUse); };
        Page& oldest = *std::ranges::min_element(_pages, isOlder);
        if (!oldest.Texture || oldest.LastUse > Clock::RealNow() - SeenSeconds) return;
        _painter.DestroyTexture(*oldest.Texture);
        bytes -= oldest.Bytes;
        oldest = {};
    }
}

void Canvas::DrawPart(const Picture& picture, const Rect& part, const Affine& toRoot, const Rect& place, Color tint) {
    const auto [texture, area] = Pixels(picture, _painter.Scale());
    const Rect source{area.X + part.X * area.Width, area.Y + part.Y * area.Height, part.Width * area.Width, part.Height * area.Height};
    _painter.DrawTexture(texture, source, toRoot, place, &picture == &_missing ? MissingColor : tint);
}

void Canvas::DrawSprite(const Picture& picture, const Affine& toRoot, Color tint) {
    const float pixels = _painter.Scale(), scale = Vec2{toRoot.XX, toRoot.XY}.Length() * pixels;
    const bool isVast = picture.Size.X * picture.Size.Y > VastArea;
    const auto [texture, area] = Pixels(picture, isVast ? pixels : scale);
    Affine place = toRoot;
    Rect part{0, 0, picture.Size.X, picture.Size.Y};
    if (toRoot.IsStraight() && std::abs(scale - 1) < OwnSize) {
        // At its own size it is sharp on whole pixels only.
        place.X = std::round(place.X * pixels) / pixels;
        place.Y = std::round(place.Y * pixels) / pixels;
    } else if (toRoot.IsStraight() && toRoot.XX > 0 && toRoot.YY > 0) {
        // Without a GPU all that is handed over gets scaled, so that is only what can be seen, in whole pixels of the picture.
        const float density = area.Width / picture.Size.X;
        const Rect& clip = _painter.Clip();
        const float left = std::floor((clip.X - place.X) / place.XX * density) - 1,
                    right = std::ceil((clip.Right() - place.X) / place.XX * density) + 1;
        const float top = std::floor((clip.Y - place.Y) / place.YY * density) - 1,
                    bottom = std::ceil((clip.Bottom() - place.Y) / place.YY * density) + 1;
        part = part.Cut({left / density, top / density, (right - left) / density, (bottom - top) / density});
        if (part.Width <= 0 || part.Height <= 0) return;
    }
    const Vec2 density = area.Size() / picture.Size;
    const Rect source{area.X + part.X * density.X, area.Y + part.Y * density.Y, part.Width * density.X, part.Height * density.Y};
    _painter.DrawTexture(texture, source, place, part, &picture == &_missing ? MissingColor : tint);
}

void Canvas::DrawTriangles(const Picture& picture, const Affine& toRoot, std::span<const Painter::Corner> corners) {
    const auto [texture, area] = Pixels(picture, _painter.Scale());
    _corners.assign(corners.begin(), corners.end());
    for (Painter::Corner& corner : _corners) corner.Source = area.Position() + corner.Source * area.Size();
    _painter.DrawTriangles(texture, toRoot, _corners);
}

void Canvas::Draw(const Picture& picture, const Affine& toRoot, const Rect& place, Color tint, float borderScale) {
    const Edges &bleed = picture.Bleed, &borders = picture.Borders;
    const Rect whole{place.X - bleed.Left * borderScale, place.Y - bleed.Top * borderScale,
                     place.Width + (bleed.Left + bleed.Right) * borderScale, place.Height + (bleed.Top + bleed.Bottom) * borderScale};
    if (borders == Edges{}) {
        DrawPart(picture, {0, 0, 1, 1}, toRoot, whole, tint);
        return;
    }
    const float scale =
        std::min({borderScale, whole.Width / (borders.Left + borders.Right), whole.Height / (borders.Top + borders.Bottom)});
    Cuts x(whole.X, whole.Width, borders.Left, borders.Right, picture.Size.X, scale);
    Cuts y(whole.Y, whole.Height, borders.Top, borders.Bottom, picture.Size.Y, scale);
    Affine space = toRoot;
    if (toRoot.IsStraight()) {
        x.Round(toRoot.XX, toRoot.X, _painter.Scale());
        y.Round(toRoot.YY, toRoot.Y, _painter.Scale());
        space = {};
    }
    for (std::size_t row = 0; row < 3; row++) {
        for (std::size_t column = 0; column < 3; column++) {
            const Rect cell{x.Places[column], y.Places[row], x.Places[column + 1] - x.Places[column], y.Places[row + 1] - y.Places[row]};
            if (cell.Width <= 0 || cell.Height <= 0) continue;
            const Rect part{x.Parts[column], y.Parts[row], x.Parts[column + 1] - x.Parts[column], y.Parts[row + 1] - y.Parts[row]};
            DrawPart(picture, part, space, cell, tint);
        }
    }
}

int Canvas::TextVersion() {
    if (_textScale != _painter.Scale()) {
        _textScale = _painter.Scale();
        _textVersion++;
    }
    return _textVersion + _letters.Atlas().Version();
}

void Canvas::Set(TextRequest request, TextBlock& block) {
    if (_letters.Atlas().PageCount() > MostLetterPages) _letters.Atlas().Trim();
    request.Scale = _painter.Scale();
    _letters.Set(request, block);
}

Vec2 Canvas::Measure(TextRequest request) {
    request.Scale = _painter.Scale();
    return _letters.Measure(request);
}

void Canvas::UpdateLetters(int page) {
    while (static_cast<int>(_letterTextures.size()) <= page) {
        _letterTextures.push_back(_painter.CreateTexture(GlyphAtlas::PageSize, GlyphAtlas::PageSize));
    }
    const Rect changed = _letters.Atlas().TakeDirty(page);
    if (changed.Width <= 0 || changed.Height <= 0) return;
    const int left = static_cast<int>(changed.X), top = static_cast<int>(changed.Y), width = static_cast<int>(changed.Width),
              height = static_cast<int>(changed.Height);
    const std::span<const std::uint8_t> coverage = _letters.Atlas().Pixels(page);
    std::vector<std::uint8_t> pixels;
    pixels.reserve(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4);
    for (int y = top; y < top + height; y++) {
        for (int x = left; x < left + width; x++) {
            pixels.insert(pixels.end(), {255, 255, 255, coverage[static_cast<std::size_t>(y * GlyphAtlas::PageSize + x)]});
        }
    }
    _painter.UpdateTexture(_letterTextures[static_cast<std::size_t>(page)], left, top, width, height, pixels.data());
}

void Canvas::Draw(const TextBlock& block, const Affine& toRoot, Vec2 corner, Color tint) {
    Affine place = toRoot.Moved(corner);
    if (place.IsStraight() && place.XX == 1 && place.YY == 1) {
        // Letters are sharp on whole pixels only.
        const float scale = _painter.Scale();
        place.X = std::round(place.X * scale) / scale;
        place.Y = std::round(place.Y * scale) / scale;
    }
    for (int page = 0; page < _letters.Atlas().PageCount(); page++) UpdateLetters(page);
    for (const GlyphQuad& quad : block.Quads) {
        _painter.DrawTexture(_letterTextures[static_cast<std::size_t>(quad.Page)], quad.Source, place, quad.Place, quad.Tint * tint);
    }
}

}
