#pragma once

#include "backend/core/WSSession.h"
#include "backend/models/chat/Message.h"

namespace QUELVOAPI::Core {

// A session in which players talk. T is what the game keeps with each message. What it hears is called "message",
// "messageDeleted", "chatDeleted" or "refused", whose content says why.
template <class T> class ChatWSS : public WSSession<Models::Chat::Message<T>> {
public:
    using WSSession<Models::Chat::Message<T>>::WSSession;

    void SendMessage(const Models::Chat::Message<T>& message) const { this->Send("sendMessage", message); }
    // The latest messages come at once, the others as they are written.
    void SubscribeChat(const std::string& chatID) const { this->Send("subscribe", chatID); }
    void UnsubscribeChat(const std::string& chatID) const { this->Send("unsubscribe", chatID); }
    void DeleteMessage(const std::string& chatID, const std::string& messageID) const {
        this->Send("deleteMessage", JSON::Object().Add("chatID", chatID).Add("messageID", messageID));
    }
    void DeleteChat(const std::string& chatID) const { this->Send("deleteChat", chatID); }
};

}
