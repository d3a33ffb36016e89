#pragma once

#include "engine/draw/Painter.h"
#include "engine/draw/PictureShape.h"
#include "engine/draw/PictureStore.h"
#include "engine/text/Typesetter.h"
#include "engine/time/Task.h"

namespace Engine {

// The game's pictures and letters as they come to the screen: keeps the painter's textures in step with the packed pictures
// and the atlas of letters, and brings them there when they are first seen.
class Canvas : public Listener {
public:
    // Takes the folder of the game's contents.
    Canvas(Engine::Painter& painter, const std::filesystem::path& assets);
    static inline Ref<Canvas> Instance;

    // Rather takes its time than show a picture less sharp than it could be.
    bool IsComplete = false;
    // Nobody sees what is drawn now: a picture whose pixels aren't there yet is left out, and they are unpacked meanwhile.
    bool IsCovered = false;
    bool IsUnpacking() const { return !_coming.empty(); }
    // Whether the frame that was just drawn lacks pictures that it needs. Large ones come from other threads, however they came to be
    // seen, so that the game never stands still for them; until they are there, the screen keeps what it showed. Asked once a frame.
    bool TakeLack();

    // The picture of that name; behind "file://", that in a file of the device; behind "outline://", the white rim around the
    // picture of that name, and behind "grey://" that picture without its colours. A missing one is said once, in the log, and shows as a
    // placeholder.
    const Picture& Find(std::string_view name);
    bool Has(std::string_view name) const { return _pictures.Find(name) != nullptr; }
    // Unpacks the pictures whose names begin so while nobody waits for them, so that the first window to show them opens at once.
    void Prepare(std::string_view prefix);
    void Prepare(const Picture& picture);
    // The pixels of a picture of the game, for others than the painter.
    PicturePage Read(std::string_view name) { return Unpacking({Find(name).Pages[0], 0})(); }
    // The part of a picture that answers a press. It is computed once; PrepareShape does it beforehand.
    const PictureShape& Shape(const Picture& picture);
    void PrepareShape(const Picture& picture);
    // The pictures of a composed scene, from back to front. In the place of a missing one stands a missing picture.
    std::span<const ScenePlace> Scene(std::string_view name);

    // A picture over a rectangle. Of a widget's, corners and edges keep their measures, times the scale, and the shadow stands
    // out; its pieces meet on whole pixels, so that no seam is seen; in a place too small for them the borders shrink together.
    void Draw(const Picture& picture, const Affine& toRoot, const Rect& place, Color tint, float borderScale = 1);
    // Any part of a picture, by fractions of its size.
    void DrawPart(const Picture& picture, const Rect& part, const Affine& toRoot, const Rect& place, Color tint);
    // A whole picture that may be seen from near or far.
    void DrawSprite(const Picture& picture, const Affine& toRoot, Color tint);
    // Triangles cut from a picture; their sources are fractions of its size.
    void DrawTriangles(const Picture& picture, const Affine& toRoot, std::span<const Painter::Corner> corners);

    // Sets a text for this screen.
    void Set(TextRequest request, TextBlock& block);
    Vec2 Measure(TextRequest request);
    bool CanShow(std::string_view text) { return _letters.CanShow(text); }
    void Draw(const TextBlock& block, const Affine& toRoot, Vec2 corner, Color tint);
    float PixelsPerUnit() const { return _painter.Scale(); }
    // Rises when all texts have to be set again.
    int TextVersion();

private:
    // The pixels that the painter has of a picture.
    struct Page {
        TextureId Texture = Painter::White;
        Vec2 Size;
        // The frame in which it was last seen.
        int Frame = 0;
    };
    // The pixels of a page, made smaller in so many steps. Seen small, a picture is drawn from a small copy: taken out of a large one, its
    // edges would be stairs.
    struct Copy {
        int Number;
        int Steps;
        auto operator<=>(const Copy&) const = default;
    };
    using Pages = std::map<Copy, Page>;
    static Copy CopyFor(const Picture& picture, float scale);
    // What can be shown as long as that copy isn't there.
    Pages::iterator FindSimilar(const Picture& picture, Copy copy);
    // How many pixels a unit of it takes where it is seen at its own size.
    float OwnScale(const Picture& picture) const;
    // The texture with a picture's pixels for so many pixels a unit, and its size.
    std::pair<TextureId, Vec2> Pixels(const Picture& picture, float scale);
    Pages::iterator Keep(Copy copy, PicturePage pixels);
    // Unpacks them on another thread, unless that is under way.
    void Ask(Copy copy);
    Task<> Fetch(Copy copy);
    // Whether a copy that is missing can be unpacked at once, without a frame that takes noticeably longer. Each that is asked for
    // takes of the frame's time.
    bool TakeTimeFor(Copy copy, float pixels);
    // Lets go of pixels that aren't seen any more.
    void MakeRoom();
    void UpdateLetters(int page);

    Engine::Painter& _painter;
    PictureStore _pictures;
    Typesetter _letters;
    Pages _pages;
    // Pictures from files, by their addresses. The numbers of their pages follow those of the packed ones, and they are kept:
    // their files may be gone when they are seen again.
    std::map<std::string, Picture, std::less<>> _files;
    const Picture& Open(std::string_view address);
    // So have pictures that are made of others. They are made again when their pixels are needed.
    struct Made {
        const Picture* Of;
        bool IsOutline;
    };
    std::map<int, Made> _made;
    // How to get the packed pixels, or a placeholder when the file is damaged there. Any thread may do it.
    std::function<PicturePage()> Unpacking(Copy copy) const;
    const Picture& Make(std::string_view address, std::string_view mark);
    // Empty while they are being found out.
    std::map<const Picture*, std::shared_ptr<const PictureShape>> _shapes;
    Task<> TraceShape(const Picture& picture);
    // What is being unpacked.
    std::set<Copy> _coming;
    bool _isLacking = false;
    // How many frames in a row haven't been shown for that.
    int _held = 0;
    // What has been unpacked in this frame while everything waited.
    float _unpacked = 0;
    int _frame = 0;
    std::vector<TextureId> _letterTextures;
    Picture _missing;
    std::vector<ScenePlace> _missingScene;
    std::vector<Painter::Corner> _corners;
    float _textScale = 1;
    int _textVersion = 0;
};

}
