/*
 * Opens a sheet with the customer's face, name and full description, and closes it from either the
 * backdrop or the close button.
 */
#include "screens/orders/ShowAllOrderText.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void ShowAllOrderText::Open(const Core::Orders::Order& order) {
    auto* sheet = PrefabsService::OpenUI<ShowAllOrderText>("ShowAllOrderText", PrefabType::Global);
    // An order without a customer gives an empty name, which is shown as it is instead of being
    // looked up as a translation key.
    const std::string name = order.ClientInfo ? order.ClientInfo->Name : "";
    sheet->face->SetSprite(AssetsService::GetCustomer(name));
    sheet->characterName->SetText(name.empty() ? "" : QuelvoLocalization::Translate(name));
    sheet->description->SetText(Core::Orders::OrderExtensions::GetTranslatedDescription(order, Core::Orders::Catalogues::Loaded()));
}

void ShowAllOrderText::OnStart() {
    StartAnim();
    // The sheet is destroyed only when the closing animation has ended.
    for (const Ref<Button>& button : {backdrop, closeBtn}) button->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
}

}
