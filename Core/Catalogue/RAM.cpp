/*
 * Decides whether a memory module fits a board, and prepares its data for display.
 * IsCompatibleWith compares the module alone with a board, while FitsInto adds what depends on the
 * computer: free slots, and the memory of all modules together. Refusals are gathered in one
 * FitResult where possible, so that several reasons can be given at once.
 */
#include "Core/Catalogue/RAM.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/Motherboard.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

FitResult RAM::FitsInto(const IComputerItemsGetter& computer, int slot) const {
    const auto board = computer.GetItem<Motherboard>();
    // Has to return at once, since everything below reads the board.
    if (!board) return FitResult::Refused(ComputerError::Physical("You should install Motherboard first", "install_motherboard_first"));
    // The new module isn't counted yet: with 4 slots the fourth is let through, as 3 are
    // installed, and the fifth is refused.
    if (computer.Count(Kind) >= board->Slots.RAM)
        return FitResult::Refused(ComputerError::Physical("Not enough slots", "not_enough_slots"));

    FitResult fit;
    if (computer.IsSlotBusy(Kind, slot)) fit.Refuse(ComputerError::BusySlot());
    fit.Add(IsCompatibleWith(*board));
    // Starts with this module, which isn't in the computer yet, then adds the installed ones. With
    // a limit of 64 GB and three modules of 16 GB installed, another 16 GB makes exactly 64 and
    // passes, while 32 GB makes 80 and is refused.
    ItemsDetails::MemorySize total = Capacity;
    // The cast relies on EachItem handing over only items of the category asked for. With another
    // category here it would be undefined behaviour.
    computer.EachItem(Kind, [&](const ComputerItemReference&, const auto& module) { total += static_cast<const RAM&>(*module).Capacity; });
    if (total > board->MemoryMax) {
        const std::string most = board->MemoryMax.ToText(), wanted = total.ToText();
        fit.Refuse(ComputerError::Logical("Not supported ammount of memory. Max: " + most + ". Got: " + wanted, "unsupported_memory_amount",
                                          {most, wanted}));
    }
    return fit;
}

FitResult RAM::IsCompatibleWith(const ComputerItem& item) const {
    const auto* board = dynamic_cast<const Motherboard*>(&item);
    // Memory is only ever matched with a board; other items get a no without an error.
    if (!board) return {false};
    FitResult fit;
    if (MemoryType != board->MemoryType) {
        fit.Refuse(ComputerError::Physical("Incompatible memory type. Need: `" + board->MemoryType + "`. Got: `" + MemoryType + "`.",
                                           "incompatible_memory_type", {board->MemoryType, MemoryType}));
    }
    // Looks at this module alone. One that is too large by itself is refused here and again for
    // the total in FitsInto, so both errors appear.
    if (Capacity > board->MemoryMax) {
        const std::string most = board->MemoryMax.ToText(), own = Capacity.ToText();
        fit.Refuse(ComputerError::Logical("Incompatible memory size. Max: `" + most + "`. Got: `" + own + "`.", "incompatible_memory_size",
                                          {most, own}));
    }
    return fit;
}

OrderedMap<std::string, std::string> RAM::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/memory_type", MemoryType);
    fields.Add("ITEMS_INFO/capacity", Readable(Capacity));
    fields.Add("ITEMS_INFO/memory_clock", Readable(MemoryClock));
    fields.Add("ITEMS_INFO/memory_boost_clock", Readable(MemoryBoostClock));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    fields.Add("ITEMS_INFO/has_radiator", YesOrNo(HasRadiator));
    return fields;
}

std::vector<std::pair<int, std::string>> RAM::GetSpecialTexts() const {
    return {{2, MemoryType}, {3, Readable(Capacity)}, {0, Readable(MemoryClock)}};
}

OrderedMap<std::string, std::string> RAM::GetSpecifications() const {
    return {Specification("CoreClock", Readable(MemoryClock)), Specification("BoostClock", Readable(MemoryBoostClock)),
            PowerSpecification()};
}

}
