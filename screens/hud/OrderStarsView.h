#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The stars that orders have brought in. New ones fly there before they count.
class OrderStarsView : public Component {
public:
    static void Members(auto& type) { type.Field("_value", &OrderStarsView::_value).Field("_icon", &OrderStarsView::_icon); }

protected:
    void OnStart() override;

private:
    void Show(float stars);

    Ref<Label> _value;
    Ref<Image> _icon;
};

}
