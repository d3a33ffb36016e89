/*
 * Packs the player's message, the time, facts about the device and the places of the uploads into
 * one JSON object and builds the request that posts it.
 */
#include "backend/modules/ReportsModule.h"

#include "backend/core/Device.h"
#include "backend/localization/LocalizationService.h"
#include "engine/time/Clock.h"

namespace QUELVOAPI::Modules {

Core::Request<std::string> ReportsModule::SendJson(const std::string& message, const std::string& payload, const std::string& logPath,
                                                   const std::string& userPath) {
    JSON::Object report;
    report.Add("date", Clock::UtcNow().ToLocal());
    report.Add("message", message);
    report.Add("platform", Device::PlatformName());
    report.Add("version", Device::Version);
    report.Add("systemLanguage", Localization::LocalizationService::GetSystemLanguageName());
    report.Add("installerName", std::string());
    // AddJson takes text that is JSON already, as Send has made the payload; Add would put it in
    // as a quoted string.
    report.AddJson("systemInfo", Device::SystemInformation);
    report.AddJson("payload", payload);
    report.Add("logPath", logPath);
    report.Add("userPath", userPath);
    return Core::Request<std::string>({.Method = Core::Method::POST, .Path = "/api/reports/send", .Body = report});
}

}
