/*
 * Draws a single mining place and the sign above it. MiningSlot finds its place by the name of its
 * object, makes a sign among the others and pins it to its top. Redraw reads the state from the
 * MiningManager and turns it into sprites, colliders and one face of the sign. Presses on the
 * sign, the rig or the case all end in the slot's OnClicked, so a listener need not know what was
 * hit.
 */
#include "screens/mining/MiningSlot.h"

#include "Core/Computer/Computer.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/world/Pin.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void MiningSign::OnCreate() {
    for (const Ref<Button>& key : {_price, _free}) key->OnClick.Add(this, [this] { OnClicked(); });
    // Blank until the slot's first Redraw decides what to say.
    ShowNothing();
}

// Never switches off the part that stays: a key that vanishes even for a moment forgets that it is pressed.
void MiningSign::Show(const GameObject* shown) {
    // ShowNothing passes null, which matches none of the parts, so each of them goes off.
    for (GameObject* part : {_meter.Get(), _price->Object(), _free->Object(), _still.Get(), _lock.Get()}) part->SetActive(part == shown);
}

void MiningSign::ShowMeter(const std::string& level, int profit, float fill) {
    Show(_meter.Get());
    _level->SetText(level);
    _profit->SetText(Format("{0:N0}", profit));
    _fill->SetFill(fill);
    // The colour changes only at a full 1; a fill of 0.99 is still ginger.
    _fill->SetSprite(fill < 1 ? "ui-fill-ginger" : "ui-fill-mint");
}

void MiningSign::ShowPrice(int price, bool isQuiet) {
    Show(_price->Object());
    _price->SetLook(isQuiet ? "ui-key-ink" : "ui-key-cream");
    _amount->SetTint(Theme::FindColor(isQuiet ? "legend-ink" : "legend-cream"));
    _amount->SetText(Format("{0:N0}", price));
}

void MiningSlot::Init(GameObject& signs) {
    _place = Mining().GetPlaceById(Object()->Name);
    // Leaves without a sign. Redraw and ShowSign check for this, so they may still be called on
    // such a slot.
    if (!_place) {
        Log::Error("There is no mining place " + Object()->Name);
        Object()->SetActive(false);
        return;
    }
    GameObject* sign = Layout::Create("parts/MiningSign", &signs);
    sign->AddComponent<Pin>()->Target = _top;
    _sign = sign->GetComponent<MiningSign>();
    _sign->OnClicked.Add(this, [this] { OnClicked(); });
    for (const Ref<Sprite>& part : {_rig, _free, _case}) {
        part->GetComponent<Collider>()->OnClick.Add(this, [this] { OnClicked(); });
    }
    Redraw();
}

void MiningSlot::Redraw() {
    if (!_place) return;
    // A place that is not bought is either for sale or locked. Locked ones lose the rig's collider
    // below, so the rig takes no press.
    const bool isForSale = Mining().IsSlotPurchasable(_place), isLocked = !_place->IsBought && !isForSale;
    const auto* level = Mining().GetUpgradeInfo(_place);
    // A missing level gets the locked look too, as there is no rig sprite to ask it for.
    _rig->SetName(isLocked || !level ? "rig-locked" : level->MiningRigSprite());
    _rig->SetTint(Color{}.WithAlpha(isForSale ? 0.6f : 1));
    _rig->GetComponent<Collider>()->SetEnabled(!isLocked);
    _free->Object()->SetActive(_place->IsFree());
    ShowComputer();
    // Off as soon as the cycle has no time left, even if the computer still counts as working.
    _warmth->SetActive(_place->Mining.IsWorking() && Mining().GetMiningInfo(_place).Left > TimeSpan());

    // The first case that fits wins. What is left for the last one is a computer that does not
    // work, or one whose level is unknown.
    if (isLocked)
        _sign->ShowLock();
    else if (isForSale)
        _sign->ShowPrice(static_cast<int>(Mining().GetSlotDefaultPlaceInfo(_place)->Price.Amount), Mining().HasFreePlace());
    else if (_place->IsFree())
        _sign->ShowFree();
    else if (_place->Mining.IsWorking() && level) {
        const auto cycle = Mining().GetMiningInfo(_place);
        _sign->ShowMeter(level->DisplayLevel(), Mining().GetCurrentProfit(_place),
                         static_cast<float>(std::clamp(cycle.Passed / cycle.Total, 0.0, 1.0)));
    } else
        _sign->ShowNoPower();
}

void MiningSlot::ShowComputer() {
    const auto& computer = _place->Mining.Computer();
    const auto pcCase = computer ? computer->GetItemReference(Core::Databases::ItemCategory::Case) : nullptr;
    _computer->SetActive(pcCase != nullptr);
    // A computer without a case is hidden like an absent one, and the sprites keep their last
    // names.
    if (!pcCase) return;
    const std::string id(pcCase->DatabaseID());
    _case->SetName(AssetsService::GetCase(id));
    _shadow->SetName(AssetsService::GetCaseShadow(id));
}

}
