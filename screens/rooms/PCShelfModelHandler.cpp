#include "screens/rooms/PCShelfModelHandler.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "screens/rooms/RoomController.h"

namespace Wirecat {

using Core::UserSystem::User;

void PCShelfModelHandler::OnStart() {
    for (CasePlaceInteraction* place : Object()->GetComponentsInChildren<CasePlaceInteraction>()) _pcPlaces.emplace_back(place);
    User::Instance()->Inventory->Computers.CollectionChanged.Add(this, &PCShelfModelHandler::LayOut);
    User::Instance()->OrdersData2->Orders.CollectionChanged.Add(this, &PCShelfModelHandler::LayOut);
    LayOut();
}

void PCShelfModelHandler::LayOut() {
    const auto computers = (*Core::UserService::Managers().ComputerManager)[Object()->GetComponentInParents<RoomController>()->GetRoom()];
    for (std::size_t i = 0; i < _pcPlaces.size(); ++i) {
        const bool isThere = i < computers.size();
        _pcPlaces[i]->Object()->SetActive(isThere);
        if (!isThere) continue;
        const auto order = computers[i] ? User::Instance()->OrdersData2->GetOrderByComputerId(computers[i]->ID) : nullptr;
        _pcPlaces[i]->SetPC(computers[i].get(), order.get());
    }
}

}
