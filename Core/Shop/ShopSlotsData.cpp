/*
 * Holds the fixed table of shop places and looks them up by ID. Find searches the same list that
 * All returns, so both hand out the same entries.
 */
#include "Core/Shop/ShopSlotsData.h"

#include "Core/Costs/CostKinds.h"

namespace Wirecat::Core::ShopSystem {

using UserSystem::CurrencyType;

namespace {

std::shared_ptr<const CostSystem::Cost> Price(CurrencyType currency, float amount) {
    return std::make_shared<CostSystem::CurrencyCost>(UserSystem::CurrencyTransaction(currency, amount));
}

}

const std::vector<ShopSlotData>& ShopSlotsData::All() {
    // Built at the first call and kept until the program ends, so pointers from Find stay valid.
    // slot_6 opens for 1500 SOFT; slot_12, with neither price nor flag, stays locked.
    static const std::vector<ShopSlotData> slots{
        {"slot_1", nullptr, true},
        {"slot_2", nullptr, true},
        {"slot_3", nullptr, true},
        {"slot_4", nullptr, true},
        {"slot_5", nullptr, true},
        {"slot_6", Price(CurrencyType::SOFT, 1500)},
        {"slot_7", Price(CurrencyType::HARD, 20)},
        {"slot_8", Price(CurrencyType::SOFT, 6000)},
        {"slot_9", Price(CurrencyType::HARD, 30)},
        {"slot_10", Price(CurrencyType::HARD, 60)},
        {"slot_11", Price(CurrencyType::HARD, 100)},
        {"slot_12", nullptr},
    };
    return slots;
}

const ShopSlotData* ShopSlotsData::Find(std::string_view id) {
    const auto found = std::ranges::find(All(), id, &ShopSlotData::Id);
    return found == All().end() ? nullptr : &*found;
}

}
