#pragma once

struct FT_FaceRec_;
struct hb_font_t;

namespace Engine {

class Typeface;

// One glyph of a shaped word. Its lengths are parts of the letter size, so that they serve every size.
struct ShapedGlyph {
    // Empty where no font has the letter: a box is drawn.
    const Typeface* Face = nullptr;
    std::uint32_t Id = 0;
    // The byte of the word at which its letter starts.
    std::uint32_t Cluster = 0;
    float Advance = 0;
    float OffsetX = 0;
    float OffsetY = 0;
    bool IsDigit = false;
};

// One font file: which letters it has, how they stand beside each other, and their pictures at any size.
class Typeface {
public:
    // A glyph's coverage, a byte a pixel. Left and Top lead from the pen on the base line to its top left corner, up is positive.
    struct Picture {
        int Left = 0;
        int Top = 0;
        int Width = 0;
        int Height = 0;
        int Pitch = 0;
        const std::uint8_t* Pixels = nullptr;
    };

    // Throws when the file can't be read as a font.
    explicit Typeface(const std::filesystem::path& file);
    ~Typeface();
    Typeface(const Typeface&) = delete;
    Typeface& operator=(const Typeface&) = delete;

    // The glyph of a letter, or of a name; 0 when there is none.
    std::uint32_t Find(char32_t letter) const;
    std::uint32_t FindNamed(const std::string& name) const;

    // How far letters reach above and below the base line, as parts of their size.
    float Ascent() const { return _ascent; }
    float Descent() const { return _descent; }

    // Appends the glyphs of one part of a word, from left to right. The script is HarfBuzz's number for it.
    void Shape(std::string_view word, std::size_t start, std::size_t end, std::uint32_t script, bool rightToLeft,
               std::vector<ShapedGlyph>& glyphs) const;
    // Draws a glyph, moved right by a part of a pixel. The picture holds until the next one is drawn.
    Picture Draw(std::uint32_t glyph, float pixels, float shift) const;

private:
    FT_FaceRec_* _face = nullptr;
    hb_font_t* _font = nullptr;
    float _unit = 1;
    float _ascent = 1;
    float _descent = 0;
};

}
