#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Computer/Computer.h"

namespace Wirecat::Core::ComputerSystem {

// Puts a computer together part by part, and refuses what doesn't fit. It works on a copy, which is its own until somebody takes
// it; a request that is refused leaves it as it was.
//
//     ComputerBuilder builder(ComputerItemsDb::Instance);
//     for (const auto& part : parts) builder.TryAutoAddItem(part);
//     if (builder.Assemble()) Use(builder.Computer());
class ComputerBuilder : public IComputerItemsGetter {
public:
    using Reference = Computer::Reference;

    // What became of a change. A part that left the computer hangs on nothing any more.
    struct ChangeResult : FitResult {
        std::vector<Reference> Removed = {};
    };

    explicit ComputerBuilder(std::shared_ptr<const Databases::ComputerItemsDb> db, const ComputerSystem::Computer& computer = {})
        : _db(std::move(db)), _computer(std::make_shared<ComputerSystem::Computer>(computer)) {}

    const std::shared_ptr<ComputerSystem::Computer>& Computer() const { return _computer; }
    void EachItem(CallRef<const ComputerItemReference&, const Item&> use) const override;

    FitResult TryAddItem(const Reference& reference, int slot);
    // Into the first free slot.
    FitResult TryAutoAddItem(const Reference& reference) { return TryAddItem(reference, GetFreeSlot(reference->Category())); }
    // In place of what sits there. What hung on the old part moves over to the new one as far as it fits; the rest is removed too.
    ChangeResult TryChangeItem(const Reference& reference, int slot);
    // With all that hangs on it. Gives what was removed.
    std::vector<Reference> RemoveItemByID(std::string_view id);

    int GetSlotsCountByCategory(Databases::ItemCategory category) const;
    // NoSlot when all are taken.
    int GetFreeSlot(Databases::ItemCategory category) const;
    // Whether it would run: nothing is missing, and all parts fit together.
    FitResult IsValid() const;
    // Makes it a new computer, unless it wouldn't run.
    FitResult Assemble();

private:
    // As it was in the computer, and so is what hung on it.
    std::vector<Reference> TakeOut(std::string_view id);

    std::shared_ptr<const Databases::ComputerItemsDb> _db;
    std::shared_ptr<ComputerSystem::Computer> _computer;
};

}
