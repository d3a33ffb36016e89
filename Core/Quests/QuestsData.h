#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"
#include "engine/data/JsonValue.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// How far the player is in the stories. Stories, chapters and quests are known by their IDs alone.
class QuestsData {
public:
    // Names a quest, with the story and the chapter that it stands in.
    struct ActiveQuestData {
        std::string StoryId;
        std::string ChapterId;
        std::string QuestId;

        bool IsEmpty() const { return StoryId.empty() || ChapterId.empty() || QuestId.empty(); }
        bool operator==(const ActiveQuestData&) const = default;

        static void Members(auto& type) {
            type.Field("story", &ActiveQuestData::StoryId)
                .Field("chapter", &ActiveQuestData::ChapterId)
                .Field("quest", &ActiveQuestData::QuestId);
        }
    };
    // The groups in which chapters are skipped together, by the chapters' IDs.
    using ChapterGroups = OrderedMap<std::string, std::string>;

    Event<const ActiveQuestData&> OnQuestAccepted;
    Event<const ActiveQuestData&> OnQuestCollected;

    const std::vector<ActiveQuestData>& ActiveQuests() const { return _activeQuests; }
    // What was reached of each requirement, by its key, for each quest.
    const OrderedMap<std::string, OrderedMap<std::string, double>>& QuestProgress() const { return _questProgress; }
    // The quests of each chapter that has any.
    const OrderedMap<std::string, OrderedSet<std::string>>& CompletedQuests() const { return _completedQuests; }
    bool IsCollected(const std::string& chapterId, const std::string& questId) const {
        const auto* chapter = _completedQuests.Find(chapterId);
        return chapter && chapter->Contains(questId);
    }

    void AcceptQuest(ActiveQuestData quest);
    void SetQuestProgress(const std::string& questId, const std::string& requirementKey, double progress);
    // From now on it is completed and no longer active.
    void SetQuestCollected(ActiveQuestData quest);
    // This is for what the player never did: nobody is told.
    void SilentlyCompleteQuest(const std::string& chapterId, const std::string& questId);
    // An earlier version wrote this, which knew only one quest at a time.
    const std::string& OldChapterId() const { return _oldChapterId; }
    void RemoveCompletedChapter(const std::string& chapterId) { _completedQuests.Remove(chapterId); }

    // A chapter outside all groups is never skipped.
    bool IsChapterSkipped(const std::string& chapterId, const ChapterGroups& groups) const;
    void MarkChapterAsSkipped(const std::string& chapterId, const ChapterGroups& groups);

    static void Members(auto& type) {
        type.Field("chapterId", &QuestsData::_oldChapterId)
            .Field("questId", &QuestsData::_oldQuestId)
            .Field("progress", &QuestsData::_oldProgress)
            .Field("activeQuests", &QuestsData::_activeQuests)
            .Field("questProgress", &QuestsData::_questProgress)
            .Field("completedQuests", &QuestsData::_completedQuests)
            .Field("skippedChapterGroups", &QuestsData::_skippedChapterGroups);
    }

private:
    // Earlier versions wrote these, which knew only one quest at a time.
    std::string _oldChapterId;
    std::string _oldQuestId;
    OrderedMap<std::string, JsonValue> _oldProgress;

    std::vector<ActiveQuestData> _activeQuests;
    OrderedMap<std::string, OrderedMap<std::string, double>> _questProgress;
    OrderedMap<std::string, OrderedSet<std::string>> _completedQuests;
    OrderedSet<std::string> _skippedChapterGroups;
};

}
