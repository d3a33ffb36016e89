/*
 * Shows what can be done with one computer in a room and steps through its neighbours. Open makes
 * the single panel, and Init then has to give it a place, through which the other methods reach
 * the computer and its order. Init gathers the room's computers, ShowComputer fills in the texts
 * and SetButtons decides which keys work; Step goes through Init again for the next computer.
 * Close gives up the single instance at once, and the panel is destroyed when its hiding animation
 * ends.
 */
#include "screens/rooms/MainPCControlPanel.h"

#include "Core/Locks/Locks.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Session/UserService.h"
#include "Core/Software/SoftwareDb.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/orders/OrdersController.h"
#include "screens/quests/QuestPanel.h"
#include "screens/rooms/ComputerText.h"
#include "screens/rooms/ComputerWork.h"
#include "screens/rooms/PCMover.h"
#include "screens/rooms/PcControllConfirmPanel.h"
#include "screens/rooms/RoomController.h"

namespace Wirecat {

using Core::Orders::OrderType;
using Core::Rooms::CustomizationManager;
using Core::UserSystem::User;

namespace {

constexpr float KeyDelay = 0.1f;
constexpr float KeySeconds = 0.4f;
constexpr float KeyOvershoot = 1.2f;
constexpr float StepSeconds = 0.2f;
constexpr float StepPause = 0.5f;

// A single wish in its own words, several by what they are about.
std::string TellWishes(const Core::Orders::Order& order) {
    if (order.Requirements.size() == 1) {
        const auto& wish = *order.Requirements.front();
        return wish.Description(QuelvoLocalization::Translate(wish.TranslationKey()), Core::Orders::Catalogues::Loaded());
    }
    // One upgrade among the types is enough to speak of parts, even if other kinds of work stand
    // beside it.
    const bool wantsParts = std::ranges::count(order.Types, OrderType::Upgrade) > 0;
    return QuelvoLocalization::Translate(wantsParts ? "ROOMS/wants_parts" : "ROOMS/wants_software");
}

}

MainPCControlPanel* MainPCControlPanel::Open() {
    if (_instance) return nullptr;
    auto* panel = PrefabsService::OpenUI<MainPCControlPanel>("MainPCControlPanel", PrefabType::Local);
    _instance = panel;
    return panel;
}

void MainPCControlPanel::OnStart() {
    StartAnim();
    powerOnBtn->OnClick.Add(this, &MainPCControlPanel::PowerOnPC);
    editBtn->OnClick.Add(this, &MainPCControlPanel::EditPC);
    overviewBtn->OnClick.Add(this, &MainPCControlPanel::Overview);
    disassembleBtn->OnClick.Add(this, &MainPCControlPanel::DisassemblePc);
    moveBtn->OnClick.Add(this, &MainPCControlPanel::MovePc);
    nextBtn->OnClick.Add(this, [this] { Step(1); });
    previousBtn->OnClick.Add(this, [this] { Step(-1); });
    for (const Ref<Button>& key : {_handOver, _wishes}) key->OnClick.Add(this, &MainPCControlPanel::ShowOrder);
    closeBtn->OnClick.Add(this, &MainPCControlPanel::Close);
    _background->OnClick.Add(this, &MainPCControlPanel::Close);
}

void MainPCControlPanel::Init(CasePlaceInteraction& placeInteraction, bool useAnimations) {
    _place = &placeInteraction;
    _hole->Target = placeInteraction.Heart();
    // Step calls Init on an open panel, so the list is made anew each time, and places that have
    // lost their computer drop out.
    _roomInteractions.clear();
    _currentIndex = 0;
    for (CasePlaceInteraction* place :
         placeInteraction.Object()->GetComponentInParents<RoomController>()->Object()->GetComponentsInChildren<CasePlaceInteraction>()) {
        if (!place->PC()) continue;
        // The index counts only places with a computer. If the first of three places is empty and
        // the third is chosen, the index is 1.
        if (place == &placeInteraction) _currentIndex = static_cast<int>(_roomInteractions.size());
        _roomInteractions.emplace_back(place);
        // The arrows lead to it, and the panel would keep it waiting.
        place->Appear();
    }
    nextPcGrp->Object()->SetActive(_roomInteractions.size() > 1);
    _number->Object()->SetActive(_roomInteractions.size() > 1);
    ShowComputer();
    SetButtons();
    // Coming from Step the panel is on screen already, and only what it tells changes.
    if (!useAnimations) return;
    _hole->CloseIn();
    AnimateButtons(1);
}

void MainPCControlPanel::ShowComputer() {
    const auto& computer = *_place->PC();
    const Core::Orders::Order* order = _place->Order().get();
    mainScore->SetText(ComputerText::Score(computer));
    _name->SetText(ComputerText::Name(computer, order));
    // The index starts at 0 but the player counts from 1, so index 1 of 4 reads 2/4.
    _number->SetText(Format("<color=#FFC400>{0:N0}</color>/{1:N0}", _currentIndex + 1, _roomInteractions.size()));
    _facts->SetActive(!order);
    _wishes->Object()->SetActive(order != nullptr);
    if (order) {
        _wish->SetText(TellWishes(*order));
        requirementsPlace->Init(*order);
        _handOver->Object()->SetActive(order->IsCompleted(&computer, Core::Orders::Catalogues::Loaded()));
        // The labels below describe the player's own computer, and with an order _facts is hidden.
        return;
    }
    _consumption->SetText(ComputerText::Consumption(computer));
    _supply->SetText(QuelvoLocalization::Translate("ROOMS/of_power", {ComputerText::Supply(computer)}));
    const auto& software = computer.SoftwareInfo;
    const auto& catalogue = Core::Databases::SoftwareDb::Instance;
    // The system stays null if none is installed, the catalogue isn't there or it doesn't know the
    // ID, and each of these ends in the "no system" text.
    const auto system = software.InstallInfo.IsInstalled && catalogue ? catalogue->OSs[software.SoftwareID] : nullptr;
    _system->SetText(system ? system->Model : QuelvoLocalization::Translate("ROOMS/no_system"));
}

void MainPCControlPanel::SetButtons() {
    const Core::Orders::Order* order = _place->Order().get();
    // Without an order all work is allowed. With one, only the kinds it names.
    const auto isAskedFor = [&](OrderType type) { return !order || std::ranges::count(order->Types, type) > 0; };
    const auto& systems = *User::Instance->UnlockedSystemsData;
    editBtn->SetInteractable(isAskedFor(OrderType::Upgrade));
    powerOnBtn->SetInteractable(isAskedFor(OrderType::Optimize));
    disassembleBtn->SetInteractable(_place->PC()->CanSellOrDisassemble() && systems.IsUnlocked("sell_items"));
    overviewBtn->SetInteractable(true);
    moveBtn->SetInteractable(true);
    // These three keys are seen only if the matching hook in ComputerWork is set, which is why
    // their handlers call the hooks unchecked.
    editBtn->Object()->SetActive(ComputerWork::Build != nullptr);
    powerOnBtn->Object()->SetActive(ComputerWork::PowerOn != nullptr);
    overviewBtn->Object()->SetActive(ComputerWork::ShowOverview != nullptr);
    moveBtn->Object()->SetActive(systems.IsUnlocked(CustomizationManager::LockSystemName(Room::Office)));
}

void MainPCControlPanel::AnimateButtons(float scale) {
    const bool arePopping = scale > 0;
    float delay = 0;
    for (const auto& key : {powerOnBtn, editBtn, overviewBtn, disassembleBtn, moveBtn}) {
        // The keys may still be appearing when the panel closes.
        Tween::KillAll(key->Object());
        // Popping starts from nothing. Shrinking goes on from whatever size the key has reached.
        if (arePopping) key->Object()->Transform.SetScale({});
        Tween::Scale(key->Object(), scale, KeySeconds)
            .Ease(arePopping ? Easing(Easing::OutBack, KeyOvershoot) : Easing::Linear)
            .Delay(delay);
        // The five keys start at 0, 0.1, 0.2, 0.3 and 0.4 seconds, so the last one is done after
        // 0.8.
        delay += KeyDelay;
    }
}

void MainPCControlPanel::Step(int by) {
    const int count = static_cast<int>(_roomInteractions.size());
    if (count <= 1 || !_canClick) return;
    // Further presses are ignored for 0.5 seconds, which leaves the 0.2 second camera move time to
    // finish.
    _canClick = false;
    Delay(StepPause, [this] { _canClick = true; });
    // The count is added first because the remainder of a negative number is negative. Going back
    // from 0 among 3 gives (0 + 3 - 1) % 3 = 2. The Ref is copied because Init clears the list it
    // comes from.
    const Ref<CasePlaceInteraction> next = _roomInteractions[(_currentIndex + count + by) % count];
    // The list dates from the last Init, and the place or its computer may have gone since.
    if (!next || !next->PC()) return;
    Init(*next, false);
    MainCameraFocus::Instance->Focus(next->FocusData(), false, StepSeconds);
}

void MainPCControlPanel::PowerOnPC() {
    // The computer may be another one when the player comes back from the monitor.
    ComputerWork::PowerOn(_place->PC(), [panel = Ref(this)] {
        if (panel && panel->_place && panel->_place->PC()) panel->ShowComputer();
    });
}

void MainPCControlPanel::EditPC() {
    LetWork(false);
    ComputerWork::Build(_place->PC()->ID);
}

void MainPCControlPanel::Overview() { ComputerWork::ShowOverview(_place->PC()); }

void MainPCControlPanel::DisassemblePc() {
    // SetButtons asked the same when the computer was shown, but the answer may have changed by
    // now.
    if (!_place->PC()->CanSellOrDisassemble()) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("GLOBAL_UI/cant_disassemble"));
        return;
    }
    LetWork(false);
    // The confirm panel may outlast this one, so both callbacks hold a Ref and check it. The first
    // closes the panel, the second wakes the keys again.
    const Ref panel(this);
    PrefabsService::OpenUI<PcControllConfirmPanel>("PcControllConfirmPanel", PrefabType::Local)
        ->InitDisassemble(
            _place->PC(),
            [panel] {
                if (panel) panel->Close();
            },
            [panel] {
                if (panel) panel->LetWork(true);
            });
}

void MainPCControlPanel::MovePc() {
    PCMover* mover = PCMover::Open();
    mover->Init(_place->PC(), _place->Object()->GetComponentInParents<RoomController>()->GetRoom());
    // The event is raised only if the move succeeded. Otherwise this panel stays open.
    mover->OnPcMoved.Add(this, &MainPCControlPanel::Close);
}

void MainPCControlPanel::ShowOrder() {
    // Taken out before Close, which sets the panel's destruction going.
    const auto order = _place->Order();
    Close();
    // The board has only customers. Somebody of the tale is waiting where they asked for it.
    if (const auto quest = QuestsService::Instance->QuestOf(*order))
        QuestPanel::Open(quest);
    else
        OrdersController::Open(order);
}

void MainPCControlPanel::LetWork(bool areWorking) {
    // This switches the buttons beneath and leaves each key's own _interactable as SetButtons put
    // it, so a key that was grey still gives its reason once the buttons work again.
    for (const auto& key : {powerOnBtn, editBtn, overviewBtn, disassembleBtn, moveBtn}) key->ActionBtn().SetInteractable(areWorking);
}

void MainPCControlPanel::Close() {
    // The close button and the background can both be pressed during the hiding animation, and
    // only the first press counts.
    if (std::exchange(_isClosing, true)) return;
    // Cleared before the animation, so that Open can make a new panel while this one is still
    // leaving.
    _instance = nullptr;
    // The computer may be gone.
    LetWork(false);
    AnimateButtons(0);
    if (_place) MainCameraFocus::Instance->Focus(_place->Object()->GetComponentInParents<RoomController>()->FocusData());
    EndAnim([this] { DestroyMySelf(); });
}

}
