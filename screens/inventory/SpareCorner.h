#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// A picture in the corner of a page, seen while the list that it shares the page with ends above it or beside it, and while nothing
// else has come instead of the list.
class SpareCorner : public Component {
public:
    static void Members(auto& type) { type.Field("_list", &SpareCorner::_list).Field("_instead", &SpareCorner::_instead); }

protected:
    void OnLateUpdate() override {
        if (!_list) return;
        const Rect list = _list->Transform.RootRect(), corner = Object()->Transform.RootRect();
        const bool isListShort = list.Bottom() <= corner.Y || list.Right() <= corner.X;
        GetComponent<Image>()->SetEnabled(isListShort && !(_instead && _instead->IsActive()));
    }

private:
    Ref<GameObject> _list, _instead;
};

}
