/*
 * Joins costs that can be added up, then tests or withdraws the sums. Testing each alone would be
 * wrong: with 50 coins, two costs of 30 both pass, but together they need 60. An empty list
 * passes.
 */
#include "Core/Costs/CostsContainer.h"

namespace Wirecat::Core::CostSystem {

CostsContainer CostsContainer::Merged() const {
    std::vector<std::shared_ptr<Cost>> merged;
    for (const auto& cost : _costs) {
        if (!cost) continue;
        const bool isAdded = std::ranges::any_of(merged, [&](auto& earlier) {
            // Null means that the two can't be joined, so the search goes on to the next one.
            const std::shared_ptr<Cost> sum = earlier->Plus(*cost);
            if (sum) earlier = sum;
            return sum != nullptr;
        });
        if (!isAdded) merged.push_back(cost);
    }
    return CostsContainer(std::move(merged));
}

bool CostsContainer::CanAfford(UserSystem::User& user) const {
    return std::ranges::all_of(Merged()._costs, [&](const auto& cost) { return cost->CanWithdraw(user); });
}

bool CostsContainer::WithdrawAll(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const {
    return CanAfford(user) &&
           std::ranges::all_of(Merged()._costs, [&](const auto& cost) { return cost->Withdraw(user, source, paymentInfo); });
}

}
