/*
 * Answers questions about an element of the store by asking its limits, and finds elements by
 * their IDs. A purchase is counted in each limit, while questions for a number or a time go
 * through Nearest, which picks one answer out of several. The IDs of chests and keys are put
 * together from a prefix and the name of their kind, so the catalogue has to name them in that
 * way.
 */
#include "Core/Purchasing/PurchaseElementsDb.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Costs/CostKinds.h"
#include "engine/values/Exception.h"

namespace Wirecat::Core::Purchasing {

using UserSystem::User;

namespace {

// What a limit says of a player, for the limit that is nearest.
template <class T, class Better>
std::optional<T> Nearest(const PurchaseElement& element, User& user, std::optional<T> (Logic::*ask)(User&, const std::string&) const,
                         Better better) {
    std::optional<T> nearest;
    for (const auto& logic : element.Logics) {
        // A call through a pointer to a virtual method still reaches the override, so each limit
        // answers in its own way.
        const std::optional<T> own = (logic.get()->*ask)(user, element.Id);
        // Limits without an answer are passed over, and of equal answers the first stays.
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
// The smaller number binds: limits of 3 and 10 give 3.
std::optional<int> PurchaseElement::TotalAvailable(User& user) const { return Nearest(*this, user, &Logic::TotalAvailable, std::less()); }
// The longest wait counts, since all limits have to agree: with 2 hours and 3 days left, it takes
// 3 days.
std::optional<TimeSpan> PurchaseElement::TimeToNext(User& user) const { return Nearest(*this, user, &Logic::TimeToNext, std::greater()); }

// The cast also gives null for an element without a cost, which is then not paid in the store.
bool PurchaseElement::IsPaidInStore() const { return dynamic_cast<const CostSystem::RealPayment*>(Cost.get()) != nullptr; }

std::shared_ptr<const PurchaseElementsDb> PurchaseElementsDb::Load(const std::filesystem::path& file) {
    return Databases::CatalogueFile::Load<PurchaseElementsDb>(file);
}

const PurchaseElement* PurchaseElementsDb::operator[](std::string_view id) const {
    const auto found = std::ranges::find(_elements, id, &PurchaseElement::Id);
    return found == _elements.end() ? nullptr : &*found;
}

const PurchaseElement& PurchaseElementsDb::GetLootBox(UserSystem::LootBoxType type) const {
    const PurchaseElement* box = (*this)["box_" + NameOf(type)];
    if (!box) throw ArgumentException("Nobody sells a chest of the kind " + NameOf(type));
    return *box;
}

}
