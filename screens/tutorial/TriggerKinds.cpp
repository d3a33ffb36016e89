/*
 * Turns events and states of windows, scenes, orders and the clock into calls of
 * InvokeStateChanged, with true or false for what a tutorial trigger waits for. Follow is where a
 * trigger starts: it subscribes to an event or starts a routine that keeps asking, and either is
 * given Attached(). An event tells only of later changes, so several triggers also report once
 * inside Follow.
 */
#include "screens/tutorial/TriggerKinds.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Orders/OrdersService.h"
#include "Core/User/User.h"
#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/building/BuildingUIController.h"
#include "screens/quests/DialogPanel.h"
#include "screens/reputation/ReputationPanel.h"

namespace Wirecat {

namespace {

constexpr double SearchSeconds = 1;

GameObject* FindWindow(std::string_view key) {
    const PrefabsController* windows = PrefabsController::Instance.Get();
    if (!windows) return nullptr;
    const auto open = windows->Object()->Children();
    const auto found = std::ranges::find(open, key, &GameObject::PlainName);
    return found == open.end() ? nullptr : *found;
}

}

void ActivePanelTrigger::Follow() {
    PrefabsService::OnObjectSpawned.Add(Attached(), [this](const std::string& key, GameObject*) {
        if (key == Alias) Report();
    });
    Report();
}

// With State true this reports nothing but true and keeps silent while there is no window, so
// closing it takes nothing back. With State false an open window gives false and starts the wait
// for its closing, and no window gives true.
void ActivePanelTrigger::Report() {
    const Ref<GameObject> window = FindWindow(Alias);
    if (window && !State) WaitForClosing(window).Start(Attached());
    if (window || !State) InvokeStateChanged(static_cast<bool>(window) == State);
}

Routine ActivePanelTrigger::WaitForClosing(Ref<GameObject> window) {
    co_await Until([window] { return !window; });
    // Another window with this key may still be open.
    Report();
}

void PrefabServiceSpawnTrigger::Follow() {
    PrefabsService::OnObjectSpawned.Add(Attached(), [this](const std::string& key, GameObject* window) {
        if (key == AddressableKey) Watch(window).Start(Attached());
    });
}

// A window may be spawned inactive, so true waits until it is active. One that is gone before that
// gives only false.
Routine PrefabServiceSpawnTrigger::Watch(Ref<GameObject> window) {
    co_await Until([window] { return !window || window->IsActive(); });
    if (window) InvokeStateChanged(true);
    co_await Until([window] { return !window; });
    InvokeStateChanged(false);
}

Routine WaitingTrigger::Wait() {
    co_await Until([this] { return IsSo(); });
    InvokeStateChanged(true);
}

void DelayTrigger::Follow() {
    // Set before the base starts its routine, which would otherwise compare with the initial 0.
    // With the clock at 40 and a Delay of 2.5, the wait ends at 42.5.
    _end = Clock::Now() + Delay;
    WaitingTrigger::Follow();
}
bool DelayTrigger::IsSo() const { return Clock::Now() >= _end; }

bool DialogPanelInstanceTrigger::IsSo() const { return !DialogPanel::Instance; }
bool LevelUpInstanceTrigger::IsSo() const { return !ReputationPanel::Instance; }

void OrderReadyTrigger::Follow() {
    const auto report = [this] {
        const auto* manager = Core::OrdersService::Instance->OrdersManager();
        const auto orders = (*Context().User->OrdersData2)[Core::Orders::Order::OrderSource];
        // A null manager gives false before any order is looked at.
        InvokeStateChanged(manager && std::ranges::any_of(orders, [manager](const auto& order) { return manager->IsReady(*order); }));
    };
    Context().User->Inventory->Computers.CollectionChanged.Add(Attached(), report);
    report();
}

Routine ObjectSearchTrigger::Search() {
    for (;;) {
        const Ref<GameObject> found = ObjectSearch ? ObjectSearch->Find() : nullptr;
        const double end = Clock::Now() + SearchSeconds;
        while (found && Clock::Now() < end) {
            if (IsThere(*found)) InvokeStateChanged(true);
            co_await NextFrame();
        }
        // The second is up and the object still exists: search anew without reporting false. The
        // loop above has waited at least one frame, so this can't spin. An object destroyed
        // meanwhile leaves found null and goes on to false.
        if (found) continue;
        InvokeStateChanged(false);
        co_await Seconds(SearchSeconds);
    }
}

bool WaitInteractableTrigger::IsThere(const GameObject& object) const {
    const auto* button = object.GetComponent<Button>();
    return object.IsActive() && button && button->IsWorking();
}

void SceneTrigger::Follow() {
    SceneService::OnSceneEnter.Add(Attached(), [this](Scene scene) { InvokeStateChanged(scene == SceneName); });
    InvokeStateChanged(SceneService::GetCurrentScene() == SceneName);
}

void BuildingCategoryOpenTrigger::Follow() {
    using Core::Databases::ItemCategory;
    const auto report = [this](ItemCategory category) { InvokeStateChanged(Categories::Contains(category, Target)); };
    BuildingUIController::OnCategorySwitch.Add(Attached(), report);
    // Without a controller, None stands in for the category.
    report(BuildingUIController::Instance ? BuildingUIController::Instance->CurrentCategory() : ItemCategory::None);
}

void InventoryRURViewsChanged::Follow() {
    InventoryGridAdapter::OnViewsChanged.Add(Attached(), [this](const auto&, const auto&, const InventoryGridAdapter& grid) {
        const auto cells = grid.VisibleItems();
        InvokeStateChanged(std::ranges::any_of(cells, [this](const InventoryGridViewsHolder* cell) {
            const BuildingHwButton& button = cell->HWButton();
            // ItemKeeper may be null, so it is checked before the item's ID is read.
            return button.Object()->IsSelfActive() && button.ItemKeeper && button.ItemKeeper->Item->ID == TargetItemId;
        }));
    });
}

}
