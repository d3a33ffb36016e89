#include "screens/orders/ComputersOverviewInsert.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/data/DeepCopy.h"
#include "engine/scene/Layout.h"
#include "screens/orders/CaseButton.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::UserSystem::User;

namespace {

constexpr float PauseSeconds = 0.7f;

}

void ComputersOverviewInsert::OnCreate() {
    for (const Ref<Button>& button : {backdrop, closeBtn}) button->OnClick.Add(this, [this] { Choose(nullptr); });
}

void ComputersOverviewInsert::OnStart() {
    AddToPanelsPool();
    Delay(PauseSeconds, [this] { computers->Interactable = true; });
}

void ComputersOverviewInsert::InitComputers(const std::shared_ptr<Core::Orders::Order>& order, Selection onSelectComputer) {
    _onSelectComputer = std::move(onSelectComputer);
    // What is tried out here is nothing to those who follow the order's wishes.
    const auto copy = DeepCopy(order);
    for (const Computer& computer : Core::UserService::Managers().ComputerManager->Computers()) {
        if (computer->CanSellOrDisassemble()) Add(computer, copy->IsCompleted(computer.get(), Core::Orders::Catalogues::Loaded()));
    }
}

void ComputersOverviewInsert::InitComputers(Selection onSelectComputer) {
    _onSelectComputer = std::move(onSelectComputer);
    for (const Computer& computer : User::Instance->Inventory->Computers) {
        if (computer && computer->CanSellOrDisassemble() && computer->HasItem(ItemCategory::GPU)) Add(computer, true);
    }
}

void ComputersOverviewInsert::Add(const Computer& computer, bool isMatching) {
    empty->SetActive(false);
    Layout::Create("parts/CaseButton", content.Get())->GetComponent<CaseButton>()->InitCase(computer, isMatching, [this, computer] {
        Choose(computer);
    });
}

void ComputersOverviewInsert::Choose(const Computer& computer) {
    // It closes at the first answer.
    if (const Selection answer = std::exchange(_onSelectComputer, {})) answer(computer);
    RmDropFromPool();
}

}
