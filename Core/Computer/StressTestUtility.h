#pragma once

#include "Core/Computer/SoftwareInfo.h"

// Which parts of a computer have passed the stress test. The program that tests them keeps it, and so has to be installed.
namespace Wirecat::Core::ComputerSystem::Software::StressTestUtility {

inline constexpr const char* AppId = "PR-009";

enum class Result { cpu_test_result, ram_test_result, gpu_test_result };

inline void SetTestResult(SoftwareInfo& software, Result part, bool result) {
    AppInfo* app = software.GetApp(AppId);
    if (app && app->InstallInfo.IsInstalled) app->AdditionalData[NameOf(part)] = result;
}

inline bool GetTestResult(const SoftwareInfo& software, Result part) {
    const AppInfo* app = software.GetApp(AppId);
    const JsonValue* result = app && app->InstallInfo.IsInstalled ? app->AdditionalData.Find(NameOf(part)) : nullptr;
    return result && result->Kind() == JsonKind::Bool && result->As<bool>();
}

}
