#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The choices that the machine of the falling blocks offers. It lies over the machine, which shows each at once.
class BlocksSettingsPanel : public CBehaviour {
public:
    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("closeButton", &BlocksSettingsPanel::closeButton)
            .Field("musicToggle", &BlocksSettingsPanel::musicToggle)
            .Field("screenButtonsToggle", &BlocksSettingsPanel::screenButtonsToggle)
            .Field("_themes", &BlocksSettingsPanel::_themes)
            .Field("_rings", &BlocksSettingsPanel::_rings);
    }

protected:
    void OnStart() override;

private:
    void ShowTheme();

    Ref<Button> closeButton;
    Ref<Toggle> musicToggle, screenButtonsToggle;
    // In the order of their types.
    std::vector<Ref<Button>> _themes;
    std::vector<Ref<GameObject>> _rings;
};

}
