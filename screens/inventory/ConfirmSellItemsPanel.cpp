#include "screens/inventory/ConfirmSellItemsPanel.h"

#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::UserSystem::CurrencyType;

namespace {

// The window is as high as its tiles and what is around them, but no higher than this.
constexpr float AroundTiles = 290, MostHeight = 820;

}

void ConfirmSellItemsPanel::OnCreate() {
    confirmBtn->OnClick.Add(this, [this] {
        Close();
        OnConfrim();
    });
    closeBtn->OnClick.Add(this, &ConfirmSellItemsPanel::Close);
    _grid->OnShow.Add(this, [this](GridHWButton& tile) { tile.SetSaleCount(_selection.SaleCount(tile.ItemKeeper->Key)); });
}

void ConfirmSellItemsPanel::Init(const InventorySelection& selection) {
    _selection = selection;
    StartAnim();
    // Stacks of its own: those of the window go on being picked there.
    GridRUR::Stacks stacks;
    for (const auto& stack : selection.PickedStacks()) {
        stacks.push_back(std::make_shared<InventoryItemKeeper>(stack->Item, stack->ItemsReferences()));
        stacks.back()->Key = stack->Key;
    }
    _grid->Setup(std::move(stacks));
    _grid->GetComponent<VirtualGrid>()->Rebuild();
    _frame->Transform.SetHeight(std::min(_grid->Object()->Transform.Size().Y + AroundTiles, MostHeight));
    countText->SetText(QuelvoLocalization::Translate("INVENTORY_MENU/parts_in_all", {Readable(selection.PartsToSell().size())}));
    _price->Init({CurrencyType::SOFT, static_cast<float>(selection.TotalPrice())});
}

void ConfirmSellItemsPanel::Show() {
    Object()->SetActive(true);
    CBehaviour::Show();
}

void ConfirmSellItemsPanel::Close() {
    EndAnim([this] { DisableMySelf(); });
}

}
