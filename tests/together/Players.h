#pragma once

#include "together/TogetherTest.h"

// Several players on one device: each can act in turn, while the sessions of all stay open.
struct PlayersTest : TogetherTest {
    using Account = QUELVOAPI::Models::QUELVO_ID::Account;

    PlayersTest() {
        SignIn();
        Mia = *QUELVOAPI::QUELVO_API::QUELVOID().AuthorizedAccount();
        Tom = SignUp();
        Be(Mia);
    }

    Account SignUp() { return Ask(QUELVOAPI::QUELVO_API::QUELVOID().SignUpNewGuest()).Data; }
    static void Be(const Account& player) { QUELVOAPI::QUELVO_API::QUELVOID().Activate(player); }
    // How the request ends when this player makes it.
    template <class T> QUELVOAPI::Core::ResponseResult<T> As(const Account& player, const QUELVOAPI::Core::Request<T>& request) {
        Be(player);
        return Ask(request);
    }
    // "" for an answer, else the key of the refusal.
    template <class T> std::string Try(const Account& player, const QUELVOAPI::Core::Request<T>& request) {
        const auto result = As(player, request);
        return result.IsSuccess ? "" : result.Error.Key;
    }
    // Opens the session in this player's name.
    template <class T> void Open(const Account& player, const QUELVOAPI::Core::WSSession<T>& session) {
        Be(player);
        const auto isKnown = std::make_shared<bool>();
        session.OnAuthorized([isKnown] { *isKnown = true; }).Execute();
        EXPECT_TRUE(RunUntil([&] { return *isKnown; }));
    }

    Account Mia, Tom;
};
