/*
 * Runs the bench, where a computer is built or upgraded. GoToBench notes the computer's id and
 * loads the scene; OnStart then makes a building manager for that computer and connects it with
 * the views. What the player picks goes from the selection panel to the manager, and the manager's
 * events come back here to refresh the picture, the category buttons, the scores and the order.
 * Finish and Close are the two ways out, and both end in LoadMain, which blocks further input and
 * loads the main scene.
 */
#include "screens/building/BuildingUIController.h"

#include "Core/Computer/ComputerExtensions.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/Wallet/Wallet.h"
#include "engine/draw/Canvas.h"
#include "engine/values/Log.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/Popup.h"
#include "screens/building/BuildingCameraMover.h"
#include "screens/building/component-selection/Categories.h"
#include "screens/building/thermal-grease/TGSpreadingController.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/ActiveRoomHandler.h"

namespace Wirecat {

using Core::UserService;
using Core::ComputerSystem::Computer;
using Core::Databases::ComputerItemsDb;
using Core::Orders::Catalogues;
using Core::UserSystem::User;
namespace ComputerExtensions = Core::ComputerSystem::ComputerExtensions;

namespace {

// The part that is in the way of another one, by what the player is told.
const std::map<std::string_view, Core::Databases::ItemCategory> Obstacles{
    {"incompatible_formfactor", Core::Databases::ItemCategory::Case},
    {"incompatible_socket", Core::Databases::ItemCategory::Motherboard},
    {"incompatible_memory_type", Core::Databases::ItemCategory::Motherboard},
    {"incompatible_memory_size", Core::Databases::ItemCategory::Motherboard},
    {"unsupported_memory_amount", Core::Databases::ItemCategory::Motherboard},
    {"not_enough_power", Core::Databases::ItemCategory::PowerSupply}};

std::string PictureOf(Room room) { return room == Room::Office ? "bench-office" : "bench-room"; }

}

void BuildingUIController::GoToBench(const std::string& computerId) {
    // Kept beyond the change of scene, since InitComputerBuilder reads it once the bench has
    // started. An empty id stands for a new computer.
    EditPCId = computerId;
    // Unpacks the pictures while the old scene is being covered.
    const auto computer = UserService::Managers().ComputerManager->GetComputerById(computerId);
    Canvas& canvas = *Canvas::Instance;
    // With an unknown id only the unpacking of the computer's pictures is skipped. The scene still
    // loads, and InitComputerBuilder deals with the id.
    if (computer) {
        VisualPCBuilder::Prepare(*computer);
        for (const Reference& part : computer->Items) canvas.Prepare(canvas.Find(AssetsService::GetIcon(std::string(part->DatabaseID()))));
    }
    for (const std::string& picture : {PictureOf(ActiveRoomHandler::Room), std::string("bench-shadow"), std::string("ui-pane-")})
        canvas.Prepare(picture);
    SceneService::LoadScene(Scene::Building).Forget();
}

void BuildingUIController::OnStart() {
    _room = ActiveRoomHandler::Room;
    _bg->SetName(PictureOf(_room));
    // The order matters: InitPanels hands the manager's computer to the views, and
    // OnComputerChanged below needs both the manager and the category buttons that InitPanels sets
    // up.
    InitComputerBuilder();
    InitPanels();
    _visualPCBuilder->SetPC(_computerBuilder->Computer(), false);
    OnComputerChanged();
    UpdateButtons();
    EventLogsAdapter::LogEvent(IsNew() ? BuildingTags::BuildingStart : BuildingTags::UpgradeStart, StateForReports());
    _startTime = Clock::RealNow();
    // Warns at the beginning, and not only when the work is done.
    if (IsNew() && !UserService::Managers().ComputerManager->HasFreePlaces()) ShowExeptionPanel("room_no_free_pc_space");
}

void BuildingUIController::InitComputerBuilder() {
    auto& computers = *UserService::Managers().ComputerManager;
    // An empty id and an unknown one both lead to a new, empty computer, but only the unknown one
    // is logged as an error.
    const auto edited = EditPCId.empty() ? nullptr : computers.GetComputerById(EditPCId);
    if (!edited && !EditPCId.empty()) Log::Error("The player has no computer \"" + EditPCId + "\" to work on");
    _computerBuilder = std::make_unique<BuildingManager>(edited ? *edited : Computer(), *User::Instance, computers);

    // The views change in answer to the manager's events and not where the player's wish is passed
    // on, so they follow whatever the manager reports. The part leaves the picture before PointAt,
    // so that the highlight is set on the computer as it is without it.
    _computerBuilder->OnItemRemoved.Add(this, [this](const Reference& part, const auto&, int slot) {
        AudioService::PlaySound("PC_Detail_Remove");
        _visualPCBuilder->RemoveItem(part);
        PointAt(part->Category(), slot);
        _componentSelectionPanel->OnItemRemoved(part->Category(), slot);
        ShowParts(part->Category());
    });
    _computerBuilder->OnItemInserted.Add(this, [this](const Reference& part, const auto& item, int slot) {
        AudioService::PlaySound("PC_Detail_Insert");
        _visualPCBuilder->InsertItem(part, false);
        PointAt(part->Category(), slot);
        _componentSelectionPanel->OnItemInserted(part->Category(), slot, item);
        ShowParts(part->Category());
    });
    _computerBuilder->OnComputerChanged.Add(this, &BuildingUIController::OnComputerChanged);
    // Changes in the two stocks of parts go straight to the selection panel; nothing else here
    // listens to them.
    _computerBuilder->Items().CollectionChanged.Add(
        this, [this](const auto& change) { _componentSelectionPanel->OnInventoryItemsChanged(change); });
    _computerBuilder->UsedItems().CollectionChanged.Add(
        this, [this](const auto& change) { _componentSelectionPanel->OnUsedInventoryItemsChanged(change); });
}

void BuildingUIController::InitPanels() {
    _closeBtn->OnClick.Add(this, &BuildingUIController::Close);
    _finish->GetComponent<Button>()->OnClick.Add(this, &BuildingUIController::Finish);
    _noCase->OnClick.Add(this, [this] { OpenCategory(ItemCategory::Case); });

    const auto order = GetCurrentOrder();
    // Called without an order too: the view then hides itself, and UpdatePanel returns at once.
    // The pin is set up only when there is an order.
    _requirementView->Init(order, _computerBuilder->Computer());
    if (order) _pin->Init(order, _computerBuilder->Computer());

    _componentSelectionPanel->OnItemChange.Add(this, &BuildingUIController::TryChangeItem);
    _componentSelectionPanel->OnItemRemove.Add(this, &BuildingUIController::RemoveItem);
    _componentSelectionPanel->OnCategorySwitch.Add(this, [](ItemCategory category) { OnCategorySwitch(category); });
    _componentSelectionPanel->OnThermalGrease.Add(this, &BuildingUIController::OpenThermalGrease);
    _componentSelectionPanel->OnSlotSelected.Add(this, [this](ItemCategory category, int slot) {
        _visualPCBuilder->Highlight(category, slot);
        // Has to come before NeedsEnd is asked, because it opens or closes the sheet whose lower
        // edge the camera must keep clear of.
        _requirementView->UpdatePanel(category);
        // A place without width can't be looked at, so the camera then keeps the movement it
        // already has.
        if (const Rect place = _visualPCBuilder->PlaceOf(category, slot); place.Width > 0)
            BuildingCameraMover::Instance->ShowNear(place, _requirementView->NeedsEnd());
    });
    // Undoes what OpenCategory and the choice of a slot have set up. The finish button is brought
    // up to date here, and not after each part, so a change in the open panel shows on it only
    // once the panel closes.
    _componentSelectionPanel->OnClose.Add(this, [this] {
        BuildingCameraMover::Instance->MoveCamera(BuildingCameraState::Main);
        _mainPanel->Play("ShowMainPanel");
        _requirementView->Hide();
        _visualPCBuilder->TurnOffHighlight();
        UpdateButtons();
    });
    // The buttons get functions instead of values, so they read the computer as it is at the
    // moment they ask.
    _categoriesController->Init([this](ItemCategory category) { OpenCategory(category); },
                                [this](ItemCategory category) { return _computerBuilder->GetShownSlotsCount(category); },
                                [this](ItemCategory category) { return InsertedItems(category); });
}

void BuildingUIController::OpenCategory(ItemCategory category) {
    if (_isLeaving) return;
    // Sets off for the usual close view. If the panel then reports a slot with a place to show,
    // ShowNear replaces this movement with one aimed at that place.
    BuildingCameraMover::Instance->MoveCamera(BuildingCameraState::OpenCategory);
    _mainPanel->Play("HideMainPanel");
    _componentSelectionPanel->Open(category, MakeSource());
}

// Gives the selection panel its view of stock and computer as a set of functions, so that it
// doesn't need to know the manager. They capture this controller and look things up at each call,
// so the panel sees current data but mustn't call them once the controller is gone.
ComponentSelectionPanel::Source BuildingUIController::MakeSource() const {
    const auto partsIn = [](const BuildingManager::Stock& stock, ItemCategory category) {
        std::vector<Reference> parts;
        std::ranges::copy_if(stock, std::back_inserter(parts), [&](const Reference& part) { return part->Category() == category; });
        return parts;
    };
    ComponentSelectionPanel::Source source;
    // Copies partsIn into the function, because the local one is gone when MakeSource returns.
    source.GetInventoryItems = [=, this](ItemCategory category) { return partsIn(_computerBuilder->Items(), category); };
    source.GetUsedInventoryItems = [=, this](ItemCategory category) { return partsIn(_computerBuilder->UsedItems(), category); };
    source.GetSlotsCount = [this](ItemCategory category) { return _computerBuilder->GetShownSlotsCount(category); };
    source.GetInsertedItems = [this](ItemCategory category) {
        // Keyed by slot, so an empty slot has no entry: parts in slots 0 and 2 give the keys 0 and
        // 2, and 1 is missing.
        std::map<int, ComponentSelectionPanel::Item> items;
        for (const Reference& part : _computerBuilder->Computer()->GetItemReferences(category))
            items[part->Slot] = ComputerItemsDb::Instance->GetItem(*part);
        return items;
    };
    source.GetPresentCategories = [this] { return PresentCategories(); };
    source.GetFilters = [this](ItemCategory category) { return _computerBuilder->GetFilters(category); };
    source.IsSlotChangable = [this](ItemCategory category, int slot) {
        // The pointer from GetCurrentOrder lives until this call is over, which keeps the plain
        // one valid. Without an order, null is passed on.
        return Core::Orders::OrderExtensions::IsSlotChangable(GetCurrentOrder().get(), *_computerBuilder->Computer(), category, slot,
                                                              Catalogues::Loaded());
    };
    source.GetOrderId = [this] {
        const auto order = GetCurrentOrder();
        // Needs both an order and a computer that came with one. An order for any other computer
        // gives an empty id.
        return order && _computerBuilder->Computer()->Source == Computer::OrderSource ? order->Identifier : std::string();
    };
    return source;
}

// Looked up afresh each time instead of being stored. The result may be null, so whoever uses it
// has to check.
std::shared_ptr<Core::Orders::Order> BuildingUIController::GetCurrentOrder() const {
    return Core::OrdersService::GetOrderFor(*_computerBuilder->Computer());
}

void BuildingUIController::ShowExeptionPanel(const std::string& description) {
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("BUILDING_ERROR/" + description));
}

void BuildingUIController::TryChangeItem(const Reference& reference, int slot) {
    // Read before the change, which may replace the reference.
    const std::string id(reference->DatabaseID());
    // On success the views aren't touched here, since the manager's events have them refreshed.
    // What remains is the report, or telling the player what went wrong.
    const auto result = _computerBuilder->TryChangeItem(reference, slot);
    if (result.Errors.empty()) {
        const auto item = ComputerItemsDb::Instance->GetItem(*reference);
        EventLogsAdapter::LogEvent(
            BuildingTags::InsertDetail,
            {{"detail_id", id}, {"detail_score", item->Points}, {"detail_price", item->Price}, {"is_new", false}, {"slot_id", slot}});
        return;
    }
    const ComputerError& error = result.Errors.front();
    ExceptionPanel::SpawnPanel(error.ToText());
    EventLogsAdapter::LogEvent(BuildingTags::BuildingError, {{"type", error.TranslationKey}});
    // A result can count as success and still carry an error. The player has then been told, but
    // the part isn't shown as refused.
    if (result) return;
    // For instance, incompatible_socket names the motherboard as the part in the way. An error
    // outside the table gives None, and the part is refused without an obstacle.
    const auto obstacle = Obstacles.find(error.TranslationKey);
    _visualPCBuilder->RefuseItem(id, slot, obstacle == Obstacles.end() ? ItemCategory::None : obstacle->second);
}

void BuildingUIController::RemoveItem(ItemCategory category, int slot) {
    // The panel speaks of a kind and a slot, the manager of the id of a part, so the part is
    // looked up first. An empty slot is no error and changes nothing.
    const auto part = _computerBuilder->Computer()->GetItemReference(category, slot);
    if (!part) return;
    const auto result = _computerBuilder->RemoveItemByID(part->ID);
    if (!result.Errors.empty()) ExceptionPanel::SpawnPanel(result.Errors.front().ToText());
}

// Brings everything that depends on the computer as a whole up to date: locks, slot counts, scores
// and the progress of the order. It runs once at the start, whenever the manager reports a change,
// and after grease has been spread.
void BuildingUIController::OnComputerChanged() {
    _categoriesController->ChangeLockedStates(PresentCategories());
    // Some parts make room for others, so the number of slots may have changed for every kind.
    for (const ItemCategory category : Categories::Order) {
        _categoriesController->SlotsCountChanged(category, _computerBuilder->GetShownSlotsCount(category),
                                                 _computerBuilder->Computer()->Count(category));
    }
    for (const auto& points : {_powerLine, _nearPowerLine}) points->SetScore(*_computerBuilder->Computer());
    TestOrder();
}

void BuildingUIController::PointAt(ItemCategory category, int slot) const {
    // Highlights only while a kind of part is open, because closing the selection panel is what
    // turns the highlight off again.
    if (CurrentCategory() != ItemCategory::None) _visualPCBuilder->Highlight(category, slot);
}

void BuildingUIController::ShowParts(ItemCategory category) const {
    // Kinds are combined as bits. Whatever shares a bit with Drive is shown under the one button
    // for drives, so slots and parts are counted for all drives together.
    const ItemCategory shown = category & ItemCategory::Drive ? ItemCategory::Drive : category;
    _categoriesController->SetItems(shown, _computerBuilder->GetShownSlotsCount(shown), InsertedItems(shown));
}

void BuildingUIController::UpdateButtons() const {
    _finish->UpdateFinishButton(_computerBuilder->IsValid() ? FinishButtonState::Active : FinishButtonState::Default);
}

void BuildingUIController::TestOrder() const {
    // Raises the events of wishes that are met now, for the views that show them.
    if (const auto order = GetCurrentOrder()) order->TellProgress(_computerBuilder->Computer().get(), Catalogues::Loaded());
    _pin->ShowCount();
}

void BuildingUIController::OpenThermalGrease() {
    // Grease is recorded on the processor, so there has to be one before the spreading can start.
    if (!_computerBuilder->Computer()->HasItem(ItemCategory::CPU)) return ShowExeptionPanel("paste_needs_processor");
    auto* spreading = TGSpreadingController::Open();
    // Passed as a function, so the list is read from the stock whenever it is asked for and
    // doesn't go stale when a grease is used up or added.
    spreading->Init([this] {
        std::vector<Reference> greases;
        for (const Reference& part : _computerBuilder->Items()) {
            if (part->Category() == ItemCategory::ThermalGrease) greases.push_back(part);
        }
        return greases;
    });
    spreading->OnTgApplied.Add(this, [this](float amount, const Reference& grease) {
        // Looked up again and not kept from the opening, because the spreading ends later. If
        // there is no processor by then, nothing is recorded.
        const auto processor = _computerBuilder->Computer()->GetItemReference(ItemCategory::CPU);
        if (!processor) return;
        processor->SetAppliedTG(Core::AppliedThermalGreaseData::Create(amount, std::string(grease->DatabaseID())));
        // The grease is written on the processor's entry directly and not through the manager, so
        // the refresh is called by hand.
        OnComputerChanged();
    });
}

// Checks in turn that the computer is valid, that a new one has a free place in the room, and that
// no changed settings would be lost. The first two stop with a message, the third only asks. An
// upgraded computer isn't tested for a free place.
void BuildingUIController::Finish() {
    if (_isLeaving) return;
    if (const auto valid = _computerBuilder->IsValid(); !valid) return ExceptionPanel::SpawnPanel(valid.Errors.front().ToText());
    if (IsNew() && !UserService::Managers().ComputerManager->HasFreePlaces()) return ShowExeptionPanel("room_no_free_pc_space");
    if (!HasOwnSettings()) return FinishNow();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("POPUP/finish_resets_bios"),
                QuelvoLocalization::Translate("POPUP/finish_resets_bios_details"), false)
        .OnConfirm(this, &BuildingUIController::FinishNow);
}

// Tells whether the player's computer has BIOS settings that differ from the factory ones. For
// comparison, a fresh set is reset for that same computer. A computer the player doesn't own yet
// isn't found and has nothing to lose.
bool BuildingUIController::HasOwnSettings() const {
    const auto own = UserService::Managers().ComputerManager->GetComputerById(_computerBuilder->Computer()->ID);
    if (!own) return false;
    Core::ComputerSystem::Bios::BiosInfo factory;
    factory.Reset(*own, *ComputerItemsDb::Instance);
    return own->BiosInfo.HasChanges(factory);
}

void BuildingUIController::FinishNow() {
    // Tested again, since this may be the answer to a popup, given some time after Finish made its
    // own test.
    if (_isLeaving) return;
    // Read before Build, so that the report tells how things stood while the player was working.
    const bool isNew = IsNew();
    const auto order = GetCurrentOrder();
    Core::ComputerSystem::FitResult built;
    // The function writes to locals of this method, and the result is read right afterwards, so
    // Change has to call it before it returns. A failed build leaves the function early, and
    // nothing is reported as finished.
    User::Instance->Change([&](auto&) {
        built = _computerBuilder->Build(_room);
        if (!built) return;
        EventLogsAdapter::LogEvent(isNew ? BuildingTags::BuildingFinished : BuildingTags::UpgradeFinished,
                                   {{"pined_order_id", order ? order->TechId : ""},
                                    {"time_to_finish", SecondsSinceStart()},
                                    {"pc_power", ComputerExtensions::GetScoreAdmin(*_computerBuilder->Computer())},
                                    {"money_spent", 0.0f}});
    });
    // The player stays at the bench after a failed build. The leaving flag isn't set yet, so the
    // buttons still work and finishing can be tried again.
    if (!built) return ExceptionPanel::SpawnPanel(built.Errors.front().ToText());
    AudioService::PlaySound("Finish_building");
    LoadMain();
}

void BuildingUIController::Close() {
    if (_isLeaving) return;
    // Without a case no question is asked, and the bench is left at once. Otherwise the player has
    // to confirm first.
    if (!_computerBuilder->Computer()->HasItem(ItemCategory::Case)) return Cancel();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("POPUP/leave_building_message_1"),
                QuelvoLocalization::Translate("POPUP/leave_building_message_2"), false)
        .OnConfirm(this, [this] {
            AudioService::PlaySound("Cancel_building");
            Cancel();
        });
}

void BuildingUIController::Cancel() {
    // Reached directly from Close or later through its popup, so it makes its own test and never
    // reports a cancelled build twice.
    if (_isLeaving) return;
    EventParameters parameters = StateForReports();
    parameters.push_back({"time_to_cancel", SecondsSinceStart()});
    EventLogsAdapter::LogEvent(IsNew() ? BuildingTags::BuildingCancel : BuildingTags::UpgradeCancel, parameters);
    LoadMain();
}

void BuildingUIController::LoadMain() {
    // Set before anything else and not taken back here, so that a late click or a popup still open
    // can't start a second way out.
    _isLeaving = true;
    // Otherwise the next visit to the bench could take up this computer again, since the id
    // outlives the scene.
    EditPCId.clear();
    GetComponent<CanvasGroup>()->Interactable = false;
    // The loading may have to wait for several frames, so it runs as a routine and this method
    // returns meanwhile.
    StartRoutine(LoadMainScene());
}

Routine BuildingUIController::LoadMainScene() {
    // A quick player may leave while the scene is still changing.
    while (SceneService::IsChanging()) co_await NextFrame();
    SceneService::LoadScene(Scene::MainNew).Forget();
}

Core::Databases::ItemCategory BuildingUIController::PresentCategories() const {
    auto present = ItemCategory::None;
    // Joins the kinds of all parts as bits in one value, so two parts of the same kind count once
    // and an empty computer gives None.
    for (const Reference& part : _computerBuilder->Computer()->Items) present = present | part->Category();
    return present;
}

std::vector<MainCategoryButton::Item> BuildingUIController::InsertedItems(ItemCategory category) const {
    auto parts = _computerBuilder->Computer()->GetItemReferences(category);
    // Puts the parts in the order of their slots, whatever order they were added in. Empty slots
    // leave no gap in the list: parts in slots 2 and 0 come out as two entries, slot 0 first, so
    // the index isn't the slot number.
    std::ranges::stable_sort(parts, {}, &Core::ComputerItemReference::Slot);
    std::vector<MainCategoryButton::Item> items;
    for (const Reference& part : parts) items.push_back(ComputerItemsDb::Instance->GetItem(*part));
    return items;
}

// Both times must come from the same clock, here and in OnStart. The cast drops the fraction, so
// 59.9 seconds are reported as 59.
std::int64_t BuildingUIController::SecondsSinceStart() const { return static_cast<std::int64_t>(Clock::RealNow() - _startTime); }

// The values shared by the reports of starting and cancelling, read at the moment of the call.
// Cancel adds its own time at the end. Without an order, its id is reported as an empty text, so
// the entry is there either way.
EventParameters BuildingUIController::StateForReports() const {
    const User& user = *User::Instance;
    const auto order = GetCurrentOrder();
    return {{"level", user.LevelData->Level()},
            {"soft_balance", user.Wallet->SOFT.Value()},
            {"pined_order_id", order ? order->TechId : ""},
            {"items_in_inventory", user.Inventory->ComputerItems.Count()}};
}

}
