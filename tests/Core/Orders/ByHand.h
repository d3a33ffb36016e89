#pragma once

#include "Core/Computer/BuildingManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Rooms/ComputerManager.h"
#include "engine/time/Clock.h"
#include "engine/values/Random.h"

// A player who does orders by the rules of the building screen, with whatever lies about in the workshop.
class ByHand {
public:
    using Computer = Wirecat::Core::ComputerSystem::Computer;

    explicit ByHand(Engine::Random& random) : _random(random) {}

    // Buys the parts that a finished computer has more than the customer's, and builds them in where they sit there. Says what went
    // wrong; nothing if the customer is content.
    std::string Do(const Wirecat::Core::Orders::Order& order, const Computer& finished, const Wirecat::Core::Orders::Catalogues& sold) {
        using namespace Wirecat::Core;
        FillInventory(sold);
        ComputerSystem::BuildingManager manager(order.Computer ? *order.Computer : Computer(), *_user, _computers);
        for (const auto& part : finished.Items) {
            if (order.Computer && order.Computer->GetItemReference(part->ID)) continue;
            if (!Orders::OrderExtensions::IsSlotChangable(&order, part->Category(), part->Slot, sold))
                return "The slot is locked: " + part->ID;
            if (!(*sold.Parts)[*part]) return "Nobody sells it: " + part->ID;
            const auto bought = std::make_shared<ComputerItemReference>(*part);
            bought->UnsetParent();
            _user->Inventory->ComputerItems.ForceAdd(bought);
            const auto change = manager.TryChangeItem(bought, part->Slot);
            if (!change) return "It doesn't fit: " + part->ID + ", " + change.Errors.front().DebugError;
        }
        Computer& computer = *manager.Computer();
        computer.SoftwareInfo = finished.SoftwareInfo;
        // Spread on the processor, not built in.
        if (const auto processor = finished.GetItemReference(Databases::ItemCategory::CPU))
            computer.GetItemReference(Databases::ItemCategory::CPU)->SetAppliedTG(processor->GetAppliedTG());
        if (!manager.IsValid()) return "It wouldn't run";
        return order.IsCompleted(&computer, sold) ? "" : "The customer isn't content";
    }

private:
    void FillInventory(const Wirecat::Core::Orders::Catalogues& sold) {
        constexpr int most = 30;
        const auto parts = sold.Parts->GetItems(Wirecat::Core::Databases::ItemCategory::All);
        auto& inventory = *_user->Inventory;
        for (auto* items : {&inventory.ComputerItems, &inventory.UsedComputerItems}) {
            items->Clear();
            for (int left = _random.Int(0, most); left > 0; --left) items->ForceAdd(_random.Pick(parts)->CreateReference("shop"));
        }
    }

    Engine::Random& _random;
    std::shared_ptr<Wirecat::Core::UserSystem::User> _user = std::make_shared<Wirecat::Core::UserSystem::User>();
    Wirecat::Core::Managers::ComputerManager _computers{{_user, &Engine::Clock::UtcNow, nullptr}, [](auto) { return 3; }};
};
