#pragma once

#include "engine/motion/Tween.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"
#include "screens/rooms/RoomMarker.h"

namespace Wirecat {

// A room's roof: it opens when the camera comes near, and closes when it goes away. A closed one can be tapped, and has the
// room's marker over it. That of a locked room stays closed and only tells why.
class RoofHandler : public Component {
public:
    Event<> OnClicked;

    bool IsOpened() const { return _isOpened; }
    void SetIsOpened(bool isOpened);
    void LockRoof(bool locked);
    // What lies under it.
    Sprite& Inside() const { return *_inside; }
    // Shows or hides the roof.
    void SetActive(bool active);

    static void Members(auto& type) {
        type.Field("roomMarker", &RoofHandler::roomMarker)
            .Field("_roomRoof", &RoofHandler::_roomRoof)
            .Field("_collider", &RoofHandler::_collider)
            .Field("_attached", &RoofHandler::_attached)
            .Field("_inside", &RoofHandler::_inside)
            .Field("_roofAnimationDuration", &RoofHandler::_roofAnimationDuration)
            .Field("_cameraSize", &RoofHandler::_cameraSize);
    }

protected:
    void OnStart() override;

private:
    bool IsCameraNear() const;
    Tween Fade(Sprite& sprite, float alpha) const;

    Ref<RoomMarker> roomMarker;
    Ref<Collider> _collider;
    Ref<Sprite> _roomRoof;
    // What hangs on the roof from outside, and goes with it.
    std::vector<Ref<Sprite>> _attached;
    // The room itself, which lies right under its roof and needn't be there while that is closed.
    Ref<Sprite> _inside;
    float _roofAnimationDuration = 0.5f;
    float _cameraSize = 20;
    bool _isOpened = false;
    bool _isLocked = false;
};

}
