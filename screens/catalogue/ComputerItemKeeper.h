#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat {

// A part in a list of parts, between its tile and the screen that owns the list: the screen makes one for each part and hears
// here of the taps on it, whichever tile shows it at that moment. `Self` is the class that derives from this.
template <class Self> class ComputerItemKeeper {
public:
    using ItemPointer = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    explicit ComputerItemKeeper(ItemPointer item) : Item(std::move(item)) {}

    const ItemPointer Item;
    Event<Self&> OnShortTap;
    Event<Self&> OnLongTap;

    void InvokeOnShortTap() { OnShortTap(static_cast<Self&>(*this)); }
    void InvokeOnLongTap() { OnLongTap(static_cast<Self&>(*this)); }
};

}
