#include "screens/orders/ComputersOverviewInsert.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/orders/CaseButton.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::UserSystem::User;

namespace {

constexpr float PauseSeconds = 0.7f;

// The first thing that keeps it from being handed over; empty when there is none.
std::string FindFault(const Core::Orders::Order& order, const Core::ComputerSystem::Computer& computer) {
    const auto catalogues = Core::Orders::Catalogues::Loaded();
    const std::string parts = Core::Orders::OrderExtensions::NameMissingParts(order, computer, catalogues);
    if (!parts.empty()) return parts;
    const auto wish =
        std::ranges::find_if_not(order.Requirements, [&](const auto& other) { return other->IsMetBy(order, &computer, catalogues); });
    if (wish == order.Requirements.end()) return {};
    return (*wish)->Description(QuelvoLocalization::Translate((*wish)->TranslationKey()), catalogues);
}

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
    for (const Computer& computer : Core::UserService::Managers().ComputerManager->Computers()) {
        if (computer->CanSellOrDisassemble()) Add(computer, FindFault(*order, *computer));
    }
}

void ComputersOverviewInsert::InitComputers(Selection onSelectComputer) {
    _onSelectComputer = std::move(onSelectComputer);
    for (const Computer& computer : User::Instance->Inventory->Computers) {
        if (computer && computer->CanSellOrDisassemble() && computer->HasItem(ItemCategory::GPU)) Add(computer);
    }
}

void ComputersOverviewInsert::Add(const Computer& computer, const std::string& missing) {
    empty->SetActive(false);
    Layout::Create("parts/CaseButton", content.Get())->GetComponent<CaseButton>()->InitCase(computer, missing, [this, computer] {
        Choose(computer);
    });
}

void ComputersOverviewInsert::Choose(const Computer& computer) {
    // It closes at the first answer.
    if (const Selection answer = std::exchange(_onSelectComputer, {})) answer(computer);
    RmDropFromPool();
}

}
