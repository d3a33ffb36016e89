#pragma once

#include "engine/text/GlyphAtlas.h"
#include "engine/text/Lettering.h"
#include "engine/text/TextBlock.h"

namespace Engine {

// Turns texts into letters to draw: reads their tags, shapes their words, breaks and shortens their lines, and places
// each letter's picture from the atlas. Words and pictures are kept, so that a text that changes costs well under a microsecond.
// A text is set again when it, its style or the scale changes; it moves and fades without. Main thread only.
class Typesetter {
public:
    // Takes the folder of the game's fonts.
    explicit Typesetter(std::filesystem::path fonts);
    ~Typesetter();

    // Sets a text into a block, whose memory is used again.
    void Set(const TextRequest& request, TextBlock& block);
    // The size that a text would take.
    Vec2 Measure(const TextRequest& request) { return Arrange(request); }
    // Whether the fonts have all letters of a text. The others would be boxes.
    bool CanShow(std::string_view text);

    GlyphAtlas& Atlas() { return _atlas; }

private:
    struct Font;
    struct Piece;
    struct Line;

    Lettering& Find(std::string_view font, int weight);
    Piece MakeWord(Lettering& font, std::string_view word, std::size_t origin, float size, float tracking, Color tint);
    Piece MakeIcon(std::string_view name, std::size_t origin, float size, Color tint);
    // Makes pieces of the text.
    void Read(const TextRequest& request);
    // Makes lines of the pieces and returns the size of them all.
    Vec2 Arrange(const TextRequest& request);
    Line MakeLine(const TextRequest& request, std::size_t first, std::size_t end) const;
    std::size_t FindLineEnd(const TextRequest& request, std::size_t first);
    // Puts the ellipsis in the place of what doesn't fit beside it, up to the paragraph's end, and returns the new end.
    std::size_t Shorten(const TextRequest& request, std::size_t first);
    // Parts a word behind the last letter that fits. False when not even one does, unless one has to stay.
    bool Split(std::size_t piece, float room, float tracking, bool keepOne);
    // Puts words that run to the left into the order in which they are seen.
    void Reorder(const Line& line);
    void Draw(const Piece& piece, const TextRequest& request, Vec2 pen, std::size_t hiddenFrom, std::vector<GlyphQuad>& quads);

    FontFolder _fonts;
    GlyphAtlas _atlas;
    std::vector<Font> _letterings;
    // The pieces of the text at hand; kept for their memory.
    std::vector<Piece> _pieces;
    std::vector<Line> _lines;
    std::vector<Color> _colors;
    std::vector<float> _sizes;
};

}
