#pragma once

#include "screens/building/visuals/ItemVisualPlacementHandler.h"

namespace Wirecat {

// Shows what the player has chosen in the open computer: a part by a rim, a free slot by what would sit there. There is only ever
// one of them.
class CategoriesHighlighter {
public:
    // Either may be null.
    void HighLight(Core::Databases::ItemCategory category, const ItemVisualPlacementHandler* outlined, GameObject* place);
    void TurnOff();

private:
    Ref<const ItemVisualPlacementHandler> _outlined;
    Ref<GameObject> _free;
};

}
