#pragma once

#include "backend-server/BackendServer.h"
#include "engine/app/Driver.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/SecretStore.h"
#include "foundation/Names.h"

namespace Wirecat {

// The whole game: the player's data, the backend that comes with it, the window and the first scene.
class Game {
public:
    struct Settings {
        bool Headless = false;
        // The size of the window, or of the pictures that are taken without one; 0: as is usual.
        int Width = 0;
        int Height = 0;
        // Where the contents lie; empty: beside the program.
        std::filesystem::path Assets;
        // A backend elsewhere, and the key that it knows. Without them the game runs one of its own.
        std::string Backend;
        std::string BackendKey;
    };

    explicit Game(const Settings& settings);
    ~Game();

    App& Program() { return *_app; }
    // Plays it by commands. In what it types, {code} is the newest code that the game's own backend has sent.
    Engine::Driver MakeDriver();
    KeyValueStore& Store() { return _store; }

private:
    std::filesystem::path CodeFile() const { return _folder.Path() / "codes.txt"; }
    void ReachBackend(const Settings& settings, const std::filesystem::path& assets);

    DataFolder _folder;
    KeyValueStore _store;
    SecretStore _secrets;
    std::unique_ptr<Server::BackendServer> _server;
    std::unique_ptr<App> _app;
    // Whether the window's place is remembered. It isn't when the size was given on the command line.
    bool _keepsWindow = false;
};

// Makes all components of the game known to layouts.
void RegisterTypes();

}
