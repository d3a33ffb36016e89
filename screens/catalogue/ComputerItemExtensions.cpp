/*
 * Picks the few facts that are shown about a part by trying its concrete class with dynamic_cast,
 * one kind after another. GetSpecial has its own answer for processors, coolers and cases, and
 * otherwise takes the first entry of GetSpecialText. For an item without a manufacturer, all three
 * functions return nothing.
 */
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

// The first fact of a list matters most, because GetSpecial may return it alone.
std::vector<std::string> GetSpecialText(const ComputerItem& item) {
    if (IsForgotten(item)) return {};
    if (const auto* cpu = dynamic_cast<const CPU*>(&item))
        return {Readable(cpu->CoreClock), QuelvoLocalization::Translate("ITEMS_INFO/cores", {Readable(cpu->CoreCount)})};
    if (const auto* gpu = dynamic_cast<const GPU*>(&item)) return {Readable(gpu->Memory), Readable(gpu->CoreClock)};
    if (const auto* ram = dynamic_cast<const RAM*>(&item)) return {Readable(ram->Capacity), Readable(ram->MemoryClock)};
    if (const auto* cooler = dynamic_cast<const Cooler*>(&item)) return {Readable(cooler->RPM)};
    if (const auto* sata = dynamic_cast<const SATA*>(&item)) return {Readable(sata->Capacity), NameOf(sata->Type)};
    if (const auto* m2 = dynamic_cast<const M2*>(&item)) return {Readable(m2->Capacity), QuelvoLocalization::Translate("ITEM_CATEGORY/m2")};
    if (const auto* board = dynamic_cast<const Motherboard*>(&item)) return {board->Socket, board->MemoryType};
    // front() needs a filled list, so a case without form factors goes on to the empty answer at
    // the end.
    if (const auto* pcCase = dynamic_cast<const PCCase*>(&item); pcCase && !pcCase->FormFactor.empty()) return {pcCase->FormFactor.front()};
    if (const auto* supply = dynamic_cast<const PowerSupply*>(&item)) return {Readable(supply->Wattage)};
    return {};
}

std::string GetSpecial(const ComputerItem& item) {
    if (IsForgotten(item)) return "";
    // The first fact of a processor would be its clock, and that of a cooler its speed; here the
    // socket and the TDP are given instead.
    if (const auto* cpu = dynamic_cast<const CPU*>(&item)) return cpu->Socket;
    if (const auto* cooler = dynamic_cast<const Cooler*>(&item)) return Readable(cooler->TDP);
    if (const auto* pcCase = dynamic_cast<const PCCase*>(&item)) return pcCase->FormFactorsDisplay();
    // Memory and drives thus answer with their capacity, a graphics card with its memory and a
    // board with its socket. Changing the order in GetSpecialText changes these answers too.
    const std::vector<std::string> facts = GetSpecialText(item);
    return facts.empty() ? "" : facts.front();
}

}
