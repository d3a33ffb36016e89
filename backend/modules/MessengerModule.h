#pragma once

#include "backend/core/Request.h"
#include "backend/models/messenger/Chat.h"

namespace QUELVOAPI::Modules {

// The chats that a player takes part in, with what the game keeps about each and about its users.
class MessengerModule {
public:
    template <class TChatPayload, class TUserPayload> using Chat = Models::Messenger::Chat<TChatPayload, TUserPayload>;

    template <class TChatPayload, class TUserPayload> Core::Request<std::vector<Chat<TChatPayload, TUserPayload>>> ChatsList() {
        return Core::Request<std::vector<Chat<TChatPayload, TUserPayload>>>({.Path = _basePath + "list"});
    }
    // The prefix begins the chat's ID. The users stand under their accounts' IDs.
    template <class TChatPayload, class TUserPayload>
    Core::Request<Chat<TChatPayload, TUserPayload>> CreateChat(const std::string& prefix, const TUserPayload& creator,
                                                               const std::map<std::string, TUserPayload>& users,
                                                               const TChatPayload& payload) {
        return Core::Request<Chat<TChatPayload, TUserPayload>>(
            {.Method = Core::Method::POST,
             .Path = _basePath + "create",
             .Body = JSON::Object().Add("prefix", prefix).Add("creator", creator).Add("users", users).Add("payload", payload)});
    }
    // For all users when the one who has created it does so; anybody else only leaves it.
    template <class TChatPayload, class TUserPayload> Core::Request<Chat<TChatPayload, TUserPayload>> DeleteChat(const std::string& ID) {
        return Core::Request<Chat<TChatPayload, TUserPayload>>(
            {.Method = Core::Method::POST, .Path = _basePath + "delete", .Body = JSON::Object().Add("ID", ID)});
    }

private:
    static inline const std::string _basePath = "/api/boxsmith-two/messenger/chats/";
};

}
