#pragma once

#include "Core/Computer/ComputerBuilder.h"
#include "Core/Orders/Technical/Order.h"

namespace Wirecat::Core::Orders::Technical {

// Makes of a customer's computer what it would be with the work done, from which the order takes what it asks for. Nobody ever sees it.
class ComputerGeneratorByTechOrderAndPc {
public:
    using Test = std::function<bool(const Databases::ComputerItems::ComputerItem&)>;

    ComputerGeneratorByTechOrderAndPc(const Catalogues& catalogues, const ComputerSystem::Computer& computer, Random& random)
        : _catalogues(catalogues), _random(random), _builder(catalogues.Parts, computer) {}

    // Null when something can't be done.
    std::shared_ptr<ComputerSystem::Computer> GenerateComputer(const std::vector<Order::Requirement>& requirements);

    // These serve the kinds of work. Any part will do that passes the test and fits; they say whether there was one.
    bool AddPart(Databases::ItemCategory category, const Test& test = {});
    // In place of the first one of its kind, if there is one.
    bool ReplacePart(Databases::ItemCategory category, const Test& test = {});
    // Fills them as far as something fits.
    void FillSlots(Databases::ItemCategory category);

private:
    // The order is left to chance.
    std::vector<std::shared_ptr<ComputerItemReference>> GetOffers(Databases::ItemCategory category, const Test& test);

    const Catalogues& _catalogues;
    Random& _random;
    ComputerSystem::ComputerBuilder _builder;
};

}
