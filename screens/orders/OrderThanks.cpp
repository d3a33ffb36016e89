/*
 * Shows a customer's face, name and thanks with a short pop, or hides itself when the order has no
 * customer name.
 */
#include "screens/orders/OrderThanks.h"

#include "engine/motion/Tween.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

namespace {

constexpr float From = 0.95f, Seconds = 0.2f;

}

void OrderThanks::Say(const Core::Orders::Order& order) {
    const std::string name = order.ClientInfo ? order.ClientInfo->Name : "";
    Object()->SetActive(!name.empty());
    if (name.empty()) return;
    _face->SetSprite(AssetsService::GetCustomer(name));
    _customer->SetText(QuelvoLocalization::Translate(name));
    // The customer's name is a translation key itself and, in lower case, part of another: "Ann"
    // would give "CUSTOMERS/ann_thanks".
    _words->SetText(QuelvoLocalization::Translate("CUSTOMERS/" + Text::Lower(name) + "_thanks"));
    Object()->Transform.SetScale({From, From});
    Tween::Scale(Object(), 1, Seconds).Ease(Easing::OutBack);
}

}
