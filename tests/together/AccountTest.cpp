/*
 * Sends the account calls of the client to the backend of the fixture and checks what outlasts a
 * restart, what another device gets and which files remain. Answers come later, so Initialize and
 * Do keep things running until there is an outcome and return it as text. A restart keeps the
 * folder, the settings and the secrets; another device is imitated by deleting from the last two.
 */
#include "backend/modules/TimeStampModule.h"
#include "backend/modules/VersionValidatorModule.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;

namespace {

struct AccountTest : TogetherTest {
    Modules::QUELVOIDModule& Module() { return QUELVO_API::QUELVOID(); }

    std::string Initialize() {
        std::string outcome;
        QUELVO_API::Initialize({}, [&](bool success, const Models::RequestError* error) { outcome = success ? "ok" : error->ToString(); });
        // The callback writes into a local variable, so this mustn't return before it was called.
        RunUntil([&] { return !outcome.empty(); });
        return outcome;
    }
    // "ok", or the key of the error.
    template <class T> std::string Do(const Core::Request<T>& request) {
        std::string outcome;
        request.OnResponse([&](const T&) { outcome = "ok"; }).OnError([&](const auto& error) { outcome = error.Key; }).Execute();
        // An empty outcome means that there is no answer yet. Errors therefore need a key that
        // isn't empty.
        RunUntil([&] { return !outcome.empty(); });
        return outcome;
    }
    // The last one that would have gone out by e-mail.
    std::string Code() const {
        const std::string codes = Engine::Text::Trim(Engine::Files::Read(Folder / "codes"));
        // Takes the last word: "someone 123456" gives "123456". Without a blank, the search result
        // plus one is 0 and the whole text is returned.
        return codes.substr(codes.find_last_of(" \t") + 1);
    }
};

}

TEST_F(AccountTest, ANewPlayerStartsAsAGuestAndComesBack) {
    EXPECT_EQ(Initialize(), "ok");
    const std::string id = Module().AuthorizedAccount()->ID;
    Restart();
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(Module().AuthorizedAccount()->ID, id);

    std::string version;
    std::int64_t ticks = 0;
    QUELVO_API::Version().Validate().OnResponse([&](const std::string& answer) { version = answer; }).Execute();
    QUELVO_API::TimeStamp().Get().OnResponse([&](const auto& answer) { ticks = answer.ticks; }).Execute();
    // Both answers arrive during this call. Before it, version is empty and ticks is 0.
    Settle();
    EXPECT_EQ(version, "true");
    EXPECT_NEAR(static_cast<double>(ticks), static_cast<double>(Engine::Clock::UnixMilliseconds()), 1000);

    // The list of accounts is lost, but not what names the device.
    Settings->Delete("QID_ACCOUNTS");
    Restart();
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(Module().AuthorizedAccount()->ID, id);
}

TEST_F(AccountTest, AGuestBecomesAPlayerWithAnAddressWhomOtherDevicesKnow) {
    Initialize();
    const std::string id = Module().AuthorizedAccount()->ID;
    EXPECT_EQ(Do(Module().CheckEmail("a@b.c")), "ok");
    // A wrong code mustn't use up the right one, which is sent next.
    EXPECT_NE(Do(Module().SetEmail("a@b.c", "no code")), "ok");
    EXPECT_EQ(Do(Module().SetEmail("a@b.c", Code())), "ok");
    EXPECT_EQ(Do(Module().SetPassword("secret1")), "ok");
    EXPECT_EQ(Do(Module().SetAvatarNNickData("1", "2", "Mia")), "ok");
    // A leap day, which has to come back as the same date further down.
    const auto birth = Engine::DateTime::Utc(2000, 2, 29);
    EXPECT_EQ(Do(Module().SetBirthNGenderData(birth, Models::QUELVO_ID::Gender::Female)), "ok");
    // The new password has ended the old tokens, but the answer brought new ones.
    Restart();
    EXPECT_EQ(Initialize(), "ok");

    // Another device.
    Settings->Delete("QID_ACCOUNTS");
    // With this gone too, the backend can't recognise the device and makes a new guest. The test
    // above keeps it and gets the old account back.
    Secrets->Delete("DEVICE_ID");
    Restart();
    Initialize();
    EXPECT_NE(Module().AuthorizedAccount()->ID, id);
    EXPECT_EQ(Do(Module().SignInV2("a@b.c", "wrong")), "wrong_password");
    EXPECT_EQ(Do(Module().SignInV2("a@b.c", "secret1")), "ok");
    const auto account = Module().AuthorizedAccount();
    EXPECT_EQ(account->ID, id);
    EXPECT_EQ(account->NickName, "Mia");
    EXPECT_EQ(account->Birthdate, birth);
    EXPECT_EQ(account->Gender, Models::QUELVO_ID::Gender::Female);
    // The guest of this device stays in the list beside the account that was signed in.
    EXPECT_EQ(Module().Accounts().size(), 2u);

    EXPECT_EQ(Do(Module().RequestPasswordChange("a@b.c")), "ok");
    EXPECT_EQ(Do(Module().ChangePassword("a@b.c", "secret2", Code())), "ok");
    EXPECT_EQ(Do(Module().SignInV2("a@b.c", "secret2")), "ok");
}

TEST_F(AccountTest, ADeletedAccountLeavesTheDevice) {
    Initialize();
    EXPECT_EQ(Do(Module().DeleteAccountRequest()), "ok");
    EXPECT_EQ(Do(Module().DeleteAccountConfirm("")), "ok");
    EXPECT_FALSE(Module().HasAccounts());
    EXPECT_EQ(Initialize(), "ok");

    Do(Module().SetPassword("secret1"));
    // The request is answered with "ok" even for a wrong password, so the list of accounts has to
    // show whether anything was deleted.
    EXPECT_EQ(Do(Module().Delete("wrong")), "ok");
    EXPECT_TRUE(Module().HasAccounts());
    EXPECT_EQ(Do(Module().Delete("secret1")), "ok");
    EXPECT_FALSE(Module().HasAccounts());
}

TEST_F(AccountTest, PicturesAreKeptInLineWithTheServices) {
    Initialize();
    const std::filesystem::path offered = Folder / "content" / "avatars";
    Engine::Files::Write(offered / "cat.png", "cat");
    Engine::Files::Write(offered / "dog.png", "dog");
    std::map<std::string, std::string> got;
    const auto sync = [&] {
        got.clear();
        bool isDone = false;
        Module()
            .GetAccountAvatars([&](const auto& files) {
                for (const auto& file : files) got[file.Name] = Engine::Files::Read(file.FilePath);
                // A mark of its own, because an empty list of pictures is an answer too and has to
                // end the wait.
                isDone = true;
            })
            .Execute();
        RunUntil([&] { return isDone; });
    };
    sync();
    EXPECT_EQ(got, (std::map<std::string, std::string>{{"cat.png", "cat"}, {"dog.png", "dog"}}));

    Engine::Files::Write(offered / "cat.png", "tomcat");
    std::filesystem::remove(offered / "dog.png");
    sync();
    EXPECT_EQ(got, (std::map<std::string, std::string>{{"cat.png", "tomcat"}}));
    EXPECT_FALSE(std::filesystem::exists(Folder / "quelvo-id" / "avatars" / "dog.png"));
    Restart();
    // The saved list has to forget the picture as well, not just the folder.
    EXPECT_EQ(Settings->Get("QID_AVATARS_DATA").find("dog"), std::string::npos);

    // Nothing has changed: only the list is asked for.
    Initialize();
    // Leaves out what Initialize has sent. A second request after this would mean that a picture
    // was fetched again.
    Backend.Requests.clear();
    sync();
    EXPECT_EQ(Backend.Requests.size(), 1u);
}
