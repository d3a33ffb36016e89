/*
 * Runs the mail panel: a list whose cells are filled on demand from MailBoxService, and the
 * content of the chosen mail. A change in the number of mails goes through ShowMails, which
 * resizes the list; a mail read or a reward collected needs only Refresh, which redraws cells,
 * claim button and content.
 */
#include "screens/mail/MailBoxController.h"

#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/mail/MessagePreview.h"

namespace Wirecat::MailBox {

void MailBoxController::Open() {
    if (!_instance) _instance = PrefabsService::OpenUI<MailBoxController>("MailBoxPanel", PrefabType::Global);
}

void MailBoxController::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &MailBoxController::RmDropFromPool);
    _claimAllBtn->OnClick.Add(this, &MailBoxController::CollectAllRewards);
    _mailsList->ShowCell = [this](GameObject& cell, int index) {
        auto& preview = *cell.GetComponent<MessagePreview>();
        // Assigned rather than added, so filling a cell again for another mail leaves just one
        // handler.
        preview.OnMessageClick = [this](const auto& mail) { OpenMessage(mail); };
        const auto& mail = MailBoxService::Instance->Mails()[static_cast<std::size_t>(index)];
        // Mails are compared by value, not by pointer; the null check must come first, as nothing
        // is open in the beginning.
        preview.Set(mail, _opened && *mail == *_opened);
    };
    MailBoxService::Instance->OnMailsCountChanged.Add(this, &MailBoxController::ShowMails);
    auto& record = *Core::UserSystem::User::Instance->MailBox;
    record.OnMailRead.Add(this, [this](const std::string&) { Refresh(); });
    record.OnMailRewardCollected.Add(this, [this](const std::string&) { Refresh(); });
    ShowMails();
}

void MailBoxController::ShowMails() {
    const std::size_t count = MailBoxService::Instance->Mails().size();
    _mailsList->SetCount(static_cast<int>(count));
    _noMessageTxt->SetText(QuelvoLocalization::Translate(count == 0 ? "MAILBOX/no_mails" : "MAILBOX/not_selected"));
    Refresh();
}

void MailBoxController::OpenMessage(const MailBoxService::Pointer& mail) {
    // Set before the mail is marked as read, because OnMailRead leads to Refresh, and the cells
    // look at _opened to mark the chosen one.
    _opened = mail;
    _noMessageSelectedObj->SetActive(false);
    _messageContentHandler->Set(mail);
    MailBoxService::Instance->SetMailRead(*mail);
    Refresh();
}

void MailBoxController::CollectAllRewards() {
    if (MailBoxService::Instance->CollectAllMailsRewards())
        AudioService::PlaySound("legreward");
    else
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
}

void MailBoxController::Refresh() {
    const MailBoxService& service = *MailBoxService::Instance;
    const std::size_t letters = service.UncollectedLetters().size();
    // With only a survey left the key is visible but can't be pressed, and its count is hidden
    // together with the parent that holds it.
    _claimAllBtn->Object()->SetActive(service.HasUncollectedMails());
    // A survey has to be answered by hand.
    _claimAllBtn->SetInteractable(letters > 0);
    _claimAllCount->Object()->Parent()->SetActive(letters > 0);
    _claimAllCount->SetText(Readable(letters));
    _mailsList->Refresh();
    _messageContentHandler->Refresh();
}

}
