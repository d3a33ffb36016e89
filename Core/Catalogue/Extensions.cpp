#include "Core/Catalogue/Extensions.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Extensions {

std::string ToShort(double number) {
    constexpr std::pair<double, std::string_view> Suffixes[] = {{1e12, "T"}, {1e9, "B"}, {1e6, "M"}, {1e3, "K"}};
    for (const auto& [unit, suffix] : Suffixes) {
        if (number >= unit) return Format("{0:0.#}{1}", number / unit, suffix);
    }
    return Format("{0:0.#}", number);
}

std::string PhraseToLowerSnakeCase(std::string_view text) { return Text::Lower(Text::Replace(text, " ", "_")); }

}
