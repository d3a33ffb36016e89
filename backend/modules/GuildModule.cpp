/*
 * Turns each guild operation into a request under one base path. The methods only name the rest of
 * the path, the body and the type of the answer; Post and Get build the request, and the caller
 * gets it back to run. Most operations are POST, even those that just read, such as view and
 * search.
 */
#include "backend/modules/GuildModule.h"

#include "engine/http/Url.h"

namespace QUELVOAPI::Modules {

namespace {

const std::string BasePath = "/api/guilds/";

// Without a body argument an empty Body is sent, as for "my" and "gifts/collect".
template <class Answer> Core::Request<Answer> Post(const char* path, Core::Body body = {}) {
    return Core::Request<Answer>({.Method = Core::Method::POST, .Path = BasePath + path, .Body = std::move(body)});
}
// No method is named here, so this relies on the default one of the request's options.
template <class Answer> Core::Request<Answer> Get(const std::string& path) { return Core::Request<Answer>({.Path = BasePath + path}); }

}

using namespace Models::Guilds;
using Models::Leaderboard::VisitParticipantResponse;

Core::Request<Guild> GuildModule::Create(const Guild& body) { return Post<Guild>("create", body); }
Core::Request<std::string> GuildModule::Update(const Guild& body) { return Post<std::string>("update", body); }
Core::Request<Guild> GuildModule::View(const GuildRequestBody& body) { return Post<Guild>("view", body); }
Core::Request<Guild> GuildModule::MyGuild() {
    const Core::Request<Guild> request = Post<Guild>("my");
    // Set before the request is handed out, so that whoever runs it has 404 counted as an ordinary
    // status. The other guild requests leave this setting alone.
    request->ordinaryStatus = 404;
    return request;
}
Core::Request<Guild> GuildModule::Leave(const GuildRequestBody& body) { return Post<Guild>("leave", body); }
Core::Request<RequestsResponse> GuildModule::Join(const GuildRequestBody& body) { return Post<RequestsResponse>("join", body); }
Core::Request<SearchResponse> GuildModule::Search(const SearchRequestBody& body) { return Post<SearchResponse>("search", body); }

Core::Request<std::vector<Participant>> GuildModule::Participants(const GuildRequestBody& body) {
    return Post<std::vector<Participant>>("participants", body);
}
Core::Request<Participant> GuildModule::UpdateParticipant(const Participant& body) {
    // The body is a whole Participant. One built from an ID alone has Level 0 and an empty Name,
    // so fill in the fields before sending.
    return Post<Participant>("participants/update", body);
}
Core::Request<Participant> GuildModule::AddCurrencyParticipant(const Participant::ParticipantCurrency& body) {
    // The body holds only points and social, and no participant's ID.
    return Post<Participant>("participants/currency", body);
}
Core::Request<Guild> GuildModule::KickParticipant(const RequestActionBody& body) { return Post<Guild>("participants/kick", body); }
Core::Request<std::string> GuildModule::PromoteParticipant(const RequestActionBody& body) {
    return Post<std::string>("participants/promote", body);
}
Core::Request<std::string> GuildModule::DemoteParticipant(const RequestActionBody& body) {
    return Post<std::string>("participants/demote", body);
}
Core::Request<VisitParticipantResponse> GuildModule::VisitParticipant(const std::string& participantID) {
    // The ID becomes part of the path instead of a body, so it is encoded: a raw "/" in it would
    // split it into two segments.
    return Get<VisitParticipantResponse>("participants/visit/" + Url::Encode(participantID));
}

Core::Request<RequestsResponse> GuildModule::UserRequests() { return Post<RequestsResponse>("requests/my"); }
Core::Request<std::vector<Participant>> GuildModule::GuildRequests(const GuildRequestBody& body) {
    return Post<std::vector<Participant>>("requests/guild", body);
}
Core::Request<std::string> GuildModule::ApproveRequest(const RequestActionBody& body) {
    // Approving and declining send just the participant's ID; the guild is not named in the body.
    return Post<std::string>("requests/approve", body);
}
Core::Request<std::string> GuildModule::DeclineRequest(const RequestActionBody& body) {
    return Post<std::string>("requests/decline", body);
}

Core::Request<Participant::GiftHandler> GuildModule::SendGift(const RequestActionBody& body) {
    // Answers with the same GiftHandler type as GetGifts, while collecting answers only with what
    // was earned.
    return Post<Participant::GiftHandler>("gifts/send", body);
}
Core::Request<Participant::GiftHandler> GuildModule::GetGifts() { return Get<Participant::GiftHandler>("gifts"); }
Core::Request<GiftCollectResponse> GuildModule::CollectGift() { return Post<GiftCollectResponse>("gifts/collect"); }
Core::Request<Shop> GuildModule::GetShop() { return Get<Shop>("shop"); }

}
