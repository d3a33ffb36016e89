#pragma once

#include "Core/Mail/MailBoxService.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Wirecat::MailBox {

// A mail in the list. Its badge says that it is new, or what is still in it; what has been emptied steps back.
class MessagePreview : public Component {
public:
    using Pointer = MailBoxService::Pointer;

    std::function<void(const Pointer&)> OnMessageClick;

    void Set(const Pointer& mail, bool isSelected);

    static void Members(auto& type) {
        type.Field("_titleTxt", &MessagePreview::_titleTxt)
            .Field("_fromTxt", &MessagePreview::_fromTxt)
            .Field("_iconImg", &MessagePreview::_iconImg)
            .Field("_readShade", &MessagePreview::_readShade)
            .Field("_newObj", &MessagePreview::_newObj)
            .Field("_notificationObj", &MessagePreview::_notificationObj)
            .Field("_notificationTxt", &MessagePreview::_notificationTxt)
            .Field("_messageBtn", &MessagePreview::_messageBtn)
            .Field("selected", &MessagePreview::selected);
    }

protected:
    void OnCreate() override;

private:
    Pointer _mail;
    Ref<Label> _titleTxt, _fromTxt, _notificationTxt;
    Ref<Image> _iconImg;
    Ref<GameObject> _readShade, _newObj, _notificationObj, selected;
    Ref<Button> _messageBtn;
};

}
