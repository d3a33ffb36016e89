/*
 * Sends the camera to its room on a tap, or explains the lock when the button refuses, and fades
 * its sign in and out.
 */
#include "screens/rooms/RoomMarker.h"

#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

namespace {

constexpr float FadeSeconds = 0.5f;

}

void RoomMarker::OnStart() {
    _button->OnClick.Add(this, [this] {
        MainCameraFocus::Instance->Focus(_focusDataProvider->FocusData());
        OnClick();
    });
    _button->OnRefused.Add(this, &RoomMarker::TellWhyLocked);
}

void RoomMarker::TellWhyLocked() { ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ROOMS/locked")); }

void RoomMarker::SetActive(bool active) {
    _fade.Kill();
    // Has to be active before it can be seen fading in; when fading out, it is switched off only
    // at the end.
    if (active) _point->Object()->SetActive(true);
    _fade = Tween::To(_point.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, active ? 1 : 0, FadeSeconds).OnComplete([this, active] {
        _point->Object()->SetActive(active);
    });
}

}
