#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/building/thermal-grease/TGSelector.h"
#include "screens/building/thermal-grease/ThermalGreaseSpreading.h"

namespace Wirecat {

// Where the player spreads thermal grease on the processor. A tube that was begun is shorter by its share when it is used, or put
// back for another one; whoever leaves without either has lost nothing.
class TGSpreadingController : public CBehaviour {
public:
    using Reference = TGSelector::Reference;

    static TGSpreadingController* Open();

    // How much of the processor is covered, and by what.
    Event<float, const Reference&> OnTgApplied;

    void Init(std::function<std::vector<Reference>()> getInventoryItems);

    static void Members(auto& type) {
        type.Field("_selector", &TGSpreadingController::_selector)
            .Field("_spreading", &TGSpreadingController::_spreading)
            .Field("_closeBtn", &TGSpreadingController::_closeBtn)
            .Field("_doneBtn", &TGSpreadingController::_doneBtn)
            .Field("_hint", &TGSpreadingController::_hint);
    }

protected:
    void OnCreate() override;
    void OnStart() override { AddToPanelsPool(); }

private:
    void OnTgSelected(const Reference& reference);
    void Done();

    Ref<TGSelector> _selector;
    Ref<ThermalGreaseSpreading> _spreading;
    Ref<Button> _closeBtn, _doneBtn;
    // Says what to do as long as no tube is chosen.
    Ref<GameObject> _hint;
    Reference _selectedTG;
    float _tgLeft = 0;
    float _filledValue = 0;
};

}
