/*
 * Changes what is installed and bought on a computer and reports it through OnSoftwareChanged. The
 * operating system is held apart from the programs, in SoftwareID and InstallInfo, and has to be
 * purchased before SetInstalledOS can be called. Changes to the cache and the viruses are passed
 * on through the same event.
 */
#include "Core/Computer/SoftwareInfo.h"

#include "Core/Software/SoftwareDb.h"

namespace Wirecat::Core::ComputerSystem::Software {

SoftwareInfo::SoftwareInfo() {
    // These are members, so the handlers can't outlive this object.
    Cache.OnCacheChanged.Add([this] { OnSoftwareChanged(); });
    Viruses.CollectionChanged.Add([this] { OnSoftwareChanged(); });
}

void SoftwareInfo::SetPurchasedOS(const std::string& osId) {
    SoftwareID = osId;
    // Replaces the whole record, so whether the previous system was installed is forgotten. No
    // event is raised here.
    InstallInfo = {.IsPurchased = true};
}

void SoftwareInfo::ChangePurchasedOS(const std::string& osId) {
    // The old system is kept among the programs as purchased. This must come before
    // SetPurchasedOS, which overwrites its ID.
    if (!SoftwareID.empty()) PurchaseApp(SoftwareID);
    // The new system leaves the list, so that it isn't held in both places. That also covers
    // changing to the same one, which the line above has just put there.
    std::erase_if(Apps, [&](const AppInfo& app) { return app.AppId == osId; });
    SetPurchasedOS(osId);
}

void SoftwareInfo::SetInstalledOS(const Databases::SoftwareDb& softwareDb) {
    if (SoftwareID.empty()) throw ArgumentException("OS should be purchased first");
    const auto addDefaults = [&](const auto& titles) {
        for (const auto& title : titles) {
            const Databases::Software::DefaultInfo& info = title->DefaultInfo;
            // Only default titles that name the purchased system come with it.
            if (info.IsDefault && std::ranges::find(info.OsIds, SoftwareID) != info.OsIds.end())
                Apps.push_back({.AppId = title->ID, .InstallInfo = {.IsInstalled = true, .IsPurchased = true}});
        }
    };
    addDefaults(softwareDb.Programs);
    addDefaults(softwareDb.Games);
    InstallInfo.IsInstalled = true;
    OnSoftwareChanged();
}

// Programs of the system stay in the list. OnSoftwareChanged is raised several times on the way,
// when only some of it is gone; OnOSRemoved comes last, when all the steps are done.
void SoftwareInfo::RemoveOS() {
    SoftwareID.clear();
    InstallInfo.IsInstalled = false;
    std::erase_if(Apps, [](const AppInfo& app) { return !app.IsSystem(); });
    Viruses.Clear();
    Cache.Clear();
    SetHaveDrivers(false);
    Desktop.Clear();
    OnSoftwareChanged();
    OnOSRemoved();
}

void SoftwareInfo::PurchaseApp(const std::string& appId) {
    AddApp(appId).InstallInfo.IsPurchased = true;
    OnSoftwareChanged();
}

void SoftwareInfo::InstallApp(const std::string& appId) {
    AddApp(appId).InstallInfo.IsInstalled = true;
    OnSoftwareChanged();
}

void SoftwareInfo::RemoveApp(std::string_view appId) {
    AppInfo* app = GetApp(appId);
    if (!app) return;
    // The entry stays, so a purchased program remains purchased and can be installed again.
    app->InstallInfo.IsInstalled = false;
    OnSoftwareChanged();
}

// Finds the entry or makes one, so no ID is added twice this way. Use the reference at once, as a
// later change to Apps may invalidate it.
AppInfo& SoftwareInfo::AddApp(const std::string& appId) {
    AppInfo* app = GetApp(appId);
    return app ? *app : Apps.emplace_back(AppInfo{.AppId = appId});
}

AppInfo* SoftwareInfo::GetApp(std::string_view id) {
    const auto app = std::ranges::find(Apps, id, &AppInfo::AppId);
    return app == Apps.end() ? nullptr : &*app;
}

void SoftwareInfo::SetHaveDrivers(bool haveDrivers) {
    if (std::exchange(_haveDrivers, haveDrivers) == haveDrivers) return;
    OnDriversChanged();
    OnSoftwareChanged();
}

}
