#include "engine/draw/SoftwareRenderer.h"

#include "engine/values/Exception.h"

#include <SDL.h>
#include <bit>
#include <ranges>

namespace Engine {

namespace {

using Pixels::Pixel;

// Smaller tiles follow what moves more closely, but there are more to compare.
constexpr int TileSide = 32;
constexpr double FixedOne = 4294967296.0;

Pixel ToPixel(Color color) {
    const Color tint = color.Premultiplied();
    return static_cast<Pixel>(tint.A) << 24 | static_cast<Pixel>(tint.R) << 16 | static_cast<Pixel>(tint.G) << 8 | tint.B;
}

void Stir(std::uint64_t& hash, std::uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    hash ^= hash >> 32;
}

// The first pixel whose middle isn't before this place.
int PixelAt(float place) { return static_cast<int>(std::ceil(std::clamp(place, -1e6f, 1e6f) - 0.5f)); }

// A value that changes evenly: what it is in the middle of the first pixel of the screen, and how much more a pixel further.
struct Slope {
    double Start = 0, Right = 0, Down = 0;

    double At(int x, int y) const { return Start + Right * x + Down * y; }
};

}

struct SoftwareRenderer::PixelTexture : Texture {
    PicturePage Page;
    // No two have the same one, not even one after the other.
    std::uint64_t Number = 0;
};

struct SoftwareRenderer::Shape {
    const PixelTexture* From = nullptr;
    std::array<Vec2, 4> Corners;
    int CornerCount = 0;
    // Its place is all that it covers.
    bool IsStraight = false;
    Area Place;
    // Where in the texture the pixels of the first row begin, and how they go on.
    std::int64_t X = 0, Y = 0, XRight = 0, YRight = 0, XDown = 0, YDown = 0;
    Pixel Tint = 0;
    // Of a tint that isn't the same everywhere: blue, green, red, alpha.
    std::optional<std::array<Slope, 4>> Tints;
};

SoftwareRenderer::Area SoftwareRenderer::Area::Cut(const Area& other) const {
    return {std::max(Left, other.Left), std::max(Top, other.Top), std::min(Right, other.Right), std::min(Bottom, other.Bottom)};
}

SoftwareRenderer::SoftwareRenderer(SDL_Window* window) : _window(window) {
    // Else the pixels would go through OpenGL, although there is a direct way.
    if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    if (Surface()->format->BytesPerPixel != sizeof(Pixel) || Surface()->format->Rmask != 0xFF0000) {
        throw Exception("This display has too few colours");
    }
}

SoftwareRenderer::SoftwareRenderer(int width, int height)
    : _memory(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)) {}

SoftwareRenderer::~SoftwareRenderer() { SDL_FreeSurface(_memory); }

SDL_Surface* SoftwareRenderer::Surface() const {
    SDL_Surface* const surface = _window ? SDL_GetWindowSurface(_window) : _memory;
    if (!surface) throw Exception(std::string("Nothing can be drawn here (") + SDL_GetError() + ")");
    return surface;
}

Vec2 SoftwareRenderer::Size() const { return {static_cast<float>(Surface()->w), static_cast<float>(Surface()->h)}; }

std::unique_ptr<Renderer::Texture> SoftwareRenderer::Create(PicturePage pixels) {
    static std::uint64_t last = 0;
    auto texture = std::make_unique<PixelTexture>();
    texture->Page = std::move(pixels);
    texture->Number = ++last;
    return texture;
}

void SoftwareRenderer::Update(Texture& texture, int x, int y, const PicturePage& pixels) {
    PicturePage& page = static_cast<PixelTexture&>(texture).Page;
    for (int row = 0; row < pixels.Height; row++) {
        std::copy_n(&pixels.Pixels[std::size_t(row) * pixels.Width], pixels.Width, &page.Pixels[std::size_t(y + row) * page.Width + x]);
    }
}

void SoftwareRenderer::Begin(Color background) {
    const SDL_Surface* const surface = Surface();
    _shapes.clear();
    _background = ToPixel(background);
    _clip = {0, 0, surface->w, surface->h};
    _columns = (surface->w + TileSide - 1) / TileSide;
    _tiles.assign(std::size_t(_columns) * ((surface->h + TileSide - 1) / TileSide), _background);
}

void SoftwareRenderer::SetClip(const Rect& clip) {
    const Area area{static_cast<int>(clip.X), static_cast<int>(clip.Y), static_cast<int>(clip.Right()), static_cast<int>(clip.Bottom())};
    _clip = area.Cut({0, 0, Surface()->w, Surface()->h});
}

void SoftwareRenderer::Draw(const Texture* texture, std::span<const Corner> corners) {
    const auto [left, right] = std::ranges::minmax(corners | std::views::transform([](const Corner& corner) { return corner.Place.X; }));
    const auto [top, bottom] = std::ranges::minmax(corners | std::views::transform([](const Corner& corner) { return corner.Place.Y; }));
    Shape shape;
    shape.Place = _clip.Cut({PixelAt(left), PixelAt(top), PixelAt(right), PixelAt(bottom)});
    if (shape.Place.IsEmpty()) return;
    // The first three corners tell how everything changes over the shape.
    const Corner &a = corners[0], &b = corners[1], &c = corners[2];
    const double bx = b.Place.X - a.Place.X, by = b.Place.Y - a.Place.Y, cx = c.Place.X - a.Place.X, cy = c.Place.Y - a.Place.Y;
    const double size = bx * cy - cx * by;
    if (size == 0) return;
    const auto slope = [&](double atA, double atB, double atC) {
        const double toB = atB - atA, toC = atC - atA;
        const double toRight = (toB * cy - toC * by) / size, down = (toC * bx - toB * cx) / size;
        return Slope{atA + toRight * (0.5 - a.Place.X) + down * (0.5 - a.Place.Y), toRight, down};
    };

    std::uint64_t hash = 0;
    shape.From = static_cast<const PixelTexture*>(texture);
    if (shape.From) {
        Stir(hash, shape.From->Number);
        const auto fixed = [](double value) { return static_cast<std::int64_t>(std::llround(value * FixedOne)); };
        const Slope x = slope(a.Source.X, b.Source.X, c.Source.X), y = slope(a.Source.Y, b.Source.Y, c.Source.Y);
        shape.X = fixed(x.Start - 0.5), shape.XRight = fixed(x.Right), shape.XDown = fixed(x.Down);
        shape.Y = fixed(y.Start - 0.5), shape.YRight = fixed(y.Right), shape.YDown = fixed(y.Down);
    }
    shape.Tint = ToPixel(a.Tint);
    if (b.Tint != a.Tint || c.Tint != a.Tint) {
        const Color tints[] = {a.Tint.Premultiplied(), b.Tint.Premultiplied(), c.Tint.Premultiplied()};
        const auto part = [&](std::uint8_t Color::*of) { return slope(tints[0].*of, tints[1].*of, tints[2].*of); };
        shape.Tints = {part(&Color::B), part(&Color::G), part(&Color::R), part(&Color::A)};
    }
    shape.CornerCount = static_cast<int>(corners.size());
    shape.IsStraight = corners.size() == 4 && ((bx == 0 && cy == by) || (by == 0 && cx == bx));
    for (std::size_t i = 0; i < corners.size(); i++) {
        shape.Corners[i] = corners[i].Place;
        Stir(hash, std::bit_cast<std::uint64_t>(corners[i].Place));
        Stir(hash, std::bit_cast<std::uint64_t>(corners[i].Source));
        Stir(hash, std::bit_cast<std::uint32_t>(corners[i].Tint));
    }
    // Of two frames that differ in a clip only, the tiles that it cuts differ.
    Stir(hash, std::bit_cast<std::array<std::uint64_t, 2>>(shape.Place)[0]);
    Stir(hash, std::bit_cast<std::array<std::uint64_t, 2>>(shape.Place)[1]);

    for (int row = shape.Place.Top / TileSide; row <= (shape.Place.Bottom - 1) / TileSide; row++) {
        for (int column = shape.Place.Left / TileSide; column <= (shape.Place.Right - 1) / TileSide; column++) {
            Stir(_tiles[std::size_t(row) * _columns + column], hash);
        }
    }
    _shapes.push_back(shape);
}

std::vector<SoftwareRenderer::Area> SoftwareRenderer::FindChanges() {
    const Area screen{0, 0, Surface()->w, Surface()->h};
    if (_filled.size() != _tiles.size()) return {screen};
    std::vector<Area> changes;
    for (std::size_t start = 0, row = 0; start < _tiles.size(); start += _columns, row++) {
        for (int column = 0; column < _columns; column++) {
            const int first = column;
            while (column < _columns && _tiles[start + column] != _filled[start + column]) column++;
            if (column == first) continue;
            const int top = static_cast<int>(row) * TileSide;
            const Area change = screen.Cut({first * TileSide, top, column * TileSide, top + TileSide});
            // One that is as wide as that above it belongs to it.
            const auto grown = std::ranges::find_if(changes, [&](const Area& other) {
                return other.Bottom == top && other.Left == change.Left && other.Right == change.Right;
            });
            if (grown != changes.end())
                grown->Bottom = change.Bottom;
            else
                changes.push_back(change);
        }
    }
    return changes;
}

std::vector<SoftwareRenderer::Area> SoftwareRenderer::Fill() {
    const std::vector<Area> changes = FindChanges();
    SDL_Surface* const surface = Surface();
    for (const Area& area : changes) {
        const SDL_Rect place{area.Left, area.Top, area.Right - area.Left, area.Bottom - area.Top};
        SDL_FillRect(surface, &place, _background);
        for (const Shape& shape : _shapes) Fill(shape, shape.Place.Cut(area));
    }
    _filled = _tiles;
    return changes;
}

void SoftwareRenderer::Show() {
    const std::vector<Area> changes = Fill();
    if (!_window || changes.empty()) return;
    std::vector<SDL_Rect> places;
    for (const Area& area : changes) places.push_back({area.Left, area.Top, area.Right - area.Left, area.Bottom - area.Top});
    SDL_UpdateWindowSurfaceRects(_window, places.data(), static_cast<int>(places.size()));
}

PicturePage SoftwareRenderer::Read() {
    Fill();
    // The window doesn't show it yet.
    if (_window) Forget();
    const SDL_Surface* const surface = Surface();
    PicturePage read{surface->w, surface->h, {}};
    for (int y = 0; y < surface->h; y++) {
        const auto* const row =
            reinterpret_cast<const Pixel*>(static_cast<const std::byte*>(surface->pixels) + std::ptrdiff_t(y) * surface->pitch);
        read.Pixels.insert(read.Pixels.end(), row, row + surface->w);
    }
    return read;
}

void SoftwareRenderer::Fill(const Shape& shape, const Area& area) {
    if (area.IsEmpty()) return;
    SDL_Surface* const surface = Surface();
    for (int y = area.Top; y < area.Bottom; y++) {
        int left = area.Left, right = area.Right;
        if (!shape.IsStraight) {
            // The row's middle crosses two edges. Shapes that share an edge find the same place, so nothing is left out or
            // filled twice.
            const float line = static_cast<float>(y) + 0.5f;
            float from = static_cast<float>(right), to = static_cast<float>(left);
            for (int i = 0; i < shape.CornerCount; i++) {
                Vec2 a = shape.Corners[i], b = shape.Corners[(i + 1) % shape.CornerCount];
                if (a.Y > b.Y) std::swap(a, b);
                if (line < a.Y || line >= b.Y) continue;
                const float x = a.X + (line - a.Y) * (b.X - a.X) / (b.Y - a.Y);
                from = std::min(from, x);
                to = std::max(to, x);
            }
            left = std::max(left, PixelAt(from));
            right = std::min(right, PixelAt(to));
        }
        if (left >= right) continue;
        auto* const row = reinterpret_cast<Pixel*>(static_cast<std::byte*>(surface->pixels) + std::ptrdiff_t(y) * surface->pitch);
        Pixels::Blend(row + left, Take(shape, left, y, right - left), right - left);
    }
}

const Pixel* SoftwareRenderer::Take(const Shape& shape, int x, int y, int count) {
    constexpr Pixel white = ~Pixel{};
    _tints.resize(std::max<std::size_t>(_tints.size(), count));
    if (shape.Tints) {
        for (int i = 0; i < count; i++) {
            _tints[i] = 0;
            for (const Slope& part : std::views::reverse(*shape.Tints)) {
                _tints[i] = _tints[i] << 8 | static_cast<Pixel>(std::clamp(part.At(x + i, y) + 0.5, 0.0, 255.0));
            }
        }
    } else if (shape.Tint != white || !shape.From) {
        std::fill_n(_tints.begin(), count, shape.Tint);
    }
    if (!shape.From) return _tints.data();

    _line.resize(_tints.size());
    // Rounded to the 256ths that matter, so that what is meant to lie on whole pixels does.
    constexpr std::int64_t half = std::int64_t(1) << 23;
    const Pixel* const taken = Take(shape.From->Page,
                                    {shape.X + shape.XRight * x + shape.XDown * y + half,
                                     shape.Y + shape.YRight * x + shape.YDown * y + half, shape.XRight, shape.YRight},
                                    count);
    if (!shape.Tints && shape.Tint == white) return taken;
    Pixels::Multiply(_line.data(), taken, _tints.data(), count);
    return _line.data();
}

const Pixel* SoftwareRenderer::Take(const PicturePage& page, Pixels::Way way, int count) {
    if (way.StepY != 0) {
        Pixels::Sample(_line.data(), page.Pixels.data(), page.Width, page.Height, way, count);
        return _line.data();
    }
    const auto pixelOf = [](std::int64_t place, int size) { return static_cast<int>(std::clamp<std::int64_t>(place >> 32, 0, size - 1)); };
    const auto partOf = [](std::int64_t place) { return static_cast<int>(place >> 24 & 255); };
    const std::int64_t last = way.X + way.StepX * (count - 1);
    const int first = pixelOf(std::min(way.X, last), page.Width),
              end = pixelOf(std::max(way.X, last) + (std::int64_t(1) << 32), page.Width) + 1;
    const int row = pixelOf(way.Y, page.Height);
    const Pixel* from = &page.Pixels[std::size_t(row) * page.Width + first];
    if (partOf(way.Y) != 0 && way.Y > 0 && row < page.Height - 1) {
        _mixed.resize(std::max<std::size_t>(_mixed.size(), end - first));
        Pixels::Mix(_mixed.data(), from, from + page.Width, partOf(way.Y), end - first);
        from = _mixed.data();
    }
    // Most pictures are drawn in their own size.
    const bool isWhole = way.StepX == std::int64_t(1) << 32 && partOf(way.X) == 0 && way.X >= 0 && last >> 32 < page.Width;
    if (isWhole) return from;
    Pixels::Stretch(_line.data(), from, end - first, way.X - (std::int64_t(first) << 32), way.StepX, count);
    return _line.data();
}

}
