#pragma once

#include "engine/ui/LayoutGroup.h"
#include "foundation/Names.h"

namespace Wirecat {

// A grid in which two children that share a row stand at its ends.
class CustomGridLayoutGroup : public Grid {
public:
    static void Members(auto& type) { Grid::Members(type); }

protected:
    Vec2 Arrange(std::vector<Child>& children, Vec2 room, bool place) const override {
        if (children.size() != 2 || !std::isfinite(room.X) || ColumnsIn(room.X, Cell.X, Gap.X) < 2)
            return Grid::Arrange(children, room, place);
        if (place) {
            Put(children.front(), {0, 0}, Cell);
            Put(children.back(), {room.X - Cell.X, 0}, Cell);
        }
        return {room.X, Cell.Y};
    }
};

}
