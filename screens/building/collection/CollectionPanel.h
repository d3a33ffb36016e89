#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/VirtualGrid.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/ToggleStateHandler.h"
#include "screens/building/collection/CollectionHWButton.h"

namespace Wirecat {

// A tab of the album, beside its toggle.
class CollectionPanelCategory : public Tabs::ToggleStateHandler<Core::Databases::ItemCategory> {};

// The album of all parts that there are, a kind at a time, the rarest first. Those that the player has had can be looked at; the
// others lie in the dark.
class CollectionPanel : public CBehaviour {
public:
    using ItemCategory = Core::Databases::ItemCategory;

    static CollectionPanel* Open();

    static void Members(auto& type) {
        type.Field("_unlockedCount", &CollectionPanel::_unlockedCount)
            .Field("_categoryIcon", &CollectionPanel::_categoryIcon)
            .Field("_categoryName", &CollectionPanel::_categoryName)
            .Field("_closeBtn", &CollectionPanel::_closeBtn)
            .Field("_grid", &CollectionPanel::_grid)
            .Field("_contentCanvasGrp", &CollectionPanel::_contentCanvasGrp)
            .Field("_duration", &CollectionPanel::_duration);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ShowCategory(ItemCategory category);
    void SetupGrid();

    Ref<Label> _unlockedCount, _categoryName;
    Ref<Image> _categoryIcon;
    Ref<Button> _closeBtn;
    Ref<VirtualGrid> _grid;
    // The grid and what stands above it, which fade while another kind comes.
    Ref<CanvasGroup> _contentCanvasGrp;
    float _duration = 0.3f;
    Tween _switchSeq;
    ItemCategory _currentCategory = ItemCategory::None;
    std::vector<std::shared_ptr<CollectionItemKeeper>> _keepers;
};

}
