/*
 * Checks whether a graphics card can be installed and lists its data for the player. FitsInto
 * finds the board, asks IsCompatibleWith whether it has slots for cards at all, then looks at the
 * chosen slot and at the number of cards already there. Once there is a board, the later checks
 * run even if an earlier one has refused.
 */
#include "Core/Catalogue/GPU.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/Motherboard.h"
#include "engine/values/Format.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

FitResult GPU::FitsInto(const IComputerItemsGetter& computer, int slot) const {
    const auto board = computer.GetItem<Motherboard>();
    if (!board) return FitResult::Refused(ComputerError::NoMotherboard());
    FitResult fit = IsCompatibleWith(*board);
    if (computer.IsSlotBusy(Kind, slot)) fit.Refuse(ComputerError::BusySlot());
    const int count = computer.Count(Kind), slots = board->Slots.GPU;
    // A board with one slot and one card gives 1 >= 1 and refuses a second. On a board without
    // slots, 0 >= 0 refuses here as well as in IsCompatibleWith.
    if (count >= slots) {
        fit.Refuse(ComputerError::Physical(Format("Not enough slots. Slots count: {0}. Already installed count: {1}", slots, count),
                                           "not_enough_gpu_slots", {Readable(slots), Readable(count)}));
    }
    return fit;
}

FitResult GPU::IsCompatibleWith(const ComputerItem& item) const {
    const auto* board = dynamic_cast<const Motherboard*>(&item);
    // Anything but a board ends here, without an error that names a reason.
    if (!board) return {false};
    return board->Slots.GPU > 0 ? FitResult() : FitResult::Refused(ComputerError::Physical("No slots", "no_gpu_slots"));
}

OrderedMap<std::string, std::string> GPU::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/chipset", Chipset);
    fields.Add("ITEMS_INFO/gpu_memory", Readable(Memory));
    fields.Add("ITEMS_INFO/core_clock", Readable(CoreClock));
    fields.Add("ITEMS_INFO/boost_clock", Readable(BoostClock));
    fields.Add("ITEMS_INFO/memory_clock", Readable(MemoryClock));
    fields.Add("ITEMS_INFO/memory_boost_clock", Readable(MemoryBoostClock));
    // The heat given off is a field of its own, apart from the power below, which comes from
    // PowerConsumption().
    fields.Add("ITEMS_INFO/thermal_conduction", Readable(TDP));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    return fields;
}

OrderedMap<std::string, std::string> GPU::GetSpecifications() const {
    return {Specification("CoreClock", Readable(CoreClock)), Specification("BoostClock", Readable(BoostClock)),
            Specification("MemoryClock", Readable(MemoryClock)), Specification("MemoryBoostClock", Readable(MemoryBoostClock)),
            PowerSpecification()};
}

}
