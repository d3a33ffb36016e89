/*
 * Draws the stops of the season and lets the player collect what lies at them. StepView gives each
 * of its two ElementViews a reward and passes every UpdateStep on to them. What is completed,
 * collected or locked is asked of TechPassService::Manager() at each refresh and not stored here,
 * so a view shows a change of level or pass only after UpdateStep or UpdateUI has run. A press
 * that collects refreshes its own element.
 */
#include "screens/season/ElementView.h"

#include "Core/Season/TechPassData.h"
#include "Core/Season/TechPassService.h"
#include "engine/ui/Button.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/season/RewardSample.h"

namespace Wirecat::TechPass {

namespace {

constexpr Color Clear, Faded{0xFF, 0xFF, 0xFF, 0x60};

}

void ElementView::Init(const StepElement& element, bool isAdvanced, std::function<void()> onLockedClick) {
    _stepElement = element;
    _isAdvanced = isAdvanced;
    _onLockedClick = std::move(onLockedClick);
    // A step may have no reward on this side. The element is then hidden and gets no click
    // handler, and UpdateUI returns at once, so StepView can refresh both sides without asking.
    Object()->SetActive(element.Reward != nullptr);
    if (!element.Reward) return;
    _icon->SetSprite(RewardSample::PictureOf(element.Reward));
    GetComponent<Button>()->OnClick.Add(this, &ElementView::Click);
    UpdateUI();
}

bool ElementView::IsReady() const {
    const auto* season = TechPassService::Manager();
    return season->IsElementCompleted(_stepElement) && !season->IsElementCollected(_stepElement);
}

bool ElementView::NeedsFirstClass() const { return _isAdvanced && !TechPassService::Manager()->IsAdvancedPassActive(); }

void ElementView::UpdateUI() {
    if (!_stepElement.Reward) return;
    const bool isCollected = TechPassService::Manager()->IsElementCollected(_stepElement), isReady = IsReady();
    const char* far = _isAdvanced ? "ui-tile-legendary" : "ui-key-ink";
    GetComponent<Image>()->SetSprite(isCollected ? "ui-well" : isReady ? "ui-key-mint" : far);
    _icon->SetTint(isCollected ? Faded : Clear);
    _plate->SetTint(Theme::FindColor(isCollected ? "well" : isReady ? "mint-skirt" : "legend-tile"));
    _value->SetText(isCollected ? ""
                    : isReady   ? QuelvoLocalization::Translate("TECH_PASS/take", {_stepElement.Reward->GetQuantity()})
                                : RewardSample::QuantityOf(_stepElement.Reward));
    _collectedState->SetActive(isCollected);
    _lockedPassState->SetActive(NeedsFirstClass());
    // A press is allowed when there is something to collect, to buy or to look at. Without a
    // locked call, a locked reward that is neither ready nor a part can't be pressed, which keeps
    // Click from calling an empty function.
    GetComponent<Button>()->SetInteractable(isReady || (NeedsFirstClass() && _onLockedClick) || RewardSample::IsPart(_stepElement.Reward));
}

// The order decides between several possible meanings of a press: collecting goes first, and a
// part that is still locked opens its card instead of the offer of first class.
void ElementView::Click() {
    if (IsReady()) {
        if (TechPassService::Manager()->Collect(_stepElement))
            AudioService::PlaySound("legreward");
        else
            ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
        UpdateUI();
    } else if (RewardSample::IsPart(_stepElement.Reward))
        RewardSample::ShowPart(_stepElement.Reward);
    else if (NeedsFirstClass())
        _onLockedClick();
}

void StepView::Init(int stepNumber, const PassStep& step, const std::function<void()>& onLockedClick) {
    _currentNumber = stepNumber;
    _stepNumber->SetText(Readable(stepNumber));
    _freePassElement->Init(step.Free, false, {});
    _advancedPassElement->Init(step.Advanced, true, onLockedClick);
    UpdateStep();
}

void StepView::UpdateStep() {
    const int level = Core::UserSystem::User::Instance->TechPassData->LevelData.Level();
    // At level 3 the stops 1 to 3 are past, 4 is the next one and those from 5 on are far.
    const bool isPast = _currentNumber <= level, isNext = _currentNumber == level + 1;
    _stop->SetSprite(isPast ? "season-stop-past" : isNext ? "season-stop-next" : "season-stop-far");
    _stepNumber->SetTint(Theme::FindColor(isPast || isNext ? "legend" : "text"));
    _freePassElement->UpdateUI();
    _advancedPassElement->UpdateUI();
}

}
