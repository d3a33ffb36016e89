#pragma once

#include "screens/catalogue/ComputerItemKeeper.h"
#include "screens/catalogue/HWButtonBase.h"

namespace Wirecat {

// A part in the album.
class CollectionItemKeeper : public ComputerItemKeeper<CollectionItemKeeper> {
public:
    explicit CollectionItemKeeper(ItemPointer item);

    // Whether the player has ever had one.
    const bool IsFound;
};

// Its tile.
class CollectionHWButton : public HWButtonBase<CollectionItemKeeper> {
public:
    void Set(std::shared_ptr<CollectionItemKeeper> itemKeeper) override;
};

}
