/*
 * Fills the panel shown after a lost level and passes the player's choice on as events. The energy
 * and gem buttons raise their events at once, while the film button goes through ShowFilm and
 * raises its event only if a reward was earned. Nothing is charged here: that and the new try are
 * left to whoever listens.
 */
#include "screens/flowgame/LosePanel.h"

#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "screens/ads/AdsService.h"

namespace Wirecat {

void LosePanel::OnCreate() {
    _retryWithEnergyBtn->OnClick.Add(this, [this] { OnRetryWithEnergy(); });
    _retryWithHardBtn->OnClick.Add(this, [this] { OnRetryWithHard(); });
    _retryAfterAdsBtn->OnClick.Add(this, &LosePanel::ShowFilm);
}

void LosePanel::Init(const std::string& text, const Ways& ways, std::optional<Core::FlowGame::Difficulty> difficulty, int streak) {
    AudioService::PlaySound("Flow_Game_Lose");
    Object()->SetActive(true);
    _text->SetText(text);
    _energyCost->SetText(Readable(ways.Energy));
    _hardCost->SetText(Readable(ways.Gems));
    _films->SetText(QuelvoLocalization::Translate("FLOW_GAME/films_left", {Readable(ways.Films)}));
    _retryWithHardBtn->Object()->SetActive(ways.Gems > 0);
    _retryAfterAdsBtn->Object()->SetActive(ways.Films > 0);
    for (const Ref<Label>& note : _streakNotes)
        note->SetText(QuelvoLocalization::Translate(streak ? "FLOW_GAME/row_stays" : "FLOW_GAME/same_level", {Readable(streak)}));
    _leaderBoardView->Object()->SetActive(difficulty.has_value());
    if (difficulty) _leaderBoardView->Refresh(*difficulty);
}

void LosePanel::ShowFilm() {
    RewardedManager* films = AdsService::Instance ? AdsService::Instance->Rewarded() : nullptr;
    if (!films) return;
    // The button stays off while the film runs, so a second tap can't ask for another; the
    // callback turns it on again whether or not a reward was earned.
    _retryAfterAdsBtn->SetInteractable(false);
    // The answer comes later, when the panel may be gone, hence the Ref that is tested before use.
    films->ShowAd([self = Ref(this)](bool earnedReward) {
        if (!self) return;
        self->_retryAfterAdsBtn->SetInteractable(true);
        if (earnedReward) self->OnRetryAfterAds();
    });
}

}
