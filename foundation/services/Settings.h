#pragma once

#include "foundation/Names.h"

namespace Wirecat {

// What the player has chosen on this device. It is kept as one text in the device's store.
struct Settings {
    // From 0 to 1.
    float Sound = 0.5f;
    float Music = 0.5f;
    // Empty until there is a choice.
    std::string LanguageCode;
    bool VibrationsEnabled = true;

    static Settings Load();
    static void Save(const Settings& settings);

    static void Members(auto& type) {
        type.Field("Sound", &Settings::Sound)
            .Field("Music", &Settings::Music)
            .Field("LanguageCode", &Settings::LanguageCode)
            .Field("VibrationsEnabled", &Settings::VibrationsEnabled);
    }
};

}
