#pragma once

#include "Core/Costs/Cost.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Wirecat {

// An amount of a currency, such as a price on a key.
class CurrencyTransactionView : public Component {
public:
    void Init(const Core::UserSystem::CurrencyTransaction& currencyTransaction);
    // Shows whatever is asked for.
    void Init(const Core::CostSystem::Cost& cost);
    void SetValueColor(Color color) { _value->SetTint(color); }

    static void Members(auto& type) {
        type.Field("_icon", &CurrencyTransactionView::_icon).Field("_value", &CurrencyTransactionView::_value);
    }

private:
    Ref<Image> _icon;
    Ref<Label> _value;
};

}
