/*
 * Plain data about guild members, with the daily gifts and earnings that may come with one. Each
 * struct lists its fields in Members, where a visitor receives each JSON key next to the member it
 * belongs to. Gift and Currency are optional, so a participant can exist without either and
 * readers must check before using them.
 */
#pragma once

#include "engine/values/DateTime.h"

namespace QUELVOAPI::Models::Guilds {

enum class Roles { CEO, Partner, Associate };

// A player as guilds know them.
struct Participant {
    // What the player has earned.
    struct ParticipantCurrency {
        int Points = 0;
        int Social = 0;

        static void Members(auto& type) {
            type.Field("points", &ParticipantCurrency::Points).Field("social", &ParticipantCurrency::Social);
        }
    };
    // The day's gifts.
    struct GiftHandler {
        int GiftsRecieved = 0;
        int GiftsToSend = 0;
        std::vector<std::string> SendedTo;
        // True from 1 upwards. It only reads the counter; nothing here lowers GiftsToSend or looks
        // at SendedTo.
        bool CanSend() const { return GiftsToSend > 0; }

        static void Members(auto& type) {
            // The keys are the wire format, spelling included: a member can be renamed freely, its
            // key only together with the other side.
            type.Field("giftsRecieved", &GiftHandler::GiftsRecieved)
                .Field("giftsToSend", &GiftHandler::GiftsToSend)
                .Field("sendedTo", &GiftHandler::SendedTo);
        }
    };

    Participant() = default;
    explicit Participant(std::string id) : ID(std::move(id)) {}

    std::string ID;
    std::string Name;
    std::string GuildID;
    Roles Role = Roles::CEO;
    std::string Avatar;
    int Level = 0;
    int Power = 0;
    std::optional<GiftHandler> Gift;
    std::optional<ParticipantCurrency> Currency;

    static void Members(auto& type) {
        type.Field("ID", &Participant::ID)
            .Field("name", &Participant::Name)
            .Field("guildID", &Participant::GuildID)
            .Field("role", &Participant::Role)
            .Field("avatar", &Participant::Avatar)
            .Field("level", &Participant::Level)
            .Field("power", &Participant::Power)
            .Field("gift", &Participant::Gift)
            .Field("currency", &Participant::Currency);
    }
};

struct GiftCollectResponse {
    int Earned = 0;
    static void Members(auto& type) { type.Field("earned", &GiftCollectResponse::Earned); }
};

}
