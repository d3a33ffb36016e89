/*
 * Gives a test its own settings, configuration and language files in a test folder and points the
 * static members of Device and LocalizationService at them. A test may change the files with
 * WriteTexts, then calls StartService, which puts the service into the world and runs one update.
 * The destructor clears the world before it takes the settings away.
 */
#pragma once

#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/localization/LocalizationService.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/TestFolder.h"

// A device whose program speaks three languages, of which players may choose two.
struct LocalizationTest : TestFolder {
    // World::Clear doesn't touch it, so a second service in the same test finds the language that
    // the first one saved.
    Engine::KeyValueStore Store{Folder / "settings"};

    LocalizationTest() {
        QUELVOAPI::Device::Settings = &Store;
        QUELVOAPI::Localization::LocalizationService::Texts = Folder;
        QUELVOAPI::Device::Resources = Folder;
        // No storage: the program's own texts are all there is.
        Engine::Files::Write(Folder / "quelvo-api-configuration.production", "{}");
        QUELVOAPI::QUELVO_API::Reset();
        WriteTexts("Languages", R"([{"name": "English", "code": "en", "englishName": "English", "enabled": true},
            {"name": "Français", "code": "fr", "englishName": "French", "enabled": false},
            {"name": "Deutsch", "code": "de", "englishName": "German", "enabled": true}])");
        WriteTexts("en", R"({"LANGUAGES/de": "Deutsch", "A/hello": "Hello", "A/of": "{0} of {1}", "A/odd": "{0} {x} {"})");
        // French has texts although it is disabled, so a test can tell that the list decides, not
        // the file.
        WriteTexts("fr", R"({"A/hello": "Bonjour"})");
        WriteTexts("de", R"({"A/hello": "Schönen Tag", "A/of": "{0} von {1}"})");
    }
    ~LocalizationTest() override {
        // This comes while Settings still points to the store. The store dies after this body, so
        // the pointer must not outlive it.
        Engine::World::Clear();
        QUELVOAPI::Device::Settings = nullptr;
    }

    void WriteTexts(const std::string& name, std::string_view text) {
        Engine::Files::Write(Folder / "Localizations" / (name + ".json"), text);
    }

    static QUELVOAPI::Localization::LocalizationService* StartService(const char* systemLanguage = "en_US.UTF-8") {
        // The locale has to be set before the service starts, as it may choose the language.
        setenv("LC_ALL", systemLanguage, true);
        auto* service = Engine::GameObject::Create("Texts")->AddComponent<QUELVOAPI::Localization::LocalizationService>();
        Engine::World::Update();
        return service;
    }
};
