#include "screens/tasks/TaskPlaces.h"

#include "economy/darkmarket/DarkMarket.h"
#include "economy/lootboxes/LootBoxInfoPanel.h"
#include "economy/shop/ShopController.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/rooms/TableModelHandler.h"

namespace Wirecat::TaskPlaces {

namespace {

struct Way {
    const char* Icon;
    std::function<void()> Go;
};

std::function<void()> Window(const char* key) {
    return [key] { PrefabsService::OpenUI(key, PrefabType::Local); };
}

const Way& WayTo(TaskPlace place) {
    static const std::map<TaskPlace, Way> ways{
        {TaskPlace::Nowhere, {"home", {}}},
        {TaskPlace::Orders, {"clipboard-text", Window("OrdersPanel")}},
        {TaskPlace::Shop, {"shopping", [] { ShopController::Open(); }}},
        {TaskPlace::Chests, {"gift", [] { LootBoxInfoPanel::Open(Core::UserSystem::LootBoxType::Basic); }}},
        {TaskPlace::DarkMarket, {"scale-balance", [] { DarkMarket::Open(); }}},
        {TaskPlace::Cellar, {"server", Window("MiningRoom")}},
        {TaskPlace::Pipes, {"water", Window("FlowGamePanel")}},
        {TaskPlace::Workbench, {"wrench", [] { TableModelHandler::GoTo(TableSelectorType::BuildingTable); }}},
        {TaskPlace::Computers, {"monitor", [] { TableModelHandler::GoTo(TableSelectorType::OsTable); }}},
        {TaskPlace::TasksOfToday, {"checkbox-marked-outline", Window("DailyTaskPanel")}},
    };
    return ways.at(place);
}

}

const char* Icon(TaskPlace place) { return WayTo(place).Icon; }
bool HasWay(TaskPlace place) { return WayTo(place).Go != nullptr; }
void GoTo(TaskPlace place) { WayTo(place).Go(); }

}
