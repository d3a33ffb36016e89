/*
 * Prepares the building scene for tests and offers the player's usual actions in it. The
 * constructor adds the services and the software catalogue and replaces the inventory with a known
 * set of parts. A test then calls Open to load the scene, and only after that may it use Bench,
 * PC, Put or BuildAll, which all go through the controller's instance.
 */
#pragma once

#include "screens/SessionTest.h"

#include "Core/Catalogue/ItemReference.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Orders/RegisterTypes.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/motion/Clip.h"
#include "engine/scene/Scenes.h"
#include "foundation/services/SceneService.h"
#include "screens/RegisterTypes.h"
#include "screens/building/BuildingUIController.h"

namespace Wirecat {

// A player at the bench, with some parts beside it.
struct BuildingTest : SessionTest {
    using Reference = std::shared_ptr<Core::ComputerItemReference>;
    using ItemCategory = Core::Databases::ItemCategory;

    BuildingTest() {
        RegisterScreenTypes();
        Core::Orders::RegisterTypes();
        Core::Databases::Software::RegisterTypes();
        Core::Databases::SoftwareDb::Instance = Core::Databases::SoftwareDb::Load(Home / "assets/data/SoftwareDb.json");
        GameObject* services = GameObject::Create("Services", World::KeptRoot());
        // No customers come by themselves.
        auto* orders = services->AddComponent<Core::OrdersService>();
        orders->SetEnabled(false);
        Core::OrdersService::Instance = orders;
        services->Transform.SetAnchors({0, 0}, {1, 1});
        services->AddComponent<TransitionOverlay>();
        services->AddComponent<SceneService>();
        Clip::LoadAll(Home / "assets/clips");
        // Starting from an empty list, Owned gives results that a test can write out in full.
        User->Inventory->ComputerItems.Clear();
        User->Inventory->ComputerItems.SetCapacity(60);
        for (const char* id : {"CS-01", "CS-10", "MB-01", "MB-09", "CP-01", "RM-01", "RM-01", "RM-03", "GP-05", "GP-12", "ST-01", "M2-01",
                               "CL-01", "PS-01", "TG-01", "TG-03"})
            Own(id);
    }

    // Returns the very reference that lies in the inventory, so a test can follow this one part.
    Reference Own(const std::string& id) {
        Reference part = (*Core::Databases::ComputerItemsDb::Instance)[id]->CreateReference("shop");
        User->Inventory->ComputerItems.ForceAdd(part);
        return part;
    }
    void Open(const std::string& computerId = {}) {
        // The id is static and set before loading, as the controller of the new scene doesn't
        // exist yet.
        BuildingUIController::EditPCId = computerId;
        Scenes::Load("Building");
        Frames(2);
        Wait(1.5);
    }
    static BuildingUIController& Bench() { return *BuildingUIController::Instance; }
    static Core::ComputerSystem::Computer& PC() { return *Bench().GetCurrentPC().Computer(); }
    // As the player does it: into the first free slot.
    void Put(const std::string& id) {
        auto& manager = Bench().GetCurrentPC();
        const auto part = std::ranges::find(manager.Items(), id, [](const Reference& own) { return own->DatabaseID(); });
        // A failed ASSERT leaves only this method; the calling test goes on unless it checks for
        // it.
        ASSERT_NE(part, manager.Items().end()) << id;
        // A copy of the pointer, because changing the item may alter the list that the iterator
        // points into.
        const Reference chosen = *part;
        manager.TryChangeItem(chosen, manager.GetFreeSlot(chosen->Category()));
        Wait(0.1);
    }
    // Uses one of each id listed, all of which the constructor provides.
    void BuildAll() {
        for (const char* id : {"CS-01", "MB-01", "CP-01", "RM-01", "GP-05", "ST-01", "CL-01", "PS-01"}) Put(id);
    }
    void TapAndWait(const char* name, double seconds = 0.6) {
        const GameObject* object = Driver::Find(name);
        ASSERT_TRUE(object) << name << " can't be seen";
        Tap(object);
        Wait(seconds);
    }
    // Lists loose parts only, with duplicates. Sorting makes the result independent of the order
    // in which parts came back to the inventory. These are values of ID, whereas Put searches by
    // DatabaseID.
    std::vector<std::string> Owned() const {
        std::vector<std::string> ids;
        for (const auto& part : User->Inventory->ComputerItems) ids.push_back(part->ID);
        std::ranges::sort(ids);
        return ids;
    }
};

}
