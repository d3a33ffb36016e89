#include "Core/Mail/Conditions.h"

#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"

namespace Wirecat::MailBox::Conditions {

using Core::UserSystem::User;

bool AndCondition::IsMet(const User& user, const DateTime& now) const {
    return std::ranges::all_of(Conditions, [&](const auto& condition) { return !condition || condition->IsMet(user, now); });
}

bool OrCondition::IsMet(const User& user, const DateTime& now) const {
    return Conditions.empty() ||
           std::ranges::any_of(Conditions, [&](const auto& condition) { return !condition || condition->IsMet(user, now); });
}

bool RegistrationDate::IsMet(const User& user, const DateTime&) const {
    return Operator.Evaluate(user.Statistics->RegistrationDate.ToUtc(), Date.Value());
}

}
