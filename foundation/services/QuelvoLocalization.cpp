#include "foundation/services/QuelvoLocalization.h"

#include "backend/core/Device.h"
#include "backend/localization/LocalizationService.h"
#include "engine/data/Json.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat {

using QUELVOAPI::Device;
using QUELVOAPI::Localization::LocalizationService;

namespace {

constexpr const char* SettingsKey = "UserSettings";

}

Settings Settings::Load() {
    Settings settings;
    FromJson(Device::Settings->Get(SettingsKey), settings);
    return settings;
}

void Settings::Save(const Settings& settings) { Device::Settings->Set(SettingsKey, ToJson(settings)); }

std::string QuelvoLocalization::Translate(std::string_view key, const std::vector<std::string>& localizationParams) {
    return LocalizationService::Translate(key, localizationParams);
}

void QuelvoLocalization::ChangeLanguage(const std::string& localizationCode) {
    Settings settings = Settings::Load();
    settings.LanguageCode = localizationCode;
    Settings::Save(settings);
    if (auto* service = LocalizationService::GetInstance()) service->ChangeLocalization(localizationCode);
}

std::string QuelvoLocalization::GetLanguageName(const std::string& code) { return Translate("LANGUAGES/" + code); }

Event<const std::string&>& QuelvoLocalization::OnLocalizationChanged() { return LocalizationService::OnLocalizationChanged; }

}
