#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core {

// What rules want from the screens above them. The program fills these in at its start, and tests as they need; left empty,
// nothing happens.
struct Outside {
    // Shows a translated text to the player for a moment.
    static inline std::function<void(const std::string& text)> ShowToast;
    // Does so, if there is a screen.
    static void Toast(const std::string& text) {
        if (ShowToast) ShowToast(text);
    }
    // Whether the screens have letters for all of a text; they do as long as nobody says otherwise.
    static inline std::function<bool(const std::string& text)> CanShow;
    // Shows a warning on the desktop of the computer before which the player sits, with the picture of a program. The texts are the
    // keys of their translations.
    static inline std::function<void(const std::string& header, const std::string& description, const std::string& programId)>
        ShowOsWarning;
    // After each ad that the player chose to watch, with whether it earned them something.
    static inline Event<bool> OnAdWatched;
};

}
