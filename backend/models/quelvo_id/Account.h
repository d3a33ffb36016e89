#pragma once

#include "backend-data/Names.h"
#include "engine/values/DateTime.h"

namespace QUELVOAPI::Models::QUELVO_ID {

enum class Gender { None, Male, Female };

// A player's account as the service tells it and as this device remembers it.
struct Account {
    std::string ID;
    // Empty for a guest.
    std::optional<std::string> Email;
    std::string NickName;
    QUELVO_ID::Gender Gender = Gender::None;
    std::optional<DateTime> Birthdate;
    std::string Avatar;
    std::string AvatarBg;
    DateTime CreatedAt = LocalNow();
    // The backend knows the player by the first, and gives a new one for the second. Both are secrets.
    std::string Token;
    std::string RefreshToken;
    // The one account with which the game is played.
    bool Authorized = false;

    bool IsAnonymous() const { return Email == ""; }

    static void Members(auto& type) {
        type.Field("ID", &Account::ID)
            .Field("email", &Account::Email)
            .Field("nickName", &Account::NickName)
            .Field("gender", &Account::Gender)
            .Field("birthdate", &Account::Birthdate)
            .LeaveOutNull()
            .Field("avatar", &Account::Avatar)
            .Field("avatarBg", &Account::AvatarBg)
            .Field("createdAt", &Account::CreatedAt)
            .Field("token", &Account::Token)
            .Field("refreshToken", &Account::RefreshToken)
            .Field("authorized", &Account::Authorized);
    }

private:
    static DateTime LocalNow();
};

// The service answers with an account.
using SignInResponse = Account;

}
