/*
 * Runs the sale of computers at the places of the dark market. The constructor brings the player's
 * stored places in line with the fixed list, and BuyPlace opens further ones. SetComputerForSale
 * moves a computer out of its room and draws an offer at once, but the buyer counts as present
 * only when GetTimeLeft reaches zero. From there CompleteSale pays, RestartSale draws anew, and
 * RemovePC brings the computer back. The state is in the user's DarkMarketInfo, and the steps that
 * alter it run within User().Change.
 */
#include "Core/DarkMarket/DarkMarketManager.h"

#include "Core/Computer/Computer.h"
#include "Core/Outside.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Number.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat::Core::DarkMarketSystem {

using UserSystem::CurrencyType;

namespace {

// Buyers pay what the parts cost, divided by this, give or take some percent.
constexpr int PriceShare = 150;
constexpr int PriceSpread = 30;
// Larger sums are told in round numbers.
constexpr int RoughFrom = 50, Rough = 10;

std::shared_ptr<const CostSystem::Cost> Gems(float amount) {
    return std::make_shared<CostSystem::CurrencyCost>(UserSystem::CurrencyTransaction(CurrencyType::HARD, amount));
}
std::shared_ptr<const CostSystem::Cost> BrassHinges(int count) {
    return std::make_shared<CostSystem::ResourceCost>(QUELVOAPI::Data::Identifier("MR-06"), count);
}

}

DarkMarketManager::DarkMarketManager(Managers::Session session, Managers::ComputerManager& computerManager,
                                     std::shared_ptr<const Databases::ComputerItemsDb> db)
    : ManagerBase(std::move(session)), _computerManager(computerManager), _db(std::move(db)) {
    EnsureAllSlots();
}

const std::vector<DefaultSlotData>& DarkMarketManager::Places() {
    // Built once and never altered, so the pointers that GetDefaultSlotData hands out stay valid.
    static const std::vector<DefaultSlotData> places{{"market_1", nullptr, true},
                                                     {"market_2", nullptr, true},
                                                     {"market_3", Gems(20)},
                                                     {"market_4", Gems(40)},
                                                     {"market_5", BrassHinges(11)}};
    return places;
}

const DefaultSlotData* DarkMarketManager::GetDefaultSlotData(std::string_view id) {
    const auto found = std::ranges::find(Places(), id, &DefaultSlotData::Id);
    return found == Places().end() ? nullptr : &*found;
}

DarkMarketManager::Slot DarkMarketManager::GetSlot(std::string_view id) const {
    const auto& slots = User().DarkMarketInfo->Slots;
    const auto found = std::ranges::find_if(slots, [id](const Slot& slot) { return slot && slot->Id == id; });
    return found == slots.end() ? nullptr : *found;
}

void DarkMarketManager::EnsureAllSlots() {
    const auto isMissing = [this](const DefaultSlotData& data) {
        const Slot slot = GetSlot(data.Id);
        // A default place that is stored as closed needs work too; the loop below opens it.
        return !slot || (data.IsDefault && !slot->IsBought);
    };
    // Without this, each start would make a change even when the record is complete.
    if (std::ranges::none_of(Places(), isMissing)) return;
    User().Change([&](auto& user) {
        for (const DefaultSlotData& data : Places()) {
            if (const Slot slot = GetSlot(data.Id)) {
                // Only ever opens: a place that the player has bought stays bought though it isn't
                // a default one.
                slot->IsBought = slot->IsBought || data.IsDefault;
                continue;
            }
            const auto slot = std::make_shared<SlotInfo>();
            slot->Id = data.Id;
            slot->IsBought = data.IsDefault;
            user.DarkMarketInfo->Slots.push_back(slot);
        }
    });
}

bool DarkMarketManager::BuyPlace(const Slot& slot) {
    const DefaultSlotData* data = slot ? GetDefaultSlotData(slot->Id) : nullptr;
    // Default places have no cost and are turned away here, as are ids that aren't in the list.
    if (!data || slot->IsBought || !data->Cost || !data->Cost->CanWithdraw(User())) return false;
    // The place opens only if the withdrawal itself succeeds, whatever CanWithdraw said before.
    User().Change([&](auto& user) { slot->IsBought = data->Cost->Withdraw(user, "mining_" + slot->Id, {slot->Id, "mining"}); });
    return slot->IsBought;
}

int DarkMarketManager::GetBasePrice(const ComputerSystem::Computer& computer) const {
    int price = 0;
    for (const auto& reference : computer.Items) {
        const auto item = (*_db)[*reference];
        // A part that the catalogue doesn't know adds nothing to the price.
        price += item ? item->Price : 0;
    }
    return price;
}

int DarkMarketManager::GetUsualPrice(const ComputerSystem::Computer& computer) const {
    const int price = GetBasePrice(computer) / PriceShare;
    // Parts for 7400 give 49, which stays as it is. 8100 gives 54, told as 50, and 8250 gives 55,
    // told as 60.
    return price < RoughFrom ? price : (price + Rough / 2) / Rough * Rough;
}

int DarkMarketManager::ComputeOfferPrice(int basePrice) {
    const std::int64_t percent = 100 + Random::Global().Int(-PriceSpread, PriceSpread + 1);
    // The division comes first and drops the remainder: 8100 becomes 54, and at 115 percent 62.1,
    // so 62. Parts worth less than 150 in all bring an offer of 0.
    return std::max(static_cast<int>(Number::RoundFromZero(static_cast<double>(percent * (basePrice / PriceShare)) / 100)), 0);
}

// The place must already hold a computer, which is read here for its price. Setting the start time
// makes the six hours run from now, for a first offer as well as for a new one.
void DarkMarketManager::BeginOffer(ItemInfo& item) const {
    const int price = GetBasePrice(*item.Computer());
    item.SetPrices(price, ComputeOfferPrice(price));
    item.BuyerIdx = item.NpcIdx = Random::Global().Int(0, BuyersCount);
    item.SetStartTime(TimeNow());
}

bool DarkMarketManager::SetComputerForSale(const Slot& slot, const Computer& computer) {
    if (!slot || !computer || !slot->IsBought || slot->ItemInfo.Computer()) return false;
    // A copy may have other parts than the player's own, and a customer's is only lent.
    const Computer own = _computerManager.GetComputerById(computer->ID);
    if (!own || !own->CanSellOrDisassemble()) return false;
    User().Change([&](auto&) {
        // BeginOffer comes last of the three steps, since it needs the computer that SetComputer
        // puts there.
        _computerManager.Remove(own);
        slot->ItemInfo.SetComputer(own, TimeNow());
        BeginOffer(slot->ItemInfo);
    });
    return true;
}

TimeSpan DarkMarketManager::GetTimeLeft(const SlotInfo& slot) const {
    const auto& start = slot.ItemInfo.StartTime();
    // After 2 hours 4 are left; after 7 the difference would be -1 hour and is held at zero. A
    // place without a start time gives zero as well, so zero alone doesn't prove that a buyer
    // waits.
    return start ? std::max(SaleDuration - (TimeNow() - *start), TimeSpan::Zero) : TimeSpan::Zero;
}

int DarkMarketManager::CountBuyers() const {
    return static_cast<int>(std::ranges::count_if(User().DarkMarketInfo->Slots, [this](const Slot& slot) {
        // The computer is asked for first because an empty place has no time left either.
        return slot && slot->IsBought && slot->ItemInfo.Computer() && GetTimeLeft(*slot) == TimeSpan::Zero;
    }));
}

bool DarkMarketManager::CompleteSale(const Slot& slot) {
    if (!slot || !slot->ItemInfo.Computer()) return false;
    // Held here because the place is emptied below, while the listeners of OnPcSell still need the
    // computer. The offer is read early for the same reason: SetPrices clears it.
    const Computer sold = slot->ItemInfo.Computer();
    const int offer = slot->ItemInfo.OfferPrice();
    User().Change([&](auto& user) {
        if (offer > 0) user.Wallet->Add({CurrencyType::SOFT, static_cast<float>(offer)}, true, "sell_pc", slot->Id);
        slot->ItemInfo.BuyerIdx = -1;
        slot->ItemInfo.SetPrices(0, 0);
        slot->ItemInfo.SetComputer(nullptr, std::nullopt);
    });
    // Raised after the change, when the coins are added and the place is free again. An offer of 0
    // empties the place without raising it.
    if (offer > 0) OnPcSell(sold);
    ThreadedLogger::ActionViaTryCatch([] { EventLogsAdapter::LogEvent(DarkMarketTag::PcSell); });
    return true;
}

void DarkMarketManager::RestartSale(const Slot& slot) {
    if (!slot || !slot->ItemInfo.Computer()) return;
    // The old offer is lost, and the price of the parts is worked out again.
    User().Change([&](auto&) { BeginOffer(slot->ItemInfo); });
}

bool DarkMarketManager::RemovePC(const Slot& slot) {
    if (!slot || !slot->ItemInfo.Computer()) return false;
    // Asked before anything is altered, so that with full rooms the computer and its offer stay at
    // the market.
    if (!_computerManager.HasFreePlaces()) {
        Outside::Toast(QuelvoLocalization::Translate("BUILDING_ERROR/room_no_free_pc_space"));
        return false;
    }
    User().Change([&](auto&) {
        // Must precede SetComputer(nullptr), as the place is where the computer is taken from.
        _computerManager.AddPC(slot->ItemInfo.Computer());
        slot->ItemInfo.SetPrices(0, 0);
        slot->ItemInfo.SetComputer(nullptr, std::nullopt);
    });
    return true;
}

}
