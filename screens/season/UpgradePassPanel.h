#pragma once

#include "Core/Rewards/Reward.h"
#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostElement.h"

namespace Wirecat::TechPass {

// Sells first class, after it has shown all that both rows of rewards hold.
class UpgradePassPanel : public CBehaviour {
public:
    // The one that is open, or a new one.
    static UpgradePassPanel* Open();

    Event<> OnPurchaseSuccessful;

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("_closeBtn", &UpgradePassPanel::_closeBtn)
            .Field("_advanced", &UpgradePassPanel::_advanced)
            .Field("_advancedBuyed", &UpgradePassPanel::_advancedBuyed)
            .Field("_price", &UpgradePassPanel::_price)
            .Field("_note", &UpgradePassPanel::_note)
            .Field("_freeContent", &UpgradePassPanel::_freeContent)
            .Field("_advancedContent", &UpgradePassPanel::_advancedContent);
    }

protected:
    void OnStart() override;

private:
    void ShowRewards(const Core::RewardsSystem::Reward::List& rewards, const char* part, GameObject* parent) const;
    void ShowKeys();
    void Buy();

    static inline Ref<UpgradePassPanel> _instance;

    // The last two take turns.
    Ref<Button> _closeBtn, _advanced, _advancedBuyed;
    Ref<CostElement> _price;
    Ref<Label> _note;
    Ref<GameObject> _freeContent, _advancedContent;
};

}
