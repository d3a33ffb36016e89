/*
 * Fills the sheet of one open mail and runs the keys below it. Set stores the mail and draws
 * everything anew, while Refresh redraws only what depends on whether the reward was taken, so it
 * can also be called alone. Both keys end in CollectReward: the claim key directly, the survey key
 * once the survey calls back.
 */
#include "screens/mail/MessageContentHandler.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Layout.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/mail/SurveyController.h"
#include "screens/season/RewardSample.h"

namespace Wirecat::MailBox {

namespace {

constexpr std::array Stamps{"stamp-cat", "stamp-tram", "stamp-gem", "stamp-moon"};
constexpr float StampHeight = 1.3f, StampSeconds = 0.16f;
constexpr float TakenAlpha = 0.6f;

// The month is looked up by its number: for the 5th of March the key is "QUELVO_ID/month_3", and
// its text goes with the 5 into "MAILBOX/day".
std::string DayOf(const DateTime& date) {
    const std::string month = QuelvoLocalization::Translate("QUELVO_ID/month_" + std::to_string(date.Month()));
    return QuelvoLocalization::Translate("MAILBOX/day", {Readable(date.Day()), month});
}

}

void MessageContentHandler::OnCreate() {
    _claimBtn->OnClick.Add(this, &MessageContentHandler::CollectReward);
    surveyBtn->OnClick.Add(this, &MessageContentHandler::OpenSurvey);
}

// The mail must not be null, as it is read at once. It is stored first because ShowRewards,
// LandStamp and Refresh work from _mail.
void MessageContentHandler::Set(const MailBoxService::Pointer& mail) {
    _mail = mail;
    Object()->SetActive(true);
    _titleTxt->SetText(QuelvoLocalization::Translate(mail->Title));
    const std::string from = QuelvoLocalization::Translate(mail->From);
    const DateTime date = mail->UtcDate.Value();
    // A date equal to the default DateTime counts as no date, and then the sender stands without a
    // day.
    _fromTxt->SetText(date == DateTime() ? from : QuelvoLocalization::Translate("MAILBOX/from", {from, DayOf(date)}));
    _messageTxt->SetText(mail->Message ? QuelvoLocalization::Translate(mail->Message->TextKey) : "");
    _scrollView->SetOffset({});
    ShowRewards();
    LandStamp();
    Refresh();
}

void MessageContentHandler::ShowRewards() {
    _rewardsContent->DestroyChildren();
    for (const auto& reward : _mail->Rewards)
        Layout::Create("parts/MailGift", _rewardsContent.Get())->GetComponent<TechPass::RewardSample>()->Set(reward);
}

// The length of the Id picks the stamp, so no choice has to be stored: an Id of 10 letters gives
// 10 % 4 = 2, which is "stamp-gem".
void MessageContentHandler::LandStamp() {
    // Each mail has its own, whenever it is opened.
    _stamp->SetSprite(Stamps.at(_mail->Id.size() % Stamps.size()));
    // A tween left from the mail before would otherwise work on the same scale as the new one.
    Tween::KillAll(_stamp->Object());
    _stamp->Object()->Transform.SetScale({StampHeight, StampHeight});
    _postmark->Object()->SetActive(false);
    Tween::Scale(_stamp->Object(), 1, StampSeconds).OnComplete([this] { _postmark->Object()->SetActive(true); });
}

// Does nothing until a mail has been set, so the owner may call it at any time.
void MessageContentHandler::Refresh() {
    if (!_mail) return;
    const bool isTaken = MailBoxService::Instance->IsMailRewardCollected(*_mail), isSurvey = _mail->Survey() != nullptr;
    // The two keys never show together: a survey mail has only the survey key, and a taken one has
    // neither.
    _claimBtn->Object()->SetActive(!isTaken && !isSurvey);
    _claimTxt->SetText(QuelvoLocalization::Translate(_mail->Rewards.empty() ? "MAILBOX/put_away" : "MAILBOX/claim"));
    surveyBtn->Object()->SetActive(!isTaken && isSurvey);
    _rewardsContent->GetComponent<CanvasGroup>()->SetAlpha(isTaken ? TakenAlpha : 1);
}

void MessageContentHandler::CollectReward() {
    if (MailBoxService::Instance->CollectMailReward(_mail))
        AudioService::PlaySound("legreward");
    else
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
}

void MessageContentHandler::OpenSurvey() {
    // The survey may end after this sheet is gone, so the callback keeps a Ref and checks it
    // before collecting.
    SurveyController::Open(_mail, [self = Ref<MessageContentHandler>(this)] {
        if (self) self->CollectReward();
    });
}

}
