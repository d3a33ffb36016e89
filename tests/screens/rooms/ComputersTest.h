/*
 * Puts computers into the rooms and finds them again in the scene. Add builds one from catalogue
 * parts and hands it to the computer manager, AddCustomers wraps the same step in an order, and
 * PlaceOf leads from the computer back to the place that shows it.
 */
#pragma once

#include "screens/city/WorkshopTest.h"

#include "Core/Computer/Computer.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "screens/rooms/CasePlaceInteraction.h"

namespace Wirecat {

// The main scene with computers in it.
struct ComputersTest : WorkshopTest {
    using Computer = Core::ComputerSystem::Computer;

    static Core::Managers::ComputerManager& Computers() { return *Core::UserService::Managers().ComputerManager; }
    static std::shared_ptr<Computer> Add(const char* caseId, Room room, const char* source = Computer::BuildingSource) {
        const auto computer = std::make_shared<Computer>();
        // The number is the count of computers before this one: a CS-01 added first is CS-010,
        // added second CS-011.
        computer->ID = caseId + std::to_string(Computers().Computers().size());
        computer->Source = source;
        // Five parts, the memory twice; tests that take a computer apart count on five.
        for (const char* part : {caseId, "PS-01", "CP-01", "RM-01", "RM-01"}) {
            computer->Items.Add((*Core::Databases::ComputerItemsDb::Instance)[part]->CreateReference("shop"));
        }
        Computers().AddPC(computer, room);
        return computer;
    }
    std::shared_ptr<Computer> AddCustomers(const char* caseId, Room room, std::vector<Core::Orders::OrderType> types) {
        const auto order = std::make_shared<Core::Orders::Order>();
        order->Types = std::move(types);
        order->ClientInfo = std::make_shared<Core::Orders::ClientInfo>("Rosalind", "rosalind@city.example");
        // The computer stands in the room before its order is in the player's list.
        order->Computer = Add(caseId, room, Computer::OrderSource);
        User->OrdersData2->Orders.Add(order);
        return order->Computer;
    }
    // What shows the computer.
    static CasePlaceInteraction& PlaceOf(const std::shared_ptr<Computer>& computer) {
        for (auto* place : World::SceneRoot()->GetComponentsInChildren<CasePlaceInteraction>()) {
            // Compared by pointer, so it has to be the very object that was added.
            if (place->PC() == computer) return *place;
        }
        throw Exception("It stands nowhere");
    }
};

}
