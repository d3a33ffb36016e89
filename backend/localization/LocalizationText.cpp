/*
 * Keeps a label in step with the language: the text is written once at the start and again at each
 * change, each time from the key, the parameters and the case setting.
 */
#include "backend/localization/LocalizationText.h"

#include "backend/localization/LocalizationService.h"
#include "engine/ui/Label.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Localization {

void LocalizationText::OnStart() {
    LocalizationBase::OnStart();
    SetTextValue();
}

std::string LocalizationText::Params() const { return Text::Join(_localizationParams, ", "); }

void LocalizationText::SetParams(const std::string& params) {
    _localizationParams.clear();
    if (params.empty()) return;
    // "12, 5" is split into "12" and " 5", and trimming makes the second "5".
    for (const std::string& param : Text::Split(params, ",")) _localizationParams.push_back(Text::Trim(param));
}

void LocalizationText::SetTextValue() {
    Label* label = GetComponent<Label>();
    if (!label || _localizationKey.empty()) return;
    const std::string text = LocalizationService::SafeFormat(GetLocalization(), _localizationParams);
    label->SetText(_toUpperCase ? Text::Upper(text) : text);
}

}
