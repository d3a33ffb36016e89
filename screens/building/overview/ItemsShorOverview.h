#pragma once

#include "foundation/ui/CBehaviour.h"
#include "screens/building/overview/OverviewItemView.h"

namespace Wirecat {

// All parts of one kind in a computer, in a list that comes in from the side on which it was asked for.
class ItemsShorOverview : public CBehaviour {
public:
    void ShowItems(const std::vector<OverviewItemView::Item>& items, bool isLeft);
    void Hide() override { PlayAnim("HideItemsShorOverview"); }

    static void Members(auto& type) {
        type.Field("views", &ItemsShorOverview::views)
            .Field("_tray", &ItemsShorOverview::_tray)
            .Field("actionBtn", &ItemsShorOverview::actionBtn);
    }

protected:
    void OnCreate() override;
    // The tray is as high as its list, for as long as the screen is.
    void OnLateUpdate() override;

private:
    // Where the cards go.
    Ref<GameObject> views;
    Ref<GameObject> _tray;
    // All around it closes it.
    Ref<Button> actionBtn;
};

}
