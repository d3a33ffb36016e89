#pragma once

#include "Core/Quests/Requirement.h"

namespace Wirecat::Core::Quests {

// An order that belongs to a quest, and that the player does like any customer's. It comes to their orders with the quest, together
// with the customer's computer. What counts is how many of the order's wishes a computer meets: the customer's or, where a new one is
// wanted, the one that the player has picked.
class PreparedOrder : public Requirement {
public:
    // The order as the content has it.
    std::shared_ptr<Orders::Order> Content;

    std::string ProgressKey() const override { return "prepared_order"; }
    double CurrentValue() const override;
    double TargetValue() const override;
    std::string GetTranslationKey(std::vector<std::string>&) const override { return "QUESTS/requirement_prepared_order"; }
    // The order leaves the player together with its computer.
    void OnQuestCollect() override;

    // The order as the player's record has it; null when it isn't there.
    std::shared_ptr<Orders::Order> Order() const;
    // Null when there is none.
    std::shared_ptr<ComputerSystem::Computer> Computer() const;
    void SetComputer(std::shared_ptr<ComputerSystem::Computer> computer);

    static void Members(auto& type) { type.Field("order", &PreparedOrder::Content); }

protected:
    void OnSubscribe() override;

private:
    void CheckOrderCompletedWithProgress();

    std::string _pickedId;
};

}
