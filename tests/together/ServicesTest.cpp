/*
 * Tries the smaller services through files that the test writes into the content folder: settings,
 * promo codes, reports and a leaderboard. The first test starts its requests together and lets
 * them settle, while the second waits for each answer, because every step changes what the next
 * one finds.
 */
#include "backend/modules/LeaderboardsModule.h"
#include "backend/modules/PromoCodeModule.h"
#include "backend/modules/RemoteConfigModule.h"
#include "backend/modules/ReportsModule.h"
#include "engine/storage/Files.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;

TEST_F(TogetherTest, SmallServicesAnswer) {
    // Each value is a string that holds the real one: "42" is read as the number 42 and "[1, 2]"
    // as a list.
    Engine::Files::Write(Folder / "content" / "remote-config.json", R"({"delay": "42", "name": "Mia", "list": "[1, 2]"})");
    Engine::Files::Write(Folder / "content" / "promo-codes.json", R"({"WELCOME": [{"ID": "A"}]})");
    SignIn();

    using Gift = std::map<std::string, std::string>;
    std::vector<Gift> gifts;
    std::string thanks;
    QUELVO_API::RemoteConfig().Fetch().Execute();
    QUELVO_API::PromoCode().Use<Gift>("WELCOME").OnResponse([&](const auto& answer) { gifts = answer; }).Execute();
    QUELVO_API::Reports().Send("It broke", 7, "logs", "user").OnResponse([&](const auto& answer) { thanks = answer; }).Execute();
    // Execute doesn't wait, so the answers are there only after this.
    Settle();
    EXPECT_EQ(gifts, std::vector{(Gift{{"ID", "A"}})});
    EXPECT_EQ(thanks, "{}");
    const Data::ConfigurationMock& settings = QUELVO_API::RemoteConfig().Configuration;
    EXPECT_EQ(settings.Get<int>("delay"), 42);
    EXPECT_EQ(settings.Get<std::string>("name"), "Mia");
    EXPECT_EQ(settings.Get<std::vector<int>>("list"), (std::vector{1, 2}));
    // A value of the wrong kind throws, just as a missing one does.
    EXPECT_THROW(settings.Get<bool>("name"), Engine::Exception);
    EXPECT_THROW(settings.Get<int>("none"), Engine::Exception);
}

TEST_F(TogetherTest, AWeekOfALeaderboardEndsWithItsRewards) {
    using Player = std::map<std::string, std::string>;
    Engine::Files::Write(Folder / "content" / "leaderboards.json", R"({"Easy": [{"Key": "1-3", "Value": "[7]"}]})");
    SignIn();
    Modules::LeaderboardsModule& module = QUELVO_API::Leaderboard();
    const auto board = Ask(module.GetActiveLeaderboard("Easy")).Data;
    EXPECT_TRUE(board.Active);
    EXPECT_EQ(board.Rewards.at(0).Value, "[7]");
    EXPECT_GT(board.TimeLeft(), Engine::TimeSpan());
    // Nobody has a record before their first score.
    EXPECT_FALSE(Ask(module.GetSelf<Player>("Easy")).Data.Record);

    Models::Leaderboard::ScoreRequest score{.ID = "Easy", .Score = 5};
    score.Payload = Player{{"Name", "Mia"}};
    EXPECT_TRUE(Ask(module.Post<Player>(score)).Data.IsMy);
    const auto records = Ask(module.Get<Player>("Easy", 10)).Data;
    EXPECT_EQ(records.Leaderboard.Name, board.Name);
    EXPECT_EQ(records.Records.at(0).Payload.at("Name"), "Mia");
    EXPECT_EQ(records.MyRecord->Score, 5);
    EXPECT_EQ(Ask(module.GetSelf<Player>("Easy")).Data.Position, 1);
    EXPECT_TRUE(Ask(module.VisitParticipant(records.MyRecord->ID)).IsSuccess);

    EXPECT_TRUE(Ask(module.GetRewards({})).Data.empty());
    // 604,800 seconds, one whole week, so the board is over wherever in its week it was.
    Engine::Clock::Advance(7 * 24 * 3600);
    // The time left stops at zero and doesn't go below it.
    EXPECT_EQ(board.TimeLeft(), Engine::TimeSpan());
    EXPECT_EQ(Ask(module.GetRewards({})).Data.size(), 1u);
    // Mia came first, which lies within "1-3". The reward stays the text "[7]" and isn't taken
    // apart.
    EXPECT_EQ(Ask(module.CollectReward({})).Data.at(0).Reward, std::vector<std::string>{"[7]"});
    EXPECT_TRUE(Ask(module.GetRewards({board.Name})).Data.empty());
}
