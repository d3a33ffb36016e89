#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The card of a part in an assembled computer. One that stands for all parts of its kind shows the rarest of them, and the points of
// all together.
class OverviewItemView : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using Item = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    Event<OverviewItemView&> OnClick;

    ItemCategory Category() const { return _category; }
    // The part that it shows; null when there is none.
    const Item& Shown() const { return _item; }
    // Whether there can be several.
    bool HasCounter() const { return _needShowCounter; }
    // Where the line to the part begins.
    GameObject* LineStart() const { return _lineStart.Get(); }

    // The parts by their slots.
    void Init(const std::vector<Item>& items, int slotsCount);
    void Init(const Item& item);

    static void Members(auto& type) {
        type.Field("_category", &OverviewItemView::_category)
            .Field("icon", &OverviewItemView::icon)
            .Field("bg", &OverviewItemView::bg)
            .Field("category", &OverviewItemView::category)
            .Field("manufacturer", &OverviewItemView::manufacturer)
            .Field("model", &OverviewItemView::model)
            .Field("special", &OverviewItemView::special)
            .Field("counterTxt", &OverviewItemView::counterTxt)
            .Field("_powerValue", &OverviewItemView::_powerValue)
            .Field("_lineStart", &OverviewItemView::_lineStart)
            .Field("_itemGrp", &OverviewItemView::_itemGrp)
            .Field("_emptyGrp", &OverviewItemView::_emptyGrp)
            .Field("_emptyCategoryIcon", &OverviewItemView::_emptyCategoryIcon);
    }

protected:
    void OnCreate() override;

private:
    void Show(const Item& item);
    // The points of several parts stand in another colour.
    void SetPower(const std::vector<Item>& items) const;

    ItemCategory _category = ItemCategory::None;
    Item _item;
    bool _needShowCounter = false;
    Ref<Image> icon, bg, _emptyCategoryIcon;
    Ref<Label> category, manufacturer, model, special, counterTxt, _powerValue;
    Ref<GameObject> _lineStart, _itemGrp, _emptyGrp;
};

}
