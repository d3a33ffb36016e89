/*
 * Describes guilds as the backend sends them: a guild with its settings, currency and
 * participants, a player's open requests, a page of search results and the guild shop. The types
 * hold data only, and their Members functions tie each field to its JSON name, which isn't always
 * the field's own. Renaming a field is free, but changing a JSON name breaks the exchange with the
 * backend.
 */
#pragma once

#include "backend/models/guilds/Participant.h"

namespace QUELVOAPI::Models::Guilds {

// Players who hold together.
struct Guild {
    struct GuildConfiguration {
        // Applies where the data names no limit.
        std::int16_t ParticipantsLimit = 20;
        // Whoever wants to join has to be let in.
        bool IsPrivate = false;

        static void Members(auto& type) {
            type.Field("participantsLimit", &GuildConfiguration::ParticipantsLimit).Field("isPrivate", &GuildConfiguration::IsPrivate);
        }
    };
    struct GuildCurrency {
        int Points = 0;
        int Gold = 0;

        static void Members(auto& type) { type.Field("points", &GuildCurrency::Points).Field("gold", &GuildCurrency::Gold); }
    };

    std::string ID;
    std::string Name;
    std::string Description;
    std::string Emblem;
    std::string Region;
    GuildConfiguration Configuration;
    GuildCurrency Currency;
    // Only the IDs, which the JSON calls "participants"; the full entries below are
    // "userParticipants" there. Swapping the two names would read texts as objects.
    std::vector<std::string> ParticipantIDs;
    std::vector<Participant> Participants;
    std::string ChatID;

    static void Members(auto& type) {
        type.Field("ID", &Guild::ID)
            .Field("name", &Guild::Name)
            .Field("description", &Guild::Description)
            .Field("emblem", &Guild::Emblem)
            .Field("region", &Guild::Region)
            .Field("configuration", &Guild::Configuration)
            .Field("currency", &Guild::Currency)
            .Field("participants", &Guild::ParticipantIDs)
            .Field("userParticipants", &Guild::Participants)
            .Field("chatID", &Guild::ChatID);
    }
};

// The guilds that a player has asked to be let into.
struct RequestsResponse {
    std::string ID;
    std::vector<std::string> Requests;

    static void Members(auto& type) { type.Field("ID", &RequestsResponse::ID).Field("requests", &RequestsResponse::Requests); }
};

struct SearchResponse {
    struct Pagination {
        int Limit = 0;
        // Counts from 1. With a Limit of 20, page 1 starts at 20 * 0 + 1 = 1 and page 3 at 20 * 2
        // + 1 = 41. Limit is widened to 64 bits before it is multiplied, so a product beyond the
        // range of int still fits.
        int CurrentPage = 0;
        // The place of the page's first guild among all that were found, from 1.
        std::int64_t GetStartPos() const { return std::int64_t{Limit} * (CurrentPage - 1) + 1; }

        static void Members(auto& type) { type.Field("limit", &Pagination::Limit).Field("currentPage", &Pagination::CurrentPage); }
    };

    std::vector<Guild> Guilds;
    Pagination Paginator;

    // The guilds arrive under "result", not under the field's name.
    static void Members(auto& type) { type.Field("result", &SearchResponse::Guilds).Field("pagination", &SearchResponse::Paginator); }
};

// What guilds can buy, and how long.
struct Shop {
    struct Item {
        std::string Type;
        std::string Value;
        int Price = 0;
        int StockQuantity = 0;

        static void Members(auto& type) {
            type.Field("type", &Item::Type)
                .Field("value", &Item::Value)
                .Field("price", &Item::Price)
                .Field("stockQuantity", &Item::StockQuantity);
        }
    };

    std::vector<Item> Items;
    // Start and end of the sale; the JSON names "startDate" and "endDate" don't mention that the
    // times are UTC.
    Engine::DateTime UtcStart;
    Engine::DateTime UtcEnd;

    static void Members(auto& type) {
        type.Field("items", &Shop::Items).Field("startDate", &Shop::UtcStart).Field("endDate", &Shop::UtcEnd);
    }
};

}
