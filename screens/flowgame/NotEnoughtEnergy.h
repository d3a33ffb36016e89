#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// How much energy the player has, when the rest of it will have grown back, and the way to the store for those who don't want to wait.
class NotEnoughtEnergy : public CBehaviour {
public:
    static void Open();

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("closeBtn", &NotEnoughtEnergy::closeBtn)
            .Field("buyMore", &NotEnoughtEnergy::buyMore)
            .Field("_rack", &NotEnoughtEnergy::_rack)
            .Field("_whileGrowing", &NotEnoughtEnergy::_whileGrowing)
            .Field("energyValueTxt", &NotEnoughtEnergy::energyValueTxt)
            .Field("nextEnergyTimer", &NotEnoughtEnergy::nextEnergyTimer)
            .Field("fullRechargeEnergyTimer", &NotEnoughtEnergy::fullRechargeEnergyTimer);
    }

protected:
    void OnStart() override;

private:
    void Refresh();
    void Close();

    Ref<Button> closeBtn, buyMore;
    // A battery for each unit.
    Ref<GameObject> _rack;
    // Seen only while some is missing.
    std::vector<Ref<GameObject>> _whileGrowing;
    Ref<Label> energyValueTxt, nextEnergyTimer, fullRechargeEnergyTimer;
};

}
