#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"

namespace Wirecat {

// Says that there is nothing yet, and leads to where such things come from.
class NoItemsPanel : public Component {
public:
    static void Members(auto& type) {
        type.Field("playGameBtn", &NoItemsPanel::playGameBtn)
            .Field("openLootBoxBtn", &NoItemsPanel::openLootBoxBtn)
            .Field("ordersBtn", &NoItemsPanel::ordersBtn)
            .Field("storeBtn", &NoItemsPanel::storeBtn)
            .Field("_shopBtn", &NoItemsPanel::_shopBtn);
    }

protected:
    void OnCreate() override;

private:
    Ref<Button> playGameBtn, openLootBoxBtn, ordersBtn, storeBtn, _shopBtn;
};

}
