/*
 * Checks the weekly leaderboards: ranking, prizes once the week is over, limits on what is taken
 * in, and residents who play along. Three players sign up in the constructor, and Now decides into
 * which week a request falls, beginning on Friday 2027-01-15. The backend is already running when
 * the files in content are written, so it has to pick them up afterwards.
 */
#include "World.h"

#include <fstream>

class Leaderboards : public World {
protected:
    // From the Friday on which these tests begin into the next week.
    static constexpr std::int64_t Weekend = 4LL * 24 * 60 * 60 * 1000;

    Leaderboards() {
        std::filesystem::create_directories(Folder / "content");
        // The keys are ranges of places and the values are JSON inside a string. First place falls
        // into both 1-1 and 1-2 and wins gem and key, second place wins the key, third nothing.
        std::ofstream(Folder / "content/leaderboards.json")
            << R"({"Hard": [{"Key": "1-1", "Value": "[\"gem\"]"}, {"Key": "1-2", "Value": "[\"key\"]"}]})";
        Mia.SignUp("device-1");
        Tom.SignUp("device-2");
        Zoe.SignUp("device-3");
    }

    Reply Score(const Visitor& player, int score) {
        // A millisecond passes before each score, so that of two equal scores one is earlier and
        // ranks higher.
        ++Now;
        return player.Post("/api/leaderboard/record",
                           R"({"ID": "Hard", "score": )" + std::to_string(score) + R"(, "payload": {"Name": "N"}, "type": "set"})");
    }

    Visitor Mia = Visit(), Tom = Visit(), Zoe = Visit();
};

TEST_F(Leaderboards, RanksTheScoresOfTheWeek) {
    const auto board = Mia.Post("/api/leaderboard/metadata/get", R"({"ID": "Hard"})").Json();
    EXPECT_EQ(board.Text("/ID"), "Hard 2027-01-11");
    EXPECT_EQ(board.Text("/end"), "2027-01-18T00:00:00.000Z");
    EXPECT_EQ(board.Text("/rewards/1/Key"), "1-2");
    EXPECT_EQ(Mia.Post("/api/leaderboard/metadata/get", R"({"ID": "None"})").Status, 404);

    Score(Mia, 3);
    Score(Tom, 7);
    EXPECT_EQ(Score(Zoe, 3).Json().Number("/position"), 3) << "who was first stays ahead";
    EXPECT_EQ(Score(Mia, 9).Json().Number("/position"), 1);

    const auto scores = Tom.Post("/api/leaderboard/get", R"({"ID": "Hard", "limit": 2})").Json();
    EXPECT_EQ(scores.Number("/records/0/score"), 9);
    EXPECT_EQ(scores.Json("/records/0/my") + scores.Json("/records/1/my"), "falsetrue");
    EXPECT_EQ(scores.Text("/records/1/payload/Name"), "N");
    EXPECT_EQ(scores.Json("/records/2"), "null");
    EXPECT_EQ(scores.Number("/my/position"), 2);
    EXPECT_EQ(Zoe.Get("/api/leaderboard/Hard/position").Json().Number("/position"), 3);

    Mia.Post("/api/v1/hashable/user", R"({"Hashable": {"level": {"level": 12}}})");
    EXPECT_EQ(Tom.Get("/api/leaderboard/visit/" + scores.Text("/records/0/ID")).Json().Number("/userLvl"), 12);

    Now += Weekend;
    // Position 0 means that she has no score: the request now goes to the board of the new week.
    EXPECT_EQ(Mia.Get("/api/leaderboard/Hard/position").Body, R"({"position":0})");
}

TEST_F(Leaderboards, RewardsWaitUntilTheyAreCollectedOnce) {
    Score(Mia, 3);
    Score(Tom, 2);
    Score(Zoe, 1);
    EXPECT_EQ(Mia.Post("/api/leaderboard/results/get").Body, "[]");
    Now += Weekend;
    EXPECT_EQ(Mia.Post("/api/leaderboard/results/get").Json().Json("/0/reward"), R"(["[\"gem\"]","[\"key\"]"])");
    EXPECT_EQ(Tom.Post("/api/leaderboard/results/collect").Json().Json("/0/reward"), R"(["[\"key\"]"])");
    EXPECT_EQ(Tom.Post("/api/leaderboard/results/collect").Body, "[]");
    EXPECT_EQ(Zoe.Post("/api/leaderboard/results/get").Body, "[]");
    EXPECT_EQ(Mia.Post("/api/leaderboard/results/collect").Json().Number("/0/place"), 1);
}

TEST_F(Leaderboards, APrizeThatNeverArrivedIsGivenOutOnceMore) {
    // The list in had names the prizes that have arrived. A collected prize missing from it is
    // offered again, while a request without had gets nothing more. Once had has named the prize
    // it is settled, and a later empty list doesn't bring it back. Naming it twice does no harm.
    const auto ask = [&](const char* what, const char* had) {
        return Mia.Post(std::string("/api/leaderboard/results/") + what, had).Json().Text("/0/ID");
    };
    Score(Mia, 3);
    Now += Weekend;
    EXPECT_EQ(ask("collect", R"({"had": []})"), "Hard 2027-01-11");
    EXPECT_EQ(ask("get", R"({"had": []})"), "Hard 2027-01-11");
    EXPECT_EQ(ask("get", ""), "") << "who doesn't tell may have had it";
    EXPECT_EQ(ask("collect", R"({"had": []})"), "Hard 2027-01-11");
    EXPECT_EQ(ask("get", R"({"had": ["Hard 2027-01-11", "Hard 2027-01-11"]})"), "");
    EXPECT_EQ(ask("collect", R"({"had": ["Hard 2027-01-11"]})"), "");
    EXPECT_EQ(ask("get", R"({"had": []})"), "") << "it has arrived";
}

TEST_F(Leaderboards, TakesOnlyWhatOthersCanBear) {
    const auto post = [&](const std::string& score, const std::string& payload) {
        return Mia.Post("/api/leaderboard/record", R"({"ID": "Hard", "type": "set", "score": )" + score + ", \"payload\": " + payload + "}")
            .Status;
    };
    EXPECT_EQ(post("1", "\"" + std::string(5000, 'x') + "\""), 413);
    // 0e3085 is zero in value, but its exponent lies far beyond the 308 or so that a double
    // reaches. It is refused as a score and, below, inside a payload, which other players get to
    // read.
    for (const char* score : {"0e3085", "1e300", "-1"}) EXPECT_EQ(post(score, "{}"), 400) << score;
    EXPECT_EQ(post("1", R"({"Level": 0e3085})"), 400);
    EXPECT_EQ(post("1", R"({"Level": 1})"), 200);
    EXPECT_EQ(Mia.Post("/api/leaderboard/results/get", R"({"had": [")" + std::string(100'000, 'x') + "\"]}").Status, 413);
}

TEST_F(Leaderboards, ResidentsPlayAlongThroughTheWeek) {
    std::ofstream(Folder / "content/residents.json") << R"({"best": {"Hard": 9}, "names": ["Ada", "Bo", "Cy", "Di"]})";
    const auto scores = [&] { return Mia.Post("/api/leaderboard/get", R"({"ID": "Hard", "limit": 9})").Json(); };
    const double first = scores().Number("/records/0/score").value_or(0);
    Now += Weekend / 2;
    const auto later = scores();
    EXPECT_GT(later.Number("/records/0/score"), first);
    EXPECT_LE(later.Number("/records/0/score"), 9);
    // Now hasn't moved between the two requests, so the scores must not depend on chance or on how
    // often somebody asks.
    EXPECT_EQ(later.Json("/records"), scores().Json("/records")) << "whoever asks again finds the same";

    // The best of them stands before her when the week is over, though nobody has looked since.
    Score(Mia, 8);
    Now += Weekend / 2;
    // Second place means that exactly one resident stands ahead of her 8.
    EXPECT_EQ(Mia.Post("/api/leaderboard/results/get").Json().Number("/0/place"), 2);
}
