#pragma once

#include "foundation/Names.h"

// Forms of texts that screens and keys are made of.
namespace Wirecat::Core::Extensions {

// "999", "1.5K", "2.5M", "3B", "1T".
std::string ToShort(double number);
// "Epic II" gives "epic_ii".
std::string PhraseToLowerSnakeCase(std::string_view text);

}
