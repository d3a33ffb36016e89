#pragma once

#include "Core/Mining/MiningManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

// What is written over a mining place: how full its purse is, its price, that it waits for a computer, that this one has no power, or
// that it is locked.
class MiningSign : public Component {
public:
    // One of its keys was pressed.
    Event<> OnClicked;

    void ShowNothing() { Show(nullptr); }
    void ShowNoPower() { Show(_still.Get()); }
    void ShowMeter(const std::string& level, int profit, float fill);
    // The price is less conspicuous while the player still has a free place.
    void ShowPrice(int price, bool isQuiet);
    void ShowFree() { Show(_free->Object()); }
    void ShowLock() { Show(_lock.Get()); }

    static void Members(auto& type) {
        type.Field("_meter", &MiningSign::_meter)
            .Field("_level", &MiningSign::_level)
            .Field("_profit", &MiningSign::_profit)
            .Field("_fill", &MiningSign::_fill)
            .Field("_price", &MiningSign::_price)
            .Field("_amount", &MiningSign::_amount)
            .Field("_free", &MiningSign::_free)
            .Field("_still", &MiningSign::_still)
            .Field("_lock", &MiningSign::_lock);
    }

protected:
    void OnCreate() override;

private:
    void Show(const GameObject* shown);

    Ref<GameObject> _meter, _still, _lock;
    Ref<Label> _level, _profit, _amount;
    Ref<Image> _fill;
    Ref<Button> _price, _free;
};

// A place of the mining rooms: a locked one under its sheet, one for sale, an empty rig, or one with a computer on it. Its object
// has the place's ID as its name.
class MiningSlot : public Component {
public:
    using Place = Core::MiningSystem::MiningManager::Place;

    // Not for one that is locked.
    Event<> OnClicked;

    // The sign is made among the others.
    void Init(GameObject& signs);
    const Place& PlaceInfo() const { return _place; }
    // The middle of what stands there.
    GameObject* Heart() const { return _heart.Get(); }
    void Redraw();
    void ShowSign(bool isShown) {
        if (_sign) _sign->Object()->SetActive(isShown);
    }

    static void Members(auto& type) {
        type.Field("_rig", &MiningSlot::_rig)
            .Field("_free", &MiningSlot::_free)
            .Field("_computer", &MiningSlot::_computer)
            .Field("_case", &MiningSlot::_case)
            .Field("_shadow", &MiningSlot::_shadow)
            .Field("_warmth", &MiningSlot::_warmth)
            .Field("_heart", &MiningSlot::_heart)
            .Field("_top", &MiningSlot::_top);
    }

private:
    void ShowComputer();

    Ref<Sprite> _rig, _free, _case, _shadow;
    Ref<GameObject> _computer, _warmth, _heart;
    // Where the sign hangs.
    Ref<GameObject> _top;
    Ref<MiningSign> _sign;
    Place _place;
};

}
