#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// Whether the computer would run, and whether some of its parts are still to be paid.
enum class FinishButtonState { Default, Active, DefaultWithBuy, ActiveWithBuy };

// The key that ends the work at the bench. It is the thing to do next as soon as the computer would run.
class FinishBtnHandler : public Component {
public:
    void UpdateFinishButton(FinishButtonState state, std::optional<int> totalPrice = std::nullopt);

    static void Members(auto& type) {
        type.Field("_finishIcon", &FinishBtnHandler::_finishIcon)
            .Field("_descriptionFinish", &FinishBtnHandler::_descriptionFinish)
            .Field("_price", &FinishBtnHandler::_price)
            .Field("_totalPriceText", &FinishBtnHandler::_totalPriceText);
    }

protected:
    void OnCreate() override;

private:
    void ShowPrice() const;

    Ref<Label> _finishIcon, _descriptionFinish, _totalPriceText;
    // The coins and their number.
    Ref<GameObject> _price;
    bool _isActive = false;
    std::optional<int> _totalPrice;
};

}
