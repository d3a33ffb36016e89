/*
 * Runs the inventory window, which shows one category page at a time beside a rail that can be
 * widened. OnStart hides all pages and opens the items; after that the category toggles lead to
 * SwitchTo, which keeps currentView and the capacity display in step.
 */
#include "screens/inventory/InventoryController.h"

#include "engine/motion/Tween.h"
#include "engine/ui/LayoutGroup.h"

namespace Wirecat {

namespace {

constexpr float NormalWidth = 142;
constexpr float ExpandedWidth = 360;
constexpr float ExpandSeconds = 0.3f;

}

void InventoryTutorInfo::OnCreate() {
    closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DisableMySelf(); }); });
}

void InventoryTutorInfo::Show() {
    Object()->SetActive(true);
    CBehaviour::Show();
}

void InventoryController::OnCreate() {
    Instance = this;
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &InventoryController::Close);
    infoBtn->OnClick.Add(this, [this] { inventoryTutorInfo->StartAnim(); });
    showMoreInfoCategoryBtn->OnClick.Add(this, &InventoryController::Expand);
    InventoryCategory::OnToggleSelected.Add(this, [this](const auto* category) { SwitchTo(category->TabID()); });
}

void InventoryController::OnStart() {
    // Expand starts its tween from this value, so it has to be set before the first tap.
    _railWidth = NormalWidth;
    for (const Ref<BaseCategoryView>& view : categoriesViews) view->Hide();
    SwitchTo(InventoryCategoryType::Items);
}

void InventoryController::SwitchTo(InventoryCategoryType type) {
    const auto view = std::ranges::find_if(categoriesViews, [=](const auto& other) { return other->Type() == type; });
    // A type without a page, or the page already open, changes nothing.
    if (view == categoriesViews.end() || *view == currentView) return;
    if (currentView) {
        // The old page leaves its modes before it is hidden, so it doesn't come back in one of
        // them.
        currentView->ExitModes();
        currentView->Hide();
    }
    currentView = *view;
    currentView->Show();
    _capacityView->SetCategory(type);
}

void InventoryController::Expand() {
    _isExpanded = !_isExpanded;
    for (const Ref<GameObject>& description : _descriptions) description->SetActive(_isExpanded);
    Tween::Rotate(arrowImage.Get(), _isExpanded ? 180.0f : 0.0f, ExpandSeconds);
    // A tap in mid-motion stops the running tween, and the new one starts from the width reached,
    // say 250, without a jump.
    _expanding.Kill();
    _expanding =
        Tween::To(this, _railWidth, _isExpanded ? ExpandedWidth : NormalWidth, ExpandSeconds, [this](float width) { SetRailWidth(width); });
}

void InventoryController::SetRailWidth(float width) {
    _railWidth = width;
    _rail->Transform.SetWidth(width);
    LayoutGroup::Mark(*_rail);
}

void InventoryController::Close() { RmDropFromPool(); }

}
