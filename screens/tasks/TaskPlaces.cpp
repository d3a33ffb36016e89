/*
 * Turns a TaskPlace into a glyph and a way to get there, both from one table. The public functions
 * are lookups in that table. A place that needs no journey holds an empty function, which HasWay
 * reports, so HasWay has to be asked before GoTo.
 */
#include "screens/tasks/TaskPlaces.h"

#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/darkmarket/DarkMarket.h"
#include "screens/rooms/TableModelHandler.h"
#include "screens/shop/ShopController.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat::TaskPlaces {

namespace {

// Where in the store chests are opened and sold.
constexpr const char* ChestsPage = "970";

struct Way {
    const char* Icon;
    std::function<void()> Go;
};

std::function<void()> Window(const char* key) {
    // Keeps the pointer and not a copy of the text, so the key must outlive the table, as a string
    // literal does.
    return [key] { PrefabsService::OpenUI(key, PrefabType::Local); };
}

// Whoever has no computer gets one from a customer.
void GoToComputers() {
    // The list is checked when the player goes, not when the table is built, so a computer gained
    // meanwhile changes the way.
    if (Core::UserService::Managers().ComputerManager->Computers().empty())
        PrefabsService::OpenUI("OrdersPanel", PrefabType::Local);
    else
        TableModelHandler::GoTo(TableSelectorType::OsTable);
}

const Way& WayTo(TaskPlace place) {
    // Built at the first call and kept from then on.
    static const std::map<TaskPlace, Way> ways{
        {TaskPlace::Nowhere, {"home", {}}},
        {TaskPlace::Orders, {"clipboard-text", Window("OrdersPanel")}},
        {TaskPlace::Shop, {"shopping", [] { ShopController::Open(); }}},
        {TaskPlace::Chests, {"gift", [] { IAPStoreController::Open()->ScrollToPage(ChestsPage); }}},
        {TaskPlace::DarkMarket, {"scale-balance", [] { DarkMarket::Open(); }}},
        {TaskPlace::Cellar, {"server", Window("MiningRoom")}},
        {TaskPlace::Pipes, {"water", Window("FlowGamePanel")}},
        {TaskPlace::Workbench, {"wrench", [] { TableModelHandler::GoTo(TableSelectorType::BuildingTable); }}},
        {TaskPlace::Computers, {"monitor", &GoToComputers}},
        {TaskPlace::TasksOfToday, {"checkbox-marked-outline", Window("DailyTaskPanel")}},
    };
    // Throws std::out_of_range for a place that has no row, so a new TaskPlace needs one above.
    return ways.at(place);
}

}

const char* Icon(TaskPlace place) { return WayTo(place).Icon; }
bool HasWay(TaskPlace place) { return WayTo(place).Go != nullptr; }
// Calling the empty function of Nowhere would throw std::bad_function_call.
void GoTo(TaskPlace place) { WayTo(place).Go(); }

}
