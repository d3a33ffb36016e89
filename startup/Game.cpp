/*
 * Builds the running game and takes it down again. The constructor points shared statics at its
 * own stores and folders, sets up the backend, opens the app, registers the component types and
 * loads the first scene, in an order where later steps use what earlier ones have set. The
 * destructor saves first, then lets go of the app, the user and the backend client before it
 * clears the pointers to the stores.
 */
#include "startup/Game.h"

#include "Core/Season/TechPassService.h"
#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/data/HashableRecord.h"
#include "backend/json/JSON.h"
#include "backend/localization/LocalizationService.h"
#include "backend/security/Token.h"
#include "engine/app/Desktop.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/values/Encoding.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/time/ServerTime.h"
#include "startup/WindowPlace.h"

namespace Wirecat {

namespace {

constexpr const char* Title = "Ninth Life";
constexpr const char* Icon = "ava-tom";
constexpr const char* FolderName = "ninth-life";
constexpr const char* KeyName = "backend-signing-key";
constexpr std::size_t KeyBytes = 32;

// Problem reports want it so.
std::string DescribeMachine(const Screen& screen) {
    using QUELVOAPI::JSON::Object;
    const Desktop::Machine machine = Desktop::Describe();
    return Object()
        .Add("device", Object().Add("deviceModel", machine.Model).Add("deviceType", std::string("Desktop")))
        .Add("graphics", Object().Add("graphicsDeviceType", screen.RendererName()))
        .Add("cpu", Object()
                        .Add("processorCount", machine.ProcessorCount)
                        .Add("processorFrequency", machine.MegaHertz)
                        .Add("processorType", machine.Processor))
        .Add("operatingSystem", machine.OperatingSystem)
        .Add("systemMemorySize", machine.MegaBytes)
        .Text();
}

// A damaged one is as good as none: both sides get a new one.
bool IsKey(const std::string& text) {
    // 32 bytes make 64 hex digits. The digit is taken as unsigned char, since isxdigit is
    // undefined for negative values other than EOF.
    return text.size() == 2 * KeyBytes && std::ranges::all_of(text, [](unsigned char digit) { return std::isxdigit(digit); });
}

// The link by which Linux names the running program, so the assets are found from any working
// directory. read_symlink throws when it can't be read.
std::filesystem::path FolderOfProgram() { return std::filesystem::read_symlink("/proc/self/exe").parent_path(); }

}

// The folder is declared first in the class, so it exists when the two stores ask for its path.
Game::Game(const Settings& settings) : _folder(FolderName), _store(_folder.Path() / "settings.db"), _secrets(_folder.Path() / "secrets") {
    const std::filesystem::path assets = settings.Assets.empty() ? FolderOfProgram() / "assets" : settings.Assets;
    using QUELVOAPI::Device;
    // These point into this object, so the destructor has to take them back.
    Device::Settings = &_store;
    Device::Secrets = &_secrets;
    Device::PersistentDataPath = _folder.Path();
    Device::Resources = assets / "data";
    QUELVOAPI::Localization::LocalizationService::Texts = assets / "texts";
    TechPass::TechPassService::ShippedFile = assets / "seasons/tech_pass.json";
    ReachBackend(settings, assets);

    App::Settings app;
    app.Screen.Title = Title;
    app.Screen.Headless = settings.Headless;
    // One of the two alone is not enough: a width of 1280 with a height of 0 falls through to the
    // remembered place, or to the usual size when headless.
    if (settings.Width && settings.Height) {
        app.Screen.Width = settings.Width;
        app.Screen.Height = settings.Height;
    } else if (!settings.Headless) {
        const WindowPlace last = WindowPlace::Load();
        app.Screen.Width = last.Width;
        app.Screen.Height = last.Height;
        app.Screen.IsMaximized = last.IsMaximized;
        app.Screen.IsFullScreen = last.IsFullScreen;
        app.Screen.FitsDesktop = _keepsWindow = true;
    }
    app.Assets = assets;
    app.Icon = Icon;
    _app = std::make_unique<App>(app);
    Device::SystemInformation = DescribeMachine(_app->Screen());
    _app->OnFocus.Add([](bool hasFocus) {
        // The focus may change while one of these services doesn't exist.
        if (auto* log = ThreadedLogger::GetInstance()) log->OnApplicationFocus(hasFocus);
        if (auto* time = ServerTime::GetInstance()) time->OnApplicationFocus(hasFocus);
    });
    _app->OnHide.Add([](bool isHidden) {
        if (auto* log = ThreadedLogger::GetInstance()) log->OnApplicationPause(isHidden);
    });
    RegisterTypes();
    Scenes::Load("Base");
}

Game::~Game() {
    if (const auto& user = Core::UserSystem::User::Instance) user->SaveOwed();
    if (_keepsWindow) WindowPlace::Keep(_app->Screen());
    // The app goes while the user, the backend and the stores are still there, so that whatever
    // its parts do at their end can still reach them.
    _app.reset();
    Core::UserSystem::User::SetInstance(nullptr);
    QUELVOAPI::QUELVO_API::Reset();
    QUELVOAPI::Device::Settings = nullptr;
    QUELVOAPI::Device::Secrets = nullptr;
}

Engine::Driver Game::MakeDriver() {
    Engine::Driver driver(*_app);
    driver.Stored = &QUELVOAPI::Data::HashableRecord::Stored;
    driver.Words["code"] = [this] {
        const std::string codes = Text::Trim(Files::Read(CodeFile()));
        // The last word of the file: a line "mail 1111" and then "mail 2222" give 2222. Without a
        // space rfind returns npos, which plus 1 is 0, so the whole text is taken.
        return codes.substr(codes.rfind(' ') + 1);
    };
    return driver;
}

void Game::ReachBackend(const Settings& settings, const std::filesystem::path& assets) {
    if (!settings.Backend.empty()) {
        QUELVOAPI::Security::Token::SetSecret(settings.BackendKey);
        QUELVOAPI::QUELVO_API::SetBackend(settings.Backend);
        return;
    }
    // Only this device's game and backend know the key.
    std::string key = _secrets.Get(KeyName);
    // A new key is stored at once, so that the next start finds the same one.
    if (!IsKey(key)) {
        key = ToHex(Random::SecureBytes(KeyBytes));
        _secrets.Set(KeyName, key);
    }
    Server::Settings server;
    server.DataFolder = _folder.Path() / "backend";
    server.ContentFolder = assets / "content";
    server.CodeFile = CodeFile();
    server.SigningKey = key;
    server.Now = [] { return Clock::UnixMilliseconds(); };
    _server = std::make_unique<Server::BackendServer>(std::move(server));
    QUELVOAPI::Security::Token::SetSecret(key);
    // The port is asked of the server, so this has to come after it is made.
    QUELVOAPI::QUELVO_API::SetBackend("http://127.0.0.1:" + std::to_string(_server->Port()));
}

}
