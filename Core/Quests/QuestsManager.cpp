/*
 * Leads the player through the stories. A story that unlocks joins the active ones and either
 * resumes the quest on record or accepts its next one. Collecting a quest takes its prices, stops
 * its requirements, pays the rewards and accepts the next quest; a story with none left leaves the
 * list. The constructor puts old records in order and listens for stories, so it has to run before
 * BeginStories lets them unlock. Each StoryRef holds bare pointers to the player and the stories
 * and must not outlive them.
 */
#include "Core/Quests/QuestsManager.h"

#include "Core/Rewards/Reward.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Log.h"

namespace Wirecat::Core::Managers {

using Quests::Chapter;
using Quests::Quest;
using Quests::Story;
using UserSystem::QuestsData;

namespace {

constexpr const char* Source = "quest";

// An earlier version of the first story had a chapter in place of which another one stands. Whoever had begun it keeps what they had done.
constexpr const char* ReplacedChapter = "6335da3f-5ac1-4b0e-b0ba-4fe81dfa1a3f";
constexpr const char* NewChapter = "c60f599f-a8c6-43fe-aff1-07ac067f0e40";
constexpr std::array DoneInNewChapter{"399be02e-0d16-4930-b39a-7637020cfeba", "95d90f87-b3d6-4fcf-9bc1-95ebd4dab483",
                                      "08e2fdee-f749-4527-99c1-8d0478089aa3", "2a628b9a-9d33-41d3-93cc-088b4b547b46"};

QuestsData::ChapterGroups GroupsOf(const Quests::StoriesDb& stories) {
    QuestsData::ChapterGroups groups;
    for (const auto& [chapter, group] : stories.ChapterSkipGroups) groups[chapter] = NameOf(group);
    return groups;
}

// What the quest takes, added up by currency: two prices in one of them have to be paid both.
std::map<std::string, float> PricesOf(const Quest& quest) {
    // Prices of 500 and 300 in one currency become 800, so a balance of 600, enough for either, is
    // not enough for the quest.
    std::map<std::string, float> prices;
    for (const auto& requirement : quest.Requirements) {
        const auto price = requirement->CollectPrice();
        if (price.Amount > 0) prices[price.CurrencyName] += price.Amount;
    }
    return prices;
}

}

QuestsManager::QuestPointer QuestsManager::StoryRef::ActiveQuest() const {
    const auto& active = _user->QuestsData->ActiveQuests();
    const auto found = std::ranges::find(active, StoryId(), &QuestsData::ActiveQuestData::StoryId);
    return found == active.end() || found->IsEmpty() ? nullptr : _stories->GetQuest(*found);
}

QuestsManager::QuestPointer QuestsManager::StoryRef::NextAfter(const Quest& quest) const {
    // Works on a copy, so that asking what comes next leaves the player's record as it is.
    QuestsData quests = *_user->QuestsData;
    quests.SilentlyCompleteQuest(quest.Place().ChapterId, quest.UniqueId);
    return NextQuest(quests);
}

QuestsManager::QuestPointer QuestsManager::StoryRef::NextQuest(const QuestsData& quests) const {
    const auto groups = GroupsOf(*_stories);
    // Takes the first chapter that is neither completed nor skipped, and in it the next quest
    // after those recorded as done. The set of done quests is null for a chapter that has just
    // been reached.
    const auto chapter = _story->GetFirstNotCompletedChapter(
        quests, [&](const std::string& chapterId) { return quests.IsChapterSkipped(chapterId, groups); });
    return chapter ? chapter->GetNextQuest(quests.CompletedQuests().Find(chapter->UniqueId)) : nullptr;
}

bool QuestsManager::StoryRef::IsCompleted() const { return _story->IsCompleted(*_user->QuestsData); }

QuestsManager::QuestsManager(Session session, std::shared_ptr<Quests::StoriesDb> stories)
    : ManagerBase(session), _user(session.User), _stories(std::move(stories)) {
    // Comes before the marking of skipped chapters, which then already sees the quests that are
    // carried over here.
    MendReplacedChapter();
    MarkSkippedChapters();
    for (const auto& story : _stories->Stories) story->OnStoryUnlocked.Add(this, &QuestsManager::Story_OnStoryUnlocked);
}

void QuestsManager::MendReplacedChapter() {
    if (!User().QuestsData->CompletedQuests().Contains(ReplacedChapter)) return;
    User().Change([](auto& user) {
        // The four quests are carried over unless the old single-quest record still names the
        // replaced chapter. That chapter is removed in both cases, so the next start finds nothing
        // to mend.
        if (user.QuestsData->OldChapterId() != ReplacedChapter) {
            for (const char* quest : DoneInNewChapter) user.QuestsData->SilentlyCompleteQuest(NewChapter, quest);
        }
        user.QuestsData->RemoveCompletedChapter(ReplacedChapter);
    });
}

void QuestsManager::MarkSkippedChapters() {
    const auto groups = GroupsOf(*_stories);
    for (const auto& [chapterId, group] : groups) {
        const auto chapter = _stories->GetChapter(chapterId);
        // A completed chapter marks its group, and with it the other chapters of that group. Once
        // the group is marked, its remaining chapters fall out at the last check.
        if (!chapter || !chapter->IsCompleted(*User().QuestsData) || User().QuestsData->IsChapterSkipped(chapterId, groups)) continue;
        User().Change([&](auto& user) { user.QuestsData->MarkChapterAsSkipped(chapterId, groups); });
    }
}

void QuestsManager::BeginStories(Quests::QuestIntrosSaver& intros) {
    for (const auto& story : _stories->Stories) story->Subscribe({.User = _user, .Stories = _stories.get(), .Intros = &intros});
}

void QuestsManager::Story_OnStoryUnlocked(const Story& story) {
    const StoryRef& begun = _activeStories.emplace_back(User(), *_stories, story);
    // A quest already on record was accepted earlier, so only its requirements are attached again;
    // going through AcceptQuest would give the initial equipment a second time.
    if (const auto active = begun.ActiveQuest())
        SubscribeRequirements(*active);
    else if (const auto next = begun.NextQuest())
        User().Change([&](auto&) { AcceptQuest(next); });
}

void QuestsManager::SubscribeRequirements(const Quest& quest) {
    for (const auto& requirement : quest.Requirements) requirement->Subscribe(_user);
}

void QuestsManager::AcceptQuest(const QuestPointer& quest) {
    // The equipment is given before the requirements follow the player, so those that count gains
    // don't count it.
    RewardsSystem::Reward::Apply(quest->InitialEquipment, User(), {.Source = Source, .Args = "initial_equipment"});
    SubscribeRequirements(*quest);
    User().QuestsData->AcceptQuest(quest->Place());
}

bool QuestsManager::IsActive(const Quest& quest) const { return std::ranges::count(User().QuestsData->ActiveQuests(), quest.Place()) > 0; }

bool QuestsManager::IsFinished(const Quest& quest) const {
    return IsActive(quest) && quest.IsComplete() && std::ranges::all_of(PricesOf(quest), [this](const auto& price) {
               return User().Wallet->HasEnough({price.first, price.second});
           });
}

bool QuestsManager::HasRoomAfter(const Quest& quest) const {
    RewardsSystem::Reward::List parts = quest.Rewards;
    // The rewards and the next quest's initial equipment have to fit together, because
    // CollectReward hands out both in one go. A story that isn't active adds nothing to the list.
    const auto own = std::ranges::find(_activeStories, quest.Place().StoryId, &StoryRef::StoryId);
    if (const auto next = own == _activeStories.end() ? nullptr : own->NextAfter(quest))
        std::ranges::copy(next->InitialEquipment, std::back_inserter(parts));
    return RewardsSystem::Reward::Fit(parts, User());
}

bool QuestsManager::CollectReward(const QuestPointer& quest) {
    // The first check that fails gives the reason, and nothing has been changed by then.
    if (!quest || !IsActive(*quest)) return Refuse(QuestReasons::NotFound);
    if (!IsFinished(*quest)) return Refuse(QuestReasons::NotCompleted);
    if (!HasRoomAfter(*quest)) return Refuse(QuestReasons::NotEnoughSpace);
    User().Change([&](auto& user) {
        // Each requirement is paid before its OnQuestCollect runs. One without a price skips the
        // payment but still gets the call.
        for (const auto& requirement : quest->Requirements) {
            const auto price = requirement->CollectPrice();
            if (price.Amount > 0) user.Wallet->Subtract(price, Source, {.PurchaseId = requirement->PurchaseId(), .PurchaseType = Source});
            requirement->OnQuestCollect();
        }
        // Unsubscribing lets go of the player, so it waits until every OnQuestCollect has run. It
        // comes before the rewards, so that these no longer move the progress of the finished
        // quest.
        for (const auto& requirement : quest->Requirements) requirement->Unsubscribe();
        RewardsSystem::Reward::Apply(quest->Rewards, user, {.Source = Source, .Args = "reward"});
        // NextQuest below reads the completed quests, so this one has to be among them first, or
        // it would be found again.
        user.QuestsData->SetQuestCollected(quest->Place());

        const std::string storyId = quest->Place().StoryId;
        // Looked up only after the quest is announced as collected: a listener that unlocks a
        // story makes the list grow, and an iterator taken earlier would no longer hold.
        const auto own = std::ranges::find(_activeStories, storyId, &StoryRef::StoryId);
        if (own == _activeStories.end()) return;
        if (const auto next = own->NextQuest())
            AcceptQuest(next);
        else
            _activeStories.erase(own);
    });
    return true;
}

bool QuestsManager::IsChapterCompleted(const std::string& chapterId) const {
    const auto* completed = User().QuestsData->CompletedQuests().Find(chapterId);
    const auto chapter = _stories->GetChapter(chapterId);
    // Compares numbers only: a chapter of 4 quests needs 4 completed IDs. An unknown chapter, or
    // one with nothing recorded, is not completed.
    return completed && chapter && std::ranges::distance(*completed) >= std::ssize(chapter->Quests);
}

}
