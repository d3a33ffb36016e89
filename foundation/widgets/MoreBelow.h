#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "foundation/Names.h"

namespace Wirecat {

// At the lower edge of a scroll view on paper: a sign that it goes on below, for as long as it does. Pressed, it leads there.
class MoreBelow : public Component {
public:
    static void Members(auto& type) { type.Field("view", &MoreBelow::_view).Field("sign", &MoreBelow::_sign); }

protected:
    void OnStart() override {
        // Lying in the view, it leaves the wheel and drags to it.
        if (_view) Object()->SetParent(_view->Object());
        _sign->OnClick.Add(this, [this] { _view->GlideTo(_view->Range()); });
    }
    void OnLateUpdate() override { _sign->Object()->SetActive(_view && _view->Offset().Y + 1 < _view->Range().Y); }

private:
    Ref<ScrollView> _view;
    Ref<Button> _sign;
};

}
