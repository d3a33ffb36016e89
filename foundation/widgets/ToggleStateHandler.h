#pragma once

#include "engine/ui/Toggle.h"
#include "foundation/Names.h"

namespace Wirecat::Tabs {

// One tab of a kind. Put beside a toggle, it tells all who listen to its kind when it is switched on, and they show its page:
//
//     class CategoryBtn : public Tabs::ToggleStateHandler<BIOSCategory> {};
//     CategoryBtn::OnToggleSelected.Add(this, [this](auto* tab) { Show(tab->TabID()); });
template <class TTabID> class ToggleStateHandler : public Component {
public:
    static inline Event<ToggleStateHandler*> OnToggleSelected;

    TTabID TabID() const { return _tabID; }

    static void Members(auto& type) { type.Field("_tabID", &ToggleStateHandler::_tabID); }

protected:
    void OnCreate() override { GetComponent<Toggle>()->OnValueChange.Add(this, &ToggleStateHandler::OnStateChanged); }
    virtual void OnStateChanged(bool isOn) {
        if (isOn) OnToggleSelected(this);
    }

private:
    TTabID _tabID{};
};

}
