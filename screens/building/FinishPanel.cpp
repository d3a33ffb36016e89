/*
 * Turns a list of unpaid parts into a bill and takes the money for it. Set groups the parts by
 * kind, draws a tile for each group and leaves the total and the report entries in fields, from
 * which Pay works later; so it has to run before the key is pressed. Only when the money has been
 * withdrawn does Pay write the reports, raise OnConfirm and close the panel.
 */
#include "screens/building/FinishPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "screens/building/BuildingUIController.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::UserSystem::CurrencyTransaction;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

void FinishPanel::OnCreate() {
    payButton->OnClick.Add(this, &FinishPanel::Pay);
    closeBtn->OnClick.Add(this, &FinishPanel::RmDropFromPool);
}

void FinishPanel::Set(const std::vector<Reference>& items) {
    std::vector<std::shared_ptr<BuildingInventoryKeeper>> stacks;
    for (const Reference& part : items) {
        // Parts with the same DatabaseID share a stack: A, B, A gives two stacks, A and then B, in
        // the order in which the kinds first appear.
        const auto same =
            std::ranges::find(stacks, part->DatabaseID(), [](const auto& stack) { return std::string_view(stack->Item->ID); });
        if (same != stacks.end())
            (*same)->Add(part);
        else
            stacks.push_back(std::make_shared<BuildingInventoryKeeper>(ComputerItemsDb::Instance->GetItem(*part), true, std::vector{part}));
    }
    // What an earlier call left goes first, or a second Set would add its parts to the old bill.
    itemPlace->DestroyChildren();
    _eventLogs.clear();
    totalPrice = 0;
    for (const auto& stack : stacks) {
        const int price = stack->Item->Price * stack->Count();
        GameObject* tile = Layout::Create("parts/Tile", itemPlace.Get());
        tile->AddComponent<BuildingHwButton>()->Set(stack);
        // On a bill the price matters, so it takes the place of the points.
        Child<Label>(*tile, "Points").SetText(Format("{0:N0}", price));
        Child(*tile, "Dial").SetActive(false);
        totalPrice += price;
        _eventLogs.push_back({{CurrencyType::SOFT, static_cast<float>(price)}, {stack->Item->ID, "computer_item", stack->Count()}});
    }
    const bool canBuy = User::Instance->Wallet->HasEnough({CurrencyType::SOFT, static_cast<float>(totalPrice)});
    payButtonCount->SetText(Format("{0:N0}", totalPrice));
    payButtonCount->SetTint(Theme::FindColor(canBuy ? "legend-ginger" : "rose"));
}

void FinishPanel::Pay() {
    User& user = *User::Instance;
    bool isPaid = false;
    // The result comes out through isPaid, which is read right after, so the callback must have
    // run by the time Change returns.
    user.Change([&](auto&) {
        isPaid = user.Wallet->Subtract({CurrencyType::SOFT, static_cast<float>(totalPrice)}, "building", {"building", "buy_items"}, false);
    });
    // Nothing has been reported or confirmed yet, and the key still works, so the player can try
    // again with the same bill.
    if (!isPaid) return BuildingUIController::ShowExeptionPanel("not_enough_money");
    // A second tap must not pay again.
    payButton->SetInteractable(false);
    AudioService::PlaySound("Finish_building");
    for (const auto& [spent, info] : _eventLogs)
        EventLogsAdapter::LogVirtualCurrencySpent(spent.CurrencyName, spent.Amount, "building_finish", info);
    OnConfirm(static_cast<float>(totalPrice));
    RmDropFromPool();
}

}
