#pragma once

#include "Core/Quests/QuestsData.h"

// What has to be done before something in a room can be used. Conditions belong to the game's data and are shared.
namespace Wirecat::Core::Rooms::Conditions {

class Condition {
public:
    virtual ~Condition() = default;
    virtual bool Check(const UserSystem::QuestsData& quests) const = 0;
};

using ConditionList = std::vector<std::shared_ptr<const Condition>>;

// All of them; true when there are none.
class AndCondition : public Condition {
public:
    explicit AndCondition(ConditionList conditions) : _conditions(std::move(conditions)) {}
    bool Check(const UserSystem::QuestsData& quests) const override;

private:
    ConditionList _conditions;
};

// Any of them; false when there are none.
class OrCondition : public Condition {
public:
    explicit OrCondition(ConditionList conditions) : _conditions(std::move(conditions)) {}
    bool Check(const UserSystem::QuestsData& quests) const override;

private:
    ConditionList _conditions;
};

class QuestCondition : public Condition {
public:
    using QuestInfo = UserSystem::QuestsData::ActiveQuestData;
    explicit QuestCondition(QuestInfo questInfo) : _questInfo(std::move(questInfo)) {}

protected:
    QuestInfo _questInfo;
};

// The player is at it now.
class QuestAccepted : public QuestCondition {
public:
    using QuestCondition::QuestCondition;
    bool Check(const UserSystem::QuestsData& quests) const override;
};

// It is done. In which story doesn't matter.
class QuestCollected : public QuestCondition {
public:
    using QuestCondition::QuestCondition;
    bool Check(const UserSystem::QuestsData& quests) const override;
};

// The conditions of one thing. Those that are missing count as met.
class ConditionsProcessor {
public:
    ConditionsProcessor() = default;
    explicit ConditionsProcessor(ConditionList conditions) : _conditions(std::move(conditions)) {}
    bool Check(const UserSystem::QuestsData& quests) const;

private:
    ConditionList _conditions;
};

}
