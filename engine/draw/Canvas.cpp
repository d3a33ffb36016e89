#include "engine/draw/Canvas.h"

#include "engine/draw/Grey.h"
#include "engine/draw/Outline.h"
#include "engine/draw/PictureFile.h"
#include "engine/draw/Shrink.h"
#include "engine/objects/World.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

constexpr std::string_view FileMark = "file://";
constexpr std::string_view OutlineMark = "outline://";
constexpr std::string_view GreyMark = "grey://";
constexpr int OutlineWidth = 5;
constexpr Vec2 MissingSize{64, 64};
constexpr Color MissingColor{0xFF, 0x5C, 0xC8, 0xFF};
constexpr std::uint32_t MissingPixel = 0xFFFF5CC8;
// Above this many pixels to a unit, the larger pictures are drawn.
constexpr float LargeScale = 1.1f;
// A smaller copy has so many pixels of the next larger one, each way. The smallest is an eighth.
constexpr float Step = 0.7071f;
constexpr int MostSteps = 6;
// Larger pictures, in square units, have no detail that were worth the memory of a larger copy when one comes near.
constexpr float VastArea = 2'000'000;
// How many pixels are kept of pictures that can't be seen any more, because they may soon come back.
constexpr float MostUnseenPixels = 2'000'000;
// How long a picture that was unpacked early waits to be seen.
constexpr int PatienceFrames = 300;
// So many pixels can be unpacked in a frame without holding it up.
constexpr float MostAtOnce = 200'000;
// Finding the rim around a picture takes so many times as long as unpacking it.
constexpr float OutlineWork = 4;
// How many frames in a row the screen waits for pictures. Then the game waits with it.
constexpr int MostHeld = 12;
// A picture whose size differs less than this from its own is drawn at its own.
constexpr float OwnSize = 0.001f;
// Letters of sizes no longer in use fill pages; beyond so many all begin anew.
constexpr int MostLetterPages = 12;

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

// In place of a picture that can't be read there is a pixel of a striking colour.
PicturePage ReadPage(const PictureStore& pictures, int number) {
    try {
        return pictures.ReadPage(number);
    } catch (const Exception& error) {
        Log::Once(LogKind::Error, error.Message());
        return {1, 1, {MissingPixel}};
    }
}

}

Canvas::Canvas(Engine::Painter& painter, const std::filesystem::path& assets)
    : _painter(painter), _pictures(assets / "pictures.pack"), _letters(assets / "fonts") {
    _missing.Size = MissingSize;
    Instance = this;
}

const Picture& Canvas::Find(std::string_view name) {
    if (const Picture* found = _pictures.Find(name)) return *found;
    if (name.starts_with(FileMark)) return Open(name);
    for (const std::string_view mark : {OutlineMark, GreyMark}) {
        if (name.starts_with(mark)) return Make(name, mark);
    }
    Log::Once(LogKind::Error, "There is no picture \"" + std::string(name) + "\"");
    return _missing;
}

std::span<const ScenePlace> Canvas::Scene(std::string_view name) {
    const std::span<const ScenePlace> places = _pictures.Scene(name);
    if (!places.empty() || name.empty()) return places;
    _missingScene.assign(1, {std::string(name), {}});
    return _missingScene;
}

const Picture& Canvas::Open(std::string_view address) {
    if (const auto known = _files.find(address); known != _files.end()) return known->second;
    try {
        const int number = _pictures.PageCount() + static_cast<int>(_files.size());
        PicturePage pixels = ReadPictureFile(address.substr(FileMark.size()));
        const Vec2 size{static_cast<float>(pixels.Width), static_cast<float>(pixels.Height)};
        for (int steps = 0; steps <= MostSteps; steps++) {
            PicturePage smaller = Shrink(pixels, Step);
            Keep({number, steps}, std::exchange(pixels, std::move(smaller)));
        }
        Picture picture{.Name = std::string(address), .Size = size, .Pivot = size / 2, .Pages = {number, number}};
        return _files.emplace(address, std::move(picture)).first->second;
    } catch (const Exception& error) {
        Log::Once(LogKind::Error, error.Message());
        return _missing;
    }
}

const Picture& Canvas::Make(std::string_view address, std::string_view mark) {
    if (const auto known = _files.find(address); known != _files.end()) return known->second;
    const Picture& of = Find(address.substr(mark.size()));
    if (&of == &_missing) return _missing;
    const int number = _pictures.PageCount() + static_cast<int>(_files.size());
    const bool isOutline = mark == OutlineMark;
    const Vec2 rim = isOutline ? Vec2{OutlineWidth, OutlineWidth} : Vec2{};
    _made[number] = {&of, isOutline};
    Picture picture{.Name = std::string(address), .Size = of.Size + rim * 2, .Pivot = of.Pivot + rim, .Pages = {number, number}};
    return _files.emplace(address, std::move(picture)).first->second;
}

std::pair<TextureId, Vec2> Canvas::Pixels(const Picture& picture, float scale) {
    if (&picture == &_missing) return {Painter::White, {1, 1}};
    if (std::exchange(_frame, _painter.Frame()) != _painter.Frame()) {
        MakeRoom();
        _unpacked = 0;
    }
    const Copy copy = CopyFor(picture, scale);
    auto known = _pages.find(copy);
    if (known == _pages.end() && !IsComplete) {
        // When one comes nearer or goes away, the copy that is there will do until the other is unpacked.
        known = FindSimilar(picture, copy);
        if (known != _pages.end()) {
            Ask(copy);
        } else if (!TakeTimeFor(copy, picture.Size.X * picture.Size.Y * (scale > LargeScale ? 4.f : 1.f))) {
            Ask(copy);
            _isLacking = true;
            return {Painter::White, {1, 1}};
        }
    }
    if (known == _pages.end()) known = Keep(copy, Unpacking(copy)());
    known->second.Frame = _frame;
    return {known->second.Texture, known->second.Size};
}

Canvas::Copy Canvas::CopyFor(const Picture& picture, float scale) {
    if (scale > LargeScale) return {picture.Pages[1], 0};
    int steps = 0;
    for (; steps < MostSteps && scale <= Step; steps++) scale /= Step;
    return {picture.Pages[0], steps};
}

Canvas::Pages::iterator Canvas::FindSimilar(const Picture& picture, Copy copy) {
    // Half as many pixels will do; with fewer it would be seen to become sharp.
    const int mostSteps = copy.Number == picture.Pages[0] ? copy.Steps + 2 : 0;
    for (const int number : picture.Pages) {
        const auto known = _pages.lower_bound({number, 0});
        if (known != _pages.end() && known->first.Number == number && known->first.Steps <= mostSteps) return known;
    }
    return _pages.end();
}

Canvas::Pages::iterator Canvas::Keep(Copy copy, PicturePage pixels) {
    const Vec2 size{static_cast<float>(pixels.Width), static_cast<float>(pixels.Height)};
    return _pages.emplace(copy, Page{_painter.CreateTexture(std::move(pixels)), size, _frame}).first;
}

bool Canvas::TakeTimeFor(Copy copy, float pixels) {
    // What another thread has begun will soon be there.
    const bool isUnderWay = _coming.contains(copy) && _held <= MostHeld;
    if (IsCovered || isUnderWay) return false;
    const auto made = _made.find(copy.Number);
    _unpacked += made != _made.end() && made->second.IsOutline ? pixels * OutlineWork : pixels;
    return _unpacked <= MostAtOnce || _held > MostHeld;
}

bool Canvas::TakeLack() {
    const bool isLacking = std::exchange(_isLacking, false);
    _held = isLacking ? _held + 1 : 0;
    return isLacking;
}

std::function<PicturePage()> Canvas::Unpacking(Copy copy) const {
    if (copy.Steps > 0) return [larger = Unpacking({copy.Number, copy.Steps - 1})] { return Shrink(larger(), Step); };
    const auto made = _made.find(copy.Number);
    if (made == _made.end()) return [this, number = copy.Number] { return ReadPage(_pictures, number); };
    return [this, of = made->second.Of->Pages[0], isOutline = made->second.IsOutline] {
        PicturePage pixels = ReadPage(_pictures, of);
        return isOutline ? Outline(pixels, OutlineWidth) : Grey(std::move(pixels));
    };
}

void Canvas::Prepare(std::string_view prefix) {
    for (const Picture* picture : _pictures.FindAll(prefix)) Prepare(*picture);
}

void Canvas::Prepare(const Picture& picture) {
    const Copy copy = CopyFor(picture, OwnScale(picture));
    if (!_pages.contains(copy)) Ask(copy);
}

void Canvas::Ask(Copy copy) {
    if (_coming.insert(copy).second) Fetch(copy).Forget();
}

Task<> Canvas::Fetch(Copy copy) {
    // Handed over as they are: a copy of so many pixels would hold up the frame in which they come.
    const auto pixels =
        co_await Background([unpack = Unpacking(copy)](std::stop_token) { return std::make_shared<PicturePage>(unpack()); });
    // Kept for a while although nobody shows it yet: the window that needs it is about to open.
    if (!_pages.contains(copy)) Keep(copy, std::move(*pixels))->second.Frame = _frame + PatienceFrames;
    _coming.erase(copy);
    World::RequestDraw();
}

const PictureShape& Canvas::Shape(const Picture& picture) {
    std::shared_ptr<const PictureShape>& shape = _shapes[&picture];
    if (!shape) shape = std::make_shared<PictureShape>(Unpacking({picture.Pages[0], 0})());
    return *shape;
}

void Canvas::PrepareShape(const Picture& picture) {
    // Headless frames take as long as they need, so the shape can be found when it is asked for.
    if (!IsComplete && _shapes.try_emplace(&picture).second) TraceShape(picture).Forget();
}

Task<> Canvas::TraceShape(const Picture& picture) {
    const auto shape = co_await Background(
        [unpack = Unpacking({picture.Pages[0], 0})](std::stop_token) { return std::make_shared<const PictureShape>(unpack()); });
    // A press may have needed the shape in the meantime, and found it itself.
    if (!_shapes[&picture]) _shapes[&picture] = shape;
}

void Canvas::MakeRoom() {
    std::vector<std::pair<int, Copy>> unseen;
    float pixels = 0;
    for (const auto& [copy, page] : _pages) {
        const bool isFile = copy.Number >= _pictures.PageCount() && !_made.contains(copy.Number);
        if (page.Frame >= _frame - 1 || isFile) continue;
        unseen.emplace_back(page.Frame, copy);
        pixels += page.Size.X * page.Size.Y;
    }
    std::ranges::sort(unseen);
    for (const auto& [frame, copy] : unseen) {
        if (pixels <= MostUnseenPixels) return;
        const auto page = _pages.find(copy);
        pixels -= page->second.Size.X * page->second.Size.Y;
        _painter.DestroyTexture(page->second.Texture);
        _pages.erase(page);
    }
}

float Canvas::OwnScale(const Picture& picture) const {
    // Borders are cut on whole pixels, which a smaller copy doesn't have there.
    return picture.Borders == Edges{} ? _painter.Scale() : std::max(_painter.Scale(), 1.f);
}

void Canvas::DrawPart(const Picture& picture, const Rect& part, const Affine& toRoot, const Rect& place, Color tint) {
    // Those with borders grow without growing coarse.
    const bool isPlain = picture.Borders == Edges{} && picture.Size.X * picture.Size.Y <= VastArea;
    const float growth = isPlain ? Vec2{toRoot.XX, toRoot.XY}.Length() * place.Width / (part.Width * picture.Size.X) : 1;
    const auto [texture, size] = Pixels(picture, OwnScale(picture) * growth);
    const Rect source{part.X * size.X, part.Y * size.Y, part.Width * size.X, part.Height * size.Y};
    _painter.DrawTexture(texture, source, toRoot, place, &picture == &_missing ? MissingColor : tint);
}

void Canvas::DrawSprite(const Picture& picture, const Affine& toRoot, Color tint) {
    const float pixels = _painter.Scale(), scale = Vec2{toRoot.XX, toRoot.XY}.Length() * pixels;
    const bool isVast = picture.Size.X * picture.Size.Y > VastArea;
    const auto [texture, size] = Pixels(picture, isVast ? pixels : scale);
    Affine place = toRoot;
    if (toRoot.IsStraight() && std::abs(scale - 1) < OwnSize) {
        // At its own size it is sharp on whole pixels only.
        place.X = std::round(place.X * pixels) / pixels;
        place.Y = std::round(place.Y * pixels) / pixels;
    }
    _painter.DrawTexture(texture, {0, 0, size.X, size.Y}, place, {0, 0, picture.Size.X, picture.Size.Y},
                         &picture == &_missing ? MissingColor : tint);
}

void Canvas::DrawTriangles(const Picture& picture, const Affine& toRoot, std::span<const Painter::Corner> corners) {
    const auto [texture, size] = Pixels(picture, _painter.Scale());
    _corners.assign(corners.begin(), corners.end());
    for (Painter::Corner& corner : _corners) corner.Source = corner.Source * size;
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
    if (_letters.Atlas().PageCount() > MostLetterPages) {
        _letters.Atlas().Trim();
        for (const TextureId texture : std::exchange(_letterTextures, {})) _painter.DestroyTexture(texture);
    }
    request.Scale = _painter.Scale();
    _letters.Set(request, block);
}

Vec2 Canvas::Measure(TextRequest request) {
    request.Scale = _painter.Scale();
    return _letters.Measure(request);
}

void Canvas::UpdateLetters(int page) {
    constexpr int side = GlyphAtlas::PageSize;
    const std::span<const std::uint8_t> coverage = _letters.Atlas().Pixels(page);
    for (const Rect& changed : _letters.Atlas().TakeDirty(page)) {
        const int left = static_cast<int>(changed.X), top = static_cast<int>(changed.Y);
        PicturePage letters{static_cast<int>(changed.Width), static_cast<int>(changed.Height), {}};
        letters.Pixels.resize(static_cast<std::size_t>(letters.Width) * static_cast<std::size_t>(letters.Height));
        for (int row = 0; row < letters.Height; row++) {
            const std::uint8_t* const from = &coverage[static_cast<std::size_t>((top + row) * side + left)];
            std::transform(from, from + letters.Width, letters.Pixels.begin() + std::ptrdiff_t(row) * letters.Width,
                           [](std::uint8_t part) { return part * 0x01010101u; });
        }
        if (page < std::ssize(_letterTextures))
            _painter.UpdateTexture(_letterTextures[static_cast<std::size_t>(page)], left, top, letters);
        else
            // All of a new page has changed.
            _letterTextures.push_back(_painter.CreateTexture(std::move(letters)));
    }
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
