/*
 * Ties a component to the current language: it subscribes at the start, and looking up its key
 * falls back to the key itself.
 */
#include "backend/localization/LocalizationBase.h"

#include "backend/localization/LocalizationService.h"

namespace QUELVOAPI::Localization {

void LocalizationBase::OnStart() { LocalizationService::OnLocalizationChanged.Add(this, &LocalizationBase::OnLocalizationChanged); }

const std::string& LocalizationBase::GetLocalization() const {
    const std::string* text = LocalizationService::GetLocalizationValue(_localizationKey);
    return text ? *text : _localizationKey;
}

}
