#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// The syringe in the player's hand, with as much paste in it as is left. Its own place is that of its tip.
class SyringeFill : public Component {
public:
    void SetColor(Color paste) const { fillTransform->SetTint(paste); }
    // From 0 to 1.
    void SetFillAmount(float percentage) const {
        const float piston = startFillPosition + (endFillPosition - startFillPosition) * std::clamp(percentage, 0.0f, 1.0f);
        fillTransform->Object()->Transform.SetWidth(piston - fillTransform->Object()->Transform.Position().X);
        _piston->Transform.SetPosition({piston, 0});
    }

    static void Members(auto& type) {
        type.Field("fillTransform", &SyringeFill::fillTransform)
            .Field("_piston", &SyringeFill::_piston)
            .Field("startFillPosition", &SyringeFill::startFillPosition)
            .Field("endFillPosition", &SyringeFill::endFillPosition);
    }

private:
    Ref<Image> fillTransform;
    Ref<GameObject> _piston;
    // Where the piston is in an empty and in a full one.
    float startFillPosition = 108;
    float endFillPosition = 318;
};

}
