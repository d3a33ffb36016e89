/*
 * Sorts a computer's parts into typed places in one pass, looking each up in the catalogue. A kind
 * that has a single place keeps the last part found; the others grow a list.
 */
#include "Core/Computer/InstalledComponents.h"

namespace Wirecat::Core::ComputerSystem::Software {

using namespace Databases;

InstalledComponents::InstalledComponents(const Computer& computer, const ComputerItemsDb& db) {
    for (const Computer::Reference& reference : computer.Items) {
        const auto item = db[*reference];
        if (!item || item->Category() == ItemCategory::ThermalGrease) continue;
        AllItems.push_back({reference, item});
        // The cast isn't checked. It holds only because each case below passes a place whose type
        // fits the category.
        const auto put = [&]<class T>(InstalledItem<T>& place) { place = {reference, std::static_pointer_cast<const T>(item)}; };
        switch (item->Category()) {
        case ItemCategory::Case:
            put(PCCase);
            break;
        case ItemCategory::Motherboard:
            put(Motherboard);
            break;
        case ItemCategory::CPU:
            put(CPU);
            break;
        case ItemCategory::RAM:
            put(RAMs.emplace_back());
            break;
        case ItemCategory::GPU:
            put(GPUs.emplace_back());
            break;
        case ItemCategory::SATA:
            // A drive goes into two lists, once as its own kind and once as a plain Drive.
            put(SATAs.emplace_back());
            put(Drives.emplace_back());
            break;
        case ItemCategory::M2:
            put(M2s.emplace_back());
            put(Drives.emplace_back());
            break;
        case ItemCategory::Cooler:
            put(Cooler);
            break;
        // Whatever has no case of its own is taken for a power supply, so a new category needs a
        // case above.
        default:
            put(PowerSupply);
        }
    }
}

}
