/*
 * Declares a component that swaps between an order and a notice that there is none.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/orders/RequirementsPlace.h"

namespace Wirecat {

// The page of the guide book with all that the customer wishes for.
class OrderInfoPage : public Component {
public:
    static void Members(auto& type) {
        type.Field("noOrderPanel", &OrderInfoPage::noOrderPanel)
            .Field("orderPanel", &OrderInfoPage::orderPanel)
            .Field("_face", &OrderInfoPage::_face)
            .Field("_customer", &OrderInfoPage::_customer)
            .Field("_story", &OrderInfoPage::_story)
            .Field("_requirementsPlace", &OrderInfoPage::_requirementsPlace);
    }

protected:
    void OnCreate() override;

private:
    // Runs on OnShown of the GuideBookCategooryInfo that OnCreate looks up, so the two components
    // belong together.
    void ShowOrder();

    // After ShowOrder exactly one of these two is active.
    Ref<GameObject> noOrderPanel, orderPanel;
    Ref<Image> _face;
    Ref<Label> _customer, _story;
    Ref<RequirementsPlace> _requirementsPlace;
};

}
