#pragma once

#include "Core/Forward.h"
#include "foundation/Names.h"
#include "foundation/helpers/ComparisonOperatorSelector.h"
#include "foundation/time/SerializableDateTime.h"

// For whom a mail is meant, as its file says it.
namespace Wirecat::MailBox::Conditions {

class Condition {
public:
    virtual ~Condition() = default;

    virtual bool IsMet(const Core::UserSystem::User& user, const DateTime& now) const = 0;

    static void Members(auto&) {}
};

// Several of them. A group without any is met.
class ConditionGroup : public Condition {
public:
    std::vector<std::shared_ptr<Condition>> Conditions;

    static void Members(auto& type) { type.Field("conditions", &ConditionGroup::Conditions); }
};

class AndCondition : public ConditionGroup {
public:
    bool IsMet(const Core::UserSystem::User& user, const DateTime& now) const override;
    static void Members(auto& type) { ConditionGroup::Members(type); }
};

class OrCondition : public ConditionGroup {
public:
    bool IsMet(const Core::UserSystem::User& user, const DateTime& now) const override;
    static void Members(auto& type) { ConditionGroup::Members(type); }
};

// How the moment at which the player began compares with another one.
class RegistrationDate : public Condition {
public:
    SerializableDateTime Date;
    Comparisons::ComparisonOperatorSelector Operator;

    bool IsMet(const Core::UserSystem::User& user, const DateTime& now) const override;

    static void Members(auto& type) {
        type.Field("registrationDate", &RegistrationDate::Date).Field("operator", &RegistrationDate::Operator);
    }
};

// The tale has got that far.
class QuestDone : public Condition {
public:
    std::string Chapter, Quest;

    bool IsMet(const Core::UserSystem::User& user, const DateTime& now) const override;

    static void Members(auto& type) { type.Field("chapter", &QuestDone::Chapter).Field("quest", &QuestDone::Quest); }
};

// That day of a year has come since the player began. Letters of a season stay when it is over.
class DayHasCome : public Condition {
public:
    int Month = 1, Day = 1;

    bool IsMet(const Core::UserSystem::User& user, const DateTime& now) const override;

    static void Members(auto& type) { type.Field("month", &DayHasCome::Month).Field("day", &DayHasCome::Day); }
};

}
