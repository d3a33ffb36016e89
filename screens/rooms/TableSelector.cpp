/*
 * Offers the computers of the active room as cards for one table, and closes again with the camera
 * going back to the room. Open hands out the one panel, and Init then fills it once: first cards
 * for free places and for computers that have no work at this table, then those to choose from.
 * ShowCards reveals them one after another, and Close undoes it all.
 */
#include "screens/rooms/TableSelector.h"

#include "Core/Locks/Locks.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "engine/motion/Animation.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/time/Waits.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

using Core::ComputerSystem::Computer;
using Core::Orders::OrderType;
using Core::UserSystem::User;

namespace {

constexpr const char* ShowCardClip = "ShowTableSelectorBtn";
constexpr const char* HideCardClip = "HideTableSelectorBtn";
constexpr float SecondsUntilCanClose = 1;

// A customer's computer belongs only on the table for what they want done.
bool IsListed(const Computer& pc, TableSelectorType type) {
    // Without an order, a computer is listed at either table. One whose order asks only for
    // Upgrade is listed at the BuildingTable, and gets an idle card at the other.
    const auto order = pc.Source == Computer::OrderSource ? User::Instance->OrdersData2->GetOrderByComputerId(pc.ID) : nullptr;
    if (!order || type == TableSelectorType::Any) return true;
    return std::ranges::count(order->Types, type == TableSelectorType::BuildingTable ? OrderType::Upgrade : OrderType::Optimize) > 0;
}

}

TableSelector* TableSelector::Open() {
    // A second call while the panel is open returns the same one.
    if (!_instance) _instance = PrefabsService::OpenUI<TableSelector>("TableSelector", PrefabType::Local);
    return _instance.Get();
}

void TableSelector::OnStart() {
    _background->OnClick.Add(this, &TableSelector::Close);
    _close->OnClick.Add(this, &TableSelector::Close);
}

void TableSelector::Init(TableSelectorType type, std::function<void()> onClose) {
    // A further Init on an open panel changes nothing, and its `onClose` is dropped.
    if (std::exchange(_isOpened, true)) return;
    _onClose = std::move(onClose);
    // Close does nothing until this has run, so a hasty second tap doesn't shut the panel at once.
    Delay(SecondsUntilCanClose, [this] { _canClose = true; });
    StartAnim();
    const bool isWorkbench = type == TableSelectorType::BuildingTable;
    _title->SetText(QuelvoLocalization::Translate(isWorkbench ? "ROOMS/workbench" : "ROOMS/os_table"));
    _sign->SetText(isWorkbench ? "wrench" : "desktop-mac");

    std::vector<std::shared_ptr<Computer>> listed;
    for (const auto& pc : (*Core::UserService::Managers().ComputerManager)[ActiveRoomHandler::Room]) {
        // A null entry is a free place, and gets an idle card as well.
        if (pc && IsListed(*pc, type))
            listed.push_back(pc);
        else
            AddIdleCard(pc.get(), type);
    }
    // One's own come first.
    std::ranges::stable_partition(listed, [](const auto& pc) { return pc->Source != Computer::OrderSource; });
    for (const auto& pc : listed) AddCard("parts/ComputerCard", pc->ID, type);
    const bool canBuild = isWorkbench && User::Instance->UnlockedSystemsData->IsUnlocked("create_pc");
    if (canBuild) AddCard("parts/NewComputerCard", {}, TableSelectorType::Any);
    _hint->SetText(QuelvoLocalization::Translate(canBuild || !listed.empty() ? "ROOMS/choose_work" : "ROOMS/no_work"));
    StartRoutine(ShowCards());
}

void TableSelector::AddIdleCard(const Computer* pc, TableSelectorType type) {
    GameObject* card = Layout::Create(pc ? "parts/OtherTableCard" : "parts/FreePlaceCard", content.Get());
    _cards.emplace_back(card);
    // A free place has neither a case nor a caption to fill in.
    if (!pc) return;
    if (const auto pcCase = pc->GetItemReference(Core::Databases::ItemCategory::Case))
        Child<Image>(*card, "Case").SetSprite(AssetsService::GetCase(std::string(pcCase->DatabaseID())));
    // The computer was turned down for this table, so the caption names the other one.
    const char* const otherTable = type == TableSelectorType::BuildingTable ? "ROOMS/for_os_table" : "ROOMS/for_workbench";
    Child<Label>(*card, "Caption").SetText(QuelvoLocalization::Translate(otherTable));
}

void TableSelector::AddCard(const char* layout, const std::string& pcId, TableSelectorType type) {
    GameObject* card = Layout::Create(layout, content.Get());
    card->GetComponent<TableSelectorBtn>()->Set(pcId, type);
    _cards.emplace_back(card);
}

Routine TableSelector::ShowCards() {
    co_await Seconds(firstDelay);
    // Goes from the back, because the cards with work were added last and are to appear first:
    // idle, A, B, new is shown as new, B, A, idle.
    for (auto card = _cards.rbegin(); card != _cards.rend(); ++card) {
        (*card)->GetComponent<Animation>()->Play(ShowCardClip);
        co_await Seconds(delay);
    }
}

void TableSelector::Close() {
    if (!_canClose) return;
    _canClose = false;
    // Let go before the animation, so that Open makes a new panel instead of returning the one
    // that is closing.
    _instance = nullptr;
    // Stops ShowCards, which could otherwise play the showing clip on cards that are already being
    // hidden.
    StopRoutines();
    for (const Ref<GameObject>& card : _cards) card->GetComponent<Animation>()->Play(HideCardClip);
    EndAnim([this] {
        DestroyMySelf();
        if (_onClose) _onClose();
    });
    const ActiveRoomHandler& rooms = *ActiveRoomHandler::Instance;
    MainCameraFocus::Instance->Focus(rooms.GetRoom(ActiveRoomHandler::Room)->FocusData());
}

}
