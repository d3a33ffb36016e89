#pragma once

#include "backend/core/Device.h"
#include "backend/localization/LocalizationService.h"
#include "backend/localization/LocalizationText.h"
#include "engine/app/Driver.h"
#include "engine/app/Keyboard.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Image.h"
#include "engine/ui/UiTest.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/ui/RegisterTypes.h"
#include "foundation/widgets/ReplacingKeys.h"

#include <gmock/gmock.h>

namespace Wirecat {

// A scene with a root for windows, in English, and nothing else of the game. Its pictures lie beside the program afterwards,
// for people to look at.
struct WindowTest : UiTest {
    KeyValueStore Store{std::filesystem::temp_directory_path() / ("window-test-" + std::to_string(getpid()) + ".db")};

    WindowTest() {
        using namespace QUELVOAPI;
        Device::Settings = &Store;
        // An earlier test may have left another one.
        Store.Set("LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY", "en");
        Localization::LocalizationService::Texts = Home / "assets/texts";
        Layout::Register<Localization::LocalizationText>();
        RegisterFoundationTypes();
        GameObject::Create("Localization", World::KeptRoot())->AddComponent<Localization::LocalizationService>();
        GameObject::Create("Prefabs", World::KeptRoot())->AddComponent<PrefabsService>();
        // Something that lies below the windows.
        Ground = GameObject::Create("Ground");
        auto* city = GameObject::Create("City", Ground)->AddComponent<Image>();
        city->SetSprite("city");
        city->UseNativeSize();
        city->Object()->Transform.SetPosition(World::Size() / 2);
        GameObject* windows = GameObject::Create("Windows");
        windows->Transform.SetAnchors({0, 0}, {1, 1});
        windows->AddComponent<PrefabsController>();
        Frames(3);
    }
    ~WindowTest() override {
        Program.reset();
        QUELVOAPI::Device::Settings = nullptr;
    }

    void Save(const std::string& name) { Program->Screen().SavePicture(Home / (name + ".png")); }
    void Press(const std::string& key) { Keyboard::Press(key, false, false), Keyboard::Release(key), Frames(1); }
    using UiTest::Tap;
    // Keys that have just appeared don't answer yet. Whoever reads them first waits for that long too, and presses their place even if
    // their window has gone meanwhile.
    void Tap(const GameObject* object) {
        const Ref<const GameObject> key = object;
        Ref<const ReplacingKeys> keys = object->GetComponent<ReplacingKeys>();
        if (!keys) keys = object->GetComponentInParents<ReplacingKeys>();
        Vec2 place = object->Transform.RootRect().Center();
        for (const double late = Clock::RealNow() + 1; keys && !keys->Interactable && Clock::RealNow() < late;) {
            Frames(1);
            if (key) place = key->Transform.RootRect().Center();
        }
        UiTest::Tap(place);
    }
    // The button that shows this text. What isn't there fails the test by its name.
    void TapText(const std::string& text) {
        const GameObject* object = Driver::Find(text);
        if (!object) throw std::runtime_error("Nothing on the screen is called " + text);
        Tap(object), Frames(1);
    }

    GameObject* Ground;
};

}
