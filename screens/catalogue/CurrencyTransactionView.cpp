#include "screens/catalogue/CurrencyTransactionView.h"

#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void CurrencyTransactionView::Init(const Core::UserSystem::CurrencyTransaction& currencyTransaction) {
    _icon->SetSprite(AssetsService::GetSpriteByGroup("currency", currencyTransaction.CurrencyName));
    _value->SetText(Format("{0:N0}", currencyTransaction.Amount));
}

}
