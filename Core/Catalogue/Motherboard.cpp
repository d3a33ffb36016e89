/*
 * Decides whether a board may go into a computer, and prepares its data for display. FitsInto
 * looks at what the computer already holds and leaves the comparison of form factors to
 * IsCompatibleWith, which can also be asked about a single item without a computer. The display
 * methods turn the same fields into texts, each in its own selection.
 */
#include "Core/Catalogue/Motherboard.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/PCCase.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

// The order decides which refusal is given: a second board is reported first, then a missing case,
// and only then is the form compared. The slot plays no part.
FitResult Motherboard::FitsInto(const IComputerItemsGetter& computer, int) const {
    if (computer.HasItem<Motherboard>())
        return FitResult::Refused(ComputerError::Physical("Motherboard is already inserted", "motherboard_is_inserted"));
    if (const auto pcCase = computer.GetItem<PCCase>()) return IsCompatibleWith(*pcCase);
    return FitResult::Refused(ComputerError::NoCase());
}

FitResult Motherboard::IsCompatibleWith(const ComputerItem& item) const {
    const auto* pcCase = dynamic_cast<const PCCase*>(&item);
    // Only a case can hold a board. Other items get a plain no, without an error to show.
    if (!pcCase) return {false};
    // The texts must match exactly, including upper and lower case. A case that lists "ATX" and
    // "Micro-ATX" takes a "Micro-ATX" board but refuses "E-ATX".
    if (std::ranges::find(pcCase->FormFactor, FormFactor) != pcCase->FormFactor.end()) return {};
    const std::string possible = pcCase->FormFactorsDisplay();
    return FitResult::Refused(ComputerError::Physical("Incompatible formfactor. Can be: `" + possible + "`. Has: `" + FormFactor + "`.",
                                                      "incompatible_formfactor", {possible, FormFactor}));
}

OrderedMap<std::string, std::string> Motherboard::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/compatibility", FormFactor);
    fields.Add("ITEMS_INFO/memory_type", MemoryType);
    fields.Add("ITEMS_INFO/socket", Socket);
    fields.Add("ITEMS_INFO/chipset", Chipset);
    fields.Add("ITEMS_INFO/memory_max", Readable(MemoryMax));
    fields.Add("ITEMS_INFO/ram_slots", Readable(Slots.RAM));
    fields.Add("ITEMS_INFO/videocard_slots", Readable(Slots.GPU));
    fields.Add("ITEMS_INFO/sata_slots", Readable(Slots.SATA));
    fields.Add("ITEMS_INFO/m2_slots", Readable(Slots.M2));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    return fields;
}

std::vector<std::pair<int, std::string>> Motherboard::GetSpecialTexts() const {
    return {{0, FormFactor}, {1, Socket}, {2, MemoryType}, {3, Readable(MemoryMax)}};
}

// The slot keys follow the names given in Members: "Slots.RAM" is the field Slots, then RAM within
// it.
OrderedMap<std::string, std::string> Motherboard::GetSpecifications() const {
    return {Specification("Slots.RAM", Readable(Slots.RAM)), Specification("Slots.GPU", Readable(Slots.GPU)),
            Specification("Slots.SATA", Readable(Slots.SATA)), Specification("Slots.M2", Readable(Slots.M2)), PowerSpecification()};
}

}
