#pragma once

#include "backend/localization/LocalizationBase.h"

namespace QUELVOAPI::Localization {

// Writes a translated text into the label beside it, in whatever language the game speaks. Without a key the label keeps
// its own text.
class LocalizationText : public LocalizationBase {
public:
    static void Members(auto& type) {
        type.Field("_localizationKey", &LocalizationText::_localizationKey)
            .Property("_localizationParams", &LocalizationText::Params, &LocalizationText::SetParams)
            .Field("_toUpperCase", &LocalizationText::_toUpperCase);
    }

protected:
    void OnStart() override;
    void OnLocalizationChanged(const std::string&) override { SetTextValue(); }

private:
    // As layouts write them: "12, 5".
    std::string Params() const;
    void SetParams(const std::string& params);
    void SetTextValue();

    std::vector<std::string> _localizationParams;
    bool _toUpperCase = false;
};

}
