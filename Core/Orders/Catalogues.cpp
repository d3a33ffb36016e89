/*
 * Makes a smaller catalogue with the parts that the shop sells up to a level, and leaves the full
 * one as it was.
 */
#include "Core/Orders/Catalogues.h"

namespace Wirecat::Core::Orders {

using namespace Databases;

Catalogues Catalogues::UpTo(int level) const {
    const auto sold = std::make_shared<ComputerItemsDb>(*Parts);
    const auto keepSold = [&]<class T>(ItemDatabase<T>& items) {
        std::vector<typename ItemDatabase<T>::Pointer> kept;
        // Level 5 keeps parts that open at 0 to 5; one at 6, one with a negative level and server
        // parts drop out.
        std::ranges::copy_if(items, std::back_inserter(kept),
                             [&](const auto& item) { return !item->IsServer && item->OpenLevel >= 0 && item->OpenLevel <= level; });
        items = ItemDatabase<T>(std::move(kept));
    };
    keepSold(sold->Cases);
    keepSold(sold->Motherboards);
    keepSold(sold->CPUs);
    keepSold(sold->GPUs);
    keepSold(sold->RAMs);
    keepSold(sold->Drives);
    keepSold(sold->PowerSupplies);
    keepSold(sold->Coolers);
    keepSold(sold->ThermalGreases);
    // Software isn't filtered, so the same database is shared.
    return {sold, Software};
}

}
