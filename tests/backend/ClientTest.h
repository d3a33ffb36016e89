/*
 * Runs the client and the backend it talks to in one thread, frame by frame. `Start` opens the
 * stores, hands them to the client's static state and creates the service; `Stop` clears the
 * world, and the two together imitate a restart with the files kept. A test sets the stub's
 * answers, makes a call and then uses `RunUntil` or `Settle`, which pass frames until the answer
 * has worked its way through.
 */
#pragma once

#include "Source.h"
#include "backend/QUELVO_API.h"
#include "backend/StubBackend.h"
#include "backend/core/Device.h"
#include "backend/modules/AuthenticationModule.h"
#include "backend/modules/QUELVOIDModule.h"
#include "backend/security/Token.h"
#include "backend/service/QUELVOAPIService.h"
#include "engine/http/Http.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/SecretStore.h"
#include "engine/storage/TestFolder.h"
#include "engine/time/Task.h"
#include "engine/values/Encoding.h"
#include "engine/values/Hash.h"

// A device with the client on it, and a backend that the test answers for.
struct ClientTest : TestFolder {
    static constexpr const char* SigningKey = "000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f";

    StubBackend Backend;
    std::unique_ptr<Engine::KeyValueStore> Settings;
    std::unique_ptr<Engine::SecretStore> Secrets;

    ClientTest() {
        QUELVOAPI::Device::Resources = BuiltAssets / "data";
        QUELVOAPI::Security::Token::SetSecret(SigningKey);
        Start();
    }
    ~ClientTest() override { Stop(); }

    // Starts the game's process, as far as the client sees it.
    void Start() {
        Settings = std::make_unique<Engine::KeyValueStore>(Folder / "settings");
        Secrets = std::make_unique<Engine::SecretStore>(Folder / "secrets");
        // The client holds bare pointers to these stores, so they are set anew whenever the stores
        // are replaced.
        QUELVOAPI::Device::Settings = Settings.get();
        QUELVOAPI::Device::Secrets = Secrets.get();
        QUELVOAPI::Device::PersistentDataPath = Folder;
        // Static state outlives the world, so a restart would otherwise keep the last token.
        QUELVOAPI::Modules::AuthenticationModule::TOKEN.clear();
        QUELVOAPI::QUELVO_API::Reset();
        QUELVOAPI::QUELVO_API::SetBackend(Backend.Address);
        Engine::GameObject::Create("Backend")->AddComponent<QUELVOAPI::Service::QUELVOAPIService>();
        Frame();
    }
    static void Stop() {
        Engine::World::Clear();
        Engine::RunPostedCalls();
    }
    void Restart() {
        Stop();
        Start();
    }

    void Frame() {
        // While something holds the clock, a frame adds no time; otherwise it adds a sixtieth of a
        // second.
        Engine::Clock::Advance(Engine::Clock::IsHeld() ? 0 : 1.0 / 60);
        Engine::RunPostedCalls();
        Backend.Poll();
        Engine::Http::Wait(1);
        Engine::World::Update();
        Engine::World::Bury();
    }

    // Lets frames pass until it holds; gives up after some seconds.
    bool RunUntil(const std::function<bool()>& condition) {
        // Measured in real time, because the game's clock can stand still while this waits.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!condition()) {
            if (std::chrono::steady_clock::now() > end) return false;
            Frame();
        }
        return true;
    }
    // Until nothing is under way any more.
    void Settle() {
        RunUntil([] { return !Engine::Clock::IsHeld(); });
        Frame();
    }
};
