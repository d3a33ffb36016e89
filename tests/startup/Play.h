#pragma once

#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/time/Clock.h"
#include "engine/values/Log.h"
#include "screens/quests/IntroRunner.h"
#include "screens/tutorial/TutorialService.h"
#include "startup/Game.h"

#include <gmock/gmock.h>
#include <sstream>

// A player's device for tests: a data folder of its own, on which the game is started as often as one likes. With several, the
// game runs on the one that was made last.
class Device {
public:
    explicit Device(const std::string& name = "device")
        : _folder(std::filesystem::temp_directory_path() / ("ninth-life-test-" + std::to_string(::getpid()) + "-" + name)) {
        std::filesystem::remove_all(_folder);
        ::setenv("XDG_DATA_HOME", _folder.c_str(), 1);
        ::setenv("LANG", "en_US.UTF-8", 1);
        AwaitMorning();
    }
    ~Device() { std::filesystem::remove_all(_folder); }
    const std::filesystem::path& Folder() const { return _folder; }

private:
    // Some players need hours of the game's time, and midnight would put the next evening's gift in their way.
    static void AwaitMorning() {
        constexpr int latestStart = 6;
        const Engine::DateTime now = Engine::Clock::UtcNow();
        if (now.Hour() >= latestStart) Engine::Clock::Advance((now.Date() + Engine::TimeSpan::FromHours(25) - now).TotalSeconds());
    }

    std::filesystem::path _folder;
};

// The game as a person plays it, without a window. It notes every error that the log gets. What comes before quests is shown only to
// those who want it.
class Play {
public:
    explicit Play(Wirecat::Game::Settings settings = {}, bool showsIntros = false) {
        Wirecat::IntroRunner::IsOn = showsIntros;
        // Whoever wants the tutorial switches it on before the game has loaded.
        Wirecat::TutorialService::IsOn = false;
        _sink = Engine::Log::AddSink([this](Engine::LogKind kind, std::string_view text) {
            if (kind != Engine::LogKind::Info) Errors.emplace_back(text);
        });
        settings.Headless = true;
        _game = std::make_unique<Wirecat::Game>(settings);
    }
    ~Play() {
        _game.reset();
        Engine::Log::RemoveSink(_sink);
    }

    // Carries out a command of the driver and returns what it prints.
    std::string operator()(const std::string& command) {
        std::ostringstream answers;
        _game->MakeDriver().Do(command, answers);
        return answers.str();
    }
    // Keeps a picture of what is seen beside the test program, for people to look at.
    void Picture(const std::string& name) { (*this)("picture " + (Folder() / (name + ".png")).string()); }
    static std::filesystem::path Folder() { return std::filesystem::read_symlink("/proc/self/exe").parent_path(); }
    // What the player who is signed in has, and more of it.
    static float Coins() { return Wirecat::Core::UserSystem::User::Instance->Wallet->SOFT.Value(); }
    static void Earn(float coins) {
        Wirecat::Core::UserSystem::User::Instance->Change([&](auto& user) { user.Wallet->SOFT.SetValue(Coins() + coins); });
    }
    Wirecat::Game& Game() { return *_game; }

    std::vector<std::string> Errors;

private:
    int _sink;
    std::unique_ptr<Wirecat::Game> _game;
};
