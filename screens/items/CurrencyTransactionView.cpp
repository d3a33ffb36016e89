/*
 * Shows an amount of one currency: its name picks the icon, and the number is written without
 * decimals.
 */
#include "screens/items/CurrencyTransactionView.h"

#include "screens/items/AssetsService.h"

namespace Wirecat {

void CurrencyTransactionView::Init(const Core::UserSystem::CurrencyTransaction& currencyTransaction) {
    _icon->SetSprite(AssetsService::GetSpriteByGroup("currency", currencyTransaction.CurrencyName));
    _value->SetText(Format("{0:N0}", currencyTransaction.Amount));
}

}
