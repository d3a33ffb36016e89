/*
 * Connects each key of the empty page with a place where parts can be had. A press closes the
 * inventory first and then opens that place.
 */
#include "screens/inventory/NoItemsPanel.h"

#include "screens/inventory/InventoryController.h"
#include "screens/store/IAPStoreController.h"
#include "screens/tasks/TaskPlaces.h"

namespace Wirecat {

using TaskPlaces::GoTo;
using TaskPlaces::TaskPlace;

void NoItemsPanel::OnCreate() {
    const std::pair<Ref<Button>, std::function<void()>> ways[] = {
        {ordersBtn, [] { GoTo(TaskPlace::Orders); }},
        {playGameBtn, [] { GoTo(TaskPlace::Pipes); }},
        {openLootBoxBtn, [] { GoTo(TaskPlace::Chests); }},
        {storeBtn, &IAPStoreController::Open},
        {_shopBtn, [] { GoTo(TaskPlace::Shop); }},
    };
    for (const auto& [button, open] : ways) {
        // The way is captured by copy, since the table is gone once OnCreate ends.
        button->OnClick.Add(this, [open] {
            InventoryController::Instance->Close();
            open();
        });
    }
}

}
