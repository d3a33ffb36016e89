/*
 * Fills its object with a toggle for each language that the localization service reports, and
 * changes the game's language when one is turned on. OnStart asks for the list, and the callback
 * builds the toggles and marks the stored language.
 */
#include "screens/settings/LanguageSelector.h"

#include "backend/localization/LocalizationService.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/Settings.h"

namespace Wirecat {

using QUELVOAPI::Localization::LocalizationService;

void LanguageSelector::OnStart() {
    LocalizationService* service = LocalizationService::GetInstance();
    if (!service) return;
    // The answer may come when this component is gone, so the callback holds a Ref and tests it
    // before use.
    service->GetAvailableLanguages([self = Ref<LanguageSelector>(this)](const auto& languages) {
        if (!self) return;
        self->Object()->DestroyChildren();
        const std::string chosen = Settings::Load().LanguageCode;
        for (const auto& language : languages) self->AddLanguage(language.Code, language.Code == chosen);
    });
}

void LanguageSelector::AddLanguage(const std::string& code, bool isChosen) {
    GameObject* button = Layout::Create("global/LanguageButton", Object());
    button->Name = code;
    button->GetComponentInChildren<Label>()->SetText(QuelvoLocalization::GetLanguageName(code));
    auto* toggle = button->GetComponent<Toggle>();
    toggle->SetOnSilently(isChosen);
    toggle->OnValueChange.Add(this, [code](bool isOn) {
        // Turning a toggle off is reported here too, and must not change the language.
        if (isOn) QuelvoLocalization::ChangeLanguage(code);
    });
}

}
