#pragma once

#include "engine/text/FontFolder.h"

namespace Engine {

struct ShapedWord {
    // They stand from left to right.
    std::vector<ShapedGlyph> Glyphs;
    // The letter size is 1.
    float Width = 0;
    // How many glyphs move the pen: tracking follows each of them.
    int Steps = 0;
    enum { Neutral, LeftToRight, RightToLeft } Direction = Neutral;
};

// A family of letters in one weight, with what stands in for the letters that it lacks. It remembers the shape of each
// word that it has met, for all sizes. All digits are equally wide and stand alike to their neighbours, so that a number
// that changes doesn't tremble; therefore words that differ only in digits share one shape, in which each digit is a zero.
class Lettering {
public:
    Lettering(FontFolder& fonts, std::string_view family, int weight);

    // A word without blanks. Holds as long as the lettering.
    const ShapedWord& Shape(std::string_view word);
    // The glyph that has this name; for icons.
    const ShapedWord& ShapeNamed(std::string_view name);
    // Numbers are shaped with zeros only; this is drawn in the place of a zero.
    const ShapedGlyph& Digit(char digit) const { return _digits[digit - '0']; }

    // The width of a blank and the reach above and below the base line, as parts of the letter size.
    float Blank() const { return _blank; }
    float Ascent() const { return _face ? _face->Ascent() : 0.97f; }
    float Descent() const { return _face ? _face->Descent() : 0.24f; }

private:
    struct Hash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };

    ShapedWord ShapeAnew(std::string_view word);

    FontFolder& _fonts;
    const Typeface* _face;
    bool _isBold;
    std::array<ShapedGlyph, 10> _digits;
    float _blank = 0;
    std::unordered_map<std::string, ShapedWord, Hash, std::equal_to<>> _words;
    std::string _key;
};

}
