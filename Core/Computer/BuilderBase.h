#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Computer/Computer.h"

namespace Wirecat::Core::ComputerSystem {

// Changes a computer part by part, and refuses what doesn't fit. It works on a copy, which is its own until somebody takes it; a
// change that is refused leaves everything as it was. What the editors have of their own is where parts come from and go to:
// Builder remembers each change to undo it, ComputerBuilder puts computers together for rewards and customers, and
// BuildingManager works with what the player owns.
class BuilderBase : public IComputerItemsGetter {
public:
    using Reference = Computer::Reference;

    // A part that came into the computer or left it, and the slot that it had there.
    struct MovedPart {
        Reference Part;
        int Slot = ComputerItemReference::NoSlot;
    };
    // What became of a change. A part that moved over to a new place is in both lists; one that is out hangs on nothing any more.
    struct ChangeResult : FitResult {
        std::vector<MovedPart> Removed = {};
        std::vector<MovedPart> Inserted = {};

        // Parts that are out now, and parts that are new.
        std::vector<Reference> Left() const { return Without(Removed, Inserted); }
        std::vector<Reference> Entered() const { return Without(Inserted, Removed); }

    private:
        static std::vector<Reference> Without(const std::vector<MovedPart>& parts, const std::vector<MovedPart>& others);
    };

    // After a change, for each part that moved, with its slot; then once for the whole change.
    Event<const Reference&, const Item&, int> OnItemRemoved;
    Event<const Reference&, const Item&, int> OnItemInserted;
    Event<> OnComputerChanged;

    const std::shared_ptr<ComputerSystem::Computer>& Computer() const { return _computer; }
    void EachItem(Databases::ItemCategory category, CallRef<const ComputerItemReference&, const Item&> use) const override;

    ChangeResult TryAddItem(const Reference& reference, int slot);
    // Puts the part into the first free slot.
    ChangeResult TryAutoAddItem(const Reference& reference) { return TryAddItem(reference, GetFreeSlot(reference->Category())); }
    // The part takes the place of what sits there. What hung on the old part moves over to the new one as far as it fits; the rest
    // is removed too.
    ChangeResult TryChangeItem(const Reference& reference, int slot);
    // All that hangs on the part goes with it. There is nothing to remove of an unknown ID.
    ChangeResult RemoveItemByID(std::string_view id);

    int GetSlotsCountByCategory(Databases::ItemCategory category) const;
    // Counts slots that are taken although the board lacks them: drives stay in the case when a smaller board comes in.
    int GetShownSlotsCount(Databases::ItemCategory category) const;
    // NoSlot when all are taken.
    int GetFreeSlot(Databases::ItemCategory category) const;
    // What parts of that kind have to be like to fit to those that are in.
    virtual std::vector<Filters::FilterCriterion> GetFilters(Databases::ItemCategory category) const;
    // Whether it would run: nothing is missing, and all parts fit together.
    FitResult IsValid() const;

protected:
    // Where the parts of a change were before it.
    struct FormerPlace {
        Reference Part;
        std::string Parent;
        int Slot;
        bool WasInstalled;
    };
    using FormerPlaces = std::vector<FormerPlace>;

    BuilderBase(std::shared_ptr<const Databases::ComputerItemsDb> db, const ComputerSystem::Computer& computer)
        : _db(std::move(db)), _computer(std::make_shared<ComputerSystem::Computer>(computer)) {}

    const std::shared_ptr<const Databases::ComputerItemsDb>& Db() const { return _db; }
    void Restore(const FormerPlaces& places);
    // Removes the part even if there is no room where it goes.
    void ForceRemoveItem(std::string_view id);

    // The editor's own copy of the part, for editors that work with copies. Null when it has none.
    virtual Reference Find(const Reference& part) const { return part; }
    // Whether there is room for parts where they go when they leave the computer.
    virtual FitResult CanTakeOut(const std::vector<Reference>&) const { return {}; }
    // Called after each change, before its events are raised.
    virtual void OnChanged(const ChangeResult&, FormerPlaces) {}

private:
    struct InstalledPart {
        Reference Part;
        BuilderBase::Item Item;
        Databases::ItemCategory Category;
        bool IsKnown;
    };
    using InstalledParts = std::vector<InstalledPart>;
    // The computer with only the first so many of its parts, to test whether the next one fits.
    class FirstParts;

    // A change that is being made and not yet final.
    struct Change {
        ChangeResult Result = {};
        FormerPlaces Places = {};
    };

    // Says whether the part fits. If not, the change holds the reason.
    bool Put(Change& change, const Reference& part, int slot);
    void TakeOut(Change& change, std::string_view id);
    // Makes the change final, unless there is no room for the parts that have to leave.
    ChangeResult Finish(Change change);
    void Tell(Change& change);

    FitResult NotFound(const ComputerItemReference& part) const;
    FitResult CanPut(const ComputerItemReference& part, int slot) const;
    InstalledPart LookUp(const Reference& part) const;
    // Looks up only those that have come in since the last time.
    const InstalledParts& GetParts() const;

    std::shared_ptr<const Databases::ComputerItemsDb> _db;
    std::shared_ptr<ComputerSystem::Computer> _computer;
    mutable InstalledParts _parts;
};

}
