#pragma once

#include "backend/core/Device.h"
#include "engine/data/EnumNames.h"
#include "engine/objects/Event.h"
#include "engine/storage/KeyValueStore.h"
#include "foundation/Names.h"

namespace Wirecat {

// How the player of this device likes the machine of the falling blocks.
struct BlocksSettings {
    // What time of the year it is on its screen.
    enum class ThemeType { Default, Autumn, Summer, Teal };

    static inline Event<> OnChanged;

    static bool MusicEnabled() { return !Store().Has(MusicKey) || Store().GetInt(MusicKey) == 1; }
    static void SetMusicEnabled(bool isEnabled) { Store().SetInt(MusicKey, isEnabled), OnChanged(); }
    // Only the keys of the machine move a piece, and no finger on the board.
    static bool ScreenButtonsEnabled() { return Store().GetInt(ButtonsKey) == 1; }
    static void SetScreenButtonsEnabled(bool isEnabled) { Store().SetInt(ButtonsKey, isEnabled), OnChanged(); }
    static ThemeType Theme() { return ParseEnum<ThemeType>(Store().Get(ThemeKey)).value_or(ThemeType::Default); }
    static void SetTheme(ThemeType theme) { Store().Set(ThemeKey, NameOf(theme)), OnChanged(); }

private:
    static constexpr const char* MusicKey = "blocks.settings.musicEnabled";
    static constexpr const char* ButtonsKey = "blocks.settings.screenButtonsEnabled";
    static constexpr const char* ThemeKey = "blocks.settings.themeType";

    static KeyValueStore& Store() { return *QUELVOAPI::Device::Settings; }
};

}
