#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// The news kiosk: it calls out the headline of the day, and has a mark as long as the player hasn't bought the paper.
class NewsController : public Component {
public:
    static void Members(auto& type) {
        type.Field("_button", &NewsController::_button)
            .Field("_kiosk", &NewsController::_kiosk)
            .Field("_badge", &NewsController::_badge)
            .Field("_headline", &NewsController::_headline);
    }

protected:
    void OnStart() override;

private:
    void Open();
    void ShowToday();
    void SetNewSpriteEnabled();

    Ref<Button> _button;
    Ref<Collider> _kiosk;
    Ref<GameObject> _badge;
    Ref<Label> _headline;
};

}
