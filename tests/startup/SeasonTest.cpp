/*
 * The season pass and the people of the city are tested through the same short helpers: Give fills
 * the wallet, Do sends a row of commands. The season tests earn stars, take what is shown and then
 * buy the first class or let the season run out while its window is open. The tests of the people
 * first check their texts, rewards and IDs as data, then visit one of them twice. Coins are
 * compared with what the player had shortly before, so the tests don't depend on the sum at the
 * start.
 */
#include "Play.h"

#include "Core/People/NpcTasksData.h"
#include "Core/Season/TechPassData.h"
#include "Core/Season/TechPassService.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/people/NpcTasksService.h"

using namespace Wirecat;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;
using testing::IsEmpty;

namespace {

void Give(CurrencyType currency, float amount) {
    User::Instance->Change([&](auto& user) { user.Wallet->Add({currency, amount}, true, "", ""); });
}

// Runs the commands in order and drops what they print. Where an answer is needed, call play
// itself.
void Do(Play& play, std::initializer_list<const char*> commands) {
    for (const char* command : commands) play(command);
}

// The unnamed namespace keeps this apart from the function of the same name in the tests of the
// quests, should both be linked into one program.
bool IsTold(const std::string& key) { return QuelvoLocalization::Translate(key) != key + " "; }

}

TEST(Season, IsClimbedByStarsAndPaysWhatItShows) {
    const Device device;
    Play play;
    Do(play, {"wait for Play", "tap Play", "wait for Pass"});
    Give(CurrencyType::STAR, 120);
    Do(play, {"wait 3", "tap Pass", "wait 2.5"});
    play.Picture("season");
    const float coins = Play::Coins();
    Do(play, {"tap \"Take 600\"", "wait 0.3"});
    EXPECT_EQ(Play::Coins(), coins + 600);

    // GetOn is pressed twice. With too few gems nothing may be bought; after 300 more, the same
    // key and Accept have to do it.
    Do(play, {"tap FirstClass", "wait 0.6", "tap GetOn", "wait 0.6"});
    EXPECT_FALSE(User::Instance->TechPassData->AdvancedBought) << "There are too few gems";
    Give(CurrencyType::HARD, 300);
    Do(play, {"tap GetOn", "wait 0.6", "tap Accept", "wait 0.6"});
    EXPECT_TRUE(User::Instance->TechPassData->AdvancedBought);
    play.Picture("season-buy");
    Do(play, {"key Escape", "wait 0.6"});
    play.Picture("season-first-class");
    Do(play, {"key Escape", "wait 0.6", "wait for Pass"});
    play.Picture("season-key");
    EXPECT_THAT(play.Errors, IsEmpty());
}

TEST(Season, GivesWayToTheNextWhileOneLooksAtIt) {
    const Device device;
    Play play;
    Do(play, {"wait for Play", "tap Play", "wait for Pass"});
    const float coins = Play::Coins();
    Give(CurrencyType::STAR, 25);
    Do(play, {"wait 3", "tap Pass", "wait 1", "tap FirstClass", "wait for GetOn"});
    // A copy, to be compared after the season has changed.
    const std::string before = User::Instance->TechPassData->Id();
    // Goes one second past the end of the season while its window is still open. The wait after it
    // gives the game time to notice.
    Clock::Advance(TechPass::TechPassService::Manager()->TimeLeft().TotalSeconds() + 1);
    play("wait 4");
    EXPECT_NE(User::Instance->TechPassData->Id(), before);
    // Nobody has tapped \"Take 300\": the reward for the 25 stars has to be paid by the change of
    // season itself. More than that is allowed.
    EXPECT_GE(Play::Coins(), coins + 300) << "What was earned is paid";
    EXPECT_FALSE(Driver::Find("GetOn"));
    EXPECT_FALSE(Driver::Find("\"Take 300\""));
    EXPECT_TRUE(Driver::Find("\"Stop 1\""));
    play.Picture("season-next");
}

TEST(People, HaveAllTheirTextsAndRewards) {
    const Device device;
    Play play;
    play("wait for Play");
    const PeopleDb& people = NpcTasksService::Instance->People();
    std::set<std::string> ids, keys;
    for (const auto& task : people.Tasks) {
        EXPECT_TRUE(people.Find(task->Character));
        EXPECT_TRUE(IsTold(task->GetTranslationKey().first)) << task->GetTranslationKey().first;
        // Inserting says false for what is already in the set, so two tasks with the same ID or
        // the same progress key fail here. A shared progress key would let one task count for the
        // other.
        EXPECT_TRUE(ids.insert(task->MakeId()).second && keys.insert(task->ProgressKey()).second) << task->MakeId();
        EXPECT_NO_THROW(Core::RewardsSystem::Reward::Check(task->Rewards));
    }
    for (const NpcTaskData& person : people.People) {
        const std::string place = "NPC_TASKS/" + Text::Lower(NameOf(person.Place));
        EXPECT_TRUE(IsTold(place) && IsTold(place + "_who")) << place;
        for (std::size_t line = 0; line < person.Dialog.size(); line++) {
            const std::string key = DialogsDb::GetTranslationKey("NPC_DIALOG", Text::Lower(NameOf(person.Character)), line);
            EXPECT_TRUE(IsTold(key)) << key;
        }
    }
    // Fixed numbers, to be changed together with the data when people or tasks are added.
    EXPECT_EQ(people.People.size(), 5u);
    EXPECT_EQ(people.Tasks.size(), 20u);
}

TEST(People, SpeakOnTheFirstVisitAndPayWhatIsDone) {
    const Device device;
    Play play;
    Do(play, {"wait for Play", "tap Play", "wait for City"});
    User::Instance->Change([](auto& user) {
        // Sets the counts directly, before the city is opened, so that something can be collected
        // without playing for it.
        user.NpcTasksData->Progress["npc_win_flow_game_1"] = 3;
        user.NpcTasksData->Progress["npc_pc_change_items_1"] = 2;
    });
    Do(play, {"wait 1", "tap City", "wait 2"});
    play.Picture("people-city");
    Do(play, {"tap Manuel", "wait for Next", "wait 4", "key Escape", "wait for Collect", "wait 1"});
    play.Picture("people");
    const float coins = Play::Coins();
    Do(play, {"tap Collect", "wait 1"});
    EXPECT_EQ(Play::Coins(), coins + 300);
    play.Picture("people-collected");
    // On the second visit Gifts is awaited without leaving a dialog first, as the greeting belongs
    // to the first one.
    Do(play, {"key Escape", "wait 1", "tap Manuel", "wait for Gifts", "key Escape", "wait 1"});
    EXPECT_THAT(play.Errors, IsEmpty());
}
