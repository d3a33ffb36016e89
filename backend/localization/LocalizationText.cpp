#include "backend/localization/LocalizationText.h"

#include "backend/localization/LocalizationService.h"
#include "engine/ui/Label.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Localization {

void LocalizationText::OnStart() {
    LocalizationBase::OnStart();
    SetTextValue();
}

void LocalizationText::SetTextValue() {
    Label* label = GetComponent<Label>();
    if (!label || _localizationKey.empty()) return;
    const std::string text = LocalizationService::SafeFormat(GetLocalization(), _localizationParams);
    label->SetText(_toUpperCase ? Text::Upper(text) : text);
}

}
