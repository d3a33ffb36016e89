#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// A picture in the corner of a page, seen while the list that it shares the page with ends above it or beside it.
class SpareCorner : public Component {
public:
    static void Members(auto& type) { type.Field("_list", &SpareCorner::_list); }

protected:
    void OnLateUpdate() override {
        if (!_list) return;
        const Rect list = _list->Transform.RootRect(), corner = Object()->Transform.RootRect();
        GetComponent<Image>()->SetEnabled(list.Bottom() <= corner.Y || list.Right() <= corner.X);
    }

private:
    Ref<GameObject> _list;
};

}
