#pragma once

#include "engine/text/TextBlock.h"

namespace Engine {

// The look's numbers by name: colours and ways of writing. They stand in one file, which layouts and code refer to.
class Theme {
public:
    static void Load(const std::filesystem::path& file);

    // A colour by its name or as "#RRGGBB"; white, and a line in the log, when there is none.
    static Color FindColor(std::string_view name);
    static const TextStyle& FindStyle(std::string_view name);
    // Opens the fonts of all ways of writing, for which the first frames that show them would take longer.
    static void OpenFonts();
};

}
