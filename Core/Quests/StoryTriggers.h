#pragma once

#include "Core/Quests/QuestsData.h"
#include "Core/Tutorial/Trigger.h"

// Conditions about quests: what has to be so before a story, or something in the tutorial, begins.
namespace Wirecat::Core::Quests {

// A condition about one quest.
class QuestTrigger : public Tutorial::FollowingTrigger {
public:
    UserSystem::QuestsData::ActiveQuestData Quest;

    static void Members(auto& type) { type.Field("quest", &QuestTrigger::Quest); }

protected:
    const UserSystem::QuestsData& Quests() const;
    bool IsCollected() const;
    bool IsActive() const;
};

// It holds from the quest's acceptance until another one is accepted.
class QuestAcceptedTrigger : public QuestTrigger {
    void Follow() override;
};
// As soon as all that it asks for is done, and for good once it is collected.
class QuestCompletedTrigger : public QuestTrigger {
    void Follow() override;
    void FollowRequirements();
};
class QuestIntroCompleted : public QuestTrigger {
    void Follow() override;
};

// The player has found a floppy, whether somebody had told them of it or not.
class FloppyFoundTrigger : public Tutorial::FollowingTrigger {
public:
    std::string FloppyId;

    static void Members(auto& type) { type.Field("floppy", &FloppyFoundTrigger::FloppyId); }

private:
    void Follow() override;
};

}
