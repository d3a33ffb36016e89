/*
 * Shows the survey of a mail, follows the answers and sends them. Open creates the panel and gives
 * it the callback and the questions; from then on each changed answer runs ShowProgress, which
 * decides whether the send key works. Sending locks the keys until the result is in. Success runs
 * the callback and closes the panel, while failure leaves it open for another try.
 */
#include "screens/mail/SurveyController.h"

#include "Core/Mail/SurveySender.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/mail/QuestionViews.h"

namespace Wirecat::MailBox {

void SurveyController::Open(const std::shared_ptr<const Mail>& mail, std::function<void()> onSurveySent) {
    auto* panel = PrefabsService::OpenUI<SurveyController>("SurveyPanel", PrefabType::Global);
    // Without a panel nothing is shown and the callback is never run.
    if (!panel) return;
    panel->_onSurveySent = std::move(onSurveySent);
    panel->SetQuestions(mail);
}

void SurveyController::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, &SurveyController::Close);
    _sendSurveyBtn->OnClick.Add(this, &SurveyController::SendSurvey);
}

// The mail must have a survey, as its questions are read without a check.
void SurveyController::SetQuestions(const std::shared_ptr<const Mail>& mail) {
    _survey = mail->Survey();
    _titleTxt->SetText(QuelvoLocalization::Translate(mail->Title));
    _fromTxt->SetText(QuelvoLocalization::Translate("MAILBOX_SURVEY/who_asks", {QuelvoLocalization::Translate(mail->From)}));
    for (std::size_t i = 0; i < _survey->Questions.size(); i++) {
        const auto& question = _survey->Questions[i];
        // Questions are dealt out in turn: with 2 columns, 0, 2 and 4 go to the first, 1 and 3 to
        // the second. There has to be at least one column, or the remainder would divide by zero.
        Survey::QuestionView::Spawn(question, _columns[i % _columns.size()].Get());
        question->OnAnswerChanged.Add(this, &SurveyController::ShowProgress);
    }
    ShowReward(*mail);
    // Also draws the first progress, as SetSending(false) ends in ShowProgress.
    SetSending(false);
}

void SurveyController::ShowReward(const Mail& mail) {
    _reward->SetActive(!mail.Rewards.empty());
    if (mail.Rewards.empty()) return;
    // Only the first reward is shown, even if the mail has more.
    const auto [group, name] = mail.Rewards.front()->GetSpriteInfo();
    _rewardIcon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    _rewardCount->SetText(mail.Rewards.front()->GetQuantity());
}

void SurveyController::ShowProgress() {
    const auto count = [this](auto isCounted) { return Readable(std::ranges::count_if(_survey->Questions, isCounted)); };
    // The numbers are answered, total and required. Of 5 questions with 1 optional and 3 answered,
    // they are 3, 5 and 4; an answered optional one counts in the first number too.
    questionsAnswered->SetText(QuelvoLocalization::Translate("MAILBOX_SURVEY/questions_progression",
                                                             {count([](const auto& question) { return question->IsAnswered(); }),
                                                              Readable(_survey->Questions.size()),
                                                              count([](const auto& question) { return !question->Optional; })}));
    _sendSurveyBtn->SetInteractable(_survey->IsPassed());
}

void SurveyController::SendSurvey() {
    // Comes before the call, so that a result that arrives at once is not followed by a lock that
    // nobody lifts.
    SetSending(true);
    Survey::SurveySender::SendFeedback(*_survey, *Core::UserSystem::User::Instance, [self = Ref<SurveyController>(this)](bool success) {
        // If the panel is gone by the time the result arrives, nothing more happens, and the
        // callback is not run either.
        if (!self) return;
        self->SetSending(false);
        if (!success) return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("MAILBOX_SURVEY/not_sent"));
        if (self->_onSurveySent) self->_onSurveySent();
        self->Close();
    });
}

void SurveyController::SetSending(bool isSending) {
    sendBtnText->Object()->SetActive(!isSending);
    sendProgress->SetActive(isSending);
    _closeBtn->SetInteractable(!isSending);
    // After sending, the key is not simply switched on again: ShowProgress asks the survey whether
    // it may be sent.
    if (isSending)
        _sendSurveyBtn->SetInteractable(false);
    else
        ShowProgress();
}

// Destroys the panel only when the closing animation has ended.
void SurveyController::Close() {
    EndAnim([this] { DestroyMySelf(); });
}

}
