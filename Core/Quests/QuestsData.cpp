/*
 * Moves quests from active to completed by their IDs, without checking these against the stories.
 * Collecting a quest also drops its progress, and listeners are told last, when the record is
 * already up to date. Skipping is stored by group rather than by chapter.
 */
#include "Core/Quests/QuestsData.h"

namespace Wirecat::Core::UserSystem {

void QuestsData::AcceptQuest(ActiveQuestData quest) {
    _activeQuests.push_back(quest);
    OnQuestAccepted(quest);
}

void QuestsData::SetQuestProgress(const std::string& questId, const std::string& requirementKey, double progress) {
    _questProgress[questId][requirementKey] = progress;
}

void QuestsData::SetQuestCollected(ActiveQuestData quest) {
    SilentlyCompleteQuest(quest.ChapterId, quest.QuestId);
    // A quest that isn't active is still completed and announced.
    const auto active = std::ranges::find(_activeQuests, quest);
    if (active != _activeQuests.end()) _activeQuests.erase(active);
    _questProgress.Remove(quest.QuestId);
    OnQuestCollected(quest);
}

void QuestsData::SilentlyCompleteQuest(const std::string& chapterId, const std::string& questId) {
    _completedQuests[chapterId].Add(questId);
}

bool QuestsData::IsChapterSkipped(const std::string& chapterId, const ChapterGroups& groups) const {
    const std::string* group = groups.Find(chapterId);
    return group && _skippedChapterGroups.Contains(*group);
}

void QuestsData::MarkChapterAsSkipped(const std::string& chapterId, const ChapterGroups& groups) {
    // One mark covers the whole group: with chapters A and B in one group, marking A makes B
    // skipped too.
    if (const std::string* group = groups.Find(chapterId)) _skippedChapterGroups.Add(*group);
}

}
