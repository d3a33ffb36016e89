#pragma once

#include "Core/Quests/Requirement.h"
#include "Core/Quests/StoryTriggers.h"
#include "Core/Rewards/Reward.h"
#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"

// The stories that the game tells through its quests. A story is a row of chapters, a chapter a row of quests. This is the written
// content; how far the player is stands in their record (QuestsData), which knows all of it by its IDs alone: those of stories and
// chapters are unique, and those of quests over all chapters.
//
// The program reads the stories once, and plays with a copy (StoriesDb::Copy): requirements and conditions have a state.
namespace Wirecat::Core::Quests {

struct Story;
struct Chapter;

// Who gives a quest, and who speaks in dialogs. Texts know them by these names.
enum class Characters {
    None,
    Dylan,
    Michael,
    Tyler,
    Mary,
    Sam,
    Grandma,
    Bob,
    Abygale,
    Bernard,
    Youngdylan,
    Manuel,
    Tomas,
    Jonathan,
    Doris,
    Iechen,
    Caren,
    Dacota,
    Soyeon,
    BobbyCarpenter,
    GymGuardian,
    SeniorSpicy,
    Stewie,
    EllieGaslight
};

struct Quest {
    std::string UniqueId;
    // Two parts with a dot between them: "attic.letter". The second one names the dialog before it.
    std::string Name;
    // Given when the quest begins.
    std::vector<std::shared_ptr<RewardsSystem::Reward>> InitialEquipment;
    std::vector<std::shared_ptr<Requirement>> Requirements;
    std::vector<std::shared_ptr<RewardsSystem::Reward>> Rewards;
    // The comic that is shown before it; empty for none.
    std::string BeforeComics;
    Characters Character = Characters::None;
    Chapter* ParentChapter = nullptr;

    // "Dialog.letter"; there need not be one.
    std::string DialogName() const;
    // "QUESTS/attic.letter", to which what is meant of it is added.
    std::string TranslationKey() const;
    // The player's record knows it by this place.
    UserSystem::QuestsData::ActiveQuestData Place() const;
    bool IsComplete() const;

    static void Members(auto& type) {
        type.Field("id", &Quest::UniqueId)
            .Field("name", &Quest::Name)
            .Field("initialEquipment", &Quest::InitialEquipment)
            .Field("requirements", &Quest::Requirements)
            .Field("rewards", &Quest::Rewards)
            .Field("beforeComics", &Quest::BeforeComics)
            .Field("character", &Quest::Character);
    }
};

struct Chapter {
    using Completed = OrderedSet<std::string>;

    std::string UniqueId;
    // Upper case, it begins the keys of the chapter's dialogs.
    std::string Identifier;
    // Names the chapter's list of dialogs and its picture.
    std::string Name;
    // Its number. The chapters of a story follow each other by it.
    int Index = 0;
    std::vector<std::shared_ptr<Quest>> Quests;
    Story* ParentStory = nullptr;

    std::shared_ptr<Quest> GetQuest(std::string_view questId) const;
    // -1 for one that isn't in it.
    int GetQuestIndex(const Quest& quest) const;
    // The first that hasn't been completed, or null.
    std::shared_ptr<Quest> GetNextQuest(const Completed* completed) const;
    bool IsCompleted(const UserSystem::QuestsData& quests) const;

    static void Members(auto& type) {
        type.Field("id", &Chapter::UniqueId)
            .Field("identifier", &Chapter::Identifier)
            .Field("name", &Chapter::Name)
            .Field("index", &Chapter::Index)
            .Field("quests", &Chapter::Quests);
    }
};

struct Story : Listener {
    std::string UniqueId;
    std::string Name;
    // What has to be so before it begins.
    Tutorial::TriggersProcessor Triggers;
    std::vector<std::shared_ptr<Chapter>> Chapters;

    // Once, when it may begin.
    Event<Story&> OnStoryUnlocked;

    std::shared_ptr<Chapter> GetChapter(std::string_view chapterId) const;
    // The next one by its index that is neither completed nor skipped, or null.
    std::shared_ptr<Chapter> GetFirstNotCompletedChapter(const UserSystem::QuestsData& quests,
                                                         const std::function<bool(const std::string& chapterId)>& isSkipped) const;
    bool IsCompleted(const UserSystem::QuestsData& quests) const;

    // Waits until it may begin. One that the player is in the middle of may, whatever was asked for at its beginning.
    void Subscribe(const Tutorial::TriggerContext& context);
    void Unsubscribe();

    static void Members(auto& type) {
        type.Field("id", &Story::UniqueId)
            .Field("name", &Story::Name)
            .Field("triggers", &Story::Triggers)
            .Field("chapters", &Story::Chapters);
    }

private:
    void Unlock();

    bool _isUnlocked = false;
};

// Chapters of a group are skipped together once one of them is completed.
enum class ChapterGroup { MainTutorial };

struct StoriesDb {
    std::vector<std::shared_ptr<Story>> Stories;
    // The chapters' IDs are the keys.
    OrderedMap<std::string, ChapterGroup> ChapterSkipGroups;

    static inline std::shared_ptr<const StoriesDb> Instance;

    std::shared_ptr<Story> operator[](std::string_view storyId) const;
    // Null where one of the three isn't there.
    std::shared_ptr<Quest> GetQuest(const UserSystem::QuestsData::ActiveQuestData& place) const;
    std::shared_ptr<Chapter> GetChapter(std::string_view chapterId) const;
    // The copy is there to play with. All in it refer to each other and to nothing outside.
    std::shared_ptr<StoriesDb> Copy() const;

    static void Members(auto& type) {
        type.Field("stories", &StoriesDb::Stories).Field("chapterSkipGroups", &StoriesDb::ChapterSkipGroups);
    }
};

}
