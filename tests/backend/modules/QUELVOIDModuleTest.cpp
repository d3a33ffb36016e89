/*
 * Plays the account service with a stub backend and follows guests and players through sign-up,
 * return, refusal and loss of the connection. A test fills Answers by path and calls Initialize,
 * which starts the API and waits for its outcome. The stub notes the paths in Log meanwhile.
 * Afterwards the test compares the outcome, the active account, the requests and what the settings
 * hold. Restart separates one start of the program from the next.
 */
#include "backend/modules/QUELVOIDModule.h"

#include "backend/ClientTest.h"

using namespace QUELVOAPI;

namespace {

// The account service, as far as guests need it.
struct QUELVOIDModuleTest : ClientTest {
    using Answer = StubBackend::Answer;

    // A path without an entry makes at() throw, so a test has to list the paths that it expects to
    // be asked.
    std::map<std::string, Answer> Answers;
    std::vector<std::string> Log;

    QUELVOIDModuleTest() {
        // A test that sets its own OnRequest replaces this, and Log then stays empty.
        Backend.OnRequest = [this](const StubBackend::Request& request) {
            Log.push_back(request.Path);
            return Answers.at(request.Path);
        };
    }

    // The tokens are made from the ID, so "token-A" shows whose token is in use. With an empty
    // email the account is a guest's.
    static Answer Account(const std::string& id, const std::string& email = "") {
        return {.Body = R"({"ID": ")" + id + R"(", "email": ")" + email + R"(", "token": "token-)" + id +
                        R"(", "refreshToken": "refresh-)" + id + R"("})"};
    }
    // The argument is an email address, which the module is later expected to offer for signing
    // in.
    static Answer Refusal(int status, const std::string& key) {
        return {.Status = status, .Body = R"({"key": ")" + key + R"(", "args": ["a@b.c"]})"};
    }

    // "ok", or the key of the error.
    std::string Initialize() {
        // Log then holds only the requests of this start, even if the test has made others before.
        Log.clear();
        std::string outcome;
        QUELVO_API::Initialize({}, [&](bool success, const Models::RequestError* error) { outcome = success ? "ok" : error->Key; });
        // An empty outcome means that the callback hasn't run yet. Settle afterwards lets requests
        // finish that the start left behind.
        RunUntil([&] { return !outcome.empty(); });
        Settle();
        return outcome;
    }
    static std::string Active() {
        const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
        return account ? account->ID : "none";
    }
};

using Paths = std::vector<std::string>;

}

TEST_F(QUELVOIDModuleTest, AGuestSignsInAndIsKnownAtTheNextStart) {
    Answers = {{"/id/v2/sign-up", Account("A")}, {"/id/v1/refresh", Account("A")}};
    std::string changed;
    QUELVO_API::QUELVOID().OnIdChange.Add([&](const Models::QUELVO_ID::Account* account) { changed += account->ID; });
    EXPECT_EQ(Initialize(), "ok");
    // One notification only; a second would make it "AA".
    EXPECT_EQ(changed, "A");
    EXPECT_EQ(Modules::AuthenticationModule::TOKEN, "token-A");
    // The list of accounts in the settings must not contain the token in plain form.
    EXPECT_EQ(Settings->Get("QID_ACCOUNTS").find("token-A"), std::string::npos);

    Restart();
    // The account is known before Initialize, thus without a request.
    EXPECT_EQ(Active(), "A");
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(Log, Paths{"/id/v1/refresh"});
    // The refresh token has survived the restart, or it couldn't be sent here.
    EXPECT_NE(Backend.Requests.back().Body.find("refresh-A"), std::string::npos);
}

TEST_F(QUELVOIDModuleTest, ADeviceThatWasHereBeforeGetsItsAccountBack) {
    // The conflict says that this device already has an account, so signing in has to follow
    // instead of a failure.
    Answers = {{"/id/v2/sign-up", Refusal(409, "connections_registered")}, {"/id/v2/sign-in", Account("A")}};
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(Active(), "A");
}

TEST_F(QUELVOIDModuleTest, ATroubledBackendMakesNobodyANewAccount) {
    Answers = {{"/id/v2/sign-up", Refusal(409, "connections_registered")}, {"/id/v2/sign-in", Refusal(503, "busy")}};
    EXPECT_EQ(Initialize(), "busy");
    // After "busy" no second sign-up may follow: it would give the player a new account while the
    // old one still exists.
    EXPECT_EQ(Log, (Paths{"/id/v2/sign-up", "/id/v2/sign-in"}));
}

TEST_F(QUELVOIDModuleTest, ADeviceOfAnEmailAccountGetsAnotherGuest) {
    Backend.OnRequest = [](const StubBackend::Request& request) {
        // Adding 11 skips the 8 letters of the name and the three characters ":" between it and
        // the value. The next quote at 32 therefore means an ID of 32 characters, which is
        // refused. Only an ID of another length gets account B.
        const std::string device = request.Body.substr(request.Body.find("deviceID") + 11);
        return device.find('"') == 32 ? Refusal(409, "use_email_password") : Account("B");
    };
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(Active(), "B");
    // The address comes from the arguments of the refusal.
    EXPECT_EQ(QUELVO_API::QUELVOID().GetShowOptions().Email, "a@b.c");
}

TEST_F(QUELVOIDModuleTest, AKnownPlayerIsLetInWithoutTheBackend) {
    Answers = {{"/id/v2/sign-up", Account("A")}, {"/id/v1/refresh", Account("A")}, {"/api/timestamp", {}}};
    Initialize();
    const Answer page{.Status = 404, .Headers = "Content-Type: text/html; charset=utf-8\r\n"};
    // Silence, a server error, an answer cut short, a body that is no JSON and a 404 in HTML all
    // count as trouble with the connection, not as a refusal by the service. None of them may cost
    // the player the account.
    for (const Answer& trouble :
         {Answer{.IsSilent = true}, Answer{.Status = 500}, Answer{.CutAfter = 20}, Answer{.Body = "<html>"}, page}) {
        Restart();
        Answers["/id/v1/refresh"] = trouble;
        const auto start = std::chrono::steady_clock::now();
        EXPECT_EQ(Initialize(), "ok");
        // Matters most for the silent backend, for which the start must not wait long.
        EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
        EXPECT_TRUE(QUELVO_API::IsOffline());
        EXPECT_EQ(Active(), "A");
    }
    // One answered request ends the offline state. It needs no authorization, so it can go out
    // without a fresh token.
    Core::Request<std::string>({.Path = "/api/timestamp", .NeedAuth = false}).Execute();
    Settle();
    EXPECT_FALSE(QUELVO_API::IsOffline());
}

TEST_F(QUELVOIDModuleTest, ARefusedPlayerIsAskedToSignInAgainWhileAGuestNeedNot) {
    // The email makes this a registered player, and the 401 carries a key, so it is a real refusal
    // and not trouble with the connection.
    Answers = {{"/id/v2/sign-up", Account("A", "a@b.c")}, {"/id/v1/refresh", Refusal(401, "refresh_token_invalid")}};
    Initialize();
    EXPECT_EQ(Initialize(), "refresh_token_invalid");
    EXPECT_EQ(Active(), "A");
    EXPECT_EQ(QUELVO_API::QUELVOID().GetShowOptions().Email, "a@b.c");

    QUELVO_API::QUELVOID().LogOut(*QUELVO_API::QUELVOID().AuthorizedAccount());
    // A guest has no password to ask for. When the refresh is refused, the device signs in again
    // by itself, which the two paths in Log show.
    Answers["/id/v2/sign-up"] = Answers["/id/v2/sign-in"] = Account("G");
    Initialize();
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(Log, (Paths{"/id/v1/refresh", "/id/v2/sign-in"}));
}

TEST_F(QUELVOIDModuleTest, TokensFromTheListMoveToTheSecrets) {
    // A list that holds the tokens itself. Account A has no email field, B an empty one, and only
    // the empty one marks a guest.
    Settings->Set("QID_ACCOUNTS", R"([{"ID": "A", "token": "t", "refreshToken": "r", "authorized": true}, {"ID": "B", "email": ""}])");
    const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
    EXPECT_EQ(account->RefreshToken, "r");
    EXPECT_FALSE(account->IsAnonymous());
    EXPECT_TRUE(QUELVO_API::QUELVOID().Accounts()[1].IsAnonymous());
    // Reading the accounts above has already rewritten the list without tokens; after the restart
    // they must come from their new place.
    EXPECT_EQ(Settings->Get("QID_ACCOUNTS").find("\"r\""), std::string::npos);
    Restart();
    EXPECT_EQ(QUELVO_API::QUELVOID().AuthorizedAccount()->Token, "t");
}

TEST_F(QUELVOIDModuleTest, AccountsComeAndGoWithAWord) {
    Answers = {{"/id/v2/sign-up", Account("A")}, {"/id/v2/sign-in", Account("B")}};
    Initialize();
    std::string log;
    auto& module = QUELVO_API::QUELVOID();
    // The account is null once nobody is signed in.
    module.OnIdChange.Add([&](const Models::QUELVO_ID::Account* account) { log += "now " + (account ? account->ID : "nobody") + "; "; });
    module.Storage().AccountRegistered.Add([&](const auto& account) { log += "new " + account.ID + "; "; });
    module.Storage().AccountUpdated.Add([&](const auto& account) { log += "updated " + account.ID + "; "; });
    module.Storage().AccountRemoved.Add([&](const auto& account) { log += "gone " + account.ID + "; "; });
    // A copy, registered again below. As its ID is known by then, that counts as an update and
    // makes A active again.
    const auto a = module.Accounts()[0];
    module.SignInV2("b@b.b", "p").Execute();
    Settle();
    module.Storage().RegistrateAccount(a);
    module.Activate(module.Accounts()[1]);
    // A is not active here, so only "gone A" follows. B then moves to index 0, and its removal
    // also brings "now nobody".
    module.LogOut(module.Accounts()[0]);
    EXPECT_EQ(Modules::AuthenticationModule::TOKEN, "");
    module.LogOut(module.Accounts()[0]);
    EXPECT_EQ(log, "new B; now B; updated A; now A; now B; gone A; gone B; now nobody; ");
}

TEST_F(QUELVOIDModuleTest, KilledWhileItSignsInItHasNoAccountThatNobodyUses) {
    Answers = {{"/id/v2/sign-up", Account("A")}};
    // Differs from the empty text expected below, so the test also fails if the event never comes.
    std::string stored = "nothing asked";
    // When the account is announced, nothing may be stored yet; a program killed at this moment
    // leaves no trace of it.
    QUELVO_API::QUELVOID().Storage().AccountRegistered.Add([&](const auto&) { stored = Settings->Get("QID_ACCOUNTS"); });
    Initialize();
    EXPECT_EQ(stored, "");
}

TEST_F(QUELVOIDModuleTest, WhatComesLateChangesNothingForWhoeverIsThereNow) {
    Answers = {{"/id/v2/sign-up", Account("A")}, {"/id/v2/sign-in", Account("B")}, {"/id/v2/delete/confirm", {}}};
    Initialize();
    auto& module = QUELVO_API::QUELVOID();
    // She signs in while his token is still on its way, and his account is deleted.
    Backend.OnRequest = [&](const StubBackend::Request& request) {
        // B is registered before the answer for A goes out, so that answer arrives when somebody
        // else is active.
        if (request.Path == "/id/v1/refresh") module.Storage().RegistrateAccount(JSON::From<Models::QUELVO_ID::Account>(Account("B").Body));
        return request.Path == "/id/v1/refresh" ? Account("A") : Answers.at(request.Path);
    };
    // Without a token, the next request has to refresh first, which sets off the change of player
    // above.
    Modules::AuthenticationModule::TOKEN.clear();
    std::string refusal;
    const Core::Request<std::string> his({.Path = "/api/mine"});
    his.OnError([&](const auto& error) { refusal = error.Key; }).Execute();
    Settle();
    EXPECT_EQ(Active(), "B");
    EXPECT_EQ(Modules::AuthenticationModule::TOKEN, "token-B");
    EXPECT_EQ(refusal, "auth_failed") << "it isn't sent in her name";

    module.Activate(module.Accounts()[0]);
    const auto deletion = module.DeleteAccountConfirm("");
    // The request belongs to A, but B is active when its answer arrives. Exactly A has to
    // disappear.
    deletion.Execute();
    module.Activate(module.Accounts()[1]);
    Settle();
    EXPECT_EQ(Active(), "B");
    EXPECT_EQ(module.Accounts().size(), 1u);
}

TEST_F(QUELVOIDModuleTest, ANewGuestWhoseAnswerWasLostIsLetInAllTheSame) {
    Answers = {{"/id/v2/sign-up", Refusal(409, "connections_registered")}, {"/id/v2/sign-in", Account("G")}};
    QUELVO_API::QUELVOID().SignUpNewGuest().Execute();
    Settle();
    EXPECT_EQ(Active(), "G");
    // The beginnings of both bodies must agree: the sign-in has to name the same device as the
    // sign-up whose answer was lost, or it couldn't find that account.
    const auto device = [&](std::size_t call) { return Backend.Requests.at(call).Body.substr(0, 70); };
    EXPECT_EQ(device(0), device(1));
}
