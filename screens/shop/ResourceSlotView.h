#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/ui/Button.h"
#include "foundation/Names.h"
#include "screens/costs/CostElement.h"

namespace Wirecat {

// A tube of thermal paste that the parts shop always has. It is grey when the player has enough of them.
class ResourceSlotView : public Component {
public:
    void RefreshView();

    static void Members(auto& type) {
        type.Field("item", &ResourceSlotView::ItemId)
            .Field("itemIcon", &ResourceSlotView::itemIcon)
            .Field("price", &ResourceSlotView::_price)
            .Field("overviewBtn", &ResourceSlotView::overviewBtn)
            .Field("limitReachedRoot", &ResourceSlotView::limitReachedRoot);
    }

protected:
    void OnStart() override;

private:
    void Buy();

    std::string ItemId;
    Ref<Image> itemIcon;
    Ref<CostElement> _price;
    Ref<GameObject> limitReachedRoot;
    Ref<Button> overviewBtn;
    std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem> _item;
};

}
