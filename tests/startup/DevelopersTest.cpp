/*
 * Tests the panel with which developers change the saved player, both by lines typed into it and
 * by direct calls. A line may hold several commands with semicolons between them. All of it is
 * compiled just where NDEBUG isn't defined. The fixture begins each test in the workshop of a new
 * player and demands at the end that no error was noted.
 */
#include "Play.h"

#ifndef NDEBUG

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Reputation/LevelData.h"
#include "screens/developer/AdminPanel.h"

using testing::ElementsAre;
using testing::HasSubstr;

using namespace Wirecat;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

namespace {

struct Developers : testing::Test {
    Device Folder;
    ::Play Play;

    Developers() {
        Play("wait for Play");
        Play("tap Play");
        Play("wait for Tasks");
        Play("wait 1");
    }
    ~Developers() override { EXPECT_THAT(Play.Errors, ElementsAre()); }
};

}

TEST_F(Developers, BringTheGameIntoAnyState) {
    Play("key F8");
    Play("wait 0.5");
    Play.Picture("developers");
    Play("type \"AddCurrency SOFT 70; Set level.level 7\"");
    // Read after typing but before Return, since it is Return that carries out the line.
    const float coins = Play.Coins();
    Play("key Return");
    Play("wait for Play");
    // The game has gone back to its title, so the player is asked for anew through Instance
    // instead of being kept from before.
    EXPECT_EQ(User::Instance->LevelData->Level(), 7);
    EXPECT_EQ(Play.Coins(), coins + 70);
    // It is the saved one that has them.
    Play("tap Play");
    Play("wait for \"Level 7\"");

    AdminPanel::Instance->Run("ResetUser");
    Play("wait 1");
    Play("wait for Play");
    // A reset player begins at level 1 with 30 coins, whatever the line above has given.
    EXPECT_EQ(User::Instance->LevelData->Level(), 1);
    EXPECT_EQ(Play.Coins(), 30);
}

TEST_F(Developers, HaveTheOperationsOfTheirPanel) {
    AdminPanel& panel = *AdminPanel::Instance;
    const float coins = Play.Coins();
    panel.AddCurrency(CurrencyType::SOFT, 500);
    panel.WithdrawCurrency(CurrencyType::SOFT, 10);
    EXPECT_EQ(Play.Coins(), coins + 490);
    panel.LoadCurrency(CurrencyType::SOFT);
    panel.WithdrawCurrency(CurrencyType::SOFT, 10);
    EXPECT_EQ(Play.Coins(), 0);

    auto& days = *User::Instance->DailyRewardData;
    // Both lists get the same four days, so the different results below come from the commands
    // alone.
    for (const int day : {1, 2, 3, 5}) days.CumulativeCollected.Add(day), days.ConsecutiveCollected.Add(day);
    // Days from the given one on are forgotten and can be collected again. Of 1, 2, 3 and 5,
    // setting day 3 leaves 1 and 2, and setting day 5 leaves 1, 2 and 3.
    panel.Run("SetCumulativeDay 3;SetConsecutiveDay 5");
    EXPECT_THAT(std::vector<int>(days.CumulativeCollected.begin(), days.CumulativeCollected.end()), ElementsAre(1, 2));
    EXPECT_THAT(std::vector<int>(days.ConsecutiveCollected.begin(), days.ConsecutiveCollected.end()), ElementsAre(1, 2, 3));
    EXPECT_EQ(days.ConsecutiveLogin.RetentionDay(), 5);

    panel.Run("GiveAllItems");
    EXPECT_GT(User::Instance->Inventory->ComputerItems.Count(), 50);
    panel.Run("ClearInventory");
    EXPECT_EQ(User::Instance->Inventory->ComputerItems.Count(), 0);
    panel.Run("SkipWholeTutorialForAdmin; ClearOrders");
    Play("wait 1");
    // Nothing at all, an unknown command, a missing amount, an unknown currency, an unknown part
    // and a good command followed by an unknown one: each must be refused as a whole.
    for (const char* wrong : {"", "Fly", "AddCurrency SOFT", "AddCurrency GOLD 3", "AddItem CP-999", "Set level.level 7; Fly"})
        EXPECT_THROW(panel.Run(wrong), ArgumentException) << wrong;
    // Here the command is right and its value can't be read, so any Exception will do.
    for (const char* wrong : {"Set level.level banana", "Set level.level {}"}) EXPECT_THROW(panel.Run(wrong), Exception) << wrong;
    // Nothing is left of the lines that failed.
    panel.Run("ClearOrders");
    Play("wait 1");
    // The first half of "Set level.level 7; Fly" was valid, yet the level is still 1. It took
    // effect neither when the line failed nor with the good line that was run after it.
    EXPECT_EQ(User::Instance->LevelData->Level(), 1);
}

TEST_F(Developers, LookAfterAccountsOnASmallPanel) {
    Play("key F8");
    Play("wait 0.5");
    Play("tap \"Accounts\"");
    Play("wait 0.6");
    Play.Picture("account-compact");
    Play("tap Change");
    Play("wait 0.5");
    Play.Picture("account-compact-list");
    Play("tap Other");
    Play("wait 0.5");
    Play("tap Email");
    Play("type \"mina@attic.example\"");
    Play("tap Input");
    Play("type \"secret1\"");
    Play.Picture("account-compact-login");
    Play("tap SignIn");
    Play("wait for \"We don’t know this account.\"");
    // The refused sign-in is noted as an error. It was expected here, so it is cleared before the
    // destructor looks at the list.
    Play.Errors.clear();
    // What takes several steps is done in the account window.
    Play("tap SignUp");
    Play("wait for \"Where do letters find you?\"");
}

#endif
