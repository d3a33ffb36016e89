#include "backend/modules/ReportsModule.h"

#include "backend/core/Device.h"
#include "backend/localization/LocalizationService.h"
#include "engine/time/Clock.h"

namespace QUELVOAPI::Modules {

namespace {

constexpr const char* DesktopPlatform = "Linux";

// As in "English"; its code when we don't speak it.
std::string SystemLanguage() {
    std::string name = Localization::LocalizationService::GetSystemLanguageCode();
    if (Localization::LocalizationService* service = Localization::LocalizationService::GetInstance()) {
        service->GetAvailableLanguages([&](const auto& languages) {
            for (const auto& language : languages) {
                if (language.Code == name) name = language.EnglishName;
            }
        });
    }
    return name;
}

}

Core::Request<std::string> ReportsModule::SendJson(const std::string& message, const std::string& payload, const std::string& logPath,
                                                   const std::string& userPath) {
    JSON::Object report;
    report.Add("date", Clock::UtcNow().ToLocal());
    report.Add("message", message);
    report.Add("platform", Device::Platform.empty() ? DesktopPlatform : Device::Platform);
    report.Add("version", Device::Version);
    report.Add("systemLanguage", SystemLanguage());
    report.Add("installerName", std::string());
    report.AddJson("systemInfo", Device::SystemInformation);
    report.AddJson("payload", payload);
    report.Add("logPath", logPath);
    report.Add("userPath", userPath);
    return Core::Request<std::string>({.Method = Core::Method::POST, .Path = "/api/reports/send", .Body = report});
}

}
