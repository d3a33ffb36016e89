#include "screens/catalogue/ComputerItemExtensions.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::ComputerItemExtensions {

using namespace Core::Databases::ComputerItems;

namespace {

// Of a part that the catalogue no longer has nobody knows more than its kind.
bool IsForgotten(const ComputerItem& item) { return item.Manufacturer.empty(); }

}

std::string GetMaker(const ComputerItem& item) { return IsForgotten(item) ? "" : "<color=#C5E949>" + item.Manufacturer + "</color>"; }

std::vector<std::string> GetSpecialText(const ComputerItem& item) {
    if (IsForgotten(item)) return {};
    if (const auto* cpu = dynamic_cast<const CPU*>(&item))
        return {cpu->CoreClock.ToText(), QuelvoLocalization::Translate("ITEMS_INFO/cores", {std::to_string(cpu->CoreCount)})};
    if (const auto* gpu = dynamic_cast<const GPU*>(&item)) return {gpu->Memory.ToText(), gpu->CoreClock.ToText()};
    if (const auto* ram = dynamic_cast<const RAM*>(&item)) return {ram->Capacity.ToText(), ram->MemoryClock.ToText()};
    if (const auto* cooler = dynamic_cast<const Cooler*>(&item)) return {cooler->RPM.ToText()};
    if (const auto* sata = dynamic_cast<const SATA*>(&item)) return {sata->Capacity.ToText(), NameOf(sata->Type)};
    if (const auto* m2 = dynamic_cast<const M2*>(&item)) return {m2->Capacity.ToText(), QuelvoLocalization::Translate("ITEM_CATEGORY/m2")};
    if (const auto* board = dynamic_cast<const Motherboard*>(&item)) return {board->Socket, board->MemoryType};
    if (const auto* pcCase = dynamic_cast<const PCCase*>(&item); pcCase && !pcCase->FormFactor.empty()) return {pcCase->FormFactor.front()};
    if (const auto* supply = dynamic_cast<const PowerSupply*>(&item)) return {supply->Wattage.ToText()};
    return {};
}

std::string GetSpecial(const ComputerItem& item) {
    if (IsForgotten(item)) return "";
    if (const auto* cpu = dynamic_cast<const CPU*>(&item)) return cpu->Socket;
    if (const auto* cooler = dynamic_cast<const Cooler*>(&item)) return cooler->TDP.ToText();
    if (const auto* pcCase = dynamic_cast<const PCCase*>(&item)) return pcCase->FormFactorsDisplay();
    const std::vector<std::string> facts = GetSpecialText(item);
    return facts.empty() ? "" : facts.front();
}

}
