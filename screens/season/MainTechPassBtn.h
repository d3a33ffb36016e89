#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat::TechPass {

// The main screen's key to the season: how far the player is, and whether something waits to be taken.
class MainTechPassBtn : public Component {
public:
    static void Members(auto& type) {
        type.Field("_notification", &MainTechPassBtn::_notification)
            .Field("_sign", &MainTechPassBtn::_sign)
            .Field("_progress", &MainTechPassBtn::_progress)
            .Field("_progressFill", &MainTechPassBtn::_progressFill)
            .Field("_currentStep", &MainTechPassBtn::_currentStep)
            .Field("_key", &MainTechPassBtn::_key);
    }

protected:
    void OnStart() override;

private:
    void Refresh();
    void Open();

    Ref<GameObject> _notification, _progress, _key;
    Ref<Image> _sign, _progressFill;
    Ref<Label> _currentStep;
};

}
