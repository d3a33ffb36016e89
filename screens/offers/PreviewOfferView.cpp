/*
 * Builds the card from a layout that the offer itself names, then ties it to the offer for as long
 * as the card lives. Show creates the object and Init wires the timer, the key and the managers.
 * When a manager reports this very offer as ended, ShowEnd turns the card into its final state,
 * from which nothing here leads back.
 */
#include "screens/offers/PreviewOfferView.h"

#include "Core/Offers/GroupOffersManager.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"
#include "engine/values/Log.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::Offers::Offer;
using Core::Offers::OffersManager;

namespace {

constexpr float EndAlpha = 0.45f;

}

void PreviewOfferView::Show(Offer& offer, GameObject& parent) {
    const std::string layout = "parts/" + offer.PreviewName;
    // Definitions may come from afar, and name what this version of the game doesn't have.
    if (Layout::Exists(layout))
        Layout::Create(layout, &parent)->GetComponent<PreviewOfferView>()->Init(offer);
    else
        Log::Error("There is no card \"" + offer.PreviewName + "\" for the offer \"" + offer.Id + "\"");
}

void PreviewOfferView::Init(Offer& offer) {
    auto& managers = Core::UserService::Managers();
    timer->SetTimer(offer);
    _openBtn->OnClick.Add(this, [offer = Ref(&offer)] { FullScreenOfferViewBase::Open(*offer); });
    // The card doesn't ask which manager holds its offer, so it listens to both and compares
    // addresses: the end of another offer leaves it as it is.
    for (OffersManager* manager : std::array<OffersManager*, 2>{&*managers.SingleOffersManager, &*managers.GroupOffersManager}) {
        manager->OnOfferDeactivated.Add(this, [this, own = &offer](Offer& ended) {
            if (&ended == own) ShowEnd(ended);
        });
    }
}

void PreviewOfferView::ShowEnd(const Offer& offer) {
    const auto left = Core::UserService::Managers().SingleOffersManager->GetTimeLeft(offer);
    // Only a finite time that has run down to zero counts as over. An offer that ends with five
    // minutes left, or without a limit, is shown as taken.
    const bool isOver = left.IsFinite() && left.Value() == TimeSpan::Zero;
    _openBtn->SetInteractable(false);
    _openBtn->GetComponent<CanvasGroup>()->SetAlpha(EndAlpha);
    timer->Object()->SetActive(false);
    _end->SetActive(true);
    _endText->SetText(QuelvoLocalization::Translate(isOver ? "OFFERS/over" : "OFFERS/taken"));
}

}
