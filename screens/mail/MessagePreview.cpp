/*
 * Fills one line of the mail list and hands its mail to OnMessageClick when the line is pressed.
 * What it shows comes from the mail itself and from what MailBoxService knows of it, so Set has to
 * run again when either changes.
 */
#include "screens/mail/MessagePreview.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat::MailBox {

void MessagePreview::OnCreate() {
    // Reads _mail at the press, so a later Set needs no new handler.
    _messageBtn->OnClick.Add(this, [this] {
        if (_mail && OnMessageClick) OnMessageClick(_mail);
    });
}

void MessagePreview::Set(const Pointer& mail, bool isSelected) {
    _mail = mail;
    const MailBoxService& service = *MailBoxService::Instance;
    const std::string icon = AssetsService::GetSpriteByGroup(mail->PreviewIcon.Group, mail->PreviewIcon.Name);
    _iconImg->Object()->SetActive(!icon.empty());
    _iconImg->SetSprite(icon);
    _titleTxt->SetText(QuelvoLocalization::Translate(mail->Title));
    _fromTxt->SetText(QuelvoLocalization::Translate(mail->From));

    // One mark at a time, and new comes first. A read mail with 2 untaken rewards shows the badge
    // with 2; once they are taken, or if there were none, it shows the shade.
    const bool isNew = !service.IsMailRead(*mail), isFull = !service.IsMailRewardCollected(*mail) && !mail->Rewards.empty();
    _newObj->SetActive(isNew);
    _notificationObj->SetActive(!isNew && isFull);
    const char* const gifts = mail->Rewards.size() == 1 ? "MAILBOX/one_gift" : "MAILBOX/gifts";
    _notificationTxt->SetText(QuelvoLocalization::Translate(gifts, {Readable(mail->Rewards.size())}));
    _readShade->SetActive(!isNew && !isFull);
    selected->SetActive(isSelected);
}

}
