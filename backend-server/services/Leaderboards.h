#pragma once

#include "backend-server/http/Router.h"

namespace Server {

class Content;
class Database;
struct Settings;

// One table of scores a week for each leaderboard that the content names. When the week is over, its rewards wait for
// the players until they collect them. Where there are few players, residents play along, whom the content names as well.
class Leaderboards {
public:
    Leaderboards(Router& router, Database& database, const Content& content, const Settings& settings);

private:
    Answer Board(const Call& call) const;
    Answer Scores(const Call& call) const;
    Answer OwnPlace(const Call& call) const;
    Answer Post(const Call& call);
    Answer Results(const Call& call) const;
    Answer Collect(const Call& call);
    Answer Visit(const Call& call) const;

    // What a player has won on a board in a week that is over, and how they are told.
    struct Prize {
        std::string Board;
        std::int64_t Week = 0;
        std::string Result;
    };
    // What the caller hasn't had yet.
    std::vector<Prize> Waiting(const Call& call) const;
    static Answer Tell(const std::vector<Prize>& prizes);

    // A list of {"Key": "1-3", "Value": "…"}: places and what they win. Throws a Refusal for an unknown board.
    std::string Rewards(const std::string& board) const;
    std::string Describe(const std::string& board) const;
    std::int64_t ThisWeek() const;
    // Enters what the residents have won in that week up to now. Whoever asks again finds the same.
    void LetResidentsPlay(const std::string& board, std::int64_t week) const;
    // The best records of this week, or only the one of `account`; those of `me` are marked.
    std::vector<std::string> Records(const std::string& board, const std::string& me, std::int64_t limit,
                                     const std::string& account = {}) const;

    Database& _database;
    const Content& _content;
    const Settings& _settings;
};

}
