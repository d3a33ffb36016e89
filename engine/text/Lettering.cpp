/*
 * Turns words into rows of glyphs whose lengths are parts of the letter size. Shape and ShapeNamed
 * answer from one store of words and fill it on a miss. The work is done in ShapeAnew, which cuts
 * a word into runs of one typeface, script and direction and lets the typeface shape them. The
 * constructor uses it as well, to measure the blank and the ten digits, so the face and the fonts
 * must be set by then.
 */
#include "engine/text/Lettering.h"

#include "engine/values/Log.h"

#include <fmt/format.h>
#include <hb.h>
#include <utf8proc.h>

namespace Engine {

namespace {

constexpr float BoxAdvance = 0.6f;

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Blanks go and the weight picks the ending: "Inter Display" at 600 gives
// InterDisplay-SemiBold.otf.
std::string FileOf(std::string_view family, int weight) {
    if (family == "Icons") return "materialdesignicons-webfont.ttf";
    std::string file(family);
    std::erase(file, ' ');
    return file + (weight < 550 ? "-Medium" : weight < 650 ? "-SemiBold" : weight < 750 ? "-Bold" : "-ExtraBold") + ".otf";
}

// A part of a word that one typeface shapes in one direction.
struct Run {
    std::size_t Start = 0;
    std::size_t End = 0;
    const Typeface* Face = nullptr;
    hb_script_t Script = HB_SCRIPT_LATIN;
    bool RightToLeft = false;
};

bool IsRightToLeft(hb_script_t script) { return hb_script_get_horizontal_direction(script) == HB_DIRECTION_RTL; }

// Whether letters of this script only ever take on the script of their neighbours.
bool IsShared(hb_script_t script) { return script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN; }

struct Letter {
    char32_t Value;
    std::size_t Length;
    hb_script_t Script;
    // Accents, joiners and the like, which belong to the letter before them.
    bool IsAttached;
};

Letter ReadLetter(std::string_view text) {
    utf8proc_int32_t value = 0;
    auto length =
        utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t*>(text.data()), static_cast<utf8proc_ssize_t>(text.size()), &value);
    // A byte that is no valid UTF-8 counts as one unknown letter, so that the callers' loops still
    // move on.
    if (length <= 0) {
        value = 0xFFFD;
        length = 1;
    }
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    const auto letter = static_cast<hb_codepoint_t>(value);
    const hb_unicode_general_category_t category = hb_unicode_general_category(unicode, letter);
    const bool isAttached = category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
                            category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
                            category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK || category == HB_UNICODE_GENERAL_CATEGORY_FORMAT;
    return {letter, static_cast<std::size_t>(length), hb_unicode_script(unicode, letter), isAttached};
}

}

Lettering::Lettering(FontFolder& fonts, std::string_view family, int weight)
    : _fonts(fonts), _face(fonts.Open(FileOf(family, weight))), _isBold(weight >= 600) {
    // Icons are found by name, so neither a blank nor digits are measured.
    if (family == "Icons") return;
    _blank = ShapeAnew(" ").Width;
    for (char digit = '0'; digit <= '9'; ++digit) _digits[digit - '0'] = ShapeAnew({&digit, 1}).Glyphs.front();
    // Not every weight has digits of quite one width: the others are centred in that of the zero.
    for (ShapedGlyph& digit : _digits) digit.OffsetX += (_digits[0].Advance - digit.Advance) / 2;
}

// Both "12:45" and "10:59" are looked up as "00:00". The glyphs that came from a digit are marked,
// so that whoever draws them can put the true digit there. References stay good as the store
// grows, since its entries don't move.
const ShapedWord& Lettering::Shape(std::string_view word) {
    _key = word;
    for (char& letter : _key)
        if (IsDigit(letter)) letter = '0';
    if (const auto known = _words.find(_key); known != _words.end()) return known->second;

    ShapedWord shaped = ShapeAnew(_key);
    // No letter starts at this byte, so the first glyph counts as a new letter.
    std::uint32_t last = std::numeric_limits<std::uint32_t>::max();
    for (ShapedGlyph& glyph : shaped.Glyphs) {
        // Only the first glyph of a letter: an accent may follow.
        glyph.IsDigit = IsDigit(_key[glyph.Cluster]) && glyph.Cluster != last;
        last = glyph.Cluster;
    }
    return _words.emplace(_key, std::move(shaped)).first->second;
}

const ShapedWord& Lettering::ShapeNamed(std::string_view name) {
    if (const auto known = _words.find(name); known != _words.end()) return known->second;
    const std::uint32_t glyph = _face ? _face->FindNamed(std::string(name)) : 0;
    if (!glyph) Log::Once(LogKind::Warning, fmt::format("There is no icon \"{}\".", name));
    // An icon takes a square of the letter size. An unknown name is kept as well, with a glyph
    // that has no face.
    return _words.emplace(name, ShapedWord{{{glyph ? _face : nullptr, glyph, 0, 1}}, 1, 1}).first->second;
}

ShapedWord Lettering::ShapeAnew(std::string_view word) {
    // Marks at its start take on the script of the word's first real letter, which also decides where the word begins.
    hb_script_t script = HB_SCRIPT_LATIN;
    ShapedWord shaped;
    // A bracket before Hebrew letters is passed over here, and the word becomes right to left.
    // With nothing but shared letters, as in "12:45", it stays neutral and its script Latin.
    for (std::size_t at = 0; at < word.size() && shaped.Direction == ShapedWord::Neutral;) {
        const Letter letter = ReadLetter(word.substr(at));
        at += letter.Length;
        if (IsShared(letter.Script)) continue;
        script = letter.Script;
        shaped.Direction = IsRightToLeft(script) ? ShapedWord::RightToLeft : ShapedWord::LeftToRight;
    }

    std::vector<Run> runs;
    for (std::size_t at = 0; at < word.size();) {
        const Letter letter = ReadLetter(word.substr(at));
        const std::size_t end = at + letter.Length;
        // A mark joins the run before it without a look at whether that face has it, since it can
        // only be placed on its letter by the same font. One at the start of the word has no such
        // run and goes on as a letter.
        if (!runs.empty() && letter.IsAttached) {
            runs.back().End = at = end;
            continue;
        }
        if (!IsShared(letter.Script)) script = letter.Script;
        // Numbers run to the right in every script, with the points and colons between their digits.
        const bool inNumber = IsDigit(word[at]) || (at > 0 && IsDigit(word[at - 1]) && end < word.size() && IsDigit(word[end]));
        // In a Hebrew word, the digits and the colon of "12:30" keep the word's script but run
        // left to right, which puts them in a run of their own.
        Run run{at, end, nullptr, script, IsRightToLeft(script) && !(inNumber && IsShared(letter.Script))};
        if (_face && _face->Find(letter.Value))
            run.Face = _face;
        else if (!runs.empty() && runs.back().Face && runs.back().Face->Find(letter.Value))
            run.Face = runs.back().Face;
        else
            run.Face = _fonts.FindFor(letter.Value, _isBold);
        if (!run.Face) Log::Once(LogKind::Warning, fmt::format("No font has the letter U+{:04X}.", static_cast<unsigned>(letter.Value)));

        // A letter without a face doesn't join a run, so it gets a box of its own.
        const bool goesOn = !runs.empty() && run.Face && runs.back().Face == run.Face && runs.back().Script == run.Script &&
                            runs.back().RightToLeft == run.RightToLeft;
        if (goesOn)
            runs.back().End = end;
        else
            runs.push_back(run);
        at = end;
    }

    // Glyphs are listed from left to right, so the run that is read first must come last here. The
    // order within a run is left to the typeface.
    if (shaped.Direction == ShapedWord::RightToLeft) std::ranges::reverse(runs);
    for (const Run& run : runs) {
        if (run.Face)
            run.Face->Shape(word, run.Start, run.End, run.Script, run.RightToLeft, shaped.Glyphs);
        else
            shaped.Glyphs.push_back({nullptr, 0, static_cast<std::uint32_t>(run.Start), BoxAdvance});
    }
    for (const ShapedGlyph& glyph : shaped.Glyphs) {
        shaped.Width += glyph.Advance;
        // Accents that don't move the pen get no tracking.
        shaped.Steps += glyph.Advance > 0;
    }
    return shaped;
}

}
