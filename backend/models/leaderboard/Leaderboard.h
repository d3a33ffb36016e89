#pragma once

#include "engine/data/JsonValue.h"
#include "engine/time/Clock.h"

namespace QUELVOAPI::Models::Leaderboard {

using namespace Engine;

// A contest for the best score, which runs for a while.
struct Leaderboard {
    // What the places from one to another win: "1-3" and the JSON of a list of rewards.
    struct Reward {
        std::string Key;
        std::string Value;
        static void Members(auto& type) { type.Field("Key", &Reward::Key).Field("Value", &Reward::Value); }
    };

    std::string Name;
    bool Active = false;
    DateTime UtcStart;
    DateTime UtcEnd;
    std::vector<Reward> Rewards;
    bool ContinuouslyRewards = false;

    DateTime Start() const { return UtcStart.ToLocal(); }
    DateTime End() const { return UtcEnd.ToLocal(); }
    // Nothing once it is over.
    TimeSpan TimeLeft() const { return std::max(UtcEnd.ToUtc() - Clock::UtcNow(), TimeSpan()); }

    static void Members(auto& type) {
        type.Field("ID", &Leaderboard::Name)
            .Field("active", &Leaderboard::Active)
            .Field("start", &Leaderboard::UtcStart)
            .Field("end", &Leaderboard::UtcEnd)
            .Field("rewards", &Leaderboard::Rewards)
            .Field("continuouslyRewards", &Leaderboard::ContinuouslyRewards);
    }
};

// One player's place in it, with what the game has added to their score.
template <class T> struct Record {
    std::string ID;
    std::string Pointer;
    double Score = 0;
    T Payload{};
    int Position = 0;
    // Whether it is that of the player who asks.
    bool IsMy = false;

    static void Members(auto& type) {
        type.Field("ID", &Record::ID)
            .Field("pointer", &Record::Pointer)
            .Field("score", &Record::Score)
            .Field("payload", &Record::Payload)
            .Field("position", &Record::Position)
            .Field("my", &Record::IsMy);
    }
};

// The best records, and the player's own if there is one.
template <class T> struct GetResponse {
    Models::Leaderboard::Leaderboard Leaderboard;
    std::vector<Record<T>> Records;
    std::shared_ptr<Record<T>> MyRecord;

    static void Members(auto& type) {
        type.Field("metadata", &GetResponse::Leaderboard).Field("records", &GetResponse::Records).Field("my", &GetResponse::MyRecord);
    }
};

template <class T> struct SelfPosition {
    std::shared_ptr<Models::Leaderboard::Record<T>> Record;
    int Position = 0;

    static void Members(auto& type) { type.Field("record", &SelfPosition::Record).Field("position", &SelfPosition::Position); }
};

// How the player did in a leaderboard that is over.
struct LeaderboardResult {
    std::string ID;
    int Place = 0;
    double Score = 0;
    // Each is the JSON of a list of rewards.
    std::vector<std::string> Reward;

    static void Members(auto& type) {
        type.Field("ID", &LeaderboardResult::ID)
            .Field("place", &LeaderboardResult::Place)
            .Field("score", &LeaderboardResult::Score)
            .Field("reward", &LeaderboardResult::Reward);
    }
};

struct ScoreRequest {
    // The leaderboard's name.
    std::string ID;
    double Score = 0;
    JsonValue Payload = {};
    std::string Type = "set";

    static void Members(auto& type) {
        type.Field("ID", &ScoreRequest::ID)
            .Field("score", &ScoreRequest::Score)
            .Field("payload", &ScoreRequest::Payload)
            .Field("type", &ScoreRequest::Type);
    }
};

// What others may see of a player.
struct VisitParticipantResponse {
    int UserLvl = 0;
    std::string RoomID;
    std::string UserName;
    std::string UserAvatar;
    std::vector<std::string> PCs;
    std::vector<std::string> ComponentIds;
    std::map<std::string, int> Skills;

    static void Members(auto& type) {
        type.Field("userLvl", &VisitParticipantResponse::UserLvl)
            .Field("roomID", &VisitParticipantResponse::RoomID)
            .Field("userName", &VisitParticipantResponse::UserName)
            .Field("userAvatar", &VisitParticipantResponse::UserAvatar)
            .Field("PCs", &VisitParticipantResponse::PCs)
            .Field("componentIds", &VisitParticipantResponse::ComponentIds)
            .Field("skills", &VisitParticipantResponse::Skills);
    }
};

}
