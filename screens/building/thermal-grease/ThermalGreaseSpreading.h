#pragma once

#include "Core/Catalogue/ItemReference.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "screens/building/thermal-grease/RawDrawer.h"
#include "screens/building/thermal-grease/SyringeFill.h"

namespace Wirecat {

// The processor, and the hand that spreads paste on it. The first touch takes its share out of the tube, however little is spread.
class ThermalGreaseSpreading : public Component {
public:
    using Reference = std::shared_ptr<Core::ComputerItemReference>;

    // How much is covered, and what is left in the tube.
    Event<float, float> OnTGFill;

    void Init(const Reference& tgReference);

    static void Members(auto& type) {
        type.Field("syringeFill", &ThermalGreaseSpreading::syringeFill)
            .Field("drawer", &ThermalGreaseSpreading::drawer)
            .Field("percentText", &ThermalGreaseSpreading::percentText)
            .Field("_progress", &ThermalGreaseSpreading::_progress);
    }

protected:
    void OnCreate() override;

private:
    void SetPercentage(float percent);
    void ShowPercentage(float percent) const;

    Ref<SyringeFill> syringeFill;
    Ref<RawDrawer> drawer;
    // What part of the processor is covered.
    Ref<Label> percentText;
    Ref<Image> _progress;
    Reference _tgReference;
    bool _tgConsumed = false;
    float _tgLeft = 0;
};

}
