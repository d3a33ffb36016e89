#pragma once

#include "screens/catalogue/HWButtonBaseView.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

// A part that was, or may be, in a loot box. A tap shows all that there is to know of it.
class LootBoxReward : public HWButtonBaseView {
public:
    using Item = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    void Set(Item item) {
        _item = std::move(item);
        Initialize(*_item);
    }

    static void Members(auto&) {}

protected:
    void OnCreate() override {
        HWButtonBaseView::OnCreate();
        _button->OnShortTap.Add(this, [this] { ItemSpecification::Open()->Set(_item); });
    }

private:
    Item _item;
};

}
