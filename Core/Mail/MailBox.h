#pragma once

#include "engine/collections/OrderedSet.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// Which mails the player has read, and from which they have taken what was enclosed. Mails are known by their IDs.
class MailBox {
public:
    Event<const std::string&> OnMailRead;
    Event<const std::string&> OnMailRewardCollected;

    void AddReadMail(const std::string& id) {
        if (_read.Add(id)) OnMailRead(id);
    }
    void AddMailRewardCollected(const std::string& id) {
        if (_collected.Add(id)) OnMailRewardCollected(id);
    }
    bool IsRead(const std::string& id) const { return _read.Contains(id); }
    bool IsRewardCollected(const std::string& id) const { return _collected.Contains(id); }
    bool IsMailAlreadyShown(const std::string& id) const { return IsRead(id) || IsRewardCollected(id); }

    static void Members(auto& type) { type.Field("r", &MailBox::_read).Field("c", &MailBox::_collected); }

private:
    OrderedSet<std::string> _read;
    OrderedSet<std::string> _collected;
};

}
