#pragma once

#include "backend/core/Request.h"
#include "backend/models/guilds/Guild.h"
#include "backend/models/guilds/Requests.h"
#include "backend/models/leaderboard/Leaderboard.h"

namespace QUELVOAPI::Modules {

// Guilds of players. The backend decides who may do what; see backend-server/services/Guilds.h.
class GuildModule {
public:
    using Guild = Models::Guilds::Guild;
    using Participant = Models::Guilds::Participant;
    using GuildRequestBody = Models::Guilds::GuildRequestBody;
    using RequestActionBody = Models::Guilds::RequestActionBody;
    using RequestsResponse = Models::Guilds::RequestsResponse;

    Core::Request<Guild> Create(const Guild& body);
    Core::Request<std::string> Update(const Guild& body);
    Core::Request<Guild> View(const GuildRequestBody& body);
    // An error with the status 404 says that the player is in none.
    Core::Request<Guild> MyGuild();
    Core::Request<Guild> Leave(const GuildRequestBody& body);
    // Asks to be let in; a guild that isn't private lets everybody in at once.
    Core::Request<RequestsResponse> Join(const GuildRequestBody& body);
    Core::Request<Models::Guilds::SearchResponse> Search(const Models::Guilds::SearchRequestBody& body);

    Core::Request<std::vector<Participant>> Participants(const GuildRequestBody& body);
    // The player's own name, picture, level and power.
    Core::Request<Participant> UpdateParticipant(const Participant& body);
    Core::Request<Participant> AddCurrencyParticipant(const Participant::ParticipantCurrency& body);
    Core::Request<Guild> KickParticipant(const RequestActionBody& body);
    Core::Request<std::string> PromoteParticipant(const RequestActionBody& body);
    Core::Request<std::string> DemoteParticipant(const RequestActionBody& body);
    Core::Request<Models::Leaderboard::VisitParticipantResponse> VisitParticipant(const std::string& participantID);

    Core::Request<RequestsResponse> UserRequests();
    Core::Request<std::vector<Participant>> GuildRequests(const GuildRequestBody& body);
    Core::Request<std::string> ApproveRequest(const RequestActionBody& body);
    Core::Request<std::string> DeclineRequest(const RequestActionBody& body);

    Core::Request<Participant::GiftHandler> SendGift(const RequestActionBody& body);
    Core::Request<Participant::GiftHandler> GetGifts();
    Core::Request<Models::Guilds::GiftCollectResponse> CollectGift();
    Core::Request<Models::Guilds::Shop> GetShop();
};

}
