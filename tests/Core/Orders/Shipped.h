/*
 * Fills the global catalogues and loads the order templates for fixtures that derive from it. The
 * catalogues are shared by the whole process, so two of these must not live at once: the first to
 * go would empty them for the other.
 */
#pragma once

#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/RegisterTypes.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/RegisterTypes.h"
#include "Core/Orders/Technical/OrdersDB.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Software/RegisterTypes.h"
#include "Source.h"

// The catalogues and templates that players get, for as long as this lives.
struct Shipped {
    std::shared_ptr<const Wirecat::Core::Orders::Technical::OrdersDB> Templates;

    Shipped() {
        using namespace Wirecat::Core;
        // Types are registered before anything is loaded, because the data names its classes in
        // text.
        Databases::RegisterTypes();
        Databases::Software::RegisterTypes();
        ComputerSystem::RegisterTypes();
        CostSystem::RegisterTypes();
        RewardsSystem::RegisterTypes();
        Orders::RegisterTypes();
        Databases::ComputerItemsDb::Instance = Databases::ComputerItemsDb::Load(BuiltAssets / "data/ComputerItems.json");
        Databases::SoftwareDb::Instance = Databases::SoftwareDb::Load(BuiltAssets / "data/SoftwareDb.json");
        Templates = Orders::Technical::OrdersDB::Load(BuiltAssets / "data/TechOrders2.json");
    }
    ~Shipped() {
        Wirecat::Core::Databases::ComputerItemsDb::Instance = nullptr;
        Wirecat::Core::Databases::SoftwareDb::Instance = nullptr;
    }
};
