/*
 * A panel that is kept and used again: Init prepares it for one visit and Close ends that visit
 * without destroying it. In between, the selector holds the choice and the labels only follow it.
 */
#pragma once

#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/inventory/MinMaxValueSelector.h"

namespace Wirecat {

// Sells more room for parts: as many levels at once as the player likes.
class UpgradeInvenoryPanel : public CBehaviour {
public:
    // Calls back when it leaves.
    void Init(std::function<void()> onClose);
    void Close();
    void Show() override;

    static void Members(auto& type) {
        type.Field("_confirmBtn", &UpgradeInvenoryPanel::_confirmBtn)
            .Field("_closeBtn", &UpgradeInvenoryPanel::_closeBtn)
            .Field("_countSelector", &UpgradeInvenoryPanel::_countSelector)
            .Field("_costValue", &UpgradeInvenoryPanel::_costValue)
            .Field("_countText", &UpgradeInvenoryPanel::_countText)
            .Field("totalText", &UpgradeInvenoryPanel::_totalText)
            .Field("levelText", &UpgradeInvenoryPanel::_levelText);
    }

protected:
    void OnCreate() override;

private:
    // Writes labels only; nothing is bought or stored here.
    void ShowLevel(int level) const;

    Ref<Button> _confirmBtn, _closeBtn;
    // Its value is the level to reach, not the number of levels to add.
    Ref<MinMaxValueSelector> _countSelector;
    Ref<CurrencyTransactionView> _costValue;
    // The places gained, the places in all and the level itself, in this order.
    Ref<Label> _countText, _totalText, _levelText;
    // Empty between a Close and the next Init.
    std::function<void()> _onClose;
};

}
