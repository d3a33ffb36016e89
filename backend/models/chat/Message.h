#pragma once

#include "engine/values/DateTime.h"

namespace QUELVOAPI::Models::Chat {

// Whose message it is, for the one who reads it.
enum class Owner { Player, My, System };

// One part of a message.
struct MessageContent {
    struct ContentType {
        static constexpr const char* Text = "text";
        static constexpr const char* Image = "image";
        static constexpr const char* Sticker = "sticker";
        static constexpr const char* Command = "command";
        static constexpr const char* Object = "object";
        static constexpr const char* Invite = "invite";
        static constexpr const char* PrivateRoom = "privateRoom";
    };

    std::string Type;
    std::string Content;

    static void Members(auto& type) { type.Field("type", &MessageContent::Type).Field("content", &MessageContent::Content); }
};

// A message, with what the game keeps about it. The backend says by whom and when it was sent.
template <class T> struct Message {
    Message() = default;
    Message(std::string chatID, T payload, std::vector<MessageContent> content)
        : ChatID(std::move(chatID)), Content(std::move(content)), Payload(std::move(payload)) {}

    std::optional<std::string> ID;
    std::string ChatID;
    std::optional<std::string> Sender;
    Engine::DateTime SendTime;
    Chat::Owner Owner = Chat::Owner::Player;
    std::vector<MessageContent> Content;
    T Payload{};

    static void Members(auto& type) {
        type.Field("ID", &Message::ID)
            .Field("chatID", &Message::ChatID)
            .Field("sender", &Message::Sender)
            .Field("sendTime", &Message::SendTime)
            .Field("owner", &Message::Owner)
            .Field("content", &Message::Content)
            .Field("payload", &Message::Payload);
    }
};

// What happened in a guild, as the guild's chat tells it: the JSON of one of these is the content of a message of the system.
struct GuildSystemMessage {
    enum class GuildAction { Join, Leave, Kick, Promote, Demote };

    std::string Target;
    GuildAction Action = GuildAction::Join;
    std::string Executor;

    static void Members(auto& type) {
        type.Field("target", &GuildSystemMessage::Target)
            .Field("action", &GuildSystemMessage::Action)
            .Field("executor", &GuildSystemMessage::Executor);
    }
};

// A room inside a chat for some of its users.
template <class TUser> struct PrivateRoom {
    std::string ID;
    std::map<std::string, TUser> Subscribers;

    static void Members(auto& type) { type.Field("ID", &PrivateRoom::ID).Field("subscribers", &PrivateRoom::Subscribers); }
};

}
