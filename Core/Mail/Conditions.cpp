/*
 * Decides whether a mail is meant for a player, from their record and the present time. Groups ask
 * their members in turn and may be nested.
 */
#include "Core/Mail/Conditions.h"

#include "Core/Quests/QuestsData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"

namespace Wirecat::MailBox::Conditions {

using Core::UserSystem::User;

bool AndCondition::IsMet(const User& user, const DateTime& now) const {
    return std::ranges::all_of(Conditions, [&](const auto& condition) { return !condition || condition->IsMet(user, now); });
}

bool OrCondition::IsMet(const User& user, const DateTime& now) const {
    // any_of is false for an empty list, so that case is asked for separately. A null member
    // counts as met.
    return Conditions.empty() ||
           std::ranges::any_of(Conditions, [&](const auto& condition) { return !condition || condition->IsMet(user, now); });
}

bool RegistrationDate::IsMet(const User& user, const DateTime&) const {
    return Operator.Evaluate(user.Statistics->RegistrationDate.ToUtc(), Date.Value());
}

bool QuestDone::IsMet(const User& user, const DateTime&) const { return user.QuestsData->IsCollected(Chapter, Quest); }

bool DayHasCome::IsMet(const User& user, const DateTime& now) const {
    const DateTime began = user.Statistics->CreatedDate.ToUtc().Date();
    const DateTime day = DateTime::Utc(began.Year(), Month, Day);
    // Who began on 10 March waits for 6 January of the next year; who began on the day itself has
    // it at once.
    return now >= (day < began ? DateTime::Utc(began.Year() + 1, Month, Day) : day);
}

}
