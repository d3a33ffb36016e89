#pragma once

#include "engine/app/App.h"
#include "engine/scene/Layout.h"
#include "engine/time/Clock.h"
#include "engine/ui/RegisterTypes.h"
#include "engine/values/Log.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Engine {

// Stands for the component that writes translated texts, which the parts name and the engine doesn't have.
class LocalizationText : public Component {
public:
    std::string Key;
    static void Members(auto& type) { type.Field("_localizationKey", &LocalizationText::Key); }
};

// A program without a display, which draws on a picture in memory. Widgets are made of layouts, as the game makes them.
struct UiTest : testing::Test {
    std::vector<std::string> Errors;
    int Sink = Log::AddSink([this](LogKind kind, std::string_view text) {
        if (kind != LogKind::Info) Errors.emplace_back(text);
    });
    // The program's folder, with the packed contents.
    std::filesystem::path Home = std::filesystem::canonical("/proc/self/exe").parent_path();
    std::unique_ptr<App> Program;
    PointerInput* Pointer = nullptr;

    UiTest() {
        Clock::Reset(0);
        App::Settings settings;
        settings.Screen.Headless = true;
        settings.Assets = Home / "assets";
        Program = std::make_unique<App>(settings);
        Pointer = &Program->Pointer();
        Layout::Register<LocalizationText>();
        Layout::RegisterShorthand("_localizationKey", "LocalizationText");
    }
    ~UiTest() override {
        Program.reset();
        Log::RemoveSink(Sink);
    }

    // Builds what is written here, at the left upper corner of the scene.
    GameObject* Build(const std::string& xml) {
        const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("ui-test-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder);
        std::filesystem::remove(folder / "house");
        std::filesystem::create_directory_symlink(Home / "assets/layouts", folder / "house");
        std::ofstream(folder / "Test.xml") << "<Object width=\"1920\" height=\"1080\">" << xml << "</Object>";
        Layout::SetFolder(folder);
        GameObject* root = Layout::Create("Test", World::SceneRoot());
        std::filesystem::remove_all(folder);
        Frames(1);
        return root;
    }

    void Frames(int count) {
        for (int i = 0; i < count; i++) Program->RunFrame();
    }
    // By the game's clock. While something outside is under way it stands still, for more frames the busier the machine is.
    void Wait(double seconds) {
        constexpr double Rounding = 1e-6;
        const double until = Clock::RealNow() + seconds - Rounding;
        while (Clock::RealNow() < until) Frames(1);
    }

    void PressAt(Vec2 place) {
        Pointer->Move(place);
        Pointer->Press();
        Frames(1);
    }
    void Release() {
        Pointer->Release();
        Frames(1);
    }
    // As somebody who has looked at what is there.
    void Tap(Vec2 place) {
        while (Pointer->IsHasty(place)) Frames(1);
        PressAt(place);
        Release();
    }
    void Tap(const GameObject* object) { Tap(object->Transform.RootRect().Center()); }
    // In steps, a frame each.
    void DragTo(Vec2 place, int steps = 10) {
        const Vec2 from = Pointer->Position();
        for (int i = 1; i <= steps; i++) {
            Pointer->Move(from + (place - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            Frames(1);
        }
    }
};

}
