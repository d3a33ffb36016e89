#pragma once

#include "engine/data/Type.h"

namespace Engine {

// The text of a single value, as map keys and logs show it. What has none gives an empty text.
std::string TextOf(const void* value, const Type& type);

// Sets a value from a text, such as a layout's attribute: a bool, a number, a text, an enum's member, all that has a text
// form of its own ("#FFCC00"). An object of numbers takes them in the order of its members ("10 20"), or one for all.
// Throws an ArgumentException when the text doesn't fit; a single value then stays as it is.
void SetFromText(void* value, const Type& type, std::string_view text);

}
