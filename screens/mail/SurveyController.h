#pragma once

#include "Core/Mail/Mail.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::MailBox {

// The questions of a mail, on one sheet. Whoever leaves it finds their answers again for as long as the game runs.
class SurveyController : public CBehaviour {
public:
    // Calls back once the answers have arrived.
    static void Open(const std::shared_ptr<const Mail>& mail, std::function<void()> onSurveySent);

    static void Members(auto& type) {
        type.Field("_titleTxt", &SurveyController::_titleTxt)
            .Field("_fromTxt", &SurveyController::_fromTxt)
            .Field("questionsAnswered", &SurveyController::questionsAnswered)
            .Field("_columns", &SurveyController::_columns)
            .Field("_closeBtn", &SurveyController::_closeBtn)
            .Field("_sendSurveyBtn", &SurveyController::_sendSurveyBtn)
            .Field("sendBtnText", &SurveyController::sendBtnText)
            .Field("sendProgress", &SurveyController::sendProgress)
            .Field("_reward", &SurveyController::_reward)
            .Field("_rewardIcon", &SurveyController::_rewardIcon)
            .Field("_rewardCount", &SurveyController::_rewardCount);
    }

protected:
    void OnStart() override;

private:
    void SetQuestions(const std::shared_ptr<const Mail>& mail);
    void ShowReward(const Mail& mail);
    void ShowProgress();
    void SendSurvey();
    void SetSending(bool isSending);
    void Close();

    std::shared_ptr<SurveyMessage> _survey;
    std::function<void()> _onSurveySent;
    Ref<Label> _titleTxt, _fromTxt, questionsAnswered, sendBtnText, _rewardCount;
    // The questions take turns in them.
    std::vector<Ref<GameObject>> _columns;
    Ref<Button> _closeBtn, _sendSurveyBtn;
    // What the answers bring; a wheel turns in its place while they are sent.
    Ref<GameObject> _reward, sendProgress;
    Ref<Image> _rewardIcon;
};

}
