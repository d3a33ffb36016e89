#pragma once

#include "screens/offers/FullScreenOfferView.h"

namespace Wirecat {

// The main screen's key to the offers that run now. With several it shows one after the other, without haste.
class MainOffersBtn : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("actionBtn", &MainOffersBtn::actionBtn).Field("icon", &MainOffersBtn::icon).Field("timer", &MainOffersBtn::timer);
    }

protected:
    void OnStart() override;
    // It goes on where it was switched off, and if that was in the middle of a turn, the picture shows its face again.
    void OnEnable() override {
        if (_activeOffers.empty()) return;
        Tween::KillAll(icon->Object());
        icon->Object()->Transform.SetScale({1, 1});
        ChangeButton();
    }

private:
    using Offer = Core::Offers::Offer;

    void Add(Offer& offer);
    void Remove(Offer& offer);
    // Goes on to the next offer, and to the one after it in a while.
    void ChangeButton();
    Routine ChangeLater();

    Ref<Button> actionBtn;
    Ref<Image> icon;
    Ref<OfferTimer> timer;
    std::vector<Ref<Offer>> _activeOffers;
    // The offer that is shown. The first change goes to 0.
    std::size_t _index = -1;
    RoutineHandle _change;
};

}
