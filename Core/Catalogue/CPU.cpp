#include "Core/Catalogue/CPU.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/Motherboard.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

FitResult CPU::FitsInto(const IComputerItemsGetter& computer, int) const {
    if (computer.HasItem<CPU>()) return FitResult::Refused(ComputerError::Physical("CPU is already inserted", "cpu_is_inserted"));
    if (const auto board = computer.GetItem<Motherboard>()) return IsCompatibleWith(*board);
    return FitResult::Refused(ComputerError::NoMotherboard());
}

FitResult CPU::IsCompatibleWith(const ComputerItem& item) const {
    const auto* board = dynamic_cast<const Motherboard*>(&item);
    if (!board) return {false};
    if (Socket == board->Socket) return {};
    return FitResult::Refused(ComputerError::Physical("Incompatible socket. Need: `" + board->Socket + "`. Got: `" + Socket + "`.",
                                                      "incompatible_socket", {board->Socket, Socket}));
}

OrderedMap<std::string, std::string> CPU::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    // No processor is lit, so its socket takes the place of the light.
    fields.Remove("ITEMS_INFO/rgb");
    fields.Add("ITEMS_INFO/socket", Socket);
    fields.Add("ITEMS_INFO/core_count", std::to_string(CoreCount));
    fields.Add("ITEMS_INFO/thread_count", std::to_string(ThreadCount));
    fields.Add("ITEMS_INFO/core_clock", CoreClock.ToText());
    fields.Add("ITEMS_INFO/boost_clock", BoostClock.ToText());
    fields.Add("ITEMS_INFO/integrated_graphics", IntegratedGraphics);
    fields.Add("ITEMS_INFO/thermal_conduction", TDP.ToText());
    fields.Add("ITEMS_INFO/power", PowerConsumption().ToText());
    return fields;
}

std::vector<std::pair<int, std::string>> CPU::GetSpecialTexts() const {
    return {{1, Socket}, {3, QuelvoLocalization::Translate("ITEMS_INFO/cores", {std::to_string(CoreCount)})}, {0, CoreClock.ToText()}};
}

OrderedMap<std::string, std::string> CPU::GetSpecifications() const {
    return {Specification("ThreadCount", std::to_string(ThreadCount)), Specification("CoreClock", CoreClock.ToText()),
            Specification("BoostClock", BoostClock.ToText()), PowerSpecification()};
}

}
