/*
 * Opens offer windows, shows their remaining time and sells what is in a single offer. A window
 * finds its offer by the id it holds and passes it to Begin, which sets up closing, the timer and
 * the log entry. The single view then fills in the rewards and the note and gives the price to the
 * cost button, whose events lead through the purchase. Both a finished purchase and an offer that
 * can't be bought at the start end in ShowDone.
 */
#include "screens/offers/FullScreenOfferView.h"

#include "Core/Rewards/ItemRewards.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/ads/AdsService.h"
#include "screens/building/overview/ComputerOverview.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using namespace Core::Offers;
using Core::RewardsSystem::ComputerReward;
using Core::UserSystem::User;

namespace {

constexpr float FadeSeconds = 0.3f;

SingleOffersManager& Offers() { return *Core::UserService::Managers().SingleOffersManager; }

// Gives the first computer among the rewards, or null if there is none. The offer keeps owning it.
const ComputerReward* FindComputer(const SingleOffer& offer) {
    for (const auto& reward : offer.Rewards) {
        if (const auto* computer = dynamic_cast<const ComputerReward*>(reward.get())) return computer;
    }
    return nullptr;
}

}

void OfferTimer::SetTimer(const Offer& offer) {
    // One that never began has all its time.
    const auto timeLeft = User::Instance->OffersData->Infos.Find(offer.Id) ? Offers().GetTimeLeft(offer) : offer.Duration;
    // Without a finite time there is no value to count down from, so the clock is hidden and
    // stopped.
    Object()->SetActive(timeLeft.IsFinite());
    if (timeLeft.IsFinite())
        _countdown->StartTimer(&TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), timeLeft.Value(), {}, true);
    else
        _countdown->StopTimer();
}

void FullScreenOfferViewBase::Open(const Offer& offer) {
    // Windows are recognised by the name of their object, so two offers that share a
    // FullScreenName also share one open window.
    const auto isOwn = [&](const GameObject* window) { return window->PlainName() == offer.FullScreenName; };
    if (std::ranges::none_of(PrefabsController::Instance->Object()->Children(), isOwn))
        PrefabsService::OpenUI(offer.FullScreenName, PrefabType::Global);
}

void FullScreenOfferViewBase::OpenWhenFree(const Offer& offer) {
    const auto isFree = [] { return PrefabsController::Instance && AdsService::AdFreeSystems().Count() == 0; };
    // Takes a copy of the name, because this runs later and shouldn't depend on the offer still
    // being there.
    const auto open = [name = offer.FullScreenName] { PrefabsService::OpenUIInEmptyCanvas(name, PrefabType::Global); };
    TimeService::WaitUntil(isFree, open, PrefabsService::Instance.Get());
}

void FullScreenOfferViewBase::Begin(const Offer& offer) {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &FullScreenOfferViewBase::Close);
    timer->SetTimer(offer);
    OffersManager::LogOfferOpened(offer);
}

void FullScreenOfferViewSingle::OnStart() {
    _offer = Offers().Find(OfferId());
    // Nothing below works without the offer, so a window with an unknown id stops here, before it
    // is logged as opened.
    if (!_offer) throw Exception("There is no offer \"" + OfferId() + "\"");
    Begin(*_offer);
    for (const auto& reward : _offer->Rewards) ShowReward(*reward);
    ShowNote();
    costButton->What = QuelvoLocalization::Translate("OFFERS/" + _offer->Name);
    costButton->SetCost(_offer->Cost, _offer->Source(), {_offer->Name, "offer"});
    // The block goes up when the payment starts, and both outcomes have to lift it: failure in the
    // next line, success in FinishPurchase.
    costButton->OnPurchaseStart.Add(this, [this] { SetScreenBlockActive(true); });
    costButton->OnPurchaseFailed.Add(this, [this] { SetScreenBlockActive(false); });
    costButton->OnPurchaseSuccess.Add(this, &FullScreenOfferViewSingle::FinishPurchase);
    // Has to come after ShowNote, whose text ShowDone clears.
    if (!Offers().CanBuy(*_offer)) ShowDone();
}

void FullScreenOfferViewSingle::ShowReward(const Core::RewardsSystem::Reward& reward) {
    GameObject* place = Layout::Create("parts/OfferReward", _rewards.Get());
    const auto [group, name] = reward.GetSpriteInfo();
    Child<Image>(*place, "Picture").SetSprite(AssetsService::GetSpriteByGroup(group, name));
    const bool isComputer = dynamic_cast<const ComputerReward*>(&reward) != nullptr;
    Child<Label>(*place, "Amount").SetText(reward.GetQuantity());
    Child<Label>(*place, "What").SetText(QuelvoLocalization::Translate(isComputer ? "OFFERS/computer" : reward.GetDescription()));
}

// Says whether the offer will come back, so that nobody buys for fear of missing it, or that there is no room for what is in it.
void FullScreenOfferViewSingle::ShowNote() {
    // Checked before anything can be paid: rewards that don't fit leave the button disabled, and
    // the reason takes the place of the usual note.
    if (!Core::RewardsSystem::Reward::Fit(_offer->Rewards, *User::Instance)) {
        costButton->SetInteractable(false);
        _note->SetText(QuelvoLocalization::Translate("POPUP/popup_notspace"));
        return;
    }
    const auto rest = Offers().GetRest(*_offer);
    // Part of a day counts as a whole one, so 1.2 days are shown as 2. Without a rest the offer
    // doesn't come back, and the other text is used.
    const auto days = rest ? Readable(static_cast<int>(std::ceil(rest->TotalDays()))) : "";
    _note->SetText(rest ? QuelvoLocalization::Translate("OFFERS/comes_back", {days})
                        : QuelvoLocalization::Translate("OFFERS/is_here_once"));
}

void FullScreenOfferViewSingle::FinishPurchase() {
    SetScreenBlockActive(false);
    // The manager is told first, and the window shows the purchase as done only afterwards.
    Offers().Offer_OnPurchased(*_offer);
    ShowDone();
}

void FullScreenOfferViewSingle::ShowDone() {
    SetCostButtonVisible(false);
    doneContainer->SetActive(true);
    // The note says when the offer comes back, which no longer matters once it is bought.
    _note->SetText("");
}

void FullScreenOfferViewSingle::SetCostButtonVisible(bool visible) {
    auto* group = costButton->GetComponent<CanvasGroup>();
    // Set at once and not with the fade, so that a button on its way out takes no more presses.
    group->BlocksPointer = visible;
    Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, visible ? 1 : 0, FadeSeconds)
        .Ease(visible ? Easing::OutQuad : Easing::InQuad);
}

void BeginnerMiningBoost::OnStart() {
    // The base has to run first: it sets the offer that Offer() dereferences.
    FullScreenOfferViewSingle::OnStart();
    const ComputerReward* computer = FindComputer(Offer());
    overviewBtn->Object()->SetActive(computer != nullptr);
    // The pointer can be null, but then the button is hidden and can't be pressed. It points into
    // the offer, which therefore has to outlive this window.
    overviewBtn->OnClick.Add(this, [computer] { ComputerOverview::Open()->Init(computer->GetPC()); });
}

}
