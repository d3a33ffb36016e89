#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// A picture in the corner of a page, seen while the list beside it ends above it.
class SpareCorner : public Component {
public:
    static void Members(auto& type) { type.Field("_list", &SpareCorner::_list); }

protected:
    void OnLateUpdate() override {
        if (!_list) return;
        const Rect list = _list->Transform.RootRect();
        GetComponent<Image>()->SetEnabled(list.Y + list.Height <= Object()->Transform.RootRect().Y);
    }

private:
    Ref<GameObject> _list;
};

}
