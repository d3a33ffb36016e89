#pragma once

#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/telemetry/PaymentInfo.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/building/component-selection/BuildingInventoryKeeper.h"

namespace Wirecat {

// The bill for parts that were built in before they were paid:
//
//     PrefabsService::OpenUI<FinishPanel>("FinishPanel", PrefabType::Local)->Set(parts);
class FinishPanel : public CBehaviour {
public:
    using Reference = BuildingInventoryKeeper::Reference;

    // It was paid, with the amount.
    Event<float> OnConfirm;

    void Set(const std::vector<Reference>& items);

    static void Members(auto& type) {
        type.Field("itemPlace", &FinishPanel::itemPlace)
            .Field("payButton", &FinishPanel::payButton)
            .Field("closeBtn", &FinishPanel::closeBtn)
            .Field("payButtonCount", &FinishPanel::payButtonCount);
    }

protected:
    void OnCreate() override;
    void OnStart() override { AddToPanelsPool(); }

private:
    void Pay();

    Ref<GameObject> itemPlace;
    Ref<Button> payButton, closeBtn;
    Ref<Label> payButtonCount;
    int totalPrice = 0;
    // The reports want to know what was spent on each kind of part.
    std::vector<std::pair<Core::UserSystem::CurrencyTransaction, PaymentInfo>> _eventLogs;
};

}
