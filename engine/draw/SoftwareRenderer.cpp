#include "engine/draw/SoftwareRenderer.h"

#include "engine/time/Pool.h"
#include "engine/values/Exception.h"

#include <SDL.h>
#include <bit>
#include <ranges>

namespace Engine {

namespace {

using Pixels::Pixel;

// Smaller tiles follow what moves more closely, but there are more to compare.
constexpr int TileSide = 32;
// Several threads share the work in bands of so many rows. For fewer pixels than these it isn't worth waking them.
constexpr int BandHeight = 32;
constexpr int PixelsAlone = 200'000;
constexpr int Helpers = 3;
// The places of shapes are compared in such parts of a pixel.
constexpr int Fineness = 64;
// Moving the pixels costs as much as filling every so many of all tiles.
constexpr int LeastSpared = 4;
constexpr std::int64_t WholePixel = std::int64_t(1) << 32;
constexpr std::int64_t HalfOf256th = std::int64_t(1) << 23;
constexpr double FixedOne = WholePixel;
// Of shapes with fewer pixels no copies are kept, nor of those of which less than such a part changes in each frame.
constexpr int LeastCopied = 10'000;
constexpr int LeastRepeated = 4;
// They are made when all pixels have been mixed so often, which is longer than a window takes to come, and only so many pixels in a frame.
constexpr int MostMixed = 40;
constexpr int MostCopied = 500'000;

// Whether its pixels have to be calculated, and not only taken.
bool IsMixed(const Shape& shape) {
    if (shape.Tints || !shape.From) return shape.Tints.has_value();
    // Rounded to 256ths of a pixel, which is all that can be seen.
    const auto isBetween = [](std::int64_t place) { return ((place + HalfOf256th) >> 24 & 255) != 0; };
    return shape.Tint != ~Pixel{} || shape.XRight != WholePixel || shape.YDown != WholePixel || shape.XDown != 0 || shape.YRight != 0 ||
           isBetween(shape.X) || isBetween(shape.Y);
}

// Room for the shapes of most frames. To find it while a scene is drawn for the first time would take longer than to draw it.
constexpr std::size_t UsualShapes = 4000;

// A shape that is drawn again is looked for so many places away from where it is expected in the frame before.
constexpr std::size_t MostShifted = 4;

bool IsOpaque(Pixel pixel) { return pixel >> 24 == 0xFF; }

Pixel ToPixel(Color color) {
    const Color tint = color.Premultiplied();
    return static_cast<Pixel>(tint.A) << 24 | static_cast<Pixel>(tint.R) << 16 | static_cast<Pixel>(tint.G) << 8 | tint.B;
}

void Stir(std::uint64_t& hash, std::uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    hash ^= hash >> 32;
}

}

struct SoftwareRenderer::PixelTexture : Texture {
    PicturePage Page;
    // No two have the same one, not even one after the other.
    std::uint64_t Number = 0;
    bool IsOpaque = false;
};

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
    // Most pictures have an empty corner, so few are looked at to the end.
    texture->IsOpaque = std::ranges::all_of(texture->Page.Pixels, Engine::IsOpaque);
    return texture;
}

void SoftwareRenderer::Update(Texture& texture, int x, int y, const PicturePage& pixels) {
    static_cast<PixelTexture&>(texture).IsOpaque = false;
    PicturePage& page = static_cast<PixelTexture&>(texture).Page;
    for (int row = 0; row < pixels.Height; row++) {
        std::copy_n(&pixels.Pixels[std::size_t(row) * pixels.Width], pixels.Width, &page.Pixels[std::size_t(y + row) * page.Width + x]);
    }
}

void SoftwareRenderer::Begin(Color background) {
    const SDL_Surface* const surface = Surface();
    _frame++;
    std::swap(_calls, _callsBefore);
    std::swap(_shapes, _shapesBefore);
    std::swap(_fingerprints, _fingerprintsBefore);
    _calls.clear();
    _expected = 0;
    _shapes.clear();
    _fingerprints.clear();
    // The background isn't part of any tile's number, so a new colour has to redraw everything.
    if (_background != ToPixel(background)) Forget();
    _calls.reserve(UsualShapes);
    _shapes.reserve(UsualShapes);
    _fingerprints.reserve(UsualShapes);
    _background = ToPixel(background);
    _clip = {0, 0, surface->w, surface->h};
    _columns = (surface->w + TileSide - 1) / TileSide;
}

void SoftwareRenderer::SetClip(const Rect& clip) {
    const PixelArea area{static_cast<int>(clip.X), static_cast<int>(clip.Y), static_cast<int>(clip.Right()),
                         static_cast<int>(clip.Bottom())};
    _clip = area.Cut({0, 0, Surface()->w, Surface()->h});
}

bool SoftwareRenderer::DrawCall::IsSame(std::uint64_t texture, std::span<const Corner> corners, const PixelArea& clip) const {
    return Texture == texture && CornerCount == corners.size() && Clip == clip &&
           std::memcmp(Corners.data(), corners.data(), corners.size_bytes()) == 0;
}

void SoftwareRenderer::Draw(const Texture* texture, std::span<const Corner> corners) {
    const auto* const used = static_cast<const PixelTexture*>(texture);
    const std::uint64_t number = used ? used->Number : 0;
    // Shapes may have been added or removed before this one, so its neighbours are searched too.
    const std::size_t expected = _expected++;
    for (std::size_t i = expected - std::min(expected, MostShifted); i < std::min(expected + MostShifted, _callsBefore.size()); i++) {
        const DrawCall& before = _callsBefore[i];
        if (!before.IsSame(number, corners, _clip)) continue;
        _expected = i + 1;
        DrawCall& call = _calls.emplace_back(before);
        if (!before.Shape) return;
        call.Shape = static_cast<std::uint32_t>(_shapes.size());
        _shapes.push_back(_shapesBefore[*before.Shape]);
        _fingerprints.push_back(_fingerprintsBefore[*before.Shape]);
        return NoteCopy(call);
    }
    DrawCall& call = _calls.emplace_back();
    call.Texture = number;
    std::ranges::copy(corners, call.Corners.begin());
    call.CornerCount = corners.size();
    call.Clip = _clip;
    Make(call, used, corners);
}

void SoftwareRenderer::NoteCopy(const DrawCall& call) {
    if (!call.CopyKey) return;
    Copy& copy = _copies[call.CopyKey];
    copy.Index = *call.Shape;
    copy.Frame = _frame;
}

void SoftwareRenderer::Make(DrawCall& call, const PixelTexture* used, std::span<const Corner> corners) {
    const auto [left, right] = std::ranges::minmax(corners | std::views::transform([](const Corner& corner) { return corner.Place.X; }));
    const auto [top, bottom] = std::ranges::minmax(corners | std::views::transform([](const Corner& corner) { return corner.Place.Y; }));
    const PixelArea place =
        _clip.Cut({PixelArea::PixelAt(left), PixelArea::PixelAt(top), PixelArea::PixelAt(right), PixelArea::PixelAt(bottom)});
    if (place.IsEmpty()) return;
    // The first three corners tell how everything changes over the shape.
    const Corner &a = corners[0], &b = corners[1], &c = corners[2];
    const double bx = b.Place.X - a.Place.X, by = b.Place.Y - a.Place.Y, cx = c.Place.X - a.Place.X, cy = c.Place.Y - a.Place.Y;
    const double size = bx * cy - cx * by;
    if (size == 0) return;
    call.Shape = static_cast<std::uint32_t>(_shapes.size());
    Shape& shape = _shapes.emplace_back();
    shape.Place = place;
    const auto slope = [&](double atA, double atB, double atC) {
        const double toB = atB - atA, toC = atC - atA;
        const double toRight = (toB * cy - toC * by) / size, down = (toC * bx - toB * cx) / size;
        return Shape::Slope{atA + toRight * (0.5 - a.Place.X) + down * (0.5 - a.Place.Y), toRight, down};
    };

    std::uint64_t hash = 0;
    if (used) {
        shape.From = &used->Page;
        Stir(hash, used->Number);
        const auto fixed = [](double value) { return static_cast<std::int64_t>(std::llround(value * FixedOne)); };
        const Shape::Slope x = slope(a.Source.X, b.Source.X, c.Source.X), y = slope(a.Source.Y, b.Source.Y, c.Source.Y);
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
    shape.IsOpaque = shape.IsStraight && (!used || used->IsOpaque) &&
                     std::ranges::all_of(corners, [](const Corner& corner) { return corner.Tint.A == 0xFF; });
    const auto fine = [](float place) { return static_cast<std::int64_t>(std::lround(place * Fineness)); };
    const std::int64_t x = fine(a.Place.X), y = fine(a.Place.Y);
    for (std::size_t i = 0; i < corners.size(); i++) {
        shape.Corners[i] = corners[i].Place;
        Stir(hash, static_cast<std::uint64_t>((fine(corners[i].Place.X) - x) << 32 ^ (fine(corners[i].Place.Y) - y)));
        Stir(hash, std::bit_cast<std::uint64_t>(corners[i].Source));
        Stir(hash, std::bit_cast<std::uint32_t>(corners[i].Tint));
    }
    if (shape.Place.Size() >= LeastCopied && IsMixed(shape)) {
        call.CopyKey = hash;
        for (const std::int64_t part : {x, y}) Stir(call.CopyKey, static_cast<std::uint64_t>(part));
        for (const int part : {place.Left, place.Top, place.Right, place.Bottom}) Stir(call.CopyKey, static_cast<std::uint64_t>(part));
    }
    _fingerprints.push_back({hash, x, y, place, shape.IsOpaque});
    NoteCopy(call);
}

void SoftwareRenderer::UseCopies(std::span<const PixelArea> changes) {
    std::erase_if(_copies, [this](const auto& copy) { return copy.second.Frame != _frame; });
    if (changes.empty()) return;
    const PixelArea screen{0, 0, Surface()->w, Surface()->h};
    const auto top = std::ranges::find_if(std::views::reverse(_shapes),
                                          [&](const Shape& shape) { return shape.IsOpaque && shape.Place.Covers(screen); });
    const auto hidden = static_cast<std::size_t>(_shapes.rend() - top);
    int copied = 0;
    for (auto& [look, copy] : _copies) {
        Shape& shape = _shapes[copy.Index];
        int changed = 0;
        if (copy.Index + 1 >= hidden) {
            for (const PixelArea& area : changes) changed += shape.Place.Cut(area).Size();
        }
        if (changed < shape.Place.Size() / LeastRepeated) {
            copy.Pixels = {};
            copy.Mixed = 0;
            continue;
        }
        PicturePage& page = copy.Pixels;
        if (page.Pixels.empty()) {
            copy.Mixed += changed;
            if (copy.Mixed / MostMixed < shape.Place.Size() || copied > MostCopied) continue;
            copied += shape.Place.Size();
            page.Width = shape.Place.Right - shape.Place.Left;
            page.Height = shape.Place.Bottom - shape.Place.Top;
            page.Pixels.resize(static_cast<std::size_t>(shape.Place.Size()));
            std::ranges::fill(page.Pixels, 0);
            // The brush counts from the screen's first pixel.
            Brush().Fill(shape, shape.Place, page.Pixels.data() - std::ptrdiff_t(shape.Place.Top) * page.Width - shape.Place.Left,
                         page.Width);
        }
        copy.Original = shape;
        shape.From = &page;
        shape.X = -shape.Place.Left * WholePixel, shape.XRight = WholePixel, shape.XDown = 0;
        shape.Y = -shape.Place.Top * WholePixel, shape.YRight = 0, shape.YDown = WholePixel;
        shape.Tint = ~Pixel{};
        shape.Tints.reset();
        shape.IsStraight = true;
    }
}

void SoftwareRenderer::NumberTiles(std::vector<std::uint64_t>& tiles, std::span<const Fingerprint> fingerprints, Way way) const {
    const PixelArea screen{0, 0, Surface()->w, Surface()->h};
    tiles.assign(std::size_t(_columns) * ((screen.Bottom + TileSide - 1) / TileSide), 0);
    for (const Fingerprint& fingerprint : fingerprints) {
        const PixelArea place = screen.Cut(fingerprint.Place.Moved(way.X, way.Y));
        if (place.IsEmpty()) continue;
        for (int top = place.Top / TileSide * TileSide; top < place.Bottom; top += TileSide) {
            for (int left = place.Left / TileSide * TileSide; left < place.Right; left += TileSide) {
                std::uint64_t& tile = tiles[std::size_t(top / TileSide) * _columns + left / TileSide];
                const PixelArea whole = screen.Cut({left, top, left + TileSide, top + TileSide});
                const PixelArea part = place.Cut(whole).Moved(-left, -top);
                // Whatever moves below it changes nothing.
                if (fingerprint.IsOpaque && place.Covers(whole)) tile = 0;
                const std::int64_t x = fingerprint.X + (way.X - left) * Fineness, y = fingerprint.Y + (way.Y - top) * Fineness;
                Stir(tile, fingerprint.Look + static_cast<std::uint64_t>(x << 32 ^ y));
                // Where two frames differ in a clip only, the tiles that it cuts differ.
                Stir(tile, static_cast<std::uint64_t>(part.Left | part.Top << 8 | part.Right << 16) | std::uint64_t(part.Bottom) << 24);
            }
        }
    }
}

SoftwareRenderer::Way SoftwareRenderer::FindWay() const {
    const int much = Surface()->w * Surface()->h / 2;
    for (const Fingerprint& fingerprint : _fingerprints) {
        if (fingerprint.Place.Size() < much) continue;
        const auto before = std::ranges::find_if(_filledFingerprints, [&](const Fingerprint& other) {
            return other.Look == fingerprint.Look && (other.X != fingerprint.X || other.Y != fingerprint.Y) && other.Place.Size() >= much;
        });
        if (before == _filledFingerprints.end()) continue;
        const std::int64_t x = fingerprint.X - before->X, y = fingerprint.Y - before->Y;
        if (x % Fineness == 0 && y % Fineness == 0) return {static_cast<int>(x / Fineness), static_cast<int>(y / Fineness)};
    }
    return {};
}

bool SoftwareRenderer::Scroll() {
    const Way way = FindWay();
    if (_filled.size() != _tiles.size() || (way.X == 0 && way.Y == 0)) return false;
    SDL_Surface* const surface = Surface();
    const PixelArea screen{0, 0, surface->w, surface->h}, kept = screen.Cut(screen.Moved(way.X, way.Y));
    std::vector<std::uint64_t> moved;
    NumberTiles(moved, _filledFingerprints, way);
    std::size_t spared = 0;
    for (std::size_t i = 0; i < moved.size(); i++) {
        const int left = static_cast<int>(i) % _columns * TileSide, top = static_cast<int>(i) / _columns * TileSide;
        const PixelArea tile = screen.Cut({left, top, left + TileSide, top + TileSide});
        // What comes in over the edge has no pixels yet.
        if (kept.Cut(tile).Size() < tile.Size()) moved[i] = ~_tiles[i];
        spared += moved[i] == _tiles[i] && _filled[i] != _tiles[i];
    }
    if (spared <= _tiles.size() / LeastSpared) return false;
    _filled = std::move(moved);
    // No row is written over that is still to be moved.
    auto* const pixels = static_cast<Pixel*>(surface->pixels);
    const std::ptrdiff_t stride = surface->pitch / std::ptrdiff_t(sizeof(Pixel));
    for (int row = 0; row < kept.Bottom - kept.Top; row++) {
        const int y = way.Y > 0 ? kept.Bottom - 1 - row : kept.Top + row;
        std::memmove(pixels + y * stride + kept.Left, pixels + (y - way.Y) * stride + kept.Left - way.X,
                     std::size_t(kept.Right - kept.Left) * sizeof(Pixel));
    }
    return true;
}

std::vector<PixelArea> SoftwareRenderer::FindChanges() const {
    const PixelArea screen{0, 0, Surface()->w, Surface()->h};
    if (_filled.size() != _tiles.size()) return {screen};
    std::vector<PixelArea> changes;
    for (std::size_t start = 0, row = 0; start < _tiles.size(); start += _columns, row++) {
        for (int column = 0; column < _columns; column++) {
            const int first = column;
            while (column < _columns && _tiles[start + column] != _filled[start + column]) column++;
            if (column == first) continue;
            const int top = static_cast<int>(row) * TileSide;
            const PixelArea change = screen.Cut({first * TileSide, top, column * TileSide, top + TileSide});
            // Joins areas of equal width that touch, so that there are fewer to copy.
            const auto grown = std::ranges::find_if(changes, [&](const PixelArea& other) {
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

std::vector<PixelArea> SoftwareRenderer::Fill() {
    NumberTiles(_tiles, _fingerprints, {});
    const bool hasScrolled = Scroll();
    std::vector<PixelArea> changes = FindChanges();
    UseCopies(changes);
    // Whoever is free takes the next band.
    struct Work {
        std::vector<PixelArea> Bands;
        std::atomic<std::size_t> Taken = 0, Done = 0;
    };
    const auto work = std::make_shared<Work>();
    int count = 0;
    for (const PixelArea& area : changes) {
        count += area.Size();
        for (int top = area.Top; top < area.Bottom; top += BandHeight) {
            work->Bands.push_back({area.Left, top, area.Right, std::min(top + BandHeight, area.Bottom)});
        }
    }
    SDL_Surface* const surface = Surface();
    const auto fill = [this, work, pixels = static_cast<Pixel*>(surface->pixels), stride = surface->pitch / std::ptrdiff_t(sizeof(Pixel))] {
        Brush brush;
        // A thread that comes when all bands are taken leaves the loop at once.
        for (std::size_t band; (band = work->Taken++) < work->Bands.size();) {
            const PixelArea& area = work->Bands[band];
            // Nothing is seen below the last shape that hides all of the band.
            std::size_t first = _fingerprints.size();
            while (first > 0 && !(_fingerprints[first - 1].IsOpaque && _fingerprints[first - 1].Place.Covers(area))) first--;
            if (first > 0)
                first--;
            else
                for (int y = area.Top; y < area.Bottom; y++)
                    std::fill(pixels + y * stride + area.Left, pixels + y * stride + area.Right, _background);
            // The fingerprints are small, and most shapes lie elsewhere.
            for (std::size_t i = first; i < _fingerprints.size(); i++) {
                if (const PixelArea part = _fingerprints[i].Place.Cut(area); !part.IsEmpty()) brush.Fill(_shapes[i], part, pixels, stride);
            }
            work->Done++;
            work->Done.notify_one();
        }
    };
    for (int helper = 0; count > PixelsAlone && helper < Helpers; helper++) RunOnPoolFirst([fill](std::stop_token) { fill(); });
    fill();
    for (std::size_t done; (done = work->Done) < work->Bands.size();) work->Done.wait(done);
    // The next frame takes the shapes over as they were made.
    for (auto& [look, copy] : _copies) {
        if (copy.Original) _shapes[copy.Index] = *std::exchange(copy.Original, std::nullopt);
    }
    _filled = _tiles;
    _filledFingerprints = _fingerprints;
    if (hasScrolled) return {{0, 0, surface->w, surface->h}};
    return changes;
}

bool SoftwareRenderer::Show() {
    const std::vector<PixelArea> changes = Fill();
    if (!_window || changes.empty()) return false;
    std::vector<SDL_Rect> places;
    for (const PixelArea& area : changes) places.push_back({area.Left, area.Top, area.Right - area.Left, area.Bottom - area.Top});
    SDL_UpdateWindowSurfaceRects(_window, places.data(), static_cast<int>(places.size()));
    return true;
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

}
