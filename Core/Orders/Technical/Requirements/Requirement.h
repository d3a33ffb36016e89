#pragma once

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Order.h"
#include "engine/values/Random.h"
#include "foundation/helpers/Range.h"

namespace Wirecat::Core::Orders::Technical {

class ComputerGeneratorByTechOrderAndPc;

// An order that is being made.
struct Draft {
    // The parts among them are those that the player can buy.
    const Orders::Catalogues& Catalogues;
    Engine::Random& Random;
    std::vector<OrderType> Types = {};
    // The customer's computer as it comes, and as it would be when the work is done. A new one has no beginning, but such orders have
    // both all the same, to take their measure from.
    std::shared_ptr<ComputerSystem::Computer> Scratch = nullptr;
    std::shared_ptr<ComputerSystem::Computer> Desired = nullptr;

    bool IsForNewComputer() const { return std::ranges::count(Types, OrderType::Create) > 0; }
};

}

// What templates say in general of the work that an order asks for.
namespace Wirecat::Core::Orders::Technical::Requirements {

using ComputerItem = Databases::ComputerItems::ComputerItem;
using RuntimePointer = std::shared_ptr<Orders::Requirements::Requirement>;

// A kind of work. For each order it settles what exactly is asked for, sees to it that the customer's computer leaves something to
// do, and says what it is worth. What it has drawn for one order it keeps, so each order is made by a copy.
class Requirement {
public:
    virtual ~Requirement() = default;

    // Smaller ones come first.
    virtual int SortOrder() const { return 1; }
    // Draws what the order will ask for. False when nothing that could be asked for can be bought.
    virtual bool Draw(const Catalogues&, Random&) { return true; }
    // Whether the customer's computer may come with such a part.
    virtual bool AllowsAtFirst(const ComputerItem&) const { return true; }
    // Does the work. False when it can't be done.
    virtual bool Work(ComputerGeneratorByTechOrderAndPc&) const { return true; }
    // What the player has to meet. Null when the computers give nothing to ask for.
    virtual RuntimePointer CreateRequirement(const Draft& draft) = 0;
    // Only after the requirement was created. New computers are worth more.
    int GetStarsReward(const Draft& draft) const;

    static void Members(auto&) {}

protected:
    virtual int GetStars(const Draft&) const { return 1; }
};

// The score of the whole computer.
class PCScore : public Requirement {
public:
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("possibleScore", &PCScore::_possibleScore); }

protected:
    int GetStars(const Draft& draft) const override;

private:
    Helpers::IntRange _possibleScore{25'000, 50'000};
    int _score = 0;
};

}
