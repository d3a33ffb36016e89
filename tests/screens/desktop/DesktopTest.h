/*
 * Sets up a complete computer without a system and offers the steps the desktop tests share.
 * Install() changes PC before the monitor is opened; Open() and Start() bring up the monitor and
 * then the desktop. From then on Software() is the state of the running session, while PC and the
 * player's wallet stay as they were until the monitor closes.
 */
#pragma once

#include "screens/rooms/ComputersTest.h"

#include "Core/Computer/RegisterTypes.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/User/User.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSWorkspace.h"

namespace Wirecat {

// A player before the monitor of a computer that lacks nothing but a system.
struct DesktopTest : ComputersTest {
    std::shared_ptr<Computer> PC;
    bool IsClosed = false;

    DesktopTest() {
        using namespace Core;
        Databases::Software::RegisterTypes();
        ComputerSystem::RegisterTypes();
        Databases::SoftwareDb::Instance = Databases::SoftwareDb::Load(Home / "assets/data/SoftwareDb.json");
        User->Wallet->SOFT.SetValue(2000);
        PC = Add("CS-01", Room::Attic);
        for (const char* part : {"MB-01", "GP-01", "ST-01", "CL-01"})
            PC->Items.Add((*Databases::ComputerItemsDb::Instance)[part]->CreateReference("shop"));
        // Comes after all parts are in, because the settings are derived from them. Whoever
        // changes the parts later has to repeat it.
        PC->BiosInfo.Reset(*PC, *Databases::ComputerItemsDb::Instance);
    }
    ~DesktopTest() override {
        // The monitor holds a callback into this fixture and may still need the software, so it
        // goes first, and at once.
        if (MonitorController* monitor = MonitorController::Instance.Get()) monitor->Object()->DestroyNow();
        Core::Databases::SoftwareDb::Instance = nullptr;
    }

    // As if it had been done on another evening.
    void Install(const char* os, std::initializer_list<const char*> programs = {}) {
        PC->SoftwareInfo.SetPurchasedOS(os);
        PC->SoftwareInfo.SetInstalledOS(*Core::Databases::SoftwareDb::Instance);
        for (const char* program : programs) PC->SoftwareInfo.InstallApp(program);
    }
    void Speak(const char* language) {
        Store.Set("LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY", language);
        QUELVOAPI::Localization::LocalizationService::Instance->Execute();
    }
    void Open() {
        MonitorController::Open(PC, [this] { IsClosed = true; });
        Wait(0.5);
    }
    // Until the desktop is there.
    void Start() {
        Tap("Start");
        Wait(10);
    }
    // Hides the Tap of the base classes, so a test that holds an object calls UiTest::Tap.
    void Tap(const char* name) { TapText(name); }
    // Only while a monitor is open; there is no session otherwise.
    static Core::ComputerSystem::Software::SoftwareInfo& Software() { return MonitorController::Instance->SoftwareInfo(); }
    float Coins() const { return User->Wallet->SOFT.Value(); }
};

}
