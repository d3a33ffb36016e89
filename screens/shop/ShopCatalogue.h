#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/ToggleStateHandler.h"
#include "screens/shop/ShopGrid.h"

namespace Wirecat {

// A kind of parts in the shop's catalogue.
class ShopCategoryBtn : public Tabs::ToggleStateHandler<Core::Databases::ItemCategory> {
public:
    static void Members(auto& type) { ToggleStateHandler::Members(type); }
};

// Sorts the catalogue by what parts cost, or by their points. The key that it is sorted by turns the order round.
class ShopScrollButtons : public Component {
public:
    // Sorts what the list shows now as before.
    void Sort();

    static void Members(auto& type) {
        type.Field("list", &ShopScrollButtons::_list)
            .Field("priceSort", &ShopScrollButtons::_priceSortButton)
            .Field("pointsSort", &ShopScrollButtons::_pointsSortButton);
    }

protected:
    void OnCreate() override;

private:
    void Press(const Ref<Button>& button);

    Ref<ShopGrid> _list;
    Ref<Button> _priceSortButton, _pointsSortButton;
    Ref<Button> _currentActiveSortButton;
    bool _largerHigher = true;
};

// The shop's catalogue: all that Juno ever has, kind by kind, what it costs, and when it comes on sale. Nothing is bought here.
class ShopCatalogue : public CBehaviour {
public:
    static void Open();

    static void Members(auto& type) {
        type.Field("list", &ShopCatalogue::_list)
            .Field("sorting", &ShopCatalogue::_sorting)
            .Field("kindSign", &ShopCatalogue::_categoryIcon)
            .Field("kind", &ShopCatalogue::_currentCategoryText)
            .Field("unlocked", &ShopCatalogue::_unlockedItems)
            .Field("closeBtn", &ShopCatalogue::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    void ShowCategory(Core::Databases::ItemCategory category);

    Ref<ShopGrid> _list;
    Ref<ShopScrollButtons> _sorting;
    Ref<Image> _categoryIcon;
    Ref<Label> _currentCategoryText, _unlockedItems;
    Ref<Button> _closeBtn;
};

}
