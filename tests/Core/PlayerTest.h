#pragma once

#include "Core/Outside.h"
#include "Core/Session/ManagerBase.h"
#include "backend/ClientTest.h"

#include <gmock/gmock.h>

// A player whose record is saved on a device, and a clock that only the test moves on.
struct PlayerTest : ClientTest {
    struct Sink : QUELVOAPI::Data::IErrorNotify {
        using IErrorNotify::Notify;
        void Notify(const std::string& reason) override { Reasons.push_back(reason); }
        std::vector<std::string> Reasons;
    };

    const std::shared_ptr<Wirecat::Core::UserSystem::User> User = std::make_shared<Wirecat::Core::UserSystem::User>();
    const std::shared_ptr<Sink> Refusals = std::make_shared<Sink>();
    Engine::DateTime Now = Engine::DateTime::Utc(2026, 3, 2, 12);
    const Wirecat::Core::Managers::Session Session{User, [this] { return Now; }, Refusals};
    // What the player was told.
    std::vector<std::string> Toasts;

    PlayerTest() {
        Backend.OnRequest = [](const StubBackend::Request&) { return StubBackend::Answer{}; };
        User->ID = "A";
        Wirecat::Core::Outside::ShowToast = [this](const std::string& text) { Toasts.push_back(text); };
    }
    ~PlayerTest() override { Wirecat::Core::Outside::ShowToast = {}; }

    // Whether the record was saved since the last call.
    bool WasSaved() {
        constexpr const char* Mark = "Hashable$User#A_LocalModified";
        const bool wasSaved = Settings->Has(Mark);
        Settings->Delete(Mark);
        return wasSaved;
    }
};
