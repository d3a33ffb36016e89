#pragma once

#include "engine/ui/CanvasGroup.h"
#include "screens/catalogue/HWButtonBaseView.h"

namespace Wirecat {

// A part that is new in the shop, under a lock that springs open.
class LVLUpHWButton : public HWButtonBaseView {
public:
    void Unlock();

    static void Members(auto& type) {
        type.Field("lockCanvasGrp", &LVLUpHWButton::lockCanvasGrp)
            .Field("shackle", &LVLUpHWButton::_shackle)
            .Field("scraps", &LVLUpHWButton::_scraps);
    }

private:
    Ref<CanvasGroup> lockCanvasGrp;
    Ref<GameObject> _shackle;
    // What flies when it opens. Each lies where it flies to.
    std::vector<Ref<GameObject>> _scraps;
};

}
