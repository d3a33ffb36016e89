#pragma once

#include "Core/Quests/Story.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Session/Reasons.h"

namespace Wirecat::Core::Managers {

struct QuestReasons : Reasons {
    static constexpr const char* NotCompleted = "not_completed";
    static constexpr const char* NotEnoughSpace = "not_enough_space";
};

// The rules over the quests. Each story that has begun has one active quest at a time; when that is collected, the next one begins.
class QuestsManager : public ManagerBase, public Listener {
public:
    using QuestPointer = std::shared_ptr<Quests::Quest>;

    // A story that has begun.
    class StoryRef {
    public:
        StoryRef(const UserSystem::User& user, const Quests::StoriesDb& stories, const Quests::Story& story)
            : _user(&user), _stories(&stories), _story(&story) {}

        const std::string& StoryId() const { return _story->UniqueId; }
        const std::string& StoryName() const { return _story->Name; }
        // Null between two.
        QuestPointer ActiveQuest() const;
        // Null when all that isn't skipped is done.
        QuestPointer NextQuest() const { return NextQuest(*_user->QuestsData); }
        // What would come next if this one were done as well.
        QuestPointer NextAfter(const Quests::Quest& quest) const;
        bool IsCompleted() const;

    private:
        QuestPointer NextQuest(const UserSystem::QuestsData& quests) const;

        const UserSystem::User* _user;
        const Quests::StoriesDb* _stories;
        const Quests::Story* _story;
    };

    // The stories are those to play with.
    QuestsManager(Session session, std::shared_ptr<Quests::StoriesDb> stories);

    const Quests::StoriesDb& Stories() const { return *_stories; }
    const std::vector<StoryRef>& ActiveStories() const { return _activeStories; }
    // Begins each story for which the time has come, now or later.
    void BeginStories(Quests::QuestIntrosSaver& intros);

    // Whether the quest is active, all of it is done, what it takes can be paid, and there is room for the parts that it brings, and
    // for those that the next one begins with.
    bool CanCollect(const Quests::Quest& quest) const { return IsFinished(quest) && HasRoomAfter(quest); }
    // Takes what it costs, pays what it earns, and goes on with the next quest of its story. Says whether it was done.
    bool CollectReward(const QuestPointer& quest);
    bool IsChapterCompleted(const std::string& chapterId) const;

private:
    void MendReplacedChapter();
    void MarkSkippedChapters();
    void Story_OnStoryUnlocked(const Quests::Story& story);
    void AcceptQuest(const QuestPointer& quest);
    void SubscribeRequirements(const Quests::Quest& quest);
    bool IsActive(const Quests::Quest& quest) const;
    bool IsFinished(const Quests::Quest& quest) const;
    bool HasRoomAfter(const Quests::Quest& quest) const;

    std::shared_ptr<UserSystem::User> _user;
    std::shared_ptr<Quests::StoriesDb> _stories;
    std::vector<StoryRef> _activeStories;
};

}
