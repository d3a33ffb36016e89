#pragma once

#include "foundation/Names.h"

// Forms of texts that screens and keys are made of.
namespace Wirecat::Core::Extensions {

// "Epic II" gives "epic_ii".
std::string PhraseToLowerSnakeCase(std::string_view text);

}
