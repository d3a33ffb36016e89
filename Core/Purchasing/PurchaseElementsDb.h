#pragma once

#include "Core/Costs/Cost.h"
#include "Core/LootBoxes/LootBoxInfo.h"
#include "Core/Purchasing/Period.h"
#include "Core/Rewards/Reward.h"

namespace Wirecat::Core::Purchasing {

// Something that stands in the store: what it costs, what one gets for it, and how often it can be had.
struct PurchaseElement {
    std::string Id;
    // The reports know it by this name.
    std::string Name;
    RewardsSystem::Reward::List Rewards;
    std::shared_ptr<CostSystem::Cost> Cost;
    // The name of its picture.
    std::string Icon;
    std::vector<std::shared_ptr<Logic>> Logics;

    // It always is without limits; else all of them have to agree.
    bool IsAvailable(UserSystem::User& user) const;
    // This belongs into the change that buys it.
    void IncrementLogic(UserSystem::User& user) const;
    // The nearest of several limits counts. Nothing where none counts.
    std::optional<int> UsedCount(UserSystem::User& user) const;
    std::optional<int> TotalAvailable(UserSystem::User& user) const;
    std::optional<TimeSpan> TimeToNext(UserSystem::User& user) const;

    // Whether the store's own money is asked for it. The store then gives out what was bought by itself.
    bool IsPaidInStore() const;

    static void Members(auto& type) {
        type.Field("ID", &PurchaseElement::Id)
            .Field("name", &PurchaseElement::Name)
            .Field("rewards", &PurchaseElement::Rewards)
            .Field("cost", &PurchaseElement::Cost)
            .Field("icon", &PurchaseElement::Icon)
            .Field("logics", &PurchaseElement::Logics);
    }
};

// All that stands in the store, from the smallest pack to the largest. The program loads it at its start; from then on it never
// changes.
class PurchaseElementsDb {
public:
    // Null until the catalogue is loaded.
    static inline std::shared_ptr<const PurchaseElementsDb> Instance;
    // See CatalogueFile for what happens to entries with errors.
    static std::shared_ptr<const PurchaseElementsDb> Load(const std::filesystem::path& file);

    const std::vector<PurchaseElement>& Elements() const { return _elements; }
    // Null when there is none.
    const PurchaseElement* operator[](std::string_view id) const;
    // The one that sells a chest of this kind. Throws when there is none.
    const PurchaseElement& GetLootBox(UserSystem::LootBoxType type) const;
    // The same for a key, in place of its price. Null for kinds that no key opens.
    const PurchaseElement* FindKeyTo(UserSystem::LootBoxType type) const { return (*this)["key_" + NameOf(type)]; }

    static void Members(auto& type) { type.Field("elements", &PurchaseElementsDb::_elements); }

private:
    std::vector<PurchaseElement> _elements;
};

}
