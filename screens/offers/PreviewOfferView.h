#pragma once

#include "Core/Offers/Offers.h"
#include "screens/offers/FullScreenOfferView.h"

namespace Wirecat {

// The card of an offer on a page of the store. It stays when the offer has ended, but is pale then, says why, and opens nothing any more.
class PreviewOfferView : public CBehaviour {
public:
    // Nothing when nobody has drawn such a card.
    static void Show(Core::Offers::Offer& offer, GameObject& parent);

    static void Members(auto& type) {
        type.Field("openBtn", &PreviewOfferView::_openBtn)
            .Field("timer", &PreviewOfferView::timer)
            .Field("end", &PreviewOfferView::_end)
            .Field("endText", &PreviewOfferView::_endText);
    }

private:
    void Init(Core::Offers::Offer& offer);
    void ShowEnd(const Core::Offers::Offer& offer);

    Ref<Button> _openBtn;
    Ref<OfferTimer> timer;
    Ref<GameObject> _end;
    Ref<Label> _endText;
};

}
