#pragma once

#include "Core/Profile/ProfilePicture.h"
#include "engine/time/Clock.h"
#include "engine/values/Format.h"

namespace Wirecat::Core::UserSystem {

enum class Gender { Unknown, Male, Female };

// Who the player is, to others and to us.
struct Information {
    // Made from the time, so that no two new players have the same. Screens show it through ShownName.
    std::string NickName = Format("Player_{0}", Clock::UnixMilliseconds());
    std::string Login;
    std::string Email;
    std::optional<DateTime> BirthDay;
    UserSystem::Gender Gender = UserSystem::Gender::Unknown;
    UserSystem::ProfilePicture ProfilePicture;

    // Only the years count; 0 without a birthday.
    int GetAge(const DateTime& now) const { return BirthDay ? now.Year() - BirthDay->Year() : 0; }

    static void Members(auto& type) {
        type.Field("nickname", &Information::NickName)
            .Field("login", &Information::Login)
            .Field("email", &Information::Email)
            .Field("birthday", &Information::BirthDay)
            .Field("gender", &Information::Gender)
            .Field("profilePicture", &Information::ProfilePicture);
    }
};

}
