#pragma once

#include "Core/Offers/SingleOffersManager.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TimerUIController.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// How long an offer still lasts. One without an end needs no clock.
class OfferTimer : public Component {
public:
    void SetTimer(const Core::Offers::Offer& offer);

    static void Members(auto& type) { type.Field("countdown", &OfferTimer::_countdown); }

private:
    Ref<TimerUIController> _countdown;
};

// The window of an offer. Each has its own, which knows by itself whose it is.
class FullScreenOfferViewBase : public CBehaviour {
public:
    // An offer whose window is open gets no second one.
    static void Open(const Core::Offers::Offer& offer);
    // An offer that nobody has asked for opens as soon as the player is at nothing else.
    static void OpenWhenFree(const Core::Offers::Offer& offer);

    void Close() { RmDropFromPool(); }
    AnimationClips Clips() const override { return {"ShowFullOffer", "HideFullOffer"}; }

    static void Members(auto& type) {
        type.Field("offerId", &FullScreenOfferViewBase::_offerId)
            .Field("closeBtn", &FullScreenOfferViewBase::closeBtn)
            .Field("timer", &FullScreenOfferViewBase::timer)
            .Field("screenBlock", &FullScreenOfferViewBase::_screenBlock);
    }

protected:
    // Windows that have found their offer begin with this.
    void Begin(const Core::Offers::Offer& offer);
    const std::string& OfferId() const { return _offerId; }
    // While something is being paid.
    void SetScreenBlockActive(bool active) { _screenBlock->SetActive(active); }

private:
    std::string _offerId;
    Ref<Button> closeBtn;
    Ref<OfferTimer> timer;
    Ref<GameObject> _screenBlock;
};

// Shows what is in an offer, and sells it. When that is done, the window says so and stays until the player closes it.
class FullScreenOfferViewSingle : public FullScreenOfferViewBase {
public:
    static void Members(auto& type) {
        FullScreenOfferViewBase::Members(type);
        type.Field("costButton", &FullScreenOfferViewSingle::costButton)
            .Field("doneContainer", &FullScreenOfferViewSingle::doneContainer)
            .Field("rewards", &FullScreenOfferViewSingle::_rewards)
            .Field("note", &FullScreenOfferViewSingle::_note);
    }

protected:
    void OnStart() override;
    const Core::Offers::SingleOffer& Offer() const { return *_offer; }

private:
    void ShowReward(const Core::RewardsSystem::Reward& reward);
    void ShowNote();
    void FinishPurchase();
    void ShowDone();
    void SetCostButtonVisible(bool visible);

    Ref<CostButton> costButton;
    Ref<GameObject> doneContainer, _rewards;
    Ref<Label> _note;
    Core::Offers::SingleOffer* _offer = nullptr;
};

// Lets the player look at the computer that is in the offer.
class BeginnerMiningBoost : public FullScreenOfferViewSingle {
public:
    static void Members(auto& type) {
        FullScreenOfferViewSingle::Members(type);
        type.Field("overviewBtn", &BeginnerMiningBoost::overviewBtn);
    }

protected:
    void OnStart() override;

private:
    Ref<Button> overviewBtn;
};

}
