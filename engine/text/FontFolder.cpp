#include "engine/text/FontFolder.h"

#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

// They are asked in this order.
constexpr std::string_view StandIns[] = {"NotoSans",     "NotoSansHebrew",  "NotoSansArabic",  "NotoSansDevanagari",
                                         "NotoSansThai", "NotoSansSymbols", "NotoSansSymbols2"};

}

const Typeface* FontFolder::Open(const std::string& name) {
    const auto [place, isNew] = _faces.try_emplace(name);
    if (isNew) {
        try {
            // The empty entry stands before the file is opened, so one that fails stays null and
            // isn't tried again.
            place->second = std::make_unique<Typeface>(_folder / name);
        } catch (const Exception& error) { Log::Once(LogKind::Error, error.Message()); }
    }
    return place->second.get();
}

const Typeface* FontFolder::FindFor(char32_t letter, bool bold) {
    for (const std::string_view family : StandIns) {
        // This family is asked for its regular file even when bold is wanted.
        const bool hasBold = family != "NotoSansSymbols2";
        const Typeface* face = Open(std::string(family) + (bold && hasBold ? "-Bold.ttf" : "-Regular.ttf"));
        if (face && face->Find(letter)) return face;
    }
    return nullptr;
}

}
