/*
 * Keeps the state of tutorial conditions and reports when it flips. A single trigger changes state
 * through InvokeStateChanged, and a composite evaluates itself anew whenever one of its children
 * reports. TriggersProcessor watches its row from the front, goes on to the next trigger when one
 * is completed, and lets go of the later ones when one falls back. Once all hold, it unsubscribes
 * from the whole row.
 */
#include "Core/Tutorial/Trigger.h"

#include "engine/values/Format.h"
#include "engine/values/Log.h"

namespace Wirecat::Core::Tutorial {

void Trigger::SetOwner(std::string id, std::string name, int index) {
    _ownerId = std::move(id);
    _ownerName = std::move(name);
    _index = index;
}

void Trigger::InvokeStateChanged(bool isCompleted) {
    // The new state is stored before the event is raised, so handlers already see it in
    // IsCompleted(). A repeated state is neither logged nor raised.
    if (std::exchange(_isCompleted, isCompleted) == isCompleted) return;
    Log::Info(Format("[TRGR] <color=orange>[{0}([{1}])][{2}]</color> Completed: <color={3}>{4}</color>", _ownerName, _index, _ownerId,
                     isCompleted ? "green" : "red", isCompleted ? "TRUE" : "FALSE"));
    OnTriggerStateChanged(*this);
}

void CompositeTrigger::Subscribe(const TriggerContext& context) {
    for (const auto& trigger : Triggers) {
        trigger->OnTriggerStateChanged.Add(this, [this] { InvokeStateChanged(Evaluate()); });
        trigger->Subscribe(context);
    }
    // Children whose state stays the same on subscribing raise nothing, so the composite is
    // evaluated once more here. Without children, an AndTrigger becomes completed at this point
    // and an OrTrigger doesn't.
    InvokeStateChanged(Evaluate());
}

void CompositeTrigger::Unsubscribe() {
    for (const auto& trigger : Triggers) {
        trigger->OnTriggerStateChanged.RemoveAll(this);
        trigger->Unsubscribe();
    }
}

void FollowingTrigger::Subscribe(const TriggerContext& context) {
    _context = context;
    // This ends the handlers of an earlier subscription, and has to come before Follow(), which
    // attaches to the new ones.
    _attached = std::make_unique<Handlers>();
    Follow();
}

bool TriggersProcessor::IsCompleted() const {
    return std::ranges::all_of(Triggers, [](const auto& trigger) { return trigger->IsCompleted(); });
}

void TriggersProcessor::Subscribe(const TriggerContext& context) {
    _context = context;
    // Triggers keep their state after unsubscribing, so a row may hold already when it is
    // subscribed again. An empty row also counts as completed and reports at once.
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

void TriggersProcessor::SetOwner(const std::string& id, const std::string& name) {
    for (std::size_t i = 0; i < Triggers.size(); ++i) Triggers[i]->SetOwner(id, name, static_cast<int>(i));
}

void TriggersProcessor::Watch(std::size_t index) {
    if (index >= Triggers.size()) return;
    // Subscribing raises no event when the state stays the same.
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
    // If triggers 0, 1 and 2 are watched and 0 falls back, `next` is 1: triggers 1 and 2 are let
    // go, while 0 stays watched and can start the row again.
    for (std::size_t i = next; i < Triggers.size(); ++i) {
        Triggers[i]->OnTriggerStateChanged.RemoveAll(this);
        Triggers[i]->Unsubscribe();
    }
}

}
