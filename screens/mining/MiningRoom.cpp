/*
 * Runs the room in which all mining places are seen, from fading in to fading out behind a
 * curtain. OnStart gathers the slots and wires the keys; from then on Refresh brings the visible
 * slots, the power and the cart up to date every second and after changes. A pressed slot goes
 * through Visit, which opens the panel that fits its state. Panels report back only through their
 * onDestroy, where the room shows its controls again. The camera and the curtain have one tween
 * each, and a new move replaces the one under way.
 */
#include "screens/mining/MiningRoom.h"

#include "Core/Session/UserService.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/hud/MainUIRegistryObject.h"
#include "screens/mining/BuyMiningSlotPanel.h"
#include "screens/mining/MiningPanel.h"
#include "screens/mining/MiningRoomSlotsManager.h"
#include "screens/mining/MiningSlotControllPanel.h"
#include "screens/mining/UpgradeMiningRoomPanel.h"

namespace Wirecat {

namespace {

constexpr float DarkenSeconds = 0.12f, CurtainSeconds = 0.2f;
constexpr float GlideSeconds = 0.5f;
constexpr Vec2 MiddleOfFloor{48, 236};
constexpr float WholeFloor = 12;
constexpr float OnePlace = 5.2f;
// From there on the cart is full.
constexpr int HeapOfCoins = 30;

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void MiningRoom::OnStart() {
    _camera->Look(MiddleOfFloor, WholeFloor);
    for (MiningSlot* slot : _camera->Object()->GetComponentsInChildren<MiningSlot>(true)) {
        // A slot that finds no place for its name switches itself off here. It is still kept in
        // the list, which is why Refresh asks for IsActive.
        slot->Init(*_signs);
        slot->OnClicked.Add(this, [this, slot] { Visit(*slot); });
        _slots.emplace_back(slot);
    }
    _collect->OnClick.Add(this, &MiningRoom::Collect);
    _cart->GetComponent<Collider>()->OnClick.Add(this, &MiningRoom::Collect);
    _list->OnClick.Add(this, &MiningRoom::ListPlaces);
    _power->OnClick.Add(this, &MiningRoom::UpgradePower);
    _powerBox->GetComponent<Collider>()->OnClick.Add(this, &MiningRoom::UpgradePower);
    _down->OnClick.Add(this, [this] { ShowFloor(true); });
    _up->OnClick.Add(this, [this] { ShowFloor(false); });
    _hatch->OnClick.Add(this, [this] { ShowFloor(true); });
    _ladder->OnClick.Add(this, [this] { ShowFloor(false); });
    _close->OnClick.Add(this, &MiningRoom::Close);
    ShowFloor(false);
    Interval(1, [this] { Refresh(); });
    // The city darkens before the cellar lights up.
    ShowAllButCurtain(false);
    _curtain->SetAlpha(0);
    // The rest of the room is switched on only behind the full curtain, which then lets the
    // pointer through and fades away.
    MoveCurtain(1, DarkenSeconds, [this] {
        ShowAllButCurtain(true);
        _curtain->BlocksPointer = false;
        MoveCurtain(0, CurtainSeconds);
    });
}

void MiningRoom::Refresh() {
    for (const Ref<MiningSlot>& slot : _slots) {
        // Slots that are not active are skipped. ShowFloor calls Refresh after it switches floors,
        // so they catch up as soon as they are seen.
        if (slot->IsActive()) slot->Redraw();
    }
    const auto* room = Mining().GetRoomInfo();
    const auto used = Mining().GetPowerInUse();
    _watts->SetText(Readable(used));
    // A draw of 900 from a capacity of 1200 fills 0.75; a draw above the capacity stays at 1.
    _powerFill->SetFill(std::min(used / room->Wattage, 1.0f));
    _powerBox->SetName(room->ElectroBox());
    _cooling->SetName(room->Cooling());
    const int sum = Mining().GetCollectable();
    _sum->SetText(Format("{0:N0}", sum));
    _collect->Object()->SetActive(sum > 0);
    // A sum of 0 gives the empty cart, 1 to 29 some coins, and 30 or more the full one. The key
    // and the cart's collider go by the same sum, so an empty cart cannot be pressed.
    _cart->SetName(sum < 1 ? "cellar-cart-empty" : sum < HeapOfCoins ? "cellar-cart-some" : "cellar-cart");
    _cart->GetComponent<Collider>()->SetEnabled(sum > 0);
}

void MiningRoom::ShowFloor(bool isBelow) {
    _above->SetActive(!isBelow);
    _below->SetActive(isBelow);
    _down->Object()->SetActive(!isBelow);
    _up->Object()->SetActive(isBelow);
    // The signs hang under their own parent and not under a floor, so they do not vanish with it.
    // Each follows its slot, which must be asked after the floors have been switched.
    for (const Ref<MiningSlot>& slot : _slots) slot->ShowSign(slot->IsActive());
    Refresh();
}

void MiningRoom::Visit(MiningSlot& slot) {
    // Asks first whether the place is bought, then whether a computer stands there. Buying happens
    // over the whole room, so only the other two panels hide the controls and draw the camera
    // near.
    if (!slot.PlaceInfo()->IsBought) {
        auto* panel = PrefabsService::OpenUI<BuyMiningSlotPanel>("BuyMiningSlotPanel", PrefabType::Local);
        panel->Init(slot.PlaceInfo());
        panel->OnBuy.Add(this, &MiningRoom::Refresh);
    } else if (slot.PlaceInfo()->Mining.Computer()) {
        auto* panel = PrefabsService::OpenUI<MiningPanel>("MiningPanel", PrefabType::Local);
        panel->Init(slot);
        Accompany(*panel, slot, {0, 14});
    } else {
        auto* panel = PrefabsService::OpenUI<MiningSlotControllPanel>("MiningSlotControllPanel", PrefabType::Local);
        panel->Init(slot.PlaceInfo());
        Accompany(*panel, slot, {0, 100});
    }
}

void MiningRoom::Accompany(CBehaviour& panel, const MiningSlot& slot, Vec2 offset) {
    ShowControls(false);
    Look(_camera->ToWorld(slot.Heart()->Transform.RootPosition()) + offset, OnePlace);
    panel.onDestroy.Add(this, [this] {
        ShowControls(true);
        Look(MiddleOfFloor, WholeFloor);
    });
}

void MiningRoom::Look(Vec2 position, float size) {
    // Starts from where the camera is now, so a panel closed in the middle of a glide turns it
    // round without a jump. Halfway from size 12 to 5.2 the size is 8.6. The lambda copies its
    // values because it outlives this call.
    _glide.Kill();
    const Vec2 from = _camera->Position();
    const float fromSize = _camera->Size();
    _glide = Tween::To(this, 0, 1, GlideSeconds,
                       [=, this](float part) { _camera->Look(from + (position - from) * part, fromSize + (size - fromSize) * part); });
}

void MiningRoom::Collect() {
    if (Mining().CollectAll()) AudioService::PlaySound("Upgrade");
    Refresh();
}

void MiningRoom::UpgradePower() {
    auto* panel = PrefabsService::OpenUI<UpgradeMiningRoomPanel>("UpgradeMiningRoomPanel", PrefabType::Local);
    ShowControls(false);
    panel->onDestroy.Add(this, [this] { ShowControls(true); });
}

void MiningRoom::ListPlaces() {
    auto* list = PrefabsService::OpenUI<MiningRoomSlotsManager>("MiningRoomSlotsManager", PrefabType::Local);
    ShowControls(false);
    list->OnVisit.Add(this, [this](const MiningSlot::Place& place) {
        // Only remembers the slot. The visit waits until the list is gone, since the list fires
        // OnVisit before it closes.
        _nextVisit = *std::ranges::find(_slots, place, [](const Ref<MiningSlot>& slot) { return slot->PlaceInfo(); });
    });
    list->onDestroy.Add(this, [this] {
        ShowControls(true);
        // Taking the slot also clears it, so a list that is closed without a choice later on leads
        // nowhere. The controls come back before this, because Visit may hide them again for its
        // own panel.
        const Ref<MiningSlot> slot = std::exchange(_nextVisit, {});
        if (!slot) return;
        // The chosen place may be on the other floor, which has to be shown before the camera goes
        // there.
        ShowFloor(slot->Object()->IsWithin(*_below));
        Visit(*slot);
    });
}

void MiningRoom::ShowControls(bool areShown) {
    _controls->SetActive(areShown);
    _signs->SetActive(areShown);
    if (areShown) Refresh();
}

void MiningRoom::Close() {
    if (std::exchange(_isClosing, true)) return;
    _curtain->BlocksPointer = true;
    MoveCurtain(1, DarkenSeconds, [this] {
        ShowAllButCurtain(false);
        GetComponent<MainUIRegistryObject>()->TakeBack();
        // The curtain belongs to this object, so the room may be destroyed only after it has faded
        // out.
        MoveCurtain(0, CurtainSeconds, [this] { DestroyMySelf(); });
    });
}

void MiningRoom::MoveCurtain(float alpha, float seconds, std::function<void()> then) {
    // Two tweens must not write the same alpha, so the earlier one ends here.
    _curtainFall.Kill();
    _curtainFall = Tween::To(_curtain.Get(), &Image::Alpha, &Image::SetAlpha, alpha, seconds).OnComplete(std::move(then));
}

void MiningRoom::ShowAllButCurtain(bool isShown) {
    for (GameObject* child : Object()->Children()) {
        // The curtain has to stay on while everything else is switched behind it.
        if (child != _curtain->Object()) child->SetActive(isShown);
    }
}

}
