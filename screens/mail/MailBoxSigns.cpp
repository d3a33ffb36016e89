/*
 * Keeps mail badges up to date and opens the mail panel from a button or from an object in the
 * world. Both clickable kinds run the base OnStart first, which subscribes to the mail events and
 * shows the first count.
 */
#include "screens/mail/MailBoxSigns.h"

#include "Core/Mail/MailBoxService.h"
#include "Core/User/User.h"
#include "engine/ui/Button.h"
#include "engine/world/Collider.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/mail/MailBoxController.h"

namespace Wirecat::MailBox {

void MailBoxNotification::OnStart() {
    MailBoxService* service = MailBoxService::GetInstance();
    // Without a service the sign hides itself and subscribes to nothing, so UpdateNotification can
    // use Instance unchecked.
    if (!service) return Object()->SetActive(false);
    service->OnMailsCountChanged.Add(this, &MailBoxNotification::UpdateNotification);
    auto& record = *Core::UserSystem::User::Instance->MailBox;
    record.OnMailRead.Add(this, [this](const std::string&) { UpdateNotification(); });
    record.OnMailRewardCollected.Add(this, [this](const std::string&) { UpdateNotification(); });
    UpdateNotification();
}

void MailBoxNotification::UpdateNotification() {
    const int waiting = MailBoxService::Instance->CountWaiting();
    notification->SetActive(waiting > 0);
    // The label is optional: a badge may show just that something waits.
    if (_count) _count->SetText(Readable(waiting));
}

void MailBoxOpenBtn::OnStart() {
    MailBoxNotification::OnStart();
    GetComponent<Button>()->OnClick.Add(this, &MailBoxController::Open);
}

void MailBoxMapNotification::OnStart() {
    MailBoxNotification::OnStart();
    GetComponent<Collider>()->OnClick.Add(this, [this] {
        MainCameraFocus::Instance->Focus(focusData->FocusData());
        MailBoxController::Open();
    });
}

}
