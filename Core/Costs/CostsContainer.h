#pragma once

#include "Core/Costs/Cost.h"

namespace Wirecat::Core::CostSystem {

// Several costs of one action. Missing ones cost nothing.
class CostsContainer {
public:
    CostsContainer() = default;
    explicit CostsContainer(std::vector<std::shared_ptr<Cost>> costs) : _costs(std::move(costs)) {}

    const std::vector<std::shared_ptr<Cost>>& Costs() const { return _costs; }
    // The same, with costs of one thing put together where the first of them stood.
    CostsContainer Merged() const;

    // Whether the player has enough for all of them together.
    bool CanAfford(UserSystem::User& user) const;
    // Pays all of them or, if the player hasn't enough, none. Real money can't be waited for: it ends the payment halfway.
    bool WithdrawAll(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const;

    static void Members(auto& type) { type.Field("_costs", &CostsContainer::_costs); }

private:
    std::vector<std::shared_ptr<Cost>> _costs;
};

}
