#pragma once

#include "Core/Computer/ComputerBuilder.h"
#include "Core/Orders/Technical/Order.h"

namespace Wirecat::Core::Orders::Technical {

// Makes the computer with which a customer comes: parts by chance that fit together and would run, and leave the work to be done that
// the template asks for. It looks for them from the case inwards, and takes another one wherever it gets no further.
class ComputerGeneratorByTechOrder {
public:
    ComputerGeneratorByTechOrder(const Catalogues& catalogues, std::vector<Order::Requirement> requirements, Random& random)
        : _catalogues(catalogues), _requirements(std::move(requirements)), _random(random), _builder(catalogues.Parts) {}

    // Null when there is no such computer.
    std::shared_ptr<ComputerSystem::Computer> GenerateComputer();
    // Names what nothing was found for. Developers read it.
    const std::string& ErrorsString() const { return _errors; }

private:
    using ComputerItem = Databases::ComputerItems::ComputerItem;
    using Motherboard = Databases::ComputerItems::Motherboard;

    bool TrySelectMotherboard(const Databases::ComputerItems::PCCase& pcCase);
    // One part that the builder takes.
    template <class T> bool TrySelect(const Databases::ItemDatabase<T>& items, const std::function<bool(const T&)>& suits);
    void SelectStorage(const Motherboard& motherboard);
    bool TrySelectPowerSupply();

    // Those that suit and that the template allows, in an order by chance.
    template <class T>
    std::vector<std::shared_ptr<const T>> Find(const Databases::ItemDatabase<T>& items, const std::function<bool(const T&)>& suits);
    bool Insert(const ComputerItem& item);

    const Catalogues& _catalogues;
    std::vector<Order::Requirement> _requirements;
    Random& _random;
    ComputerSystem::ComputerBuilder _builder;
    std::string _errors;
};

}
