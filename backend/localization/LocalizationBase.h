#pragma once

#include "backend-data/Names.h"
#include "engine/objects/Component.h"

namespace QUELVOAPI::Localization {

// Something on a screen that stands for one translated text and hears of each change of language.
class LocalizationBase : public Component {
protected:
    void OnStart() override;
    virtual void OnLocalizationChanged(const std::string& code) = 0;

    // The key itself where it has no text.
    const std::string& GetLocalization() const;

    std::string _localizationKey;
};

}
