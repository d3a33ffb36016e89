#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"

namespace Wirecat {

// Says that there is nothing yet, and leads to where such things come from. What isn't there to go to isn't offered.
class NoItemsPanel : public Component {
public:
    static void Members(auto& type) {
        type.Field("playGameBtn", &NoItemsPanel::playGameBtn)
            .Field("ordersBtn", &NoItemsPanel::ordersBtn)
            .Field("storeBtn", &NoItemsPanel::storeBtn);
    }

protected:
    void OnCreate() override;

private:
    Ref<Button> playGameBtn, ordersBtn, storeBtn;
};

}
