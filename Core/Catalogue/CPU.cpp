/*
 * Decides whether a processor goes into a computer and words its facts for display. CanBeInserted
 * of the base class calls FitsInto, which looks at the computer as a whole and passes its board on
 * to IsCompatibleWith, where the sockets are compared. The display methods read only the
 * processor's own members.
 */
#include "Core/Catalogue/CPU.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/Motherboard.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

FitResult CPU::FitsInto(const IComputerItemsGetter& computer, int) const {
    // This comes before the look at the board, so a computer that already has a processor gives
    // this one reason, even if the sockets differ too.
    if (computer.HasItem<CPU>()) return FitResult::Refused(ComputerError::Physical("CPU is already inserted", "cpu_is_inserted"));
    if (const auto board = computer.GetItem<Motherboard>()) return IsCompatibleWith(*board);
    return FitResult::Refused(ComputerError::NoMotherboard());
}

FitResult CPU::IsCompatibleWith(const ComputerItem& item) const {
    const auto* board = dynamic_cast<const Motherboard*>(&item);
    if (!board) return {false};
    if (Socket == board->Socket) return {};
    // The other part's socket is the first argument and the processor's own the second. Cooler
    // keeps the same order, as both use the same text.
    return FitResult::Refused(ComputerError::Physical("Incompatible socket. Need: `" + board->Socket + "`. Got: `" + Socket + "`.",
                                                      "incompatible_socket", {board->Socket, Socket}));
}

OrderedMap<std::string, std::string> CPU::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    // Processors have no lights, so the socket is listed in place of "RGB".
    fields.Remove("ITEMS_INFO/rgb");
    fields.Add("ITEMS_INFO/socket", Socket);
    fields.Add("ITEMS_INFO/core_count", Readable(CoreCount));
    fields.Add("ITEMS_INFO/thread_count", Readable(ThreadCount));
    fields.Add("ITEMS_INFO/core_clock", Readable(CoreClock));
    fields.Add("ITEMS_INFO/boost_clock", Readable(BoostClock));
    // "None" is swapped for the key of a text, while the name of real graphics goes out as it
    // stands.
    fields.Add("ITEMS_INFO/integrated_graphics", IntegratedGraphics == "None" ? "ITEMS_INFO/no_graphics" : IntegratedGraphics);
    fields.Add("ITEMS_INFO/thermal_conduction", Readable(TDP));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    return fields;
}

std::vector<std::pair<int, std::string>> CPU::GetSpecialTexts() const {
    // The numbers choose backgrounds and say nothing about order: the socket comes first with
    // background 1, the clock last with 0.
    return {{1, Socket}, {3, QuelvoLocalization::Translate("ITEMS_INFO/cores", {Readable(CoreCount)})}, {0, Readable(CoreClock)}};
}

OrderedMap<std::string, std::string> CPU::GetSpecifications() const {
    return {Specification("ThreadCount", Readable(ThreadCount)), Specification("CoreClock", Readable(CoreClock)),
            Specification("BoostClock", Readable(BoostClock)), PowerSpecification()};
}

}
