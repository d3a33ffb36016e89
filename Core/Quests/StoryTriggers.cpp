#include "Core/Quests/StoryTriggers.h"

#include "Core/Quests/QuestIntros.h"
#include "Core/Quests/Story.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Quests {

void CompositeTrigger::Subscribe(const TriggerContext& context) {
    for (const auto& trigger : Triggers) {
        trigger->OnTriggerStateChanged.Add(this, [this] { InvokeStateChanged(Evaluate()); });
        trigger->Subscribe(context);
    }
    InvokeStateChanged(Evaluate());
}

void CompositeTrigger::Unsubscribe() {
    for (const auto& trigger : Triggers) {
        trigger->OnTriggerStateChanged.RemoveAll(this);
        trigger->Unsubscribe();
    }
}

void QuestTrigger::Subscribe(const TriggerContext& context) {
    _context = context;
    _attached = std::make_unique<Handlers>();
    Follow();
}

void QuestTrigger::Unsubscribe() { _attached.reset(); }

const UserSystem::QuestsData& QuestTrigger::Quests() const { return *_context.User->QuestsData; }

bool QuestTrigger::IsCollected() const {
    const auto* completed = Quests().CompletedQuests().Find(Quest.ChapterId);
    return completed && completed->Contains(Quest.QuestId);
}

bool QuestTrigger::IsActive() const { return std::ranges::count(Quests().ActiveQuests(), Quest) > 0; }

void QuestAcceptedTrigger::Follow() {
    if (IsCollected()) return Unsubscribe();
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
    if (IsActive()) return FollowRequirements();
    Context().User->QuestsData->OnQuestAccepted.Add(Attached(), [this](const auto& accepted) {
        if (accepted == Quest) FollowRequirements();
    });
}

void QuestCompletedTrigger::FollowRequirements() {
    const auto quest = Context().Stories->GetQuest(Quest);
    if (!quest) return;
    for (const auto& requirement : quest->Requirements) {
        requirement->OnComplete.Add(Attached(), [this, quest] { InvokeStateChanged(IsCollected() || quest->IsComplete()); });
    }
    InvokeStateChanged(quest->IsComplete());
}

void QuestIntroCompleted::Follow() {
    const auto quest = Context().Stories->GetQuest(Quest);
    if (!quest) return;
    const auto look = [this, quest] { InvokeStateChanged(Context().Intros->IsIntroCompleted(*quest)); };
    Context().Intros->OnIntroSaved.Add(Attached(), look);
    look();
}

bool TriggersProcessor::IsCompleted() const {
    return std::ranges::all_of(Triggers, [](const auto& trigger) { return trigger->IsCompleted(); });
}

void TriggersProcessor::Subscribe(const TriggerContext& context) {
    _context = context;
    if (!IsCompleted()) return Watch(0);
    Unsubscribe();
    OnCompleted(true);
}

void TriggersProcessor::Unsubscribe() {
    for (const auto& trigger : Triggers) {
        trigger->OnTriggerStateChanged.RemoveAll(this);
        trigger->Unsubscribe();
    }
}

void TriggersProcessor::Watch(std::size_t index) {
    if (index >= Triggers.size()) return;
    // One that is as it was tells of no change.
    const bool wasCompleted = Triggers[index]->IsCompleted();
    Triggers[index]->OnTriggerStateChanged.Add(this, &TriggersProcessor::Trigger_OnStateChanged);
    Triggers[index]->Subscribe(_context);
    if (wasCompleted && Triggers[index]->IsCompleted()) Trigger_OnStateChanged(*Triggers[index]);
}

void TriggersProcessor::Trigger_OnStateChanged(const Trigger& changed) {
    const auto found = std::ranges::find_if(Triggers, [&](const auto& trigger) { return trigger.get() == &changed; });
    const auto next = static_cast<std::size_t>(found - Triggers.begin()) + 1;
    const bool isCompleted = IsCompleted();
    OnCompleted(isCompleted);
    if (isCompleted) return Unsubscribe();
    if (changed.IsCompleted()) return Watch(next);
    for (std::size_t i = next; i < Triggers.size(); ++i) {
        Triggers[i]->OnTriggerStateChanged.RemoveAll(this);
        Triggers[i]->Unsubscribe();
    }
}

}
