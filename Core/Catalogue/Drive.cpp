/*
 * Decides whether a drive can go into a computer and turns its data into texts for the player.
 * FitsInto looks at the whole computer and relies on IsCompatibleWith, which looks at the board
 * alone. Both work for either kind of drive because SATA and M2 answer CountSlots, SlotName and
 * SlotKey.
 */
#include "Core/Catalogue/Drive.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/Motherboard.h"
#include "engine/values/Format.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

FitResult Drive::FitsInto(const IComputerItemsGetter& computer, int slot) const {
    const auto board = computer.GetItem<Motherboard>();
    // The checks below all need a board, so without one this is the sole refusal.
    if (!board) return FitResult::Refused(ComputerError::NoMotherboard());
    FitResult fit = IsCompatibleWith(*board);
    if (computer.IsSlotBusy(Category(), slot)) fit.Refuse(ComputerError::BusySlot());
    // Category() is the concrete kind, while Drive::Kind would cover both. With two SATA drives
    // and one M.2 drive installed, a SATA drive counts 2 here, not 3.
    const int count = computer.Count(Category()), slots = CountSlots(*board);
    // With four slots and four drives installed, 4 >= 4 refuses a fifth.
    if (count >= slots) {
        fit.Refuse(ComputerError::Physical(
            Format("Not enough {0} slots. Slots count: {1}. Already installed count: {2}", SlotName(), slots, count),
            "not_enough_" + SlotKey() + "_slots", {Readable(slots), Readable(count)}));
    }
    return fit;
}

FitResult Drive::IsCompatibleWith(const ComputerItem& item) const {
    const auto* board = dynamic_cast<const Motherboard*>(&item);
    // An item that isn't a board makes the cast null and gets {false}, with no error to explain
    // it.
    if (!board) return {false};
    if (CountSlots(*board) > 0) return {};
    return FitResult::Refused(ComputerError::Physical("No " + SlotName() + " slots.", "no_" + SlotKey() + "_slots"));
}

OrderedMap<std::string, std::string> Drive::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/capacity", Readable(Capacity));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    return fields;
}

OrderedMap<std::string, std::string> SATA::VisualizeFields() const {
    auto fields = Drive::VisualizeFields();
    fields.Add("ITEMS_INFO/type", NameOf(Type));
    return fields;
}

std::vector<std::pair<int, std::string>> SATA::GetSpecialTexts() const { return {{2, NameOf(Type)}, {3, Readable(Capacity)}}; }

int SATA::CountSlots(const Motherboard& board) const { return board.Slots.SATA; }

OrderedMap<std::string, std::string> M2::VisualizeFields() const {
    auto fields = Drive::VisualizeFields();
    // M2 has no Type member, so this text is fixed.
    fields.Add("ITEMS_INFO/type", "SSD");
    fields.Add("ITEMS_INFO/form_factor", "M.2");
    return fields;
}

std::vector<std::pair<int, std::string>> M2::GetSpecialTexts() const { return {{2, "SSD M.2"}, {3, Readable(Capacity)}}; }

int M2::CountSlots(const Motherboard& board) const { return board.Slots.M2; }

}
