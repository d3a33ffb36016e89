#pragma once

namespace QUELVOAPI::Models::Messenger {

// Who talks with whom, with what the game keeps about the chat and about each of them.
template <class TChatPayload, class TUserPayload> struct Chat {
    std::string ID;
    std::string Creator;
    std::map<std::string, TUserPayload> Users;
    TChatPayload Payload{};

    static void Members(auto& type) {
        type.Field("ID", &Chat::ID).Field("creator", &Chat::Creator).Field("users", &Chat::Users).Field("payload", &Chat::Payload);
    }
};

}
