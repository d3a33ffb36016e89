#pragma once

#include "Core/Computer/BuilderBase.h"

namespace Wirecat::Core::ComputerSystem {

// Puts a computer together that nobody built by hand: one to be given away, or a customer's.
//
//     ComputerBuilder builder(ComputerItemsDb::Instance);
//     for (const auto& part : parts) builder.TryAutoAddItem(part);
//     if (builder.Assemble()) Use(builder.Computer());
class ComputerBuilder : public BuilderBase {
public:
    explicit ComputerBuilder(std::shared_ptr<const Databases::ComputerItemsDb> db, const ComputerSystem::Computer& computer = {})
        : BuilderBase(std::move(db), computer) {}

    // A power supply has to be strong enough as well.
    std::vector<Filters::FilterCriterion> GetFilters(Databases::ItemCategory category) const override;
    // Makes it a new computer, unless it wouldn't run.
    FitResult Assemble();
};

}
