#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "screens/city/FocusData.h"

namespace Wirecat {

// The sign over a house on the city map that brings the camera into its room. It belongs to the room's roof, which shows it
// while it is closed.
class RoomMarker : public Component {
public:
    Event<> OnClick;

    const IFocusable* FocusDataProvider() const { return _focusDataProvider.Get(); }
    void SetActive(bool active);
    // The marker of a locked room leads nowhere.
    void SetLocked(bool locked) { _button->SetInteractable(!locked); }
    void TellWhyLocked();

    static void Members(auto& type) {
        type.Field("_focusDataProvider", &RoomMarker::_focusDataProvider)
            .Field("_point", &RoomMarker::_point)
            .Field("_button", &RoomMarker::_button);
    }

protected:
    void OnStart() override;

private:
    Ref<FocusHandler> _focusDataProvider;
    Ref<CanvasGroup> _point;
    Ref<Button> _button;
    Tween _fade;
};

}
