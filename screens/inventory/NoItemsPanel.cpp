#include "screens/inventory/NoItemsPanel.h"

#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/inventory/InventoryController.h"

namespace Wirecat {

void NoItemsPanel::OnCreate() {
    const std::tuple<Ref<Button>, const char*, PrefabType> ways[] = {{playGameBtn, "FlowGamePanel", PrefabType::Local},
                                                                     {ordersBtn, "OrdersPanel", PrefabType::Local},
                                                                     {storeBtn, "Shop", PrefabType::Global}};
    for (const auto& [button, window, type] : ways) {
        button->Object()->SetActive(Layout::Exists((type == PrefabType::Local ? "MainNew/" : "global/") + std::string(window)));
        button->OnClick.Add(this, [window, type] {
            if (InventoryController* inventory = InventoryController::Instance.Get()) inventory->Close();
            PrefabsService::OpenUI(window, type);
        });
    }
}

}
