/*
 * Runs the parts shop on the player's own record: which slots are open, which part each offers at
 * what price, and when the offers change. Building it repairs the saved shop, then starts a loop
 * that looks for due refreshes. New offers are drawn by a weighted tier, then by chance within it,
 * and set through SetOffer. A purchase makes its tests first, then pays and hands over inside one
 * User().Change, and raises its event once that has ended.
 */
#include "Core/Shop/ShopManager.h"

#include "Core/Catalogue/Rarity.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Outside.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Shop/RefreshSchedule.h"
#include "Core/User/User.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat::Core::ShopSystem {

using namespace Databases;
using namespace Databases::ComputerItems;
using CostSystem::CurrencyCost;
using UserSystem::CurrencyType;

namespace {

constexpr int Always = std::numeric_limits<int>::max();

// How often the parts of a group of rarities are offered, how often of a hundred times they are sold for coins, and after which level the
// player has outgrown them.
struct TierChance {
    int Weight;
    int SoftPercent;
    int LastLevel = Always;

    bool IsOutgrownAt(int level) const { return level > LastLevel; }
};
// The place in the table is the tier. The weights add up to 100, so tier 0 is rolled 35 times of
// 100; it is outgrown from level 19 on, and tier 1 from level 56.
constexpr std::array<TierChance, 6> TierChances{{{35, 90, 18}, {20, 75, 55}, {20, 60}, {15, 40}, {7, 20}, {3, 10}}};
// What the player has outgrown mostly makes room for better parts. Of so many times it comes once, since customers still ask for it.
constexpr int OutgrownOnceIn = 3;
using Tiers = std::array<std::vector<ShopManager::Item>, TierChances.size()>;

constexpr ItemCategory SoldCategories = ItemCategory::Case | ItemCategory::Motherboard | ItemCategory::CPU | ItemCategory::RAM |
                                        ItemCategory::GPU | ItemCategory::SATA | ItemCategory::Cooler | ItemCategory::PowerSupply |
                                        ItemCategory::M2;
constexpr int SoftPerHard = 100;
constexpr double SecondsBetweenLooks = 1;
constexpr const char* Source = "shop";

ShopManager::Price Money(CurrencyType currency, int amount) {
    return std::make_shared<CurrencyCost>(UserSystem::CurrencyTransaction(currency, static_cast<float>(amount)));
}
ShopManager::Price Soft(const ComputerItem& item) { return Money(CurrencyType::SOFT, std::max(item.Price, 1)); }
// Where the catalogue has no price in gems, it follows from that in coins.
ShopManager::Price Hard(const ComputerItem& item) {
    // Rounded up: 250 coins become (250 + 99) / 100 = 3 gems, and a price of 0 still gives 1.
    return Money(CurrencyType::HARD, item.HardPrice > 0 ? item.HardPrice : std::max((item.Price + SoftPerHard - 1) / SoftPerHard, 1));
}
bool IsHard(const CurrencyCost& cost) { return cost.CurrencyTransaction().CurrencyName == NameOf(CurrencyType::HARD); }

std::size_t TierOf(const ComputerItem& item) {
    // Three neighbouring orders share a tier, so order 7 is in tier 2. Orders must stay below 18,
    // since there are six tiers.
    return static_cast<std::size_t>(RarityExtensions::RarityOrder(RarityExtensions::GetRarity(item.Rarity)) / 3);
}

std::size_t RollTier() {
    // The upper bound has to be exclusive, as a roll of 100 would lead past the last tier.
    int rolled = Random::Global().Int(
        0, std::accumulate(TierChances.begin(), TierChances.end(), 0, [](int sum, const auto& tier) { return sum + tier.Weight; }));
    // A roll of 60 passes tier 0 and leaves 25, passes tier 1 and leaves 5, which is below 20:
    // tier 2.
    std::size_t tier = 0;
    while (rolled >= TierChances[tier].Weight) rolled -= TierChances[tier++].Weight;
    return tier;
}

// The place of what the player has outgrown, or of which there is nothing, goes to the most frequent of the other tiers.
std::size_t DrawTier(const Tiers& tiers, int level) {
    const std::size_t rolled = RollTier();
    const bool makesRoom = TierChances[rolled].IsOutgrownAt(level) && Random::Global().Int(0, OutgrownOnceIn) > 0;
    if (!makesRoom && !tiers[rolled].empty()) return rolled;
    // An outgrown tier weighs 1, less than the smallest regular weight of 3 but more than an empty
    // one, so it still serves when nothing else is left.
    const auto weight = [&](std::size_t tier) {
        return tiers[tier].empty() ? 0 : TierChances[tier].IsOutgrownAt(level) ? 1 : TierChances[tier].Weight;
    };
    std::size_t best = 0;
    // On a tie the lower tier stays. When all are empty the answer is 0, and the caller finds that
    // tier empty too.
    for (std::size_t i = 1; i < tiers.size(); ++i) best = weight(i) > weight(best) ? i : best;
    return best;
}

void Tell(const char* key) { Outside::Toast(QuelvoLocalization::Translate(key)); }

}

// The slots are completed before their offers are mended, and both happen before the loop starts.
// Without a catalogue a default one stands in, so _db is never null.
ShopManager::ShopManager(Managers::Session session, Managers::ComputerItemsManager& computerItemsManager,
                         std::shared_ptr<const ComputerItemsDb> db)
    : ManagerBase(std::move(session)), _computerItemsManager(computerItemsManager),
      _db(db ? std::move(db) : std::make_shared<const ComputerItemsDb>()) {
    EnsureAllSlots();
    ReplaceLostItems();
    Poll().Start(this);
}

ShopManager::Slot ShopManager::GetSlotInfo(std::string_view id) const {
    const auto& slots = User().ShopInfo->Slots;
    const auto found = std::ranges::find_if(slots, [id](const Slot& slot) { return slot && slot->Id == id; });
    return found == slots.end() ? nullptr : *found;
}

// Tests first, so that a complete shop causes no change to the record. A slot once bought stays
// so, even when it isn't a default one. New slots begin without an offer; the open ones are filled
// by the next refresh.
void ShopManager::EnsureAllSlots() {
    const auto isMissing = [this](const ShopSlotData& data) {
        const Slot slot = GetSlotInfo(data.Id);
        return !slot || (data.IsDefault && !slot->IsBought);
    };
    if (std::ranges::none_of(ShopSlotsData::All(), isMissing)) return;
    User().Change([&](auto& user) {
        for (const ShopSlotData& data : ShopSlotsData::All()) {
            if (const Slot slot = GetSlotInfo(data.Id))
                slot->IsBought = slot->IsBought || data.IsDefault;
            else
                user.ShopInfo->Slots.push_back(std::make_shared<SlotInfo>(data.Id, data.IsDefault));
        }
    });
}

// An offer is lost when its part is not in the catalogue or its cost has no currency. One that was
// already bought is replaced as well.
void ShopManager::ReplaceLostItems() {
    const auto isLost = [this](const Slot& slot) {
        if (!slot || !slot->ItemInfo.ItemId) return false;
        const auto& cost = slot->ItemInfo.Cost;
        return !(*_db)[*slot->ItemInfo.ItemId] || !cost || cost->CurrencyTransaction().CurrencyName.empty();
    };
    if (std::ranges::none_of(User().ShopInfo->Slots, isLost)) return;
    User().Change([&](auto& user) {
        for (const Slot& slot : user.ShopInfo->Slots) {
            // The draw comes before SetOffer clears the slot, so the old part still counts as
            // offered and isn't drawn again.
            if (isLost(slot)) SetOffer(*slot, GetRandomShopItemWithCost(*user.ShopInfo));
        }
    });
}

Routine ShopManager::Poll() {
    for (;;) {
        ResetManualRefreshesIfDue();
        RefreshItemsIfDue();
        co_await Seconds(SecondsBetweenLooks);
    }
}

// Writes on first use, so it belongs inside a Change. Later calls keep that first midnight.
DateTime ShopManager::Anchor(UserSystem::User& user) const {
    std::optional<DateTime>& anchor = user.ShopInfo->TimeAnchor;
    if (!anchor) anchor = TimeNow().Date();
    return *anchor;
}

void ShopManager::ResetManualRefreshesIfDue() {
    if (TimeNow() < User().ShopInfo->ManualWindowResetAt) return;
    User().Change([&](auto& user) {
        // Exclusive, because exactly on a boundary the answer would otherwise be now, and the
        // window would be due again at once.
        user.ShopInfo->ManualWindowResetAt = RefreshSchedule::NextFromAnchor(TimeNow(), ManualRefreshRenewal, Anchor(user), true);
        user.ShopInfo->ManualRefreshesLeft = ManualRefreshLimitPerCycle;
        OnManualRefreshesReset();
    });
}

// Several missed periods give one refresh, since the next time is the first on the anchor's grid
// after now.
void ShopManager::RefreshItemsIfDue() {
    if (TimeNow() < User().ShopInfo->NextAutoRefreshAt) return;
    User().Change([&](auto& user) {
        RegenerateOpenSlots(*user.ShopInfo);
        user.ShopInfo->NextAutoRefreshAt = RefreshSchedule::NextFromAnchor(TimeNow(), ItemsRefresh, Anchor(user), true);
        OnItemsRefreshed();
    });
}

TimeSpan ShopManager::GetTimeLeftToAutoRefresh() const { return std::max(User().ShopInfo->NextAutoRefreshAt - TimeNow(), TimeSpan::Zero); }

void ShopManager::SetOffer(SlotInfo& slot, const std::optional<Offer>& offer) {
    // This also clears the mark that the part was bought, so the new one can be.
    slot.ItemInfo = {};
    if (!offer) return;
    slot.ItemInfo.ItemId = offer->Part->ID;
    slot.ItemInfo.Cost = offer->Cost;
}

void ShopManager::RegenerateOpenSlots(ShopInfo& shop) const {
    for (const Slot& slot : shop.Slots) {
        // Each draw sees the new parts of earlier slots and the old ones of this and later slots.
        // So no part is offered twice, and none returns to its own slot at once. Closed slots are
        // emptied.
        if (slot) SetOffer(*slot, slot->IsBought ? GetRandomShopItemWithCost(shop) : std::nullopt);
    }
    EnforceAtLeastOneSoftAndOneHard(shop);
}

std::optional<ShopManager::Offer> ShopManager::GetRandomShopItemWithCost(const ShopInfo& shop) const {
    std::set<std::string_view> offered;
    for (const Slot& slot : shop.Slots) {
        if (slot && slot->ItemInfo.ItemId) offered.insert(*slot->ItemInfo.ItemId);
    }
    const int level = User().LevelData->Level();
    Tiers tiers;
    for (const Item& item : _db->Shop(SoldCategories)) {
        if (item->OpenLevel <= level && !offered.contains(item->ID)) tiers[TierOf(*item)].push_back(item);
    }
    const std::size_t tier = DrawTier(tiers, level);
    // Nothing is left that the level allows and no slot already offers, so the slot stays empty.
    if (tiers[tier].empty()) return std::nullopt;
    const Item part = Random::Global().Pick(tiers[tier]);
    return Offer{part, Random::Global().Int(0, 100) < TierChances[tier].SoftPercent ? Soft(*part) : Hard(*part)};
}

// Needs the slots to be filled already. Of three offers, none in gems turns a random one to gems,
// three turn one to coins, and one or two leave all as they are. The part stays; its cost is
// replaced.
void ShopManager::EnforceAtLeastOneSoftAndOneHard(ShopInfo& shop) const {
    std::vector<SlotInfo*> offers;
    for (const Slot& slot : shop.Slots) {
        if (slot && slot->IsBought && slot->ItemInfo.Cost) offers.push_back(slot.get());
    }
    const auto hardCount = std::ranges::count_if(offers, [](const SlotInfo* slot) { return IsHard(*slot->ItemInfo.Cost); });
    if (offers.empty() || (hardCount > 0 && hardCount < std::ssize(offers))) return;
    ItemInfo& changed = Random::Global().Pick(offers)->ItemInfo;
    const Item part = (*_db)[*changed.ItemId];
    changed.Cost = hardCount == 0 ? Hard(*part) : Soft(*part);
}

bool ShopManager::HasSpaceForOne() const {
    if (User().Inventory->ComputerItems.CanAddCount(1)) return true;
    Tell("POPUP/popup_notspace");
    return Refuse("Not enough inventory space to buy the item.");
}

bool ShopManager::CanPay(const CostSystem::Cost& cost) const {
    if (cost.CanWithdraw(User())) return true;
    Tell("ORDERS_MENU/not_enough_money");
    return false;
}

// Pays before it adds the part, so callers test for room with HasSpaceForOne first, and call this
// inside a Change.
bool ShopManager::Buy(UserSystem::User& user, const CostSystem::Cost& cost, const ComputerItem& item) const {
    if (!cost.Withdraw(user, "shop_item_buy_" + item.ID, {item.ID, Source})) return false;
    return _computerItemsManager.AddItems({item.CreateReference(Source)});
}

bool ShopManager::TryBuySlot(const std::string& slotId) {
    const ShopSlotData* data = ShopSlotsData::Find(slotId);
    if (!data) throw Exception("Shop slot with id '" + slotId + "' not found.");
    const Slot slot = GetSlotInfo(slotId);
    if (slot && slot->IsBought) return Refuse("Slot already bought.");
    if (!slot || !data->Cost || !CanPay(*data->Cost)) return false;
    bool isPaid = false;
    User().Change([&](auto& user) {
        isPaid = data->Cost->Withdraw(user, "shop_slot_" + slotId, {"buy_slot_" + slotId, Source});
        if (!isPaid) return;
        slot->IsBought = true;
        // Filled in the same change, or the newly opened slot would stay empty until the next
        // refresh.
        SetOffer(*slot, GetRandomShopItemWithCost(*user.ShopInfo));
    });
    if (isPaid) OnBuySlot();
    return isPaid;
}

bool ShopManager::TryBuyItem(const Slot& slot) {
    if (!slot || !slot->IsBought || !slot->ItemInfo.ItemId || !slot->ItemInfo.Cost) return false;
    if (slot->ItemInfo.IsBought) return Refuse("Item already bought.");
    const Item item = (*_db)[*slot->ItemInfo.ItemId];
    if (!item || !HasSpaceForOne() || !CanPay(*slot->ItemInfo.Cost)) return false;
    // The part stays in its slot, marked as bought, until another offer takes its place, so its id
    // is kept out of new draws.
    User().Change([&](auto& user) { slot->ItemInfo.IsBought = Buy(user, *slot->ItemInfo.Cost, *item); });
    if (!slot->ItemInfo.IsBought) return false;
    OnBuyItem();
    ThreadedLogger::ActionViaTryCatch([&] {
        EventLogsAdapter::LogEvent(ItemsShopTag::BuyItem, {{"id", item->ID}, {"rarity", item->Rarity}, {"sale", 0}});
    });
    return true;
}

ShopManager::Price ShopManager::GetNextManualRefreshCost() {
    ResetManualRefreshesIfDue();
    switch (ManualRefreshesLeft()) {
    case 3:
        return Money(CurrencyType::SOFT, 100);
    case 2:
        return Money(CurrencyType::HARD, 10);
    // Also reached with none left, so the caller has to test the count itself.
    default:
        return Money(CurrencyType::HARD, 25);
    }
}

bool ShopManager::TryRefreshItemsManual() {
    // Comes first because it may renew the count that is read next.
    const Price cost = GetNextManualRefreshCost();
    const int left = ManualRefreshesLeft();
    if (left < 1) return Refuse("No manual refreshes left.");
    if (!CanPay(*cost)) return false;
    bool isPaid = false;
    User().Change([&](auto& user) {
        // The number in the label tells how many were used before, so the first of a full window
        // is manual_refresh_0.
        isPaid =
            cost->Withdraw(user, "shop_refresh", {"manual_refresh_" + std::to_string(ManualRefreshLimitPerCycle - left), "shop_refresh"});
        if (!isPaid) return;
        RegenerateOpenSlots(*user.ShopInfo);
        // NextAutoRefreshAt is left alone, so a refresh by hand doesn't put off the automatic one.
        --user.ShopInfo->ManualRefreshesLeft;
    });
    if (isPaid) ThreadedLogger::ActionViaTryCatch([] { EventLogsAdapter::LogEvent(ItemsShopTag::RefreshItems); });
    return isPaid;
}

int ShopManager::CountThermalPaste() const {
    return static_cast<int>(std::ranges::count_if(
        User().Inventory->ComputerItems, [](const auto& reference) { return reference->Category() == ItemCategory::ThermalGrease; }));
}

ShopManager::Price ShopManager::GetThermalPasteCost(const ComputerItem& item) { return item.HardPrice != 0 ? Hard(item) : Soft(item); }

bool ShopManager::TryBuyThermalPaste(const std::string& itemId) {
    const Item item = (*_db)[itemId];
    if (!item) return Refuse("Item '" + itemId + "' not found.");
    // Keeps other parts, which are sold through slots with their own draw and level test, from
    // being bought here by id.
    if (item->Category() != ItemCategory::ThermalGrease) return Refuse("Item is not thermal paste.");
    if (IsThermalPasteLimitReached()) return Refuse("Thermal paste limit reached.");
    const Price cost = GetThermalPasteCost(*item);
    if (!HasSpaceForOne() || !CanPay(*cost)) return false;
    bool isBought = false;
    User().Change([&](auto& user) { isBought = Buy(user, *cost, *item); });
    if (isBought) OnBuyResources();
    return isBought;
}

}
