/*
 * Fills the order page afresh each time the book shows it, from the order that is on the bench at
 * that moment.
 */
#include "screens/building/guide-book/OrderInfoPage.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/building/BuildingUIController.h"
#include "screens/building/guide-book/GuideBook.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void OrderInfoPage::OnCreate() { GetComponent<GuideBookCategooryInfo>()->OnShown.Add(this, &OrderInfoPage::ShowOrder); }

void OrderInfoPage::ShowOrder() {
    const auto* bench = BuildingUIController::Instance.Get();
    // No bench and no order are treated alike: both leave only the empty panel.
    const auto order = bench ? bench->GetCurrentOrder() : nullptr;
    noOrderPanel->SetActive(!order);
    orderPanel->SetActive(order != nullptr);
    if (!order) return;
    // An order without client info goes on with an empty name.
    const std::string customer = order->ClientInfo ? order->ClientInfo->Name : "";
    _face->SetSprite(AssetsService::GetCustomer(customer));
    _customer->SetText(QuelvoLocalization::Translate(customer));
    _story->SetText(Core::Orders::OrderExtensions::GetTranslatedDescription(*order, Core::Orders::Catalogues::Loaded()));
    // The bench needs no second check, since an order can only have come from it.
    _requirementsPlace->Init(*order, bench->GetCurrentPC().Computer().get());
}

}
