/*
 * Hands the screens' questions about languages on to the localization service, and keeps the
 * chosen language in the settings.
 */
#include "foundation/services/QuelvoLocalization.h"

#include "backend/localization/LocalizationService.h"
#include "foundation/services/Settings.h"

namespace Wirecat {

using QUELVOAPI::Localization::LocalizationService;

std::string QuelvoLocalization::Translate(std::string_view key, const std::vector<std::string>& localizationParams) {
    return LocalizationService::Translate(key, localizationParams);
}

void QuelvoLocalization::ChangeLanguage(const std::string& localizationCode) {
    // Loaded first because the whole record is saved: the sound, music and vibration choices would
    // otherwise be overwritten with defaults.
    Settings settings = Settings::Load();
    settings.LanguageCode = localizationCode;
    Settings::Save(settings);
    // Without a service the choice is still stored.
    if (auto* service = LocalizationService::GetInstance()) service->ChangeLocalization(localizationCode);
}

std::string QuelvoLocalization::GetLanguageName(const std::string& code) { return Translate("LANGUAGES/" + code); }

Event<const std::string&>& QuelvoLocalization::OnLocalizationChanged() { return LocalizationService::OnLocalizationChanged; }

}
