#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// The news kiosk: it calls out the headline of the day to whoever points at it, and has a mark as long as the player hasn't bought the
// paper.
class NewsController : public Component {
public:
    static void Members(auto& type) {
        type.Field("_button", &NewsController::_button)
            .Field("_kiosk", &NewsController::_kiosk)
            .Field("_badge", &NewsController::_badge)
            .Field("_ticker", &NewsController::_ticker)
            .Field("_headline", &NewsController::_headline);
    }

protected:
    void OnStart() override;
    void OnPointerEnter(const Pointer&) override { CallOut(true); }
    void OnPointerExit(const Pointer&) override { CallOut(false); }

private:
    void Open();
    void ShowToday();
    void CallOut(bool isPointedAt) { _ticker->SetActive(isPointedAt); }
    void SetNewSpriteEnabled();

    Ref<Button> _button;
    Ref<Collider> _kiosk;
    Ref<GameObject> _badge, _ticker;
    Ref<Label> _headline;
};

}
