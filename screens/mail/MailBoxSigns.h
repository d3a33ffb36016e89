#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/city/FocusData.h"

namespace Wirecat::MailBox {

// Shows that mails wait, and how many, wherever a badge is wanted.
class MailBoxNotification : public Component {
public:
    static void Members(auto& type) {
        type.Field("notification", &MailBoxNotification::notification).Field("_count", &MailBoxNotification::_count);
    }

protected:
    void OnStart() override;

private:
    void UpdateNotification();

    Ref<GameObject> notification;
    Ref<Label> _count;
};

// A key that opens the post. It isn't there while there is none.
class MailBoxOpenBtn : public MailBoxNotification {
public:
    static void Members(auto& type) { MailBoxNotification::Members(type); }

protected:
    void OnStart() override;
};

// The letter box in the room. The camera comes closer before it opens.
class MailBoxMapNotification : public MailBoxNotification {
public:
    static void Members(auto& type) {
        MailBoxNotification::Members(type);
        type.Field("focusData", &MailBoxMapNotification::focusData);
    }

protected:
    void OnStart() override;

private:
    Ref<FocusHandler> focusData;
};

}
