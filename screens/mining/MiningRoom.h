#pragma once

#include "engine/motion/Tween.h"
#include "engine/world/Camera.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/mining/MiningSlot.h"

namespace Wirecat {

// The cellar under the house, and the one below it: all places where computers mine, what they have earned by now, and how much
// power they draw. It is a world of its own over the workshop.
class MiningRoom : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("_camera", &MiningRoom::_camera)
            .Field("_curtain", &MiningRoom::_curtain)
            .Field("_above", &MiningRoom::_above)
            .Field("_below", &MiningRoom::_below)
            .Field("_signs", &MiningRoom::_signs)
            .Field("_controls", &MiningRoom::_controls)
            .Field("_powerBox", &MiningRoom::_powerBox)
            .Field("_cooling", &MiningRoom::_cooling)
            .Field("_cart", &MiningRoom::_cart)
            .Field("_hatch", &MiningRoom::_hatch)
            .Field("_ladder", &MiningRoom::_ladder)
            .Field("_power", &MiningRoom::_power)
            .Field("_watts", &MiningRoom::_watts)
            .Field("_powerFill", &MiningRoom::_powerFill)
            .Field("_list", &MiningRoom::_list)
            .Field("_collect", &MiningRoom::_collect)
            .Field("_sum", &MiningRoom::_sum)
            .Field("_down", &MiningRoom::_down)
            .Field("_up", &MiningRoom::_up)
            .Field("_close", &MiningRoom::_close);
    }

protected:
    void OnStart() override;

private:
    void Refresh();
    void ShowFloor(bool isBelow);
    void Visit(MiningSlot& slot);
    // The camera comes near what a panel is about, and goes back when the panel is gone.
    void Accompany(CBehaviour& panel, const MiningSlot& slot, Vec2 offset);
    void Look(Vec2 position, float size);
    // All that is written over the room, and its keys.
    void ShowControls(bool areShown);
    void Collect();
    void UpgradePower();
    void ListPlaces();
    void Close();
    void MoveCurtain(float alpha, float seconds, std::function<void()> then = {});
    void ShowAllButCurtain(bool isShown);

    Ref<Camera> _camera;
    Ref<Image> _curtain;
    // The two floors, and the signs over their places.
    Ref<GameObject> _above, _below, _signs;
    // All keys.
    Ref<GameObject> _controls;
    Ref<Sprite> _powerBox, _cooling, _cart;
    Ref<Collider> _hatch, _ladder;
    Ref<Button> _list, _power, _collect, _down, _up, _close;
    Ref<Label> _watts, _sum;
    Ref<Image> _powerFill;

    std::vector<Ref<MiningSlot>> _slots;
    // Chosen in the list of all places.
    Ref<MiningSlot> _nextVisit;
    Tween _glide, _curtainFall;
    bool _isClosing = false;
};

}
