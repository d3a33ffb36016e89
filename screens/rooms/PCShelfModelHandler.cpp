#include "screens/rooms/PCShelfModelHandler.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "engine/time/Waits.h"
#include "screens/rooms/RoomController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// Where a cat lies on a place, from the computer's far left foot.
constexpr Vec2 Pillow{18, 32};

}

void PCShelfModelHandler::OnStart() {
    for (CasePlaceInteraction* place : Object()->GetComponentsInChildren<CasePlaceInteraction>()) _pcPlaces.emplace_back(place);
    User::Instance->Inventory->Computers.CollectionChanged.Add(this, &PCShelfModelHandler::Follow);
    User::Instance->OrdersData2->Orders.CollectionChanged.Add(this, &PCShelfModelHandler::LayOut);
    LayOut();
}

void PCShelfModelHandler::Follow() {
    const auto& computers = User::Instance->Inventory->Computers;
    const auto isGone = [&](const Ref<CasePlaceInteraction>& place) { return place->PC() && computers.IndexOf(place->PC()) < 0; };
    if (!IsActive() || std::ranges::none_of(_pcPlaces, isGone)) {
        LayOut();
        return;
    }
    for (const auto& place : _pcPlaces) {
        if (isGone(place) && !place->IsHiding()) place->PlayHideCase();
    }
    if (!std::exchange(_isHiding, true)) StartRoutine(LayOutWhenHidden());
}

Routine PCShelfModelHandler::LayOutWhenHidden() {
    co_await Until(
        [this] { return std::ranges::none_of(_pcPlaces, &CasePlaceInteraction::IsHiding, &Ref<CasePlaceInteraction>::operator*); });
    _isHiding = false;
    LayOut();
}

void PCShelfModelHandler::LayOut() {
    const auto computers = (*Core::UserService::Managers().ComputerManager)[Object()->GetComponentInParents<RoomController>()->GetRoom()];
    for (std::size_t i = 0; i < _pcPlaces.size(); ++i) {
        const bool isThere = i < computers.size();
        _pcPlaces[i]->Object()->SetActive(isThere);
        if (!isThere) continue;
        _pcPlaces[i]->SetPC(computers[i], computers[i] ? User::Instance->OrdersData2->GetOrderByComputerId(computers[i]->ID) : nullptr);
    }
    if (!_sleeper || computers.empty()) return;
    _sleeper->SetActive(!computers.back());
    _sleeper->Transform.SetPosition(_pcPlaces[std::min(computers.size(), _pcPlaces.size()) - 1]->Object()->Transform.Position() + Pillow);
}

}
