/*
 * Shows one order as a line with a count and folds its list of wishes in and out. Init stores the
 * order and the computer and starts folded; ShowCount reads both afresh, so it can be repeated
 * after each change. The line, the fold button and, with _givesWay, a press elsewhere lead to
 * OnActionBtnClick, which flips isToggled and animates the list.
 */
#include "screens/building/PinController.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrdersData.h"
#include "Core/User/User.h"
#include "engine/app/PointerInput.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void PinController::OnCreate() {
    actionBtn->OnClick.Add(this, &PinController::OnActionBtnClick);
    _fold->OnClick.Add(this, &PinController::HideBigPanel);
    if (_givesWay) {
        PointerInput::Instance->OnPress.Add(this, [this](const GameObject* hit) {
            // Presses within the pin are left to its own buttons. A null hit counts as elsewhere
            // and folds the list too.
            if (!isToggled && !(hit && hit->IsWithin(*Object()))) actionBtn->Press();
        });
    }
    Core::UserSystem::User::Instance->OrdersData2->OnOrderCollect.Add(this, [this](const Pointer& collected) {
        // Compares the orders themselves and not the pointers, so the collected one may be another
        // object than the one held here.
        if (!_order || !(*_order == *collected)) return;
        _order = nullptr;
        Object()->SetActive(false);
    });
}

void PinController::Init(const Pointer& order, std::shared_ptr<const Core::ComputerSystem::Computer> pc) {
    _order = order;
    _pc = std::move(pc);
    Object()->SetActive(true);
    const std::string customer = order->ClientInfo ? order->ClientInfo->Name : "";
    _face->SetSprite(AssetsService::GetCustomer(customer));
    if (_customer) _customer->SetText(QuelvoLocalization::Translate(customer));
    ShowCount();
    requirementsPlace->Init(*order, _pc.get());
    isToggled = true;
    requirementsPlace->Object()->SetActive(false);
}

void PinController::ShowCount() const {
    if (!_order) return;
    const auto catalogues = Core::Orders::Catalogues::Loaded();
    const auto& wishes = _order->Requirements;
    const auto met = std::ranges::count_if(wishes, [&](const auto& wish) { return wish->IsMetBy(*_order, _pc.get(), catalogues); });
    const bool areAllMet = met == std::ssize(wishes);
    std::vector<Core::Databases::ItemCategory> missing;
    // Asked only when all wishes are met and there is a computer: with 2 of 3 met, the line shows
    // that count and says nothing about parts. An order without wishes counts as all met, 0 of 0.
    if (areAllMet && _pc) missing = _order->GetMissingParts(*_pc, catalogues);
    _tick->SetActive(areAllMet && missing.empty());
    _count->SetText(missing.empty() ? QuelvoLocalization::Translate("BUILDING_MENU/wishes_met", {Readable(met), Readable(wishes.size())})
                                    : QuelvoLocalization::Translate("BUILDING_MENU/part_missing",
                                                                    {QuelvoLocalization::Translate(TranslationKeyOf(missing.front()))}));
}

void PinController::HideBigPanel() {
    // The check is needed because OnActionBtnClick only flips the state and would open a folded
    // list.
    if (!isToggled) OnActionBtnClick();
}

void PinController::OnActionBtnClick() {
    isToggled = !isToggled;
    btnIcon->SetText(isToggled ? "chevron-down" : "chevron-up");
    actionBtn->SetInteractable(false);
    GameObject* list = requirementsPlace->Object();
    // Opening grows the list from no height. When closing, it stays switched on until OnComplete,
    // so that its shrinking is seen.
    if (!isToggled) list->Transform.SetScale({1, 0});
    list->SetActive(true);
    Tween::Scale(list, Vec2{1, isToggled ? 0.0f : 1.0f}, animationDuration)
        .Ease(isToggled ? Easing::InCubic : Easing::OutBack)
        .OnComplete([this, list] {
            list->SetActive(!isToggled);
            actionBtn->SetInteractable(true);
        });
}

}
