#pragma once

#include "engine/ui/VirtualGrid.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/mail/MessageContentHandler.h"

namespace Wirecat::MailBox {

// The post: all mails on the left, the one that is open on the right.
class MailBoxController : public CBehaviour {
public:
    // Does nothing while it is open.
    static void Open();

    static void Members(auto& type) {
        type.Field("_mailsList", &MailBoxController::_mailsList)
            .Field("_messageContentHandler", &MailBoxController::_messageContentHandler)
            .Field("_noMessageSelectedObj", &MailBoxController::_noMessageSelectedObj)
            .Field("_noMessageTxt", &MailBoxController::_noMessageTxt)
            .Field("_claimAllBtn", &MailBoxController::_claimAllBtn)
            .Field("_claimAllCount", &MailBoxController::_claimAllCount)
            .Field("_closeBtn", &MailBoxController::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    void ShowMails();
    void OpenMessage(const MailBoxService::Pointer& mail);
    void CollectAllRewards();
    // After something was read or taken.
    void Refresh();

    static inline Ref<MailBoxController> _instance;

    MailBoxService::Pointer _opened;
    Ref<VirtualGrid> _mailsList;
    Ref<MessageContentHandler> _messageContentHandler;
    // Until a mail is open.
    Ref<GameObject> _noMessageSelectedObj;
    Ref<Label> _noMessageTxt, _claimAllCount;
    Ref<Button> _claimAllBtn, _closeBtn;
};

}
