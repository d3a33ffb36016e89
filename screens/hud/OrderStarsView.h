#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The stars that orders have brought in. New ones fly to the view that was made last before they count there; all others show them at
// once.
class OrderStarsView : public Component {
public:
    static void Members(auto& type) { type.Field("_value", &OrderStarsView::_value).Field("_icon", &OrderStarsView::_icon); }

protected:
    void OnCreate() override { _views.push_back(this); }
    void OnStart() override;
    void OnDestroy() override { std::erase(_views, this); }

private:
    void Change(float before, float now);
    void Show(float stars);

    // They stand in the order in which they were made.
    static inline std::vector<OrderStarsView*> _views;

    Ref<Label> _value;
    Ref<Image> _icon;
};

}
