#pragma once

#include "Core/Mail/MailBoxService.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

namespace Wirecat::MailBox {

// The mail that is open: a sheet with what it says and what is in it, and the key below that takes it or leads to its survey.
class MessageContentHandler : public Component {
public:
    void Set(const MailBoxService::Pointer& mail);
    // After something was taken.
    void Refresh();

    static void Members(auto& type) {
        type.Field("_titleTxt", &MessageContentHandler::_titleTxt)
            .Field("_fromTxt", &MessageContentHandler::_fromTxt)
            .Field("_messageTxt", &MessageContentHandler::_messageTxt)
            .Field("_scrollView", &MessageContentHandler::_scrollView)
            .Field("_rewardsContent", &MessageContentHandler::_rewardsContent)
            .Field("_stamp", &MessageContentHandler::_stamp)
            .Field("_postmark", &MessageContentHandler::_postmark)
            .Field("_claimBtn", &MessageContentHandler::_claimBtn)
            .Field("_claimTxt", &MessageContentHandler::_claimTxt)
            .Field("surveyBtn", &MessageContentHandler::surveyBtn);
    }

protected:
    void OnCreate() override;

private:
    void ShowRewards();
    void LandStamp();
    void CollectReward();
    void OpenSurvey();

    MailBoxService::Pointer _mail;
    Ref<Label> _titleTxt, _fromTxt, _messageTxt, _claimTxt;
    Ref<ScrollView> _scrollView;
    Ref<GameObject> _rewardsContent;
    Ref<Image> _stamp, _postmark;
    Ref<Button> _claimBtn, surveyBtn;
};

}
