/*
 * Decides whether a cooler goes into a computer and words its facts for display. FitsInto needs a
 * board and asks IsCompatibleWith about it, then about the processor if there is one, and merges
 * the answers. A cooler lists several sockets, and one match is enough.
 */
#include "Core/Catalogue/Cooler.h"

#include "Core/Catalogue/CPU.h"
#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/Motherboard.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

std::string Cooler::SocketsDisplay() const { return Text::Join(Socket, ", "); }

FitResult Cooler::FitsInto(const IComputerItemsGetter& computer, int) const {
    if (computer.HasItem<Cooler>()) return FitResult::Refused(ComputerError::Physical("Cooler is already inserted", "cooler_is_inserted"));
    const auto board = computer.GetItem<Motherboard>();
    if (!board) return FitResult::Refused(ComputerError::NoMotherboard());

    FitResult fit = IsCompatibleWith(*board);
    // Both answers are joined, so a cooler that suits neither the board nor the processor is
    // refused with two reasons.
    if (const auto processor = computer.GetItem<CPU>()) return fit.Add(IsCompatibleWith(*processor));
    // A warning leaves the board's answer as it is: a match still fits, a refusal stays one.
    return fit.Warn(ComputerError::Logical("CPU is missing, but you can go on.", "cpu_missing"));
}

FitResult Cooler::IsCompatibleWith(const ComputerItem& item) const {
    const auto* board = dynamic_cast<const Motherboard*>(&item);
    const auto* processor = dynamic_cast<const CPU*>(&item);
    if (!board && !processor) return {false};
    // After the check above at least one pointer is set, so the processor is read only when there
    // is no board.
    const std::string& socket = board ? board->Socket : processor->Socket;
    // A cooler with an empty list fits on nothing.
    if (std::ranges::find(Socket, socket) != Socket.end()) return {};
    // ToText splits the joined list at ", " again, so it must keep that separator.
    return FitResult::Refused(ComputerError::Physical("Incompatible socket. Need: `" + SocketsDisplay() + "`. Got: `" + socket + "`.",
                                                      "incompatible_socket", {socket, SocketsDisplay()}));
}

OrderedMap<std::string, std::string> Cooler::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/compatibility", SocketsDisplay());
    fields.Add("ITEMS_INFO/fan_count", Readable(FanCount));
    fields.Add("ITEMS_INFO/fan_rpm", Readable(RPM));
    fields.Add("ITEMS_INFO/thermal_conduction", Readable(TDP));
    fields.Add("ITEMS_INFO/power", Readable(PowerConsumption()));
    return fields;
}

std::vector<std::pair<int, std::string>> Cooler::GetSpecialTexts() const {
    // The key is in lower case, so "Water" and "water" both give "ITEMS_INFO/water".
    return {{2, QuelvoLocalization::Translate("ITEMS_INFO/" + Text::Lower(Type))}, {3, Readable(RPM)}};
}

OrderedMap<std::string, std::string> Cooler::GetSpecifications() const {
    return {Specification("Sockets", SocketsDisplay()), Specification("FanCount", Readable(FanCount)), PowerSpecification()};
}

}
