/*
 * Lays out a text and gives its quads and caret places. Arrange is the layout that Measure and Set
 * share: Read cuts the text into pieces, then lines are taken off these as index ranges, and
 * pieces may be parted or replaced on the way. Set runs it first, then walks the finished lines to
 * reorder, draw and add carets. Pieces and lines live in members that the next call overwrites,
 * and pieces hold views of the request's text, so they mustn't be used after it.
 */
#include "engine/text/Typesetter.h"

#include "engine/text/RichText.h"
#include "engine/values/Text.h"

#include <utf8proc.h>

namespace Engine {

namespace {

// How much larger than the letters beside it an icon is.
constexpr float IconSize = 1.25f;
// Sums of widths may differ by this much when a text is set at the very width that was measured.
constexpr float Slack = 0.01f;

bool IsLatinLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

// Where the word that starts here ends: before a blank or what may be a tag, and behind a hyphen at which its line may break.
std::size_t FindWordEnd(std::string_view text, std::size_t start) {
    // The first character belongs to the word whatever it is, so a '<' that begins no tag still
    // moves Read on.
    std::size_t end = start + 1;
    while (end < text.size() && !std::strchr(" \t\r\n<", text[end])) {
        // "well-known" ends behind "well-", while "-5" and "10-20" stay whole.
        const bool isHyphen = text[end] == '-' && IsLatinLetter(text[end - 1]) && end + 1 < text.size() && IsLatinLetter(text[end + 1]);
        ++end;
        if (isHyphen) break;
    }
    return end;
}

}

struct Typesetter::Font {
    std::string Name;
    int Weight;
    std::unique_ptr<Lettering> Letters;
};

// A word or a part of one, a row of blanks, or the end of a paragraph.
struct Typesetter::Piece {
    enum { Letters, Blanks, Break } Kind = Letters;
    std::string_view Word = {};
    // Where the word begins in the text, and the bytes of the word that this piece shows.
    std::size_t Origin = 0;
    // The halves of a parted word share its Shape and differ in these bounds: 0 to 4 and 4 to 10
    // for 10 bytes cut at 4. For blanks, To is their number.
    std::size_t From = 0;
    std::size_t To = 0;
    Lettering* Font = nullptr;
    const ShapedWord* Shape = nullptr;
    Color Tint = {};
    float Size = 0;
    float Width = 0;
    // The size that counts for the line, and how far the piece is raised: icons are larger than the letters beside them.
    float LineSize = 0;
    float Rise = 0;
    // Words without a blank between them stay together, such as one that changes its colour half way.
    bool MayBreakBefore = false;

    bool Shows(const ShapedGlyph& glyph) const { return glyph.Cluster >= From && glyph.Cluster < To; }
    // How far a glyph moves the pen. Accents don't, and so aren't tracked.
    float Advance(const ShapedGlyph& glyph, float tracking) const { return glyph.Advance > 0 ? (glyph.Advance + tracking) * Size : 0; }

    void AddCarets(float x, float tracking, int line, std::vector<Caret>& carets) const;
};

struct Typesetter::Line {
    std::size_t First = 0;
    std::size_t End = 0;
    float Width = 0;
    float Size = 0;
};

Typesetter::Typesetter(std::filesystem::path fonts) : _fonts(std::move(fonts)) {}
Typesetter::~Typesetter() = default;

void Typesetter::Set(const TextRequest& request, TextBlock& block) {
    block.Size = Arrange(request);
    block.Quads.clear();
    block.Lines.clear();
    block.Carets.clear();

    const TextStyle& style = request.Style;
    const Lettering& font = Find(style.Font, style.Weight);
    // The letters stand in the middle of their line.
    const float ascent = (style.LineHeight + font.Ascent() - font.Descent()) / 2;
    const float align = PartBefore(request.Align);
    // Hidden letters are laid out too, so a text that appears bit by bit doesn't move. The offset
    // is in bytes, as Draw compares it with Origin and Cluster.
    const bool isWhole = request.Shown == std::string_view::npos;
    const std::size_t hiddenFrom = isWhole ? request.Shown : FindLetter(request.Text, request.Shown);

    float y = 0;
    for (const Line& line : _lines) {
        // Done this late because breaking and shortening need the reading order. Pieces move
        // within their line, so the other ranges stay right.
        Reorder(line);
        const int number = static_cast<int>(block.Lines.size());
        // Lines are aligned within the widest one, not within MaxWidth: in a block of 200, a line
        // of 120 with an align of 0.5 begins at 40.
        float x = (block.Size.X - line.Width) * align;
        block.Lines.push_back({x, y, line.Width, line.Size * style.LineHeight});
        for (std::size_t i = line.First; i < line.End; ++i) {
            const Piece& piece = _pieces[i];
            if (piece.Kind == Piece::Letters) Draw(piece, request, {x, y + ascent * line.Size}, hiddenFrom, block.Quads);
            if (request.Carets) piece.AddCarets(x, style.Tracking, number, block.Carets);
            x += piece.Width;
        }
        // Behind a line that is broken for its width stands nothing: the next one begins at the same place of the text.
        const bool isTextEnd = line.End == _pieces.size();
        if (request.Carets && (isTextEnd || _pieces[line.End].Kind == Piece::Break))
            block.Carets.push_back({isTextEnd ? request.Text.size() : _pieces[line.End].Origin, x, number});
        y += line.Size * style.LineHeight;
    }
    std::ranges::sort(block.Carets, {}, &Caret::Offset);
}

// Loads a font at its first use. The list may move its entries when it grows, but a Lettering
// stays at its address, so the pieces' Font pointers hold.
Lettering& Typesetter::Find(std::string_view font, int weight) {
    for (const Font& known : _letterings)
        if (known.Weight == weight && known.Name == font) return *known.Letters;
    _letterings.push_back({std::string(font), weight, std::make_unique<Lettering>(_fonts, font, weight)});
    return *_letterings.back().Letters;
}

bool Typesetter::CanShow(std::string_view text) {
    Lettering& letters = Find(TextStyle().Font, TextStyle().Weight);
    const auto isThere = [](const ShapedGlyph& glyph) { return glyph.Face != nullptr; };
    return std::ranges::all_of(Text::Split(text, " "), [&](const std::string& word) {
        return word.empty() || std::ranges::all_of(letters.Shape(word).Glyphs, isThere);
    });
}

Typesetter::Piece Typesetter::MakeWord(Lettering& font, std::string_view word, std::size_t origin, float size, float tracking, Color tint) {
    const ShapedWord& shape = font.Shape(word);
    // Shapes are measured at size 1: a Width of 2.5 with 5 Steps, a tracking of 0.02 and a size of
    // 20 gives (2.5 + 0.1) * 20 = 52.
    const float width = (shape.Width + tracking * static_cast<float>(shape.Steps)) * size;
    return {.Word = word,
            .Origin = origin,
            .To = word.size(),
            .Font = &font,
            .Shape = &shape,
            .Tint = tint,
            .Size = size,
            .Width = width,
            .LineSize = size};
}

// An icon is as wide as its size, whatever its glyph's advance. With To at 1 it can't be parted
// and gets one caret, however long its name.
Typesetter::Piece Typesetter::MakeIcon(std::string_view name, std::size_t origin, float size, Color tint) {
    Lettering& icons = Find("Icons", 0);
    const ShapedWord& shape = icons.ShapeNamed(name);
    return {.Word = name,
            .Origin = origin,
            .To = 1,
            .Font = &icons,
            .Shape = &shape,
            .Tint = tint,
            .Size = size,
            .Width = size,
            .LineSize = size};
}

void Typesetter::Read(const TextRequest& request) {
    const std::string_view text = request.Text;
    const TextStyle& style = request.Style;
    _pieces.clear();
    if (style.Font == "Icons") {
        if (!text.empty()) _pieces.push_back(MakeIcon(text, 0, style.Size, style.Tint));
        return;
    }

    // The style's own values lie at the bottom of both stacks and are never popped, so a surplus
    // closing tag changes nothing.
    _colors.assign(1, style.Tint);
    _sizes.assign(1, style.Size);
    int bold = 0;
    Lettering* font = &Find(style.Font, style.Weight);
    bool mayBreak = false;
    // Hands mayBreak to the next piece and clears it. A colour, size or bold tag leaves it alone:
    // in "a <b>c" the line may break before c, in "a<b>c" it may not.
    const auto add = [&](Piece piece) {
        piece.MayBreakBefore = std::exchange(mayBreak, false);
        _pieces.push_back(piece);
    };
    for (std::size_t at = 0; at < text.size();) {
        const char letter = text[at];
        const float size = _sizes.back();
        if (letter == '\r') {
            ++at;
            continue;
        }
        if (letter == '\n') {
            add({.Kind = Piece::Break, .Origin = at++});
            continue;
        }
        if (letter == ' ' || letter == '\t') {
            const std::size_t count = std::min(text.find_first_not_of(" \t", at), text.size()) - at;
            const float width = (font->Blank() + style.Tracking) * size * static_cast<float>(count);
            add({.Kind = Piece::Blanks, .Origin = at, .To = count, .Width = width, .LineSize = size});
            at += count;
            mayBreak = true;
            continue;
        }

        const TextTag tag = letter == '<' && request.Rich ? ReadTag(text.substr(at)) : TextTag();
        switch (tag.What) {
        case TextTag::Kind::None: {
            const std::size_t end = FindWordEnd(text, at);
            add(MakeWord(*font, text.substr(at, end - at), at, size, style.Tracking, _colors.back()));
            mayBreak = text[end - 1] == '-' && end - at > 1;
            at = end;
            break;
        }
        case TextTag::Kind::Color:
            if (!tag.Closes)
                _colors.push_back(tag.Tint);
            else if (_colors.size() > 1)
                _colors.pop_back();
            break;
        case TextTag::Kind::Size:
            if (!tag.Closes)
                _sizes.push_back(tag.Size);
            else if (_sizes.size() > 1)
                _sizes.pop_back();
            break;
        case TextTag::Kind::Bold:
            // Counts open bold tags, never below zero. Two are no bolder than one: a weight under
            // 700 becomes 700, the others 800.
            bold = std::max(0, bold + (tag.Closes ? -1 : 1));
            font = &Find(style.Font, bold == 0 ? style.Weight : style.Weight < 700 ? 700 : 800);
            break;
        case TextTag::Kind::Italic:
            break;
        case TextTag::Kind::Icon: {
            Piece icon = MakeIcon(tag.Icon, at, size * IconSize, _colors.back());
            // Puts the icon's middle at the height of the letters' middle.
            icon.Rise = (size * (font->Ascent() - font->Descent()) - icon.Size * (icon.Font->Ascent() - icon.Font->Descent())) / 2;
            icon.LineSize = size;
            add(icon);
            break;
        }
        }
        // The word case has moved on by itself, so this relies on a Length of 0 where no tag was
        // read.
        at += tag.Length;
    }
}

Vec2 Typesetter::Arrange(const TextRequest& request) {
    Read(request);
    _lines.clear();
    const float lineHeight = request.Style.LineHeight;
    // Counts lines of the style's own size. With a size of 20 and a line height of 1.2, a
    // MaxHeight of 71.9 gives 2.996, which Slack lifts over 3.
    const float room = std::floor(request.MaxHeight / (request.Style.Size * lineHeight) + Slack);
    // One line is set even without room for it. The bounds are applied as floats, so an infinite
    // height is cut to MaxLines before the cast, which couldn't hold it.
    const auto allowed = static_cast<std::size_t>(std::min(std::max(1.0f, room), static_cast<float>(std::max(request.MaxLines, 1))));

    Vec2 size;
    for (std::size_t first = 0;;) {
        Line line = MakeLine(request, first, FindLineEnd(request, first));
        const bool isLast = _lines.size() + 1 == allowed;
        if (!request.Ellipsis.empty()) {
            const auto behind = std::span(_pieces).subspan(line.End);
            // Blanks and line ends behind the last allowed line need no ellipsis, only letters do.
            // Too wide a line, such as one that isn't wrapped, gets one as well.
            const bool goesOn = isLast && std::ranges::any_of(behind, [](const Piece& piece) { return piece.Kind == Piece::Letters; });
            if (goesOn || line.Width > request.MaxWidth + Slack) line = MakeLine(request, first, Shorten(request, first));
        }
        _lines.push_back(line);
        size = {std::max(size.X, line.Width), size.Y + line.Size * lineHeight};
        if (isLast || line.End == _pieces.size()) return size;
        // A Break belongs to no line and is stepped over. After "a\n" no pieces are left, yet one
        // more, empty line follows.
        first = line.End + (_pieces[line.End].Kind == Piece::Break);
    }
}

Typesetter::Line Typesetter::MakeLine(const TextRequest& request, std::size_t first, std::size_t end) const {
    Line line{first, end};
    float x = 0;
    for (std::size_t i = first; i < end; ++i) {
        x += _pieces[i].Width;
        // Blanks at its end don't count.
        if (_pieces[i].Kind == Piece::Letters) line.Width = x;
        line.Size = std::max(line.Size, _pieces[i].LineSize);
    }
    if (first == end) line.Size = request.Style.Size;
    return line;
}

// May add a piece through Split. Unless a Break or the text's end comes first, the line takes at
// least one piece, or Arrange would never move on.
std::size_t Typesetter::FindLineEnd(const TextRequest& request, std::size_t first) {
    std::size_t lastBreak = first;
    float x = 0;
    for (std::size_t i = first; i < _pieces.size(); ++i) {
        const Piece& piece = _pieces[i];
        if (piece.Kind == Piece::Break) return i;
        if (piece.MayBreakBefore) lastBreak = i;
        // Blanks may hang over the edge. At a MaxWidth of 100, a word of 60, a blank of 5 and a
        // word of 50 come to 115, so the line ends before the second word.
        if (request.Wrap && piece.Kind == Piece::Letters && x + piece.Width > request.MaxWidth + Slack) {
            if (lastBreak > first) return lastBreak;
            // A word that is wider than a whole line is parted between its letters.
            return Split(i, request.MaxWidth - x, request.Style.Tracking, i == first) ? i + 1 : i;
        }
        x += piece.Width;
    }
    return _pieces.size();
}

std::size_t Typesetter::Shorten(const TextRequest& request, std::size_t first) {
    const TextStyle& style = request.Style;
    Piece dots = MakeWord(Find(style.Font, style.Weight), request.Ellipsis, 0, style.Size, style.Tracking, style.Tint);
    float room = request.MaxWidth - dots.Width;
    const auto goesOn = [&](std::size_t piece) { return piece < _pieces.size() && _pieces[piece].Kind != Piece::Break; };
    std::size_t cut = first;
    while (goesOn(cut) && _pieces[cut].Width <= room) room -= _pieces[cut++].Width;
    if (goesOn(cut) && _pieces[cut].Kind == Piece::Letters && Split(cut, room, style.Tracking, false)) ++cut;
    while (cut > first && _pieces[cut - 1].Kind == Piece::Blanks) --cut;
    if (cut > first) {
        // The ellipsis has the colour of the last letter and appears together with it.
        const Piece& last = _pieces[cut - 1];
        dots.Tint = last.Tint;
        // The last byte before the cut: 13 for an Origin of 10 and a To of 4. Draw shows the
        // ellipsis's first glyph once hiddenFrom lies beyond it.
        dots.Origin = last.Origin + last.To - 1;
    }

    // Stops at the Break, so the paragraphs behind it keep their lines.
    std::size_t end = cut;
    while (goesOn(end)) ++end;
    const auto begin = _pieces.begin();
    _pieces.insert(_pieces.erase(begin + static_cast<std::ptrdiff_t>(cut), begin + static_cast<std::ptrdiff_t>(end)), dots);
    return cut + 1;
}

// Adds up glyphs in reading order and cuts before the cluster that overflows, never inside one.
// With four letters 10 wide and a room of 25, the third reaches 30, so the piece keeps two letters
// and a width of 20.
bool Typesetter::Split(std::size_t index, float room, float tracking, bool keepOne) {
    Piece& piece = _pieces[index];
    const std::vector<ShapedGlyph>& glyphs = piece.Shape->Glyphs;
    // Glyphs of a word that runs to the left are stored from its end to its beginning.
    const bool isReversed = piece.Shape->Direction == ShapedWord::RightToLeft;
    std::size_t letter = piece.From, cut = piece.To;
    float width = 0, widthBefore = 0;
    for (std::size_t i = 0; i < glyphs.size() && cut == piece.To; ++i) {
        const ShapedGlyph& glyph = glyphs[isReversed ? glyphs.size() - 1 - i : i];
        if (!piece.Shows(glyph)) continue;
        if (glyph.Cluster != letter) {
            letter = glyph.Cluster;
            widthBefore = width;
        }
        width += piece.Advance(glyph, tracking);
        if (width > room && !(keepOne && letter == piece.From)) cut = letter;
    }
    if (cut == piece.From) return false;
    if (cut == piece.To) return true;

    // A copy, as the insertion may move the pieces. The reference to piece isn't used after it for
    // the same reason.
    Piece rest = piece;
    piece.To = rest.From = cut;
    piece.Width = widthBefore;
    rest.Width -= widthBefore;
    _pieces.insert(_pieces.begin() + static_cast<std::ptrdiff_t>(index) + 1, rest);
    return true;
}

// The line as a whole runs to the right; only stretches of words that run to the left are
// reversed, piece by piece. Blanks have no Shape and so no direction. With R for such words, "R1
// 12 R2 abc" becomes "R2 12 R1 abc".
void Typesetter::Reorder(const Line& line) {
    const auto runs = [&](std::size_t piece, int direction) {
        return _pieces[piece].Shape && _pieces[piece].Shape->Direction == direction;
    };
    for (std::size_t i = line.First; i < line.End; ++i) {
        if (!runs(i, ShapedWord::RightToLeft)) continue;
        // Numbers and blanks between such words go with them.
        std::size_t end = i + 1;
        for (std::size_t j = end; j < line.End && !runs(j, ShapedWord::LeftToRight); ++j)
            if (runs(j, ShapedWord::RightToLeft)) end = j + 1;
        std::ranges::reverse(std::span(_pieces).subspan(i, end - i));
        i = end;
    }
}

void Typesetter::Draw(const Piece& piece, const TextRequest& request, Vec2 pen, std::size_t hiddenFrom, std::vector<GlyphQuad>& quads) {
    const float scale = request.Scale, unit = 1 / scale;
    const float pixels = piece.Size * scale;
    const float baseLine = std::round((pen.Y - piece.Rise) * scale);
    for (const ShapedGlyph& shaped : piece.Shape->Glyphs) {
        if (!piece.Shows(shaped)) continue;
        // A digit's picture follows the character in the text, but the pen moves by the advance in
        // the shape.
        const ShapedGlyph& drawn = shaped.IsDigit ? piece.Font->Digit(piece.Word[shaped.Cluster]) : shaped;
        const float x = std::round((pen.X * scale + drawn.OffsetX * pixels) * GlyphAtlas::Steps) / GlyphAtlas::Steps;
        // Moved before the letter may be skipped, so hidden letters keep their room. The loop goes
        // on behind a hidden one, since glyphs that run to the left come last letter first.
        pen.X += piece.Advance(shaped, request.Style.Tracking);
        if (piece.Origin + shaped.Cluster >= hiddenFrom) continue;

        const float pixel = std::floor(x);
        const GlyphAtlas::Glyph& glyph = _atlas.Find(drawn.Face, drawn.Id, pixels, static_cast<int>((x - pixel) * GlyphAtlas::Steps));
        if (glyph.Width == 0) continue;
        const Rect source{static_cast<float>(glyph.X), static_cast<float>(glyph.Y), static_cast<float>(glyph.Width),
                          static_cast<float>(glyph.Height)};
        const float left = pixel + static_cast<float>(glyph.Left);
        const float top = baseLine - std::round(drawn.OffsetY * pixels) - static_cast<float>(glyph.Top);
        quads.push_back({{left * unit, top * unit, source.Width * unit, source.Height * unit}, source, piece.Tint, glyph.Page});
    }
}

// Adds the places before each of its letters, given where its left end is.
void Typesetter::Piece::AddCarets(float x, float tracking, int line, std::vector<Caret>& carets) const {
    if (Kind == Blanks)
        for (std::size_t i = 0; i < To; ++i)
            carets.push_back({Origin + i, x + Width * static_cast<float>(i) / static_cast<float>(To), line});
    if (Kind != Letters) return;

    struct Cluster {
        std::size_t Start;
        float Left;
        float Right;
    };
    std::vector<Cluster> clusters;
    for (const ShapedGlyph& glyph : Shape->Glyphs) {
        if (!Shows(glyph)) continue;
        const float right = x + Advance(glyph, tracking);
        if (clusters.empty() || clusters.back().Start != glyph.Cluster) clusters.push_back({glyph.Cluster, x, right});
        clusters.back().Right = x = right;
    }
    // In reading order, the next cluster's Start is where this one ends. Glyphs that run to the
    // left come the other way round.
    std::ranges::sort(clusters, {}, &Cluster::Start);

    // Several letters may share one picture, which is then parted evenly.
    std::vector<std::size_t> letters;
    for (std::size_t i = 0; i < clusters.size(); ++i) {
        const std::size_t end = i + 1 < clusters.size() ? clusters[i + 1].Start : To;
        letters.clear();
        utf8proc_int32_t before = 0, state = 0;
        for (std::size_t at = clusters[i].Start; at < end;) {
            utf8proc_int32_t letter = 0;
            const auto* bytes = reinterpret_cast<const utf8proc_uint8_t*>(&Word[at]);
            const utf8proc_ssize_t length = utf8proc_iterate(bytes, static_cast<utf8proc_ssize_t>(end - at), &letter);
            // A combining accent starts no grapheme and so gets no caret. Bytes that aren't valid
            // UTF-8 count as letters, and a step of at least one byte keeps the loop from hanging
            // on them.
            if (letters.empty() || length <= 0 || utf8proc_grapheme_break_stateful(before, letter, &state)) letters.push_back(at);
            before = letter;
            at += static_cast<std::size_t>(std::max<utf8proc_ssize_t>(length, 1));
        }
        const bool isReversed = Shape->Direction == ShapedWord::RightToLeft;
        // Three letters that share a picture from 10 to 22 get carets at 10, 14 and 18, or at 22,
        // 18 and 14 when the word runs to the left.
        const float start = isReversed ? clusters[i].Right : clusters[i].Left, stop = isReversed ? clusters[i].Left : clusters[i].Right;
        for (std::size_t k = 0; k < letters.size(); ++k)
            carets.push_back(
                {Origin + letters[k], std::lerp(start, stop, static_cast<float>(k) / static_cast<float>(letters.size())), line});
    }
}

}
