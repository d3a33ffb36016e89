/*
 * Keeps conditions about quests, intros and floppies up to date. In Follow a condition adds
 * handlers to the events of the context and reports how things stand now, so what happened earlier
 * counts as well. Handlers are added under Attached().
 */
#include "Core/Quests/StoryTriggers.h"

#include "Core/Quests/QuestIntros.h"
#include "Core/Quests/Story.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Quests {

const UserSystem::QuestsData& QuestTrigger::Quests() const { return *Context().User->QuestsData; }

bool QuestTrigger::IsCollected() const { return Quests().IsCollected(Quest.ChapterId, Quest.QuestId); }

bool QuestTrigger::IsActive() const { return std::ranges::count(Quests().ActiveQuests(), Quest) > 0; }

void QuestAcceptedTrigger::Follow() {
    if (IsCollected()) return Unsubscribe();
    // Each acceptance is compared with the quest, so accepting another one turns the condition off
    // again.
    Context().User->QuestsData->OnQuestAccepted.Add(Attached(), [this](const auto& accepted) { InvokeStateChanged(accepted == Quest); });
    InvokeStateChanged(IsActive());
}

void QuestCompletedTrigger::Follow() {
    if (IsCollected()) {
        Unsubscribe();
        return InvokeStateChanged(true);
    }
    Context().User->QuestsData->OnQuestCollected.Add(Attached(), [this](const auto& collected) {
        if (collected == Quest) InvokeStateChanged(true);
    });
    // Requirements are followed only while the quest is active. Otherwise the condition waits for
    // its acceptance, and collecting the quest fulfils it either way.
    if (IsActive()) return FollowRequirements();
    Context().User->QuestsData->OnQuestAccepted.Add(Attached(), [this](const auto& accepted) {
        if (accepted == Quest) FollowRequirements();
    });
}

void QuestCompletedTrigger::FollowRequirements() {
    const auto quest = Context().Stories->GetQuest(Quest);
    if (!quest) return;
    // One finished requirement doesn't finish the quest, so each handler asks about all of them.
    // With two, the first to finish reports false if the other is still open.
    for (const auto& requirement : quest->Requirements) {
        // The quest owns the handler. If the handler owned the quest too, neither would ever be freed.
        requirement->OnComplete.Add(Attached(), [this, own = quest.get()] { InvokeStateChanged(IsCollected() || own->IsComplete()); });
    }
    InvokeStateChanged(quest->IsComplete());
}

void QuestIntroCompleted::Follow() {
    const auto quest = Context().Stories->GetQuest(Quest);
    if (!quest) return;
    // Holding the shared pointer keeps the quest alive for as long as the handler exists.
    const auto look = [this, quest] { InvokeStateChanged(Context().Intros->IsIntroCompleted(*quest)); };
    Context().Intros->OnIntroSaved.Add(Attached(), look);
    look();
}

void FloppyFoundTrigger::Follow() {
    auto& floppies = *Context().User->EncryptedStory;
    const auto look = [this, &floppies] { InvokeStateChanged(floppies.Contains(FloppyId)); };
    // The handler refers to the user's floppies without owning them, so they have to outlive it.
    floppies.OnFloppyAdded.Add(Attached(), look);
    look();
}

}
