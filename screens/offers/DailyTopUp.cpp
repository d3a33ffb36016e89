/*
 * Shows an offer made of steps, and collects the rewards of those that are ready. OnStart finds
 * the offer, makes a card for each of its elements and sorts them; from then on Refresh draws
 * everything anew from the state the offers manager reports. It runs when the manager announces a
 * change, after collecting, after the info has faded, and once a second. A card only reports a
 * press: a ready one collects, an open one leads to the store page for gems.
 */
#include "screens/offers/DailyTopUp.h"

#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat {

using namespace Core::Offers;

namespace {

constexpr float InfoSeconds = 0.3f;
constexpr float TakenAlpha = 0.6f;
// It doesn't hang over the edge.
constexpr float CatStart = 60;

GroupOffersManager& Offers() { return *Core::UserService::Managers().GroupOffersManager; }

// How a step looks in each of its states, and what it says; one that is open says what is to go.
struct Look {
    const char* Card;
    const char* Legend;
    const char* Sign;
    const char* Words;
};
// SetState uses the number of the state as the index, so the rows must keep the order of
// ElementState. The open row has no words, as GetToGo gives that state its text.
constexpr std::array<Look, 4> Looks{{{"ui-key-off", "text", "lock", "OFFERS/later"},
                                     {"ui-key-cream", "legend-cream", "", ""},
                                     {"ui-key-mint", "legend-mint", "gift", "OFFERS/ready"},
                                     {"ui-well", "text", "check", "OFFERS/taken"}}};
// Where in the store gems are sold.
constexpr const char* GemsPage = "gems";

}

void DailyTopUpElement::OnCreate() {
    _card = GetComponent<Button>();
    // SetState lets only ready and open cards be pressed, so whatever isn't ready here is open.
    _card->OnClick.Add(this, [this] { _state == ElementState::Ready ? OnCollect() : OnTopUp(); });
}

void DailyTopUpElement::Set(const GroupElement& element) {
    // An element without rewards leaves the card as the layout has it. Of several rewards only the
    // first is shown.
    if (element.Rewards.empty()) return;
    const Core::RewardsSystem::Reward& reward = *element.Rewards.front();
    const auto [group, name] = reward.GetSpriteInfo();
    _picture->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    _amount->SetText(reward.GetQuantity());
}

void DailyTopUpElement::SetState(ElementState state, const std::string& toGo) {
    const Look& look = Looks[static_cast<std::size_t>(state)];
    _state = state;
    GetComponent<Image>()->SetSprite(look.Card);
    _card->SetInteractable(state == ElementState::Ready || state == ElementState::Open);
    _group->SetAlpha(state == ElementState::Taken ? TakenAlpha : 1);
    _amount->SetTint(Theme::FindColor(look.Legend));
    _sign->SetText(look.Sign);
    _sign->Object()->SetActive(*look.Sign != 0);
    _words->SetText(toGo.empty() ? QuelvoLocalization::Translate(look.Words) : toGo);
}

void DailyTopUp::OnStart() {
    _offer = Offers().Find(OfferId());
    if (!_offer) throw Exception("There is no offer \"" + OfferId() + "\"");
    Begin(*_offer);
    for (const auto& element : _offer->Elements) {
        auto* step = Layout::Create("parts/TopUpStep", _steps.Get())->GetComponent<DailyTopUpElement>();
        step->Set(*element);
        step->OnCollect.Add(this, &DailyTopUp::CollectAll);
        step->OnTopUp.Add(this, [] { IAPStoreController::Open()->ScrollToPage(GemsPage); });
        _elements.emplace_back(element.get(), step);
    }
    // GetProgress stops at the first unfinished step and GetToGo looks for the first locked one,
    // so both need this order. Steps with an equal Order stay as the offer lists them.
    std::ranges::stable_sort(_elements, {}, [](const auto& step) { return step.first->Order; });
    // The cards were made in the order of the offer, so their places on screen have to follow the
    // sorting.
    for (std::size_t i = 0; i < _elements.size(); ++i) _elements[i].second->Object()->SetIndex(i);

    _collectAllAvailableBtn->OnClick.Add(this, &DailyTopUp::CollectAll);
    infoBtn->OnClick.Add(this, [this] { ShowInfo(true); });
    closeInfoBtn->OnClick.Add(this, [this] { ShowInfo(false); });
    Offers().OnElementsChanged.Add(this, &DailyTopUp::Refresh);
    Refresh();
    // Steps may open with the time, and nobody should buy for one that can't be had any more.
    Interval(1, [this] { IsOver() ? Close() : Refresh(); });
}

void DailyTopUp::Refresh() {
    for (const auto& [element, step] : _elements) step->SetState(Offers().StateOf(*_offer, *element), GetToGo(*element));
    const float progress = GetProgress();
    fillAmount->SetFill(progress);
    const float width = fillAmount->Object()->Transform.Size().X;
    // The cat follows the end of the bar, but not below CatStart: a width of 400 at 0.1 would give
    // 40, and it stands at 60.
    _cat->Transform.SetPosition({std::max(width * progress, CatStart), _cat->Transform.Position().Y});
    const bool isCumulative = AnalyticsRemoteConfigService::GetRCBool(RemoteConfig::RemoteConfigKeys::DailyTopUpCumulative);
    const double total = Offers().TotalPurchased(*_offer);
    _total->SetActive(isCumulative && total > 0);
    currentValue->SetText(Format("{0:N0}", total));
    // Stays hidden while the info is open. The info object is active until its fade is over, so a
    // Refresh during the fade doesn't bring the button back too early.
    _collectAllAvailableBtn->Object()->SetActive(HasToCollect() && !infoGrp->Object()->IsActive());
}

// An open step gets the amount that is missing: with a target of 100 and 40 reached, that is 60.
// The time goes only to the first locked step, since it is the next to open. For the others the
// text is empty, and SetState falls back on the words of their look.
std::string DailyTopUp::GetToGo(const GroupElement& element) const {
    const auto state = Offers().StateOf(*_offer, element);
    if (state == GroupOffersManager::ElementState::Open) {
        const double left = element.Conditions.Target() - element.Conditions.CurrentValue();
        return QuelvoLocalization::Translate("OFFERS/to_go", {Format("{0:N0}", left)});
    }
    const auto next = Offers().TimeToNext(*_offer);
    const auto isLocked = [this](const auto& step) {
        return Offers().StateOf(*_offer, *step.first) == GroupOffersManager::ElementState::Locked;
    };
    const auto first = std::ranges::find_if(_elements, isLocked);
    return next && first != _elements.end() && first->first == &element ? TimeSpanConverters::TotalTime(*next) : "";
}

// Ready and taken steps count as 1, the first one after them counts by its share, and the rest
// count nothing. With 4 steps, one taken and the next at 30 of 60, that makes 1.5 / 4 = 0.375.
float DailyTopUp::GetProgress() const {
    float done = 0;
    for (const auto& [element, step] : _elements) {
        const auto state = Offers().StateOf(*_offer, *element);
        const double target = element->Conditions.Target();
        // Relies on Taken coming after Ready in the enum.
        if (state >= GroupOffersManager::ElementState::Ready) {
            done += 1;
            continue;
        }
        // A target of zero adds nothing and isn't divided by. The clamp keeps a step that isn't
        // ready from counting for more than one.
        if (target > 0) done += static_cast<float>(std::clamp(element->Conditions.CurrentValue() / target, 0.0, 1.0));
        break;
    }
    return _elements.empty() ? 0 : done / static_cast<float>(_elements.size());
}

bool DailyTopUp::HasToCollect() const {
    return std::ranges::any_of(
        _elements, [this](const auto& step) { return Offers().StateOf(*_offer, *step.first) == GroupOffersManager::ElementState::Ready; });
}

bool DailyTopUp::IsOver() const {
    const auto isTaken = [this](const auto& step) {
        return Offers().StateOf(*_offer, *step.first) == GroupOffersManager::ElementState::Taken;
    };
    // A step that is ready keeps the window open after the offer has ended, so that it can still
    // be collected. If all are taken the window stays as well, until the player closes it.
    return !Offers().IsActive(*_offer) && !HasToCollect() && !std::ranges::all_of(_elements, isTaken);
}

// Serves the button and each ready card, so pressing one card asks for everything that is ready.
// Refresh follows a failure too.
void DailyTopUp::CollectAll() {
    if (!Offers().CollectAll(*_offer)) ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
    Refresh();
}

void DailyTopUp::ShowInfo(bool isShown) {
    GameObject* info = infoGrp->Object();
    // Fading in needs the object active from the start, and fading out needs it active to the end.
    // That is why it is switched on here but off only when the tween completes.
    if (isShown) {
        info->SetActive(true);
        infoGrp->SetAlpha(0);
    }
    // Without this, the fades of a quick open and close would work on the same alpha at once.
    Tween::KillAll(infoGrp.Get());
    Tween::To(infoGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, isShown ? 1 : 0, InfoSeconds)
        .Ease(isShown ? Easing::OutBack : Easing::InBack)
        .OnComplete([this, info, isShown] {
            info->SetActive(isShown);
            Refresh();
        });
    // Hidden at once in both directions. The Refresh at the end of the fade decides whether it
    // returns.
    _collectAllAvailableBtn->Object()->SetActive(false);
}

}
