/*
 * Draws the computer of an order with its picture, title, status line and the buttons that fit its
 * state. Init keeps the order and the callback, then passes on to SetPCState, which redraws from
 * _order and the given computer and runs again after a choice in the chooser. The status line
 * comes from TellState when there is a computer, else from Whereabouts or a prompt to choose one.
 * SetPCState reads _order without a test, so Init has to come first, with an order that isn't
 * null.
 */
#include "screens/orders/OrderPcSelector.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/OrdersManager.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsController.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/orders/ComputersOverviewInsert.h"
#include "screens/rooms/CasePlaceInteraction.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::Databases::Interior::Room;

namespace {

// Whereabouts searches these rooms from first to last. A computer that stands in a room not listed
// here is reported as boxed or still to be brought.
constexpr std::pair<Room, const char*> Rooms[]{{Room::Attic, "GLOBAL_UI/attic"}, {Room::Office, "GLOBAL_UI/office"}};

// Shown as long as there is no computer.
constexpr const char* EmptyBox = "carton-open";

std::string CasePicture(const Core::ComputerSystem::Computer& computer) {
    const auto pcCase = computer.GetItemReference(ItemCategory::Case);
    return pcCase ? AssetsService::GetCase(std::string(pcCase->DatabaseID())) : "";
}

std::string CaseName(const Core::ComputerSystem::Computer& computer) {
    const auto pcCase = computer.GetItemReference(ItemCategory::Case);
    // The model of the case stands for the whole computer; without a case the title stays blank.
    return pcCase ? Core::Databases::ComputerItemsDb::Instance->GetItem(*pcCase)->Model : "";
}

}

void OrderPcSelector::OnCreate() {
    actionButton->OnClick.Add(this, &OrderPcSelector::SelectPC);
    // The computer is read when the button is pressed, so a later choice needs no new handler.
    _pcOverviewBtn->OnClick.Add(this, [this] { ComputerWork::ShowOverview(_selectedComputer); });
    GetComponent<Button>()->OnClick.Add(this, &OrderPcSelector::GoToPC);
}

void OrderPcSelector::Init(const std::shared_ptr<Core::Orders::Order>& order, const Computer& computer,
                           std::function<void(const Computer&)> onChangeComputer) {
    _order = order;
    _onChangeComputer = std::move(onChangeComputer);
    SetPCState(computer);
}

void OrderPcSelector::SetPCState(const Computer& computer) {
    _selectedComputer = computer;
    GetComponent<Button>()->SetInteractable(CasePlaceInteraction::Of(computer));
    // The player chooses only for an accepted order that came without a computer of its own.
    const bool isChoice = !_order->Computer && _order->IsAccepted;
    actionButton->Object()->SetActive(isChoice);
    _pcOverviewBtn->Object()->SetActive(computer && ComputerWork::ShowOverview);
    actionBtnIcon->SetText(computer ? "swap-horizontal" : "plus");
    actionText->SetText(QuelvoLocalization::Translate(computer ? "ORDERS_MENU/change_pc" : "ORDERS_MENU/choose_pc"));
    // Before the order is accepted, the customer's computer is still with them.
    const auto* shown = computer ? computer.get() : _order->Computer.get();
    icon->SetSprite(shown ? CasePicture(*shown) : EmptyBox);
    if (_order->Computer) {
        const std::string name = _order->ClientInfo ? QuelvoLocalization::Translate(_order->ClientInfo->Name) : "";
        title->SetText(QuelvoLocalization::Translate("ORDERS_MENU/customers_pc", {name}));
    } else {
        title->SetText(computer ? CaseName(*computer) : QuelvoLocalization::Translate("ORDERS_MENU/new_pc"));
    }
    if (computer)
        TellState(*computer);
    else
        Tell(_order->Computer ? Whereabouts() : QuelvoLocalization::Translate("ORDERS_MENU/order_selectPC"), "dim");
}

void OrderPcSelector::Tell(const std::string& text, const char* color) {
    info->SetText(text);
    info->SetTint(Theme::FindColor(color));
}

// The first message that applies wins, from worst to best: missing parts, an order not completed,
// parts nobody asked for, stars lost to used parts, all well. A computer that lacks a part and
// also has an unasked one is told only about the missing part.
void OrderPcSelector::TellState(const Core::ComputerSystem::Computer& computer) {
    using Core::Managers::OrdersManager;
    const auto catalogues = Core::Orders::Catalogues::Loaded();
    const std::string missing = Core::Orders::OrderExtensions::NameMissingParts(*_order, computer, catalogues);
    if (!missing.empty()) return Tell(QuelvoLocalization::Translate("ORDERS_MENU/missing_parts", {missing}), "rose-light");
    if (!_order->IsCompleted(&computer, catalogues)) {
        // An unfinished customer's computer is work in progress, so its place is told calmly; one
        // that the player chose is the wrong one.
        if (_order->Computer) return Tell(Whereabouts(), "dim");
        return Tell(QuelvoLocalization::Translate("ORDERS_MENU/order_falsePCmes"), "rose-light");
    }
    const std::string unasked = Core::Orders::OrderExtensions::NameUnaskedParts(*_order, computer, catalogues);
    if (!unasked.empty()) return Tell(QuelvoLocalization::Translate("ORDERS_MENU/unasked_parts", {unasked}), "amber");
    const auto usedParts = static_cast<int>(OrdersManager::GetUsedParts(computer).size());
    // Stars for no used parts are the full reward. If 2 used parts bring it from 5 down to 4, the
    // message gets 2, 4 and 5; if they cost nothing, both values match and all is well.
    const int full = OrdersManager::GetStars(*_order, 0), paid = OrdersManager::GetStars(*_order, usedParts);
    if (paid == full) return Tell(QuelvoLocalization::Translate("ORDERS_MENU/order_truePCmes"), "mint");
    Tell(QuelvoLocalization::Translate("ORDERS_MENU/used_parts", {Readable(usedParts), Readable(paid), Readable(full)}), "amber");
}

std::string OrderPcSelector::Whereabouts() const {
    for (const auto& [room, name] : Rooms) {
        const auto places = (*Core::UserService::Managers().ComputerManager)[room];
        const auto place = std::ranges::find(places, _selectedComputer);
        // A missing selection is skipped even if the search matched something, as a null pointer
        // could match a place that holds null. Places are counted from 1 for the player: the third
        // entry, at offset 2, is told as place 3.
        if (!_selectedComputer || place == places.end()) continue;
        return QuelvoLocalization::Translate("ORDERS_MENU/pc_place",
                                             {QuelvoLocalization::Translate(name), Readable(place - places.begin() + 1)});
    }
    // Reached only when no listed room holds the selection, so what remains is a box in the
    // inventory or a customer who has yet to bring it.
    const bool isBoxed = Core::UserSystem::User::Instance->Inventory->ComputerBoxes.Contains(_order->Computer);
    return QuelvoLocalization::Translate(isBoxed ? "ORDERS_MENU/boxed_pc" : "ORDERS_MENU/brings_pc");
}

void OrderPcSelector::GoToPC() {
    // Looked up again at the press, since the computer may have left its place after SetPCState
    // made the button pressable.
    CasePlaceInteraction* place = CasePlaceInteraction::Of(_selectedComputer);
    if (!place) return;
    // The last panel in the list is dropped before the visit. `place` was fetched beforehand, so
    // nothing of this selector is read afterwards.
    PrefabsController::Instance->Panels().back()->RmDropFromPool();
    place->Visit();
}

void OrderPcSelector::SelectPC() {
    auto* chooser = PrefabsService::OpenUI<ComputersOverviewInsert>("ComputersInsertOverview", PrefabType::Local);
    if (!chooser) return;
    // A Ref instead of a bare `this` lets the callback see that the selector is gone when the
    // answer comes. The selector redraws itself before the owner is told.
    chooser->InitComputers(_order, [self = Ref<OrderPcSelector>(this)](const Computer& computer) {
        // Whoever only looks keeps the one that they had chosen.
        if (!self || !computer) return;
        self->SetPCState(computer);
        if (self->_onChangeComputer) self->_onChangeComputer(computer);
    });
}

}
