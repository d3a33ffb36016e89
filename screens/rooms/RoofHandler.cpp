/*
 * Fades a roof in or out as the camera's size crosses `_cameraSize`, together with its attached
 * sprites, collider and marker. A lock overrides the camera: SetActive then keeps the roof shut
 * whatever it is asked.
 */
#include "screens/rooms/RoofHandler.h"

#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

void RoofHandler::OnStart() {
    _inside->SetOrder(_roomRoof->WholeOrder() - 1);
    _collider->OnClick.Add(this, [this] {
        if (_isLocked && roomMarker) roomMarker->TellWhyLocked();
        if (_isLocked) return;
        OnClicked();
    });
    MainCameraFocus::Instance->OnOrtoSizeChange.Add(this, [this] {
        if (!_isLocked) SetIsOpened(IsCameraNear());
    });
    // Set directly, as SetIsOpened does nothing when the value stays the same, and the first look
    // has to be applied anyway.
    _isOpened = IsCameraNear();
    SetActive(_isLocked || !_isOpened);
}

bool RoofHandler::IsCameraNear() const { return MainCameraFocus::Instance->GetCamera()->Size() < _cameraSize; }

void RoofHandler::SetIsOpened(bool isOpened) {
    if (std::exchange(_isOpened, isOpened) != isOpened && !_isLocked) SetActive(!isOpened);
}

void RoofHandler::LockRoof(bool locked) {
    if (std::exchange(_isLocked, locked) == locked) return;
    // The camera isn't followed while locked, so the old value may be out of date.
    if (!locked) _isOpened = IsCameraNear();
    if (roomMarker) roomMarker->SetLocked(locked);
    SetActive(locked || !_isOpened);
}

void RoofHandler::SetActive(bool active) {
    const float alpha = active || _isLocked ? 1 : 0;
    // Nobody sees what is going on under a closed roof, so it needn't be drawn.
    _inside->SetAlpha(1);
    // The room is hidden only once the roof covers it fully.
    Fade(*_roomRoof, alpha).OnComplete([this, alpha] { _inside->SetAlpha(1 - alpha); });
    for (const Ref<Sprite>& sprite : _attached) Fade(*sprite, alpha);
    _collider->SetEnabled(alpha > 0);
    if (roomMarker) roomMarker->SetActive(alpha > 0);
}

Tween RoofHandler::Fade(Sprite& sprite, float alpha) const {
    Tween::KillAll(&sprite);
    return Tween::To(&sprite, &Sprite::Alpha, &Sprite::SetAlpha, alpha, _roofAnimationDuration);
}

}
