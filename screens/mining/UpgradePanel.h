#pragma once

#include "Core/Mining/MiningManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/HoldButton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"

namespace Wirecat {

// What the present level of something is, and what the next one would be. The key upgrades once when it is tapped, and again and
// again while it is held.
class UpgradePanel : public CBehaviour {
public:
    AnimationClips Clips() const override { return {"ShowPcControlPanel", "HidePcControlPanel"}; }

    static void Members(auto& type) {
        type.Field("_closeBtn", &UpgradePanel::_closeBtn)
            .Field("_upgradeBtn", &UpgradePanel::_upgradeBtn)
            .Field("_price", &UpgradePanel::_price)
            .Field("_picture", &UpgradePanel::_picture)
            .Field("_nowName", &UpgradePanel::_nowName)
            .Field("_nowValue", &UpgradePanel::_nowValue)
            .Field("_nowFact", &UpgradePanel::_nowFact)
            .Field("_nextName", &UpgradePanel::_nextName)
            .Field("_nextValue", &UpgradePanel::_nextValue)
            .Field("_nextFact", &UpgradePanel::_nextFact)
            .Field("_next", &UpgradePanel::_next)
            .Field("_best", &UpgradePanel::_best);
    }

protected:
    struct Level {
        std::string Name;
        std::string Value;
        std::string Fact;
    };

    void OnStart() override;
    // Without a next level only the present one is left.
    void ShowLevels(const std::string& picture, const Level& now, const std::optional<Level>& next,
                    const Core::CostSystem::CostsContainer& price);
    virtual void Refresh() = 0;
    // Says whether it was done.
    virtual bool Upgrade() = 0;

private:
    void DoUpgrade();
    void Close();

    Ref<Button> _closeBtn;
    Ref<HoldButton> _upgradeBtn;
    Ref<CurrencyTransactionView> _price;
    Ref<Image> _picture;
    Ref<Label> _nowName, _nowValue, _nowFact, _nextName, _nextValue, _nextFact;
    // What is seen as long as there is a next level, and afterwards.
    Ref<GameObject> _next, _best;
    bool _canUpgrade = true;
    bool _isClosing = false;
};

}
