/*
 * Fills an icon and a label in one of two ways: a currency transaction is looked up by its name
 * and its amount formatted here, while a cost brings its own sprite and text.
 */
#include "screens/catalogue/CurrencyTransactionView.h"

#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void CurrencyTransactionView::Init(const Core::UserSystem::CurrencyTransaction& currencyTransaction) {
    _icon->SetSprite(AssetsService::GetSpriteByGroup("currency", currencyTransaction.CurrencyName));
    _value->SetText(Format("{0:N0}", currencyTransaction.Amount));
}

void CurrencyTransactionView::Init(const Core::CostSystem::Cost& cost) {
    const auto& [group, name] = cost.GetSpriteInfo();
    _icon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    _value->SetText(cost.GetTarget());
}

}
