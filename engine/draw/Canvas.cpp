#include "engine/draw/Canvas.h"

#include "engine/objects/World.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

constexpr Vec2 MissingSize{64, 64};
constexpr Color MissingColor{0xFF, 0x5C, 0xC8, 0xFF};
// Above this many pixels to a unit, the larger pictures are drawn.
constexpr float LargeScale = 1.1f;
// Letters of sizes no longer in use fill pages; beyond so many all begin anew.
constexpr int MostLetterPages = 12;

Canvas* Shown = nullptr;

}

Canvas::Canvas(Engine::Painter& painter, const std::filesystem::path& assets)
    : _painter(painter), _pictures(assets / "pictures.pack"), _letters(assets / "fonts") {
    _pictureTextures.resize(static_cast<std::size_t>(_pictures.PageCount()));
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

std::pair<TextureId, Rect> Canvas::Pixels(const Picture& picture) {
    if (&picture == &_missing) return {Painter::White, {0, 0, 1, 1}};
    const Picture::Place& place = picture.Places[_painter.Scale() > LargeScale ? 1 : 0];
    std::optional<TextureId>& texture = _pictureTextures[static_cast<std::size_t>(place.Page)];
    if (!texture) {
        const PicturePage page = _pictures.ReadPage(place.Page);
        texture = _painter.CreateTexture(page.Width, page.Height, page.Pixels.data());
    }
    return {*texture, place.Area};
}

void Canvas::DrawPart(const Picture& picture, const Rect& part, const Affine& toRoot, const Rect& place, Color tint) {
    const auto [texture, area] = Pixels(picture);
    const Rect source{area.X + part.X * area.Width, area.Y + part.Y * area.Height, part.Width * area.Width, part.Height * area.Height};
    _painter.DrawTexture(texture, source, toRoot, place, &picture == &_missing ? MissingColor : tint);
}

void Canvas::DrawTriangles(const Picture& picture, const Affine& toRoot, std::span<const Painter::Corner> corners) {
    const auto [texture, area] = Pixels(picture);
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
    // In a place too small for them the borders shrink together.
    const float shrink = std::min({1.0f, whole.Width / ((borders.Left + borders.Right) * borderScale + 0.001f),
                                   whole.Height / ((borders.Top + borders.Bottom) * borderScale + 0.001f)});
    const float scale = borderScale * shrink;
    std::array xs{whole.X, whole.X + borders.Left * scale, whole.Right() - borders.Right * scale, whole.Right()};
    std::array ys{whole.Y, whole.Y + borders.Top * scale, whole.Bottom() - borders.Bottom * scale, whole.Bottom()};
    if (toRoot.IsStraight()) {
        // On whole pixels, or a line of light shows between two cells.
        const float pixels = _painter.Scale();
        for (float& x : xs) x = (std::round((x * toRoot.XX + toRoot.X) * pixels) / pixels - toRoot.X) / toRoot.XX;
        for (float& y : ys) y = (std::round((y * toRoot.YY + toRoot.Y) * pixels) / pixels - toRoot.Y) / toRoot.YY;
    }
    const std::array us{0.0f, borders.Left / picture.Size.X, 1 - borders.Right / picture.Size.X, 1.0f};
    const std::array vs{0.0f, borders.Top / picture.Size.Y, 1 - borders.Bottom / picture.Size.Y, 1.0f};
    for (std::size_t row = 0; row < 3; row++) {
        for (std::size_t column = 0; column < 3; column++) {
            const Rect part{us[column], vs[row], us[column + 1] - us[column], vs[row + 1] - vs[row]};
            const Rect cell{xs[column], ys[row], xs[column + 1] - xs[column], ys[row + 1] - ys[row]};
            if (cell.Width > 0 && cell.Height > 0) DrawPart(picture, part, toRoot, cell, tint);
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
