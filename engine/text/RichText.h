#pragma once

#include "engine/values/Geometry.h"

// Marks within texts: <color=#RRGGBB>, <color=#RRGGBBAA> or a common colour's name, <size=30>, <b>, <i>, each up to
// its closing tag, and <icon=name>. Anything else between such brackets is text.

namespace Engine {

struct TextTag {
    enum class Kind { None, Color, Size, Bold, Italic, Icon };

    Kind What = Kind::None;
    bool Closes = false;
    // Bytes of the text that it takes.
    std::size_t Length = 0;
    Color Tint = {};
    float Size = 0;
    std::string_view Icon;
};

// Reads the tag with which a text begins; its kind is None when there is none.
TextTag ReadTag(std::string_view text);

// The text as plain words, without tags and icons.
std::string StripTags(std::string_view text);
// What shows as it was written, whatever looks like a tag in it: for what players write, and others beyond the game.
std::string EscapeTags(std::string_view text);

// Where in the text its letter of this number begins; the end of the text when it has fewer. An icon counts as a letter, tags don't.
std::size_t FindLetter(std::string_view text, std::size_t number);

}
