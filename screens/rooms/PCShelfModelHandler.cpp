/*
 * Lays out a room's computers on the places that hang under this object, and lets those that have
 * left the inventory play their hiding first. Changes of the shelf or of the orders go straight to
 * LayOut. Changes of the inventory go through Follow, which may put LayOut off until the hiding is
 * over. LayOut sets up the whole row anew each time, from the number of places that CountPlaces
 * allows.
 */
#include "screens/rooms/PCShelfModelHandler.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Session/UserService.h"
#include "engine/time/Waits.h"
#include "screens/rooms/RoomController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// Where a cat lies on a place, from the computer's far left foot.
constexpr Vec2 Pillow{18, 32};
// From one place to the next.
constexpr Vec2 Step{107.5f, 53.8f};
// More than five stand closer together, and begin nearer to the corner.
constexpr std::size_t MostWithRoom = 5;
// With six places the last one stands at -39.7 + 5 * 96 = 440.3 across, hardly further than the
// fifth of a wide row at 4 * 107.5 = 430.
constexpr Vec2 NarrowStep{96, 48}, TowardsCorner{-39.7f, -19.8f};

}

void PCShelfModelHandler::OnStart() {
    for (CasePlaceInteraction* place : Object()->GetComponentsInChildren<CasePlaceInteraction>()) _pcPlaces.emplace_back(place);
    // Read before the first LayOut, which moves this place too when the row is narrow. Read later,
    // it could already hold that shift. There has to be at least one place.
    _first = _pcPlaces.front()->Object()->Transform.Position();
    _shelf->OnShown.Add(this, &PCShelfModelHandler::LayOut);
    User::Instance->Inventory->Computers.CollectionChanged.Add(this, &PCShelfModelHandler::Follow);
    User::Instance->OrdersData2->Orders.CollectionChanged.Add(this, &PCShelfModelHandler::LayOut);
    LayOut();
}

void PCShelfModelHandler::Follow() {
    const auto& computers = User::Instance->Inventory->Computers;
    const auto isGone = [&](const Ref<CasePlaceInteraction>& place) { return place->PC() && computers.IndexOf(place->PC()) < 0; };
    // With nothing to hide, or on an inactive shelf, the row is brought up to date at once.
    if (!IsActive() || std::ranges::none_of(_pcPlaces, isGone)) {
        LayOut();
        return;
    }
    for (const auto& place : _pcPlaces) {
        if (isGone(place) && !place->IsHiding()) place->PlayHideCase();
    }
    // One waiting routine is enough for several removals, as it waits until no place is hiding any
    // more.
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
    const std::size_t count = CountPlaces();
    const bool isNarrow = count > MostWithRoom;
    for (std::size_t i = 0; i < _pcPlaces.size(); ++i) {
        GameObject& place = *_pcPlaces[i]->Object();
        place.SetActive(i < count);
        place.Transform.SetPosition(_first + (isNarrow ? TowardsCorner : Vec2{}) + (isNarrow ? NarrowStep : Step) * static_cast<float>(i));
        // Places beyond the computers get null: with 4 places and 2 computers, those at 2 and 3.
        const auto computer = i < std::min(count, computers.size()) ? computers[i] : nullptr;
        _pcPlaces[i]->SetPC(computer, computer ? User::Instance->OrdersData2->GetOrderByComputerId(computer->ID) : nullptr);
    }
    // Without places, count - 1 would wrap around and point far outside the list.
    if (!_sleeper || count == 0) return;
    _sleeper->SetActive(!_pcPlaces[count - 1]->PC());
    _sleeper->Transform.SetPosition(_pcPlaces[count - 1]->Object()->Transform.Position() + Pillow);
}

std::size_t PCShelfModelHandler::CountPlaces() const {
    const Room room = Object()->GetComponentInParents<RoomController>()->GetRoom();
    const auto shelf = (*Core::Databases::Interior::InteriorItemsDb::Instance)[room][_shelf->FurnitureId()];
    // Without a known shelf the room's own capacity counts. Either way there can't be more places
    // than the layout holds.
    const int capacity = shelf ? shelf->Capacity : Core::Rooms::CustomizationManager::GetRoomPCsCapacity(*User::Instance, room);
    return std::min<std::size_t>(capacity, _pcPlaces.size());
}

}
