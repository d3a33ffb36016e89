/*
 * Bodies for guild calls, each a plain struct whose Members method pairs JSON keys with fields.
 * They check nothing themselves: a default SearchRequestBody has Limit 0 and Page 0, so callers
 * fill in what they need.
 */
#pragma once

// What requests about guilds send.

namespace QUELVOAPI::Models::Guilds {

struct GuildRequestBody {
    std::string GuildID;
    static void Members(auto& type) { type.Field("guildID", &GuildRequestBody::GuildID); }
};

struct RequestActionBody {
    std::string ParticipantID;
    static void Members(auto& type) { type.Field("participantID", &RequestActionBody::ParticipantID); }
};

struct SearchRequestBody {
    std::string Name;
    std::string Country;
    int Limit = 0;
    int Page = 0;

    static void Members(auto& type) {
        type.Field("name", &SearchRequestBody::Name)
            .Field("country", &SearchRequestBody::Country)
            .Field("limit", &SearchRequestBody::Limit)
            .Field("page", &SearchRequestBody::Page);
    }
};

}
