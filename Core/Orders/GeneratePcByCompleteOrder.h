#pragma once

#include "Core/Computer/ComputerBuilder.h"
#include "Core/Orders/Order.h"

namespace Wirecat::Core::Orders {

// Does the work that an order asks for, as a player could: with parts from the catalogue that it is given, in slots that the customer
// lets them touch, and on a computer that starts. Thereby it also tells whether an order can be done at all.
class GeneratePcByCompleteOrder {
public:
    using Pointer = std::shared_ptr<ComputerSystem::Computer>;

    GeneratePcByCompleteOrder(const Catalogues& catalogues, const Order& order) : _catalogues(catalogues), _order(order) {}

    // A copy of the customer's computer with all done, or a new one where they want a new one. Null when it can't be done.
    Pointer GenerateCompletedComputer() const;
    // The best that can be built on a board, or on any, by what the worth of parts is to somebody. Null when nothing fits to the board.
    using Worth = std::function<double(const Databases::ComputerItems::ComputerItem&)>;
    static Pointer BuildBest(const Catalogues& catalogues, const Databases::ComputerItems::Motherboard& board, const Worth& worth);

private:
    using Builder = ComputerSystem::ComputerBuilder;
    using Requirement = Requirements::Requirement;

    bool Complete(Requirement& requirement, Builder& builder) const;
    bool Install(Requirement& requirement, ComputerSystem::Computer& computer) const;
    // All that is wanted on a new computer, beginning with a system.
    bool InstallAll(ComputerSystem::Computer& computer) const;
    // One more part, or a better one. Says whether there was any.
    bool Improve(Requirement& requirement, Builder& builder) const;
    double GetWorth(const Databases::ComputerItems::ComputerItem& part) const;

    const Catalogues& _catalogues;
    const Order& _order;
};

}
