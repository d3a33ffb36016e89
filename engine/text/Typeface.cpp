/*
 * Loads a font file once for two libraries: HarfBuzz finds and places the glyphs, FreeType draws
 * them. Both work on the same memory, which the HarfBuzz font keeps alive. Shape gives lengths as
 * parts of the letter size, free of any pixel size, while Draw sets the size anew at each call.
 * Glyph 0 stands for a missing letter throughout.
 */
#include "engine/text/Typeface.h"

#include "engine/values/Exception.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb.h>

namespace Engine {

namespace {

// Digits of one width, and the round quotes and commas of the game's look.
constexpr hb_feature_t Features[] = {
    {HB_TAG('t', 'n', 'u', 'm'), 1, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    {HB_TAG('s', 's', '0', '3'), 1, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
};

// Started at the first use and shared by all typefaces. If the start throws, the next call tries
// again.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw Exception("The font library can't be started.");
        return made;
    }();
    return library;
}

}

Typeface::Typeface(const std::filesystem::path& file) {
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(file.c_str());
    if (!blob) throw Exception("The font " + file.string() + " can't be read.");
    hb_face_t* face = hb_face_create(blob, 0);
    _font = hb_font_create(face);
    unsigned int size = 0;
    const char* data = hb_blob_get_data(blob, &size);
    // FreeType doesn't copy this memory but reads from it as long as the face lives.
    const bool failed = FT_New_Memory_Face(Library(), reinterpret_cast<const FT_Byte*>(data), size, 0, &_face) || !FT_IS_SCALABLE(_face);
    // The font holds references to both, which keep the file's memory.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    if (failed) {
        // The destructor doesn't run when the constructor throws, so both are released here.
        FT_Done_Face(_face);
        hb_font_destroy(_font);
        throw Exception("The file " + file.string() + " is no font that can be drawn at any size.");
    }
    // HarfBuzz is given no scale, so it answers in the font's own units. With 1000 of them to the
    // letter size, an advance of 600 becomes 0.6.
    _unit = 1.0f / _face->units_per_EM;
    _ascent = _face->ascender * _unit;
    // FreeType counts downwards as negative; here it becomes a distance.
    _descent = -_face->descender * _unit;
}

Typeface::~Typeface() {
    // The face goes first, because the font holds the memory it reads.
    FT_Done_Face(_face);
    hb_font_destroy(_font);
}

std::uint32_t Typeface::Find(char32_t letter) const {
    hb_codepoint_t glyph = 0;
    hb_font_get_nominal_glyph(_font, letter, &glyph);
    return glyph;
}

std::uint32_t Typeface::FindNamed(const std::string& name) const { return FT_Get_Name_Index(_face, name.c_str()); }

void Typeface::Shape(std::string_view word, std::size_t start, std::size_t end, std::uint32_t script, bool rightToLeft,
                     std::vector<ShapedGlyph>& glyphs) const {
    static hb_buffer_t* const buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    // The whole word is handed over with only a part marked for shaping. So letters can join to
    // neighbours outside the part, and clusters count bytes from the start of the word.
    hb_buffer_add_utf8(buffer, word.data(), static_cast<int>(word.size()), static_cast<unsigned int>(start), static_cast<int>(end - start));
    hb_buffer_set_script(buffer, static_cast<hb_script_t>(script));
    hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_language(buffer, hb_language_get_default());
    hb_shape(_font, buffer, Features, std::size(Features));

    unsigned int count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    // After shaping, the codepoint field holds the glyph's number. HarfBuzz lists right-to-left
    // glyphs from left to right as well, so they are appended as they come.
    for (unsigned int i = 0; i < count; ++i)
        glyphs.push_back({infos[i].codepoint ? this : nullptr, infos[i].codepoint, infos[i].cluster, positions[i].x_advance * _unit,
                          positions[i].x_offset * _unit, positions[i].y_offset * _unit});
}

Typeface::Picture Typeface::Draw(std::uint32_t glyph, float pixels, float shift) const {
    // Sizes are in 64ths of a point, and at 72 dots to the inch a point is a pixel: 28 pixels are
    // 1792. A failure here or below gives an empty picture.
    if (FT_Set_Char_Size(_face, 0, std::lround(pixels * 64), 72, 72)) return {};
    // It has to be an outline, not a ready bitmap, to be moved by part of a pixel; hinting would
    // pull it back to the grid.
    if (FT_Load_Glyph(_face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
    // A quarter of a pixel is 16 of these units. The move must come before rendering, which turns
    // the outline into pixels.
    FT_Outline_Translate(&_face->glyph->outline, std::lround(shift * 64), 0);
    if (FT_Render_Glyph(_face->glyph, FT_RENDER_MODE_NORMAL)) return {};
    const FT_Bitmap& bitmap = _face->glyph->bitmap;
    return {_face->glyph->bitmap_left,
            _face->glyph->bitmap_top,
            static_cast<int>(bitmap.width),
            static_cast<int>(bitmap.rows),
            bitmap.pitch,
            bitmap.buffer};
}

}
