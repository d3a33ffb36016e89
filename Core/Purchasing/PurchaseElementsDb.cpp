#include "Core/Purchasing/PurchaseElementsDb.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RewardKinds.h"

namespace Wirecat::Core::Purchasing {

using namespace CostSystem;
using namespace RewardsSystem;
using UserSystem::CurrencyType;
using UserSystem::LootBoxType;
using UserSystem::User;

namespace {

constexpr const char* LootBoxPrefix = "box_";

std::shared_ptr<const Cost> Money(CurrencyType currency, float amount) {
    return std::make_shared<CurrencyCost>(UserSystem::CurrencyTransaction(currency, amount));
}
Reward::List Gives(CurrencyType currency, float amount) {
    return {std::make_shared<CurrencyReward>(UserSystem::CurrencyTransaction(currency, amount))};
}
std::vector<std::shared_ptr<const Logic>> Limit(double hours, int count) {
    return {std::make_shared<Period>(SerializableTimeSpan::FromHours(hours), count)};
}

PurchaseElement Gems(int amount, const std::string& picture) {
    const std::string id = "gems_" + std::to_string(amount);
    return {id, id, Gives(CurrencyType::HARD, static_cast<float>(amount)), std::make_shared<RealPayment>(id), picture};
}
PurchaseElement Coins(int amount, float gems, const std::string& picture) {
    const std::string id = "coins_" + std::to_string(amount);
    return {id, id, Gives(CurrencyType::SOFT, static_cast<float>(amount)), Money(CurrencyType::HARD, gems), picture};
}
PurchaseElement LootBox(LootBoxType type, std::shared_ptr<const Cost> cost, std::vector<std::shared_ptr<const Logic>> limits = {}) {
    const std::string id = LootBoxPrefix + NameOf(type);
    return {id, id, {std::make_shared<LootBoxReward>(type, 1)}, std::move(cost), "chest-" + NameOf(type), std::move(limits)};
}
PurchaseElement ForFilms(const std::string& id, PurchaseElement element) {
    element.Id = element.Name = id;
    element.Cost = std::make_shared<AdsCost>(id, 1);
    return element;
}

// What a limit says of a player, for the limit that is nearest.
template <class T, class Better>
std::optional<T> Nearest(const PurchaseElement& element, User& user, std::optional<T> (Logic::*ask)(User&, const std::string&) const,
                         Better better) {
    std::optional<T> nearest;
    for (const auto& logic : element.Logics) {
        const std::optional<T> own = (logic.get()->*ask)(user, element.Id);
        if (own && (!nearest || better(*own, *nearest))) nearest = own;
    }
    return nearest;
}

}

bool PurchaseElement::IsAvailable(User& user) const {
    return std::ranges::all_of(Logics, [&](const auto& logic) { return logic->IsAvailable(user, Id); });
}
void PurchaseElement::IncrementLogic(User& user) const {
    for (const auto& logic : Logics) logic->IncrementLogic(user, Id);
}
std::optional<int> PurchaseElement::UsedCount(User& user) const { return Nearest(*this, user, &Logic::UsedCount, std::greater()); }
std::optional<int> PurchaseElement::TotalAvailable(User& user) const { return Nearest(*this, user, &Logic::TotalAvailable, std::less()); }
std::optional<TimeSpan> PurchaseElement::TimeToNext(User& user) const { return Nearest(*this, user, &Logic::TimeToNext, std::greater()); }

bool PurchaseElement::IsPaidInStore() const { return dynamic_cast<const RealPayment*>(Cost.get()) != nullptr; }

PurchaseElementsDb::PurchaseElementsDb() {
    PurchaseElement film = ForFilms("gems_film", Gems(5, "pile-gem-1"));
    film.Logics = Limit(24, 3);
    _elements = {
        film,
        Gems(120, "pile-gem-2"),
        Gems(320, "pile-gem-3"),
        Gems(650, "pile-gem-4"),
        Gems(1400, "pile-gem-5"),
        Coins(1000, 10, "pile-coin-1"),
        Coins(3000, 28, "pile-coin-2"),
        Coins(8000, 70, "pile-coin-3"),
        Coins(20000, 165, "pile-coin-4"),
        Coins(50000, 380, "pile-coin-5"),
        LootBox(LootBoxType::Legendary, Money(CurrencyType::HARD, 240)),
        LootBox(LootBoxType::Epic, Money(CurrencyType::HARD, 150)),
        LootBox(LootBoxType::Unique, Money(CurrencyType::HARD, 90)),
        LootBox(LootBoxType::Rare, Money(CurrencyType::HARD, 45)),
        LootBox(LootBoxType::Common, Money(CurrencyType::SOFT, 1500)),
        ForFilms("box_Basic", LootBox(LootBoxType::Basic, nullptr, Limit(6, 1))),
        {"keys_3", "keys_3", Gives(CurrencyType::SparkKey, 3), Money(CurrencyType::HARD, 15), "cur-key"},
        {"tokens_5", "tokens_5", Gives(CurrencyType::ArcadeToken, 5), Money(CurrencyType::SOFT, 60), "cur-token"},
        {"energy_10", "energy_10", {std::make_shared<EnergyReward>(10)}, Money(CurrencyType::HARD, 12), "energy-energy"},
        {"no_ads", "no_ads", {std::make_shared<RemoveAdsReward>()}, std::make_shared<RealPayment>("no_ads"), "remove_ads-remove_ads"},
    };
}

const PurchaseElementsDb& PurchaseElementsDb::Instance() {
    static const PurchaseElementsDb instance;
    return instance;
}

const PurchaseElement* PurchaseElementsDb::operator[](std::string_view id) const {
    const auto found = std::ranges::find(_elements, id, &PurchaseElement::Id);
    return found == _elements.end() ? nullptr : &*found;
}

const PurchaseElement& PurchaseElementsDb::GetLootBox(LootBoxType type) const { return *(*this)[LootBoxPrefix + NameOf(type)]; }

}
