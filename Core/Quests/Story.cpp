/*
 * Looks up stories, chapters and quests by ID, judges how far the player is, and unlocks stories.
 * Progress is read from QuestsData, except in Quest::IsComplete, which asks the live requirements.
 * Story::Subscribe either unlocks at once or waits for its triggers, and both ways end in Unlock.
 * The links from child to parent are plain pointers that StoriesDb::Copy sets.
 */
#include "Core/Quests/Story.h"

#include "Core/Rewards/Reward.h"
#include "Core/User/User.h"
#include "engine/data/DeepCopy.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Quests {

namespace {

// Goes through the list in order and gives null for an unknown ID, so callers have to check. The
// entries themselves must not be null.
template <class T> std::shared_ptr<T> FindById(const std::vector<std::shared_ptr<T>>& list, std::string_view id) {
    const auto found = std::ranges::find(list, id, [](const auto& entry) { return std::string_view(entry->UniqueId); });
    return found == list.end() ? nullptr : *found;
}

// IDs in the record that the chapter doesn't have do no harm. Without a record for the chapter the
// answer is false, even if it has no quests.
bool HasAllOf(const Chapter& chapter, const UserSystem::QuestsData& quests) {
    const auto* completed = quests.CompletedQuests().Find(chapter.UniqueId);
    return completed && std::ranges::all_of(chapter.Quests, [&](const auto& quest) { return completed->Contains(quest->UniqueId); });
}

}

// For "attic.letter" the dot is at 5, which leaves ".letter" and gives "Dialog.letter". Without a
// dot, find returns npos; the min turns that into the length, so substr yields nothing instead of
// throwing, and the result is "Dialog".
std::string Quest::DialogName() const { return "Dialog" + Name.substr(std::min(Name.find('.'), Name.size())); }
std::string Quest::TranslationKey() const { return "QUESTS/" + Text::Lower(Name); }
UserSystem::QuestsData::ActiveQuestData Quest::Place() const {
    // Both parents must be set, as they are in a copy made by StoriesDb::Copy; they are null by
    // default.
    return {ParentChapter->ParentStory->UniqueId, ParentChapter->UniqueId, UniqueId};
}
bool Quest::IsComplete() const {
    // A quest without requirements is complete at once.
    return std::ranges::all_of(Requirements, [](const auto& requirement) { return requirement->CheckCompletion(); });
}

std::shared_ptr<Quest> Chapter::GetQuest(std::string_view questId) const { return FindById(Quests, questId); }

int Chapter::GetQuestIndex(const Quest& quest) const {
    // Compares IDs and not addresses, so a quest from another copy of the stories is found too.
    const auto found = std::ranges::find(Quests, quest.UniqueId, &Quest::UniqueId);
    return found == Quests.end() ? -1 : static_cast<int>(found - Quests.begin());
}

std::shared_ptr<Quest> Chapter::GetNextQuest(const Completed* completed) const {
    // Goes by the order of the list: with the first and third of three done, it gives the second.
    // No record at all means the first quest.
    const auto next = std::ranges::find_if(Quests, [&](const auto& quest) { return !completed || !completed->Contains(quest->UniqueId); });
    return next == Quests.end() ? nullptr : *next;
}

bool Chapter::IsCompleted(const UserSystem::QuestsData& quests) const {
    const auto* completed = quests.CompletedQuests().Find(UniqueId);
    // Compares numbers, not IDs.
    return completed && std::ranges::distance(*completed) == std::ssize(Quests);
}

std::shared_ptr<Chapter> Story::GetChapter(std::string_view chapterId) const { return FindById(Chapters, chapterId); }

std::shared_ptr<Chapter> Story::GetFirstNotCompletedChapter(const UserSystem::QuestsData& quests,
                                                            const std::function<bool(const std::string& chapterId)>& isSkipped) const {
    std::shared_ptr<Chapter> first;
    for (const auto& chapter : Chapters) {
        if (isSkipped(chapter->UniqueId) || HasAllOf(*chapter, quests)) continue;
        // The list need not be sorted by Index. Of two chapters with the same one, the earlier in
        // the list wins.
        if (!first || chapter->Index < first->Index) first = chapter;
    }
    return first;
}

bool Story::IsCompleted(const UserSystem::QuestsData& quests) const {
    return std::ranges::all_of(Chapters, [&](const auto& chapter) { return HasAllOf(*chapter, quests); });
}

void Story::Subscribe(const Tutorial::TriggerContext& context) {
    const UserSystem::QuestsData& quests = *context.User->QuestsData;
    const bool isActive = std::ranges::count(quests.ActiveQuests(), UniqueId, &UserSystem::QuestsData::ActiveQuestData::StoryId) > 0;
    const bool hasBegun =
        std::ranges::any_of(Chapters, [&](const auto& chapter) { return quests.CompletedQuests().Contains(chapter->UniqueId); });
    // A story under way skips its triggers, which may no longer hold.
    if (isActive || hasBegun) return Unlock();
    // The handler comes before Triggers.Subscribe, as a trigger may report its state while it is
    // being subscribed.
    Triggers.OnCompleted.Add(this, [this](bool isCompleted) {
        if (isCompleted) Unlock();
    });
    Triggers.Subscribe(context);
}

void Story::Unsubscribe() {
    Triggers.OnCompleted.RemoveAll(this);
    Triggers.Unsubscribe();
}

void Story::Unlock() {
    // The flag is set before anything else runs, so a second call, even from a listener, does
    // nothing. The triggers are let go before the event is raised.
    if (std::exchange(_isUnlocked, true)) return;
    Unsubscribe();
    OnStoryUnlocked(*this);
}

std::shared_ptr<Story> StoriesDb::operator[](std::string_view storyId) const { return FindById(Stories, storyId); }

std::shared_ptr<Quest> StoriesDb::GetQuest(const UserSystem::QuestsData::ActiveQuestData& place) const {
    const auto story = (*this)[place.StoryId];
    const auto chapter = story ? story->GetChapter(place.ChapterId) : nullptr;
    return chapter ? chapter->GetQuest(place.QuestId) : nullptr;
}

std::shared_ptr<Chapter> StoriesDb::GetChapter(std::string_view chapterId) const {
    for (const auto& story : Stories) {
        if (auto chapter = story->GetChapter(chapterId)) return chapter;
    }
    return nullptr;
}

std::shared_ptr<StoriesDb> StoriesDb::Copy() const {
    auto copy = std::make_shared<StoriesDb>(DeepCopy(*this));
    // The parent pointers aren't among the Members, so they are set here, each to an object of the
    // copy. They own nothing: a quest kept after its copy is gone has a parent that no longer
    // exists.
    for (const auto& story : copy->Stories) {
        for (const auto& chapter : story->Chapters) {
            chapter->ParentStory = story.get();
            for (const auto& quest : chapter->Quests) {
                quest->ParentChapter = chapter.get();
                for (const auto& requirement : quest->Requirements) requirement->ParentQuest = quest.get();
            }
        }
    }
    return copy;
}

}
