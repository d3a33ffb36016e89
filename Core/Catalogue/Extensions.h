#pragma once

#include "foundation/Names.h"

// Forms of texts that screens and keys are made of.
namespace Wirecat::Core::Extensions {

// "Epic II" gives "epic_ii".
std::string PhraseToLowerSnakeCase(std::string_view text);
// The group of a rarity's tier: "Epic" for "Epic II".
constexpr std::string_view GroupOf(std::string_view tier) { return tier.substr(0, tier.find(' ')); }

}
