#pragma once

#include "Core/Mining/MiningManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A computer that could mine, and what it would bring.
class MiningCard : public Component {
public:
    void Init(const Core::ComputerSystem::Computer& computer, bool isBoxed);

    static void Members(auto& type) {
        type.Field("_case", &MiningCard::_case)
            .Field("_name", &MiningCard::_name)
            .Field("_facts", &MiningCard::_facts)
            .Field("_coins", &MiningCard::_coins);
    }

private:
    Ref<Image> _case;
    Ref<Label> _name, _facts, _coins;
};

// An empty mining place: which of the player's computers shall work there, or whether its rig shall be a better one first.
class MiningSlotControllPanel : public CBehaviour {
public:
    using Place = Core::MiningSystem::MiningManager::Place;

    void Init(Place place);

    AnimationClips Clips() const override { return {"ShowPcControlPanel", "HidePcControlPanel"}; }

    static void Members(auto& type) {
        type.Field("_background", &MiningSlotControllPanel::_background)
            .Field("_closeBtn", &MiningSlotControllPanel::_closeBtn)
            .Field("_upgradeBtn", &MiningSlotControllPanel::_upgradeBtn)
            .Field("_list", &MiningSlotControllPanel::_list)
            .Field("_nobody", &MiningSlotControllPanel::_nobody);
    }

protected:
    void OnStart() override;

private:
    void Offer(const std::shared_ptr<Core::ComputerSystem::Computer>& computer, bool isBoxed);
    void AddPC(const std::shared_ptr<Core::ComputerSystem::Computer>& computer);
    void UpgradeSlot();
    // Where there is a better rig.
    void OfferUpgrade();
    void Close();

    Ref<Button> _background, _closeBtn, _upgradeBtn;
    Ref<GameObject> _list;
    // Says that there is no computer to choose.
    Ref<GameObject> _nobody;
    Place _place;
    bool _isClosing = false;
};

}
