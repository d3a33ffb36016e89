#pragma once

#include "engine/objects/Event.h"
#include "engine/values/Readable.h"
#include "foundation/Names.h"

namespace Wirecat {

// All that the game's screens need of languages. Every text that a player sees is asked for by its key.
class QuelvoLocalization {
public:
    // The text with "{0}", "{1}" … filled in. A missing one reads as its key and a blank.
    static std::string Translate(std::string_view key, const std::vector<std::string>& localizationParams = {});
    // Makes it the player's choice, and changes every open text.
    static void ChangeLanguage(const std::string& localizationCode);
    // Each has its name in its own language, so that everybody finds theirs.
    static std::string GetLanguageName(const std::string& code);

    // Screens that put texts together listen to it; labels in layouts follow by themselves.
    static Event<const std::string&>& OnLocalizationChanged();
};

}
