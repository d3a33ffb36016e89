#pragma once

#include "backend/core/Request.h"
#include "backend/models/leaderboard/Leaderboard.h"
#include "engine/http/Url.h"

namespace QUELVOAPI::Modules {

// Contests between players. T is what the game keeps with each score.
class LeaderboardsModule {
public:
    Core::Request<Models::Leaderboard::Leaderboard> GetActiveLeaderboard(const std::string& leaderboard) {
        return Send<Models::Leaderboard::Leaderboard>("/metadata/get", JSON::Object().Add("ID", leaderboard));
    }
    // The best records, at most so many.
    template <class T> Core::Request<Models::Leaderboard::GetResponse<T>> Get(const std::string& leaderboard, int limit) {
        return Send<Models::Leaderboard::GetResponse<T>>("/get", JSON::Object().Add("ID", leaderboard).Add("limit", limit));
    }
    template <class T> Core::Request<Models::Leaderboard::SelfPosition<T>> GetSelf(const std::string& leaderboard) {
        return Core::Request<Models::Leaderboard::SelfPosition<T>>({.Path = _basePath + "/" + Url::Encode(leaderboard) + "/position"})
            .SetTimeout(Patience);
    }
    template <class T> Core::Request<Models::Leaderboard::Record<T>> Post(const Models::Leaderboard::ScoreRequest& score) {
        return Send<Models::Leaderboard::Record<T>>("/record", score);
    }

    // What the player has won in leaderboards that are over, but for those whose prizes they have had.
    Core::Request<std::vector<Models::Leaderboard::LeaderboardResult>> GetRewards(const std::vector<std::string>& had) {
        return Send<std::vector<Models::Leaderboard::LeaderboardResult>>("/results/get", JSON::Object().Add("had", had));
    }
    // The same, to be given to the player. It waits no longer once the next such call tells that they have had it: an answer that was
    // lost comes again.
    Core::Request<std::vector<Models::Leaderboard::LeaderboardResult>> CollectReward(const std::vector<std::string>& had) {
        return Send<std::vector<Models::Leaderboard::LeaderboardResult>>("/results/collect", JSON::Object().Add("had", had));
    }

    Core::Request<Models::Leaderboard::VisitParticipantResponse> VisitParticipant(const std::string& participantID) {
        return Core::Request<Models::Leaderboard::VisitParticipantResponse>({.Path = _basePath + "/visit/" + Url::Encode(participantID)})
            .SetTimeout(Patience);
    }

private:
    static inline const std::string _basePath = "/api/leaderboard";
    // Whoever looks at a board is told in the end that there is none.
    static constexpr double Patience = 10;

    template <class Answer> static Core::Request<Answer> Send(const char* path, Core::Body body) {
        return Core::Request<Answer>({.Method = Core::Method::POST, .Path = _basePath + path, .Body = std::move(body)})
            .SetTimeout(Patience);
    }
};

}
