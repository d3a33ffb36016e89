/*
 * Keeps a table of scores per board and week in the database, and answers the routes that show the
 * tables, post to them and give out prizes. A week is known by its start in milliseconds, which
 * ThisWeek works out. Scores, OwnPlace and Waiting first have LetResidentsPlay write the
 * residents' rows, so that these take places like any player's. For weeks that are over, Waiting
 * finds the places and what they win; Results only tells this, while Collect also notes it in the
 * column collected.
 */
#include "backend-server/services/Leaderboards.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Content.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/Json.h"
#include "engine/values/Random.h"

namespace Server {

namespace {

constexpr std::int64_t Week = 7LL * 24 * 60 * 60 * 1000;
constexpr std::int64_t FirstMonday = 4LL * 24 * 60 * 60 * 1000; // 1970 began on a Thursday
constexpr std::int64_t MostRecords = 1000;
constexpr double HighestScore = 1e6;
// Everybody who looks at a board gets the payloads of all that are on it.
constexpr std::size_t LargestPayload = 4096;
constexpr std::size_t LargestHad = 64 << 10; // Some thousand prizes.
constexpr std::string_view BoardsFile = "leaderboards.json", ResidentsFile = "residents.json";
// What becomes of a prize, which waits at first. The numbers stand in the database.
constexpr std::int64_t Arrived = 1, HandedOut = 2;
// Most residents stay far behind the best of them.
constexpr double Steepness = 2.2;

// A week's table has a name of its own, so that clients see when a new one has begun.
std::string NameOf(const std::string& board, std::int64_t week) { return board + " " + DateText(week).substr(0, 10); }

// The boards whose prizes the player has had. Older games don't tell.
std::optional<std::set<std::string>> ReadHad(const Call& call) {
    // No body and no list both mean that the game can't tell. An empty list is something else: it
    // says that nothing has arrived, so prizes that were handed out before are offered again.
    if (call.Body.empty()) return std::nullopt;
    if (call.Body.size() > LargestHad) throw Refusal(413, "too_many_prizes", "Nobody has had so many prizes");
    const JsonReader json(call.Body);
    if (json.Json("/had") == "null") return std::nullopt;
    std::set<std::string> had;
    const std::size_t count = json.List("/had").size();
    for (std::size_t i = 0; i < count; ++i) had.insert(json.Text("/had/" + std::to_string(i)));
    return had;
}

// Takes a range such as "1-3" or a single place such as "5". For "1-3", atoll stops at the dash
// and gives 1, and the part behind the dash gives 3, so place 2 lies within. Without a dash, min
// brings npos down to the size, and the same number serves as both ends.
bool Contains(const std::string& places, std::int64_t place) {
    const std::size_t dash = std::min(places.find('-'), places.size());
    const std::string last = dash < places.size() ? places.substr(dash + 1) : places;
    return std::atoll(places.c_str()) <= place && place <= std::atoll(last.c_str());
}

// Goes through the board's list by index until an entry has no Key. Ranges may overlap: each one
// that holds the place adds its reward, in the order of the list.
std::vector<std::string> WonBy(std::int64_t place, const std::string& board, const JsonReader& boards) {
    std::vector<std::string> won;
    for (int i = 0;; ++i) {
        const std::string reward = board + "/" + std::to_string(i);
        const std::string places = boards.Text(reward + "/Key");
        if (places.empty()) return won;
        if (Contains(places, place)) won.push_back(boards.Json(reward + "/Value"));
    }
}

}

// The handlers keep this object's address, so it must stay where it is for as long as the router
// may call them.
Leaderboards::Leaderboards(Router& router, Database& database, const Content& content, const Settings& settings)
    : _database(database), _content(content), _settings(settings) {
    router.Add("POST", "/api/leaderboard/metadata/get", Access::SignedIn, [this](const Call& call) { return Board(call); });
    router.Add("POST", "/api/leaderboard/get", Access::SignedIn, [this](const Call& call) { return Scores(call); });
    router.Add("GET", "/api/leaderboard/visit/*", Access::SignedIn, [this](const Call& call) { return Visit(call); });
    router.Add("GET", "/api/guilds/participants/visit/*", Access::SignedIn, [this](const Call& call) { return Visit(call); });
    router.Add("GET", "/api/leaderboard/*/position", Access::SignedIn, [this](const Call& call) { return OwnPlace(call); });
    router.Add("POST", "/api/leaderboard/record", Access::SignedIn, [this](const Call& call) { return Post(call); });
    router.Add("POST", "/api/leaderboard/results/get", Access::SignedIn, [this](const Call& call) { return Results(call); });
    router.Add("POST", "/api/leaderboard/results/collect", Access::SignedIn, [this](const Call& call) { return Collect(call); });
}

Answer Leaderboards::Board(const Call& call) const { return {Describe(JsonReader(call.Body).Text("/ID"))}; }

Answer Leaderboards::Scores(const Call& call) const {
    const JsonReader json(call.Body);
    const std::string board = json.Text("/ID");
    LetResidentsPlay(board, ThisWeek());
    // When Whole yields nothing the limit is 0 and the list of records is empty; the caller's own
    // record is still looked up below.
    const auto limit = std::min(json.Whole("/limit", 0, std::numeric_limits<int>::max()).value_or(0), MostRecords);
    JsonWriter answer;
    answer.Json("metadata", Describe(board)).Json("records", JsonList(Records(board, call.Account, limit)));
    // Asked for separately, because the caller may stand below the limit. The place is that on the
    // whole board all the same.
    if (const auto mine = Records(board, call.Account, 1, call.Account); !mine.empty()) answer.Json("my", mine[0]);
    return {answer.Done()};
}

Answer Leaderboards::OwnPlace(const Call& call) const {
    const std::string& board = call.Parts[0];
    // Called for its refusal of an unknown board; the list it returns isn't needed here.
    Rewards(board);
    LetResidentsPlay(board, ThisWeek());
    const auto mine = Records(board, call.Account, 1, call.Account);
    // Places begin at 1, so 0 tells that the caller has no score this week.
    if (mine.empty()) return {JsonWriter().Number("position", 0).Done()};
    return {JsonWriter().Json("record", mine[0]).Json("position", JsonReader(mine[0]).Json("/position")).Done()};
}

Answer Leaderboards::Post(const Call& call) {
    const JsonReader json(call.Body);
    const std::string board = json.Text("/ID");
    Rewards(board);
    if (json.Text("/type") != "set") throw Refusal(400, "unknown_score_type", "The backend knows no such kind of score");
    const std::string payload = json.Json("/payload");
    if (payload.size() > LargestPayload) throw Refusal(413, "payload_too_large", "This is too much for a leaderboard");
    // A new post takes the place of the player's earlier one, even if the score is lower. The time
    // is set anew as well, and it decides between equal scores.
    _database.Run("INSERT OR REPLACE INTO scores (board, start, account, score, payload, posted) VALUES (?, ?, ?, ?, ?, ?)", board,
                  ThisWeek(), call.Account, json.Number("/score", 0, HighestScore).value_or(0), payload, _settings.Now());
    return {Records(board, call.Account, 1, call.Account).at(0)};
}

// Works without changing what is collected, so Results may ask as often as it likes. Rows marked
// Arrived are left out by the query; the rest are looked at from the oldest week on.
std::vector<Leaderboards::Prize> Leaderboards::Waiting(const Call& call) const {
    const std::optional<std::set<std::string>> had = ReadHad(call);
    const JsonReader boards = _content.ReadJson(BoardsFile);
    std::vector<Prize> prizes;
    for (const Row& played : _database.Run("SELECT board, start, collected FROM scores WHERE account = ? AND start < ? AND collected <> ? "
                                           "ORDER BY start, board",
                                           call.Account, ThisWeek(), Arrived)) {
        Prize prize{played.Text(0), played.Number(1), {}};
        const std::string name = NameOf(prize.Board, prize.Week);
        // The game's own list counts for more than the database. With a list, a prize that was
        // handed out but isn't named comes again; without one, having handed it out is enough to
        // skip it.
        if (had ? had->contains(name) : played.Number(2) == HandedOut) continue;
        // The residents' final scores must be in the table before the place is counted, as nobody
        // may have looked at the board since they last rose.
        LetResidentsPlay(prize.Board, prize.Week);
        // The place is one more than the number of better rows, where an earlier post beats a
        // later one of the same score. With scores of 30, 20 and 20, the later of the two 20s has
        // two rows before it and gets place 3. This must rank as Records does, or players would
        // win for another place than the one they saw.
        const Row row = _database.Run("SELECT score, (SELECT count(*) FROM scores other WHERE other.board = mine.board AND "
                                      "other.start = mine.start AND (other.score > mine.score OR (other.score = mine.score AND "
                                      "other.posted < mine.posted))) + 1 FROM scores mine WHERE board = ? AND start = ? AND account = ?",
                                      prize.Board, prize.Week, call.Account)[0];
        const std::int64_t place = row.Number(1);
        const std::vector<std::string> won = WonBy(place, JsonPlace(prize.Board), boards);
        if (won.empty()) continue;
        JsonWriter result;
        result.Text("ID", name).Number("place", place).Real("score", row.Real(0)).Json("reward", JsonList(won));
        prize.Result = result.Done();
        prizes.push_back(std::move(prize));
    }
    return prizes;
}

Answer Leaderboards::Results(const Call& call) const { return Tell(Waiting(call)); }

Answer Leaderboards::Collect(const Call& call) {
    // Must come before the update below, which marks all past rows as Arrived and so would leave
    // nothing to find.
    const std::vector<Prize> prizes = Waiting(call);
    // Also settles the weeks in which the player won nothing and those that the game says it has
    // had, so that they aren't worked out again.
    _database.Run("UPDATE scores SET collected = ? WHERE account = ? AND start < ?", Arrived, call.Account, ThisWeek());
    // The answer may be lost. Whoever tells what they have had gets the rest again.
    const std::int64_t outcome = ReadHad(call) ? HandedOut : Arrived;
    // A prize told to a game with a list becomes HandedOut. If the next request names it, Waiting
    // skips it and the update above makes it Arrived; if not, it is told once more. Without a list
    // it is Arrived at once.
    for (const Prize& prize : prizes) {
        _database.Run("UPDATE scores SET collected = ? WHERE account = ? AND board = ? AND start = ?", outcome, call.Account, prize.Board,
                      prize.Week);
    }
    return Tell(prizes);
}

Answer Leaderboards::Tell(const std::vector<Prize>& prizes) {
    std::vector<std::string> results;
    for (const Prize& prize : prizes) results.push_back(prize.Result);
    return {JsonList(results)};
}

Answer Leaderboards::Visit(const Call& call) const {
    // The level comes from the saved game that was changed last, whatever its name.
    const auto rows = _database.Run("SELECT nickname, avatar, (SELECT json_extract(record, '$.level.level') FROM records "
                                    "WHERE account = id ORDER BY modified DESC LIMIT 1) FROM accounts WHERE id = ? AND NOT deleted",
                                    call.Parts[0]);
    if (rows.empty()) throw Refusal(404, "user_not_found", "There is no such player");
    const Row& row = rows[0];
    return {JsonWriter().Number("userLvl", row.Number(2)).Text("userName", row.Text(0)).Text("userAvatar", row.Text(1)).Done()};
}

std::string Leaderboards::Rewards(const std::string& board) const {
    std::string rewards = _content.ReadJson(BoardsFile).Json(JsonPlace(board));
    // A board exists if the content holds a list at its place. Callers that only want to check a
    // name rely on this.
    if (!rewards.starts_with('[')) throw Refusal(404, "leaderboard_not_found", "There is no such leaderboard");
    return rewards;
}

std::string Leaderboards::Describe(const std::string& board) const {
    const std::string rewards = Rewards(board);
    const std::int64_t week = ThisWeek();
    JsonWriter json;
    // The end is the moment at which the next week starts, so the tables follow each other without
    // a gap.
    json.Text("ID", NameOf(board, week)).Flag("active", true).Text("start", DateText(week)).Text("end", DateText(week + Week));
    return json.Json("rewards", rewards).Flag("continuouslyRewards", false).Done();
}

// Takes off what has passed since the last Monday, 00:00 UTC. For now = 1,000,000,000, the rest of
// 654,400,000 divided by a week of 604,800,000 is 49,600,000, which gives 950,400,000: exactly
// eleven days after the epoch, a Monday.
std::int64_t Leaderboards::ThisWeek() const {
    const std::int64_t now = _settings.Now();
    return now - (now - FirstMonday) % Week;
}

// Works out each resident's score from the board, the week and the time alone, and writes it over
// the row from the call before. The seed is the number of the week plus the sum of the board's
// characters, so the same order and the same luck come out at each call.
void Leaderboards::LetResidentsPlay(const std::string& board, std::int64_t week) const {
    const JsonReader residents = _content.ReadJson(ResidentsFile);
    // Without a best score for the board it is 0, and then no resident gets a row.
    const double best = residents.Number("/best" + JsonPlace(board)).value_or(0);
    std::vector<std::string> names;
    for (std::string name; !(name = residents.Text("/names/" + std::to_string(names.size()))).empty();) names.push_back(name);
    // Others do well each week.
    Engine::Random luck(std::accumulate(board.begin(), board.end(), static_cast<std::uint64_t>(week / Week)));
    luck.Shuffle(names);
    // The part of the week that has passed. It stays at 1 for weeks that are over, which gives the
    // final scores.
    const double passed = std::min(1.0, static_cast<double>(_settings.Now() - week) / static_cast<double>(Week));
    for (std::size_t i = 0; i < names.size(); ++i) {
        const double talent = 1 - static_cast<double>(i) / static_cast<double>(names.size());
        // Some do it all on Monday, others in the last night.
        const double haste = luck.Float(0.5f, 2);
        // The first in the shuffled order reaches the best score, the others a falling part of it.
        // With a best of 100, the sixth of ten has a talent of 0.5 and ends with 22 wins. Halfway
        // through the week, a haste of 2 gives them 22 * 0.25, rounded down to 5.
        const double wins = std::ceil(best * std::pow(talent, Steepness)), now = std::floor(wins * std::pow(passed, haste));
        // This must come after haste is drawn. Otherwise the draws of those behind would shift as
        // soon as somebody wins for the first time.
        if (now < 1) continue;
        // Turns the curve around to find when this score was reached: 5 of 22 wins at a haste of 2
        // give the root of 5/22, about 0.48 of the week. The time of the call would make residents
        // lose ties each time somebody looks.
        const auto reached = week + static_cast<std::int64_t>(std::pow(now / wins, 1 / haste) * static_cast<double>(Week));
        _database.Run("INSERT OR REPLACE INTO scores (board, start, account, score, payload, posted) VALUES (?, ?, ?, ?, ?, ?)", board,
                      week, "resident " + names[i], now, JsonWriter().Text("Name", names[i]).Done(), reached);
    }
}

std::vector<std::string> Leaderboards::Records(const std::string& board, const std::string& me, std::int64_t limit,
                                               const std::string& account) const {
    // Places are given in the inner query, before the outer one picks an account; the other way
    // round, everybody asked for alone would be first. If no account is given, all rows pass.
    const auto rows =
        _database.Run("SELECT * FROM (SELECT account, score, payload, row_number() OVER (ORDER BY score DESC, posted) AS place "
                      "FROM scores WHERE board = ? AND start = ?) WHERE ?3 IN ('', account) ORDER BY place LIMIT ?4",
                      board, ThisWeek(), account, limit);
    std::vector<std::string> records;
    for (const Row& row : rows) {
        JsonWriter record;
        record.Text("ID", row.Text(0)).Real("score", row.Real(1)).Json("payload", row.Text(2)).Number("position", row.Number(3));
        records.push_back(record.Flag("my", row.Text(0) == me).Done());
    }
    return records;
}

}
