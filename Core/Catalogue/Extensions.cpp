/*
 * Makes key parts from phrases, with underscores for spaces and in lower case.
 */
#include "Core/Catalogue/Extensions.h"

#include "engine/values/Text.h"

namespace Wirecat::Core::Extensions {

std::string PhraseToLowerSnakeCase(std::string_view text) { return Text::Lower(Text::Replace(text, " ", "_")); }

}
