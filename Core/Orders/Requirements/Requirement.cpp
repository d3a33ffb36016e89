/*
 * Runs the test of a requirement and tells its followers, and decides which slots of a customer's
 * computer may be touched. IsCompleted is the path with side effects, built on the silent IsMetBy.
 * The score requirement at the end plugs into it through GetProgress and IsMet.
 */
#include "Core/Orders/Requirements/Requirement.h"

#include "Core/Catalogue/Rarity.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Order.h"

namespace Wirecat::Core::Orders::Requirements {

using ComputerSystem::ComputerExtensions::GetTotalScore;
using Databases::ItemCategory;
using Databases::ComputerItems::Rarity;

namespace {

// The rarest parts that customers let go of.
constexpr Rarity MaxChangableRarity = Rarity::Epic_I;

}

bool Requirement::IsCompleted(const Order& order, const Computer* computer, const Catalogues& catalogues) {
    const bool isCompleted = IsMetBy(order, computer, catalogues);
    if (computer) {
        // Has to come before the events, as handlers may read what the subclass stores here.
        OnTested(order, *computer, catalogues);
        // Progress can be costly to work out, so it is skipped when nobody listens.
        if (OnProgressChanged.HasHandlers()) {
            const auto [present, wanted] = GetProgress(order, *computer, catalogues);
            if (!wanted.empty()) OnProgressChanged(present, wanted);
        }
    }
    // The new state is stored before the event goes out, so a handler that tests again with the
    // same outcome doesn't raise it twice. A null computer counts as not met and can turn a met
    // requirement back.
    if (std::exchange(_isCompleted, isCompleted) != isCompleted) OnCompleted(*this, isCompleted);
    return isCompleted;
}

ItemCategory Requirement::GetCategoryByType(std::string_view typeName) {
    // "Wirecat.Core.Databases.ComputerItems.RAM, Gamecode, …"
    const std::string_view fullName = typeName.substr(0, typeName.find(','));
    // Without a dot rfind gives npos, and adding 1 wraps it to 0, so a bare "RAM" is kept whole.
    const std::string_view name = fullName.substr(fullName.rfind('.') + 1);
    // This is the only class of parts that isn't named as its kind.
    if (name == "PCCase") return ItemCategory::Case;
    return ParseEnum<ItemCategory>(name).value_or(ItemCategory::None);
}

bool ComputerRequirement::IsSlotChangable(const Order& order, ItemCategory category, int slot, const Catalogues& catalogues) const {
    // Without a customer's computer nothing belongs to them yet, so each slot is free.
    if (!order.Computer) return true;
    const auto part = order.Computer->GetItemReference(category, slot);
    return !part || (category & Category() && IsPartChangable(*part, catalogues));
}

bool ComputerRequirement::IsPartChangable(const ComputerItemReference& part, const Catalogues& catalogues) const {
    using namespace Databases::ComputerItems::RarityExtensions;
    const auto item = (*catalogues.Parts)[part];
    // A part that the catalogue doesn't know stays put, as its rarity can't be judged.
    return item && RarityOrder(GetRarity(item->Rarity)) <= RarityOrder(MaxChangableRarity);
}

std::pair<std::string, std::string> PCScoreRequirement::GetProgress(const Order&, const Computer& computer,
                                                                    const Catalogues& catalogues) const {
    return {GetTotalScore(computer, *catalogues.Parts).Text, Readable(MinScore)};
}

bool PCScoreRequirement::IsMet(const Order&, const Computer& computer, const Catalogues& catalogues) const {
    // Compares the points, while GetProgress shows the text of the same score.
    return GetTotalScore(computer, *catalogues.Parts).Points >= MinScore;
}

}
