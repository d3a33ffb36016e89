#pragma once

#include "Core/Computer/DesktopInfo.h"
#include "Core/Computer/SoftwareCache.h"
#include "Core/Computer/Viruses.h"
#include "engine/data/JsonValue.h"

namespace Wirecat::Core::Databases {
class SoftwareDb;
}

// What is on the drives of a computer. Software is known by its ID in the catalogue.
namespace Wirecat::Core::ComputerSystem::Software {

struct InstallInfo {
    bool IsInstalled = false;
    bool IsPurchased = false;

    static void Members(auto& type) {
        type.Field("isInstalled", &InstallInfo::IsInstalled).Field("isPurchased", &InstallInfo::IsPurchased);
    }
};

// A program or a game; or a system that was paid for and has never moved in, since the player chose another one.
struct AppInfo {
    std::string AppId;
    Software::InstallInfo InstallInfo;
    // What it keeps for itself.
    OrderedMap<std::string, JsonValue> AdditionalData;

    bool IsSystem() const { return AppId.starts_with("OS"); }

    static void Members(auto& type) {
        type.Field("appId", &AppInfo::AppId).Field("installInfo", &AppInfo::InstallInfo).Field("additionalData", &AppInfo::AdditionalData);
    }
};

// The software of one computer: its operating system, its programs and games, and what they have left behind.
class SoftwareInfo {
public:
    SoftwareInfo();
    SoftwareInfo(const SoftwareInfo& other) : SoftwareInfo() { *this = other; }
    SoftwareInfo& operator=(const SoftwareInfo&) = default;

    // After any change that an operation made, here or in the cache or among the viruses.
    Event<> OnSoftwareChanged;
    Event<> OnDriversChanged;
    Event<> OnOSRemoved;

    // The operating system, from when it is bought; empty while there is none.
    std::string SoftwareID;
    Software::InstallInfo InstallInfo;
    std::vector<AppInfo> Apps;
    DesktopInfo Desktop;
    SoftwareCache Cache;
    VirusesInfo Viruses;

    void SetPurchasedOS(const std::string& osId);
    // The one that was bought before it stays paid.
    void ChangePurchasedOS(const std::string& osId);
    // Brings along the programs and games that belong to it. Throws when none was bought.
    void SetInstalledOS(const Databases::SoftwareDb& softwareDb);
    // All that is on the drives goes with it. What has never been there stays paid.
    void RemoveOS();

    void PurchaseApp(const std::string& appId);
    // It need not have been bought.
    void InstallApp(const std::string& appId);
    // What was bought can be installed again.
    void RemoveApp(std::string_view appId);
    // Null when it was neither bought nor installed.
    AppInfo* GetApp(std::string_view id);
    const AppInfo* GetApp(std::string_view id) const { return const_cast<SoftwareInfo*>(this)->GetApp(id); }

    bool HaveViruses() const { return Viruses.Count() > 0; }
    bool HaveDrivers() const { return _haveDrivers; }
    void SetHaveDrivers(bool haveDrivers);

    static void Members(auto& type) {
        type.Field("softwareID", &SoftwareInfo::SoftwareID)
            .Field("installInfo", &SoftwareInfo::InstallInfo)
            .Field("apps", &SoftwareInfo::Apps)
            .Field("desktop", &SoftwareInfo::Desktop)
            .Field("cache", &SoftwareInfo::Cache)
            .Field("viruses", &SoftwareInfo::Viruses)
            .Field("haveDrivers", &SoftwareInfo::_haveDrivers);
    }

private:
    // The entry that it has, or a new one.
    AppInfo& AddApp(const std::string& appId);

    bool _haveDrivers = false;
};

}
