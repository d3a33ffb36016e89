/*
 * Plays the account pages from end to end, with taps and typing as a player would do them, and
 * checks the result in the accounts module and in the pages' text. A test starts the game, often
 * signs up through SignUp, then signs out, switches, restarts or deletes. The device outlives each
 * game of a test, so accounts and codes are still there after a restart. The commands depend on
 * the page that is open, so their order and the waits between them matter.
 */
#include "Play.h"

#include "backend/QUELVO_API.h"
#include "backend/data/HashableExtensions.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "foundation/services/SceneService.h"
#include "screens/account/QuelvoID2.h"

using testing::HasSubstr;
using testing::Not;

namespace {

QUELVOAPI::Modules::QUELVOIDModule& Accounts() { return QUELVOAPI::QUELVO_API::QUELVOID(); }
std::string ActiveAccount() { return Accounts().AuthorizedAccount().value().ID; }

// Plays with accounts, and keeps a picture of each page beside the program, for people to look at.
struct AccountWindow : testing::Test {
    // Declared before the game and so destroyed after it: the game can still use its device while
    // it closes.
    const Device Machine;
    std::unique_ptr<Play> Game;

    void Start() {
        // The old game must be gone before the next is made. Assigning alone would build the new
        // one while the old still runs.
        Game.reset();
        Game = std::make_unique<Play>();
        Do("wait for Play", "wait 1.5");
    }
    // Runs the commands from left to right, one after the other. Their arguments are all worked
    // out before the first of them runs.
    template <class... Commands> void Do(const Commands&... commands) { ((*Game)(commands), ...); }
    void Picture(const std::string& name) {
        Do("wait 0.7");
        Game->Picture("account-" + name);
    }

    // The newest code, as the player reads it in the file that the page names.
    std::string Code() const {
        const std::string codes = Engine::Text::Trim(Engine::Files::Read(Machine.Folder() / "ninth-life" / "codes.txt"));
        // Takes what follows the last space. Without a space rfind gives npos, and adding 1 makes
        // that 0, so the whole text is the code.
        return codes.substr(codes.rfind(' ') + 1);
    }

    // Expects the front page and leaves the player on the account's own page, signed up with the
    // password secret1. LogOut and the taps on ToEdit and ToSettings go on from there.
    void SignUp() {
        Do("tap Account");
        Picture("choice");
        Do("tap ToSignUp", "wait 0.7", "tap Email", "type \"mina@attic.example\"");
        Picture("email");
        Do("tap Action", "wait 1");
        EXPECT_THAT((*Game)("tree"), HasSubstr("codes.txt"));
        const std::string code = Code();
        // Tries both ways to enter digits: for 123456 it taps Key1 on the page and types 23456 on
        // the keyboard.
        Do("tap Key" + code.substr(0, 1), "type \"" + code.substr(1) + "\"");
        Picture("code");
        Do("tap Action", "wait 0.7", "tap First", "type \"secret1\"", "key Tab", "type \"secret1\"");
        Picture("password");
        Do("key Return", "wait 0.7", "drag Years 0,400", "wait 1");
        Picture("birthday");
        Do("tap Action", "wait 0.7", "tap Female");
        Picture("gender");
        Do("tap Action", "wait 0.7");
    }
    // Starts from the account's own page and ends on the front page, where a guest is signed in.
    void LogOut() { Do("tap ToSettings", "wait 0.7", "tap LogOut", "wait 0.7", "tap Accept", "wait 2", "wait for Play", "wait 1.5"); }
};

}

TEST_F(AccountWindow, LetsAGuestKeepHisProgressLeaveAndComeBack) {
    Start();
    const std::string mina = ActiveAccount();
    SignUp();
    Play::Earn(70);
    Do("tap ToEdit", "wait 0.7", "tap Name", "type \"Mina\"", "tap 2-ava-tom", "tap 2-back-roofs");
    Picture("edit");
    Do("tap Action");
    Picture("manager");
    const auto account = Accounts().AuthorizedAccount().value();
    // Signing up keeps the guest's ID, so what was played before belongs to the new account.
    EXPECT_EQ(account.ID, mina);
    EXPECT_EQ(account.NickName, "Mina");
    EXPECT_EQ(account.Avatar, "2-ava-tom");
    EXPECT_EQ(account.Gender, QUELVOAPI::Models::QUELVO_ID::Gender::Female);
    EXPECT_TRUE(account.Birthdate);

    LogOut();
    const std::string guest = ActiveAccount();
    EXPECT_NE(guest, mina);
    // A new guest has 30 coins. Mina had as many and earned 70, which is why 100 are expected when
    // she is back.
    EXPECT_EQ(Play::Coins(), 30);

    Do("tap Account", "wait 0.7", "tap ToLogIn", "wait 0.7");
    // The device knows whose it was, and asks for the password at once.
    Do("type \"wrong12\"");
    Do("key Return", "wait 1");
    Picture("refused");
    EXPECT_THAT((*Game)("tree"), HasSubstr("That is not the password."));
    Do("tap Forgot", "wait 0.7", "tap Action", "wait 1");
    // Code() is read before the first command of this call runs. The request for the code
    // therefore has to stand in a call of its own above, with time for the file to be written.
    Do("type \"" + Code() + "\"", "tap Action", "wait 0.7");
    Do("tap First", "type \"secret2\"", "key Tab", "type \"secret2\"", "key Return", "wait 1");
    Do("tap Password", "type \"secret2\"", "key Return", "wait 2", "wait for Play", "wait 1.5");
    EXPECT_EQ(ActiveAccount(), mina);
    EXPECT_EQ(Play::Coins(), 100);
    EXPECT_THAT((*Game)("tree"), HasSubstr("AccountName \"Mina\""));

    Do("tap Account", "wait 0.7", "tap ToSettings", "wait 0.7", "tap Switch");
    Picture("list");
    // Going back to the guest takes no password, and he finds his own 30 coins, not Mina's 100.
    Do("tap \"Guest\"", "wait 0.7", "tap Accept", "wait 2", "wait for Play");
    EXPECT_EQ(ActiveAccount(), guest);
    EXPECT_EQ(Play::Coins(), 30);
}

TEST_F(AccountWindow, SigningOutEndsAllThatWorkedForThePlayer) {
    Start();
    const std::string mina = ActiveAccount();
    SignUp();
    LogOut();
    // A guest has played since, so that there is somebody to choose when she signs out again.
    Do("tap Account", "wait 0.7", "tap ToLogIn", "wait 0.7", "type \"secret1\"", "key Return", "wait 2", "wait for Play", "wait 1.5");
    ASSERT_EQ(ActiveAccount(), mina);
    Do("tap Play", "wait for Orders", "wait 2");
    // A weak pointer, because a shared one would itself keep the record alive and the check below
    // could not succeed.
    const std::weak_ptr<Wirecat::Core::UserSystem::User> record = Wirecat::Core::UserSystem::User::Instance;
    Do("tap Settings", "wait 1");
    Picture("from-room");
    Do("tap Account", "wait 1", "tap ToSettings", "wait 0.7", "tap LogOut", "wait 0.7", "tap Accept", "wait 8");
    Picture("signed-out");
    // Whoever did anything for her would hold on to her record.
    EXPECT_TRUE(record.expired());
    // Unlike in LogOut, no new guest takes over: nobody is signed in until somebody is chosen from
    // the list.
    EXPECT_FALSE(Accounts().AuthorizedAccount());
    Do("tap \"Guest\"", "wait 2", "wait for Play");
    EXPECT_NE(ActiveAccount(), mina);
}

TEST_F(AccountWindow, AsksForTheNewPasswordWhenItWasChangedElsewhere) {
    Start();
    SignUp();
    // Changes the password past the pages, straight through the module, so the running game still
    // has the old one. The code must have arrived before ChangePassword reads it, hence the wait.
    Accounts().RequestPasswordChange("mina@attic.example").Execute();
    Do("wait 1");
    Accounts().ChangePassword("mina@attic.example", "secret2", Code()).Execute();
    Do("wait 1");
    // Not Start(), which would wait for the front page: here the question for the password comes
    // before it.
    Game.reset();
    Game = std::make_unique<Play>();
    Do("wait for \"Welcome back\"");
    Picture("again");
    EXPECT_THAT((*Game)("tree"), HasSubstr("Email \"mina@attic.example\""));
    // The space and the line break make this match a thing named Close and not a longer name.
    // Without that key the page can't be closed by a tap.
    EXPECT_THAT((*Game)("tree"), Not(HasSubstr(" Close\n")));
    Do("tap Password", "type \"secret2\"", "tap Action", "wait for Play");
}

TEST_F(AccountWindow, DeletesAnAccountOnlyWithTheCode) {
    Start();
    SignUp();
    Do("tap ToSettings", "wait 0.7", "tap Delete", "wait 0.7", "tap Accept", "wait 1.5");
    // The wrong code must differ from the real one, even if that happens to be 111111; then 222222
    // is taken.
    const std::string code = Code(), wrong = code == "111111" ? "222222" : "111111";
    Do("type \"" + wrong + "\"", "wait 0.7", "tap Action", "wait 1");
    Picture("deletion");
    EXPECT_EQ(Accounts().AuthorizedAccount().value().Email, "mina@attic.example");
    // The wrong digits are gone, and the keyboard writes the next.
    Do("type \"" + code + "\"", "tap Action", "wait 2", "wait for Play");
    // After the deletion somebody is signed in all the same: an account without a name of its own.
    EXPECT_TRUE(Accounts().AuthorizedAccount().value().IsAnonymous());
}

TEST_F(AccountWindow, GoesOnWithTheSignUpWhereItWasLeft) {
    Start();
    Do("tap Account", "wait 0.7", "tap ToSignUp", "wait 0.7", "tap Email", "type \"mina@attic.example\"", "tap Action", "wait 1");
    Do("type \"" + Code() + "\"", "tap Action", "wait 1");
    // Restarts on the same device after the code was accepted but before a password was chosen.
    // That debt has to survive, and Account then leads straight to the password page.
    Start();
    EXPECT_TRUE(Accounts().OwesPassword());
    Do("tap Account", "wait 1", "tap First", "type \"secret1\"", "key Tab", "type \"secret1\"", "key Return", "wait 1");
    EXPECT_FALSE(Accounts().OwesPassword());
    // Passes the pages for birthday and gender without choosing, so the birthdate stays empty.
    Do("tap Action", "wait 0.7", "tap Action", "wait 0.7", "tap ToSettings");
    EXPECT_FALSE(Accounts().AuthorizedAccount().value().Birthdate);
}

TEST_F(AccountWindow, StaysUntilTheAnswerIsThere) {
    Start();
    Do("tap Account", "wait 1");
    // While the page is busy Escape must not close it. Afterwards the same key does, and Instance
    // is empty again.
    Wirecat::QuelvoID2::Instance->SetBusy(true);
    Do("key Escape", "wait 1");
    ASSERT_TRUE(Wirecat::QuelvoID2::Instance);
    Wirecat::QuelvoID2::Instance->SetBusy(false);
    Do("key Escape", "wait 1");
    EXPECT_FALSE(Wirecat::QuelvoID2::Instance);
}

TEST_F(AccountWindow, WhoeverIsSignedInPlaysHoweverThatCameAbout) {
    using Wirecat::Core::UserSystem::User;
    Start();
    Do("tap Play", "wait for Orders", "wait 2");
    // Nobody waits for this answer any more.
    Accounts().SignUpNewGuest().Execute();
    // No tap leads out of the room here: the change of account alone has to bring back the front
    // page.
    Do("wait 2", "wait for Play");
    EXPECT_EQ(User::Instance->ID, ActiveAccount());

    // It comes while the scene changes.
    Do("tap Play");
    // Makes sure that the scene really is changing at this moment; otherwise the test would pass
    // without trying what it is for.
    ASSERT_TRUE(Wirecat::SceneService::IsChanging());
    const std::string before = ActiveAccount();
    Accounts().SignUpNewGuest().Execute();
    Do("wait 4", "wait for Play");
    EXPECT_NE(ActiveAccount(), before);
    EXPECT_EQ(User::Instance->ID, ActiveAccount());
}

TEST_F(AccountWindow, SaysThatItWasPlayedElsewhereOnceTheSceneHasChanged) {
    Start();
    Do("tap Play");
    ASSERT_TRUE(Wirecat::SceneService::IsChanging());
    // Called by hand in the middle of the change. The message has to wait for the new scene, and
    // after it the game returns to the front page without errors.
    QUELVOAPI::Data::HashableExtensions::OnTakenOver();
    Do("wait for \"You played on another device. This is how you left it there.\"", "wait for Play");
    EXPECT_THAT(Game->Errors, testing::IsEmpty());
}
