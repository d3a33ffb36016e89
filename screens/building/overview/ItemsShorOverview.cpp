/*
 * Lists parts as cards in a tray that slides in from the left or right, and opens the
 * specification of the one clicked.
 */
#include "screens/building/overview/ItemsShorOverview.h"

#include "engine/scene/Layout.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

void ItemsShorOverview::OnCreate() {
    // The object is disabled only in the callback of the closing animation, so that the animation
    // can be seen.
    actionBtn->OnClick.Add(this, [this] { EndAnim([this] { DisableMySelf(); }); });
}

void ItemsShorOverview::ShowItems(const std::vector<OverviewItemView::Item>& items, bool isLeft) {
    Object()->SetActive(true);
    views->DestroyChildren();
    for (const auto& item : items) {
        auto* card = Layout::Create("parts/OverviewCard", views.Get())->GetComponent<OverviewItemView>();
        card->Init(item);
        card->OnClick.Add(this, [](const OverviewItemView& chosen) { ItemSpecification::Open()->Set(chosen.Shown()); });
    }
    // Anchor and pivot share the same edge, so position 0 puts the tray flush against it.
    const float side = isLeft ? 0 : 1;
    _tray->Transform.SetAnchors({side, 0.5f}, {side, 0.5f});
    _tray->Transform.SetPivot({side, 0.5f});
    _tray->Transform.SetPosition({0, 0});
    PlayAnim(isLeft ? "ShowItemsShorOverviewLeft" : "ShowItemsShorOverviewRight");
}

void ItemsShorOverview::OnLateUpdate() {
    // A list 1200 high on a screen of 800 gets a tray of 800.
    _tray->Transform.SetHeight(std::min(views->Transform.Size().Y, Object()->Transform.Size().Y));
}

}
