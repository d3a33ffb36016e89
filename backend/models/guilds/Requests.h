#pragma once

// What requests about guilds send.

namespace QUELVOAPI::Models::Guilds {

struct GuildRequestBody {
    std::string GuildID;
    static void Members(auto& type) { type.Field("guildID", &GuildRequestBody::GuildID, "GuildID"); }
};

struct RequestActionBody {
    std::string ParticipantID;
    static void Members(auto& type) { type.Field("participantID", &RequestActionBody::ParticipantID, "ParticipantID"); }
};

struct SearchRequestBody {
    std::string Name;
    std::string Country;
    int Limit = 0;
    int Page = 0;

    static void Members(auto& type) {
        type.Field("name", &SearchRequestBody::Name, "Name")
            .Field("country", &SearchRequestBody::Country, "Country")
            .Field("limit", &SearchRequestBody::Limit, "Limit")
            .Field("page", &SearchRequestBody::Page, "Page");
    }
};

}
