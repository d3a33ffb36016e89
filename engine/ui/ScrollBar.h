#pragma once

#include "engine/ui/ScrollView.h"

namespace Engine {

// Shows how much of a scroll view's content is seen and where, and takes hold of it. It is there only while there is anything
// to scroll. It stands upright, unless the view scrolls sideways only.
class ScrollBar : public Component {
public:
    static void Members(auto& type) { type.Field("view", &ScrollBar::_view).Field("thumb", &ScrollBar::_thumb); }

protected:
    void OnLateUpdate() override;
    bool OnPointerDown(const Pointer&) override { return true; }
    bool OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    // A length along the bar.
    float Along(Vec2 size) const { return _view->Vertical ? size.Y : size.X; }

    Ref<ScrollView> _view;
    Ref<GameObject> _thumb;
    Vec2 _dragStart, _dragOffset;
};

}
