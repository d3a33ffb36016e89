/*
 * Keeps one button for all active offers and shows them in turn. The list is filled from both
 * offer managers at the start and then follows their events. Each change of the list or of the
 * locks goes through ChangeButton, which moves on to the next offer and starts the wait for the
 * one after it.
 */
#include "screens/offers/MainOffersBtn.h"

#include "Core/Locks/Locks.h"
#include "Core/Offers/GroupOffersManager.h"
#include "Core/Session/UserService.h"

namespace Wirecat {

using Core::Offers::OffersManager;
using Core::UserSystem::User;

namespace {

constexpr const char* Feature = "game_offers";
constexpr double SecondsForEach = 10;
constexpr float TurnSeconds = 0.2f;

}

void MainOffersBtn::OnStart() {
    actionBtn->OnClick.Add(this, [this] { FullScreenOfferViewBase::Open(*_activeOffers[_index]); });
    auto& managers = Core::UserService::Managers();
    for (OffersManager* manager : std::array<OffersManager*, 2>{&*managers.SingleOffersManager, &*managers.GroupOffersManager}) {
        // Offers that are already active go straight into the list. Only those activated later
        // pass through Add, which may open their window.
        for (Offer* offer : manager->ActiveOffers()) _activeOffers.push_back(offer);
        manager->OnOfferActivated.Add(this, &MainOffersBtn::Add);
        manager->OnOfferDeactivated.Add(this, &MainOffersBtn::Remove);
    }
    auto& locks = *User::Instance->UnlockedSystemsData;
    for (auto* change : {&locks.OnSystemUnlock, &locks.OnSystemLocked}) change->Add(this, &MainOffersBtn::ChangeButton);
    ChangeButton();
}

void MainOffersBtn::Add(Offer& offer) {
    if (offer.ShowOnActivation) FullScreenOfferViewBase::OpenWhenFree(offer);
    _activeOffers.push_back(&offer);
    ChangeButton();
}

void MainOffersBtn::Remove(Offer& offer) {
    std::erase(_activeOffers, &offer);
    ChangeButton();
}

void MainOffersBtn::ChangeButton() {
    const bool isShown = !_activeOffers.empty() && User::Instance->UnlockedSystemsData->IsUnlocked(Feature);
    // Hides the button and not this object, whose routines would end.
    actionBtn->Object()->SetActive(isShown);
    // Only one change may wait at a time.
    _change.Stop();
    if (!isShown) return;
    // The remainder also brings the index back into range after an offer has gone: at 2 of 3
    // offers, with one removed, (2 + 1) % 2 gives 1.
    _index = (_index + 1) % _activeOffers.size();
    const Offer& offer = *_activeOffers[_index];
    icon->SetSprite("offer-" + offer.Name);
    timer->SetTimer(offer);
    // A single offer has nothing to change to, so no wait is started.
    if (IsActive() && _activeOffers.size() > 1) _change = StartRoutine(ChangeLater());
}

Routine MainOffersBtn::ChangeLater() {
    co_await RealSeconds(SecondsForEach);
    GameObject* picture = icon->Object();
    // Only the width shrinks, so the picture seems to turn, and the icon is swapped while it is
    // narrow.
    co_await Tween::Scale(picture, {0, 1}, TurnSeconds).Ease(Easing::InQuad);
    // In the next frame, since ChangeButton stops this routine.
    SkipFrames([this] { ChangeButton(); });
    // Isn't awaited, so the routine has nothing left to do when ChangeButton stops it.
    Tween::Scale(picture, 1, TurnSeconds).Ease(Easing::OutBack);
}

}
