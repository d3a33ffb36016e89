#pragma once

#include "Core/Forward.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Quests {
class QuestIntrosSaver;
struct StoriesDb;
}

namespace Wirecat::Core::Tutorial {

class TutorialManager;

// What conditions look at.
struct TriggerContext {
    std::shared_ptr<UserSystem::User> User;
    const Quests::StoriesDb* Stories = nullptr;
    Quests::QuestIntrosSaver* Intros = nullptr;
    // Null for those who wait for nothing in the tutorial.
    TutorialManager* Tutorial = nullptr;
};

// A condition. It knows its state only while it is subscribed, and keeps it afterwards. Nothing of it is saved: at each start it
// follows anew from what the player has done.
class Trigger : public Listener {
public:
    virtual ~Trigger() = default;

    Event<Trigger&> OnTriggerStateChanged;

    bool IsCompleted() const { return _isCompleted; }
    virtual void Subscribe(const TriggerContext& context) = 0;
    virtual void Unsubscribe() = 0;

    // The log names whoever has this condition.
    void SetOwner(std::string id, std::string name, int index);

    static void Members(auto&) {}

protected:
    void InvokeStateChanged(bool isCompleted);

private:
    bool _isCompleted = false;
    std::string _ownerId, _ownerName;
    int _index = -1;
};

// Several conditions as one.
class CompositeTrigger : public Trigger {
public:
    std::vector<std::shared_ptr<Trigger>> Triggers;

    void Subscribe(const TriggerContext& context) override;
    void Unsubscribe() override;

    static void Members(auto& type) { type.Field("triggers", &CompositeTrigger::Triggers); }

protected:
    virtual bool Evaluate() const = 0;
};

class AndTrigger : public CompositeTrigger {
    bool Evaluate() const override {
        return std::ranges::all_of(Triggers, [](const auto& trigger) { return trigger->IsCompleted(); });
    }
};
class OrTrigger : public CompositeTrigger {
    bool Evaluate() const override {
        return std::ranges::any_of(Triggers, [](const auto& trigger) { return trigger->IsCompleted(); });
    }
};

// A condition that follows something with handlers and timers. They belong to Attached(), with which they end.
class FollowingTrigger : public Trigger {
public:
    void Subscribe(const TriggerContext& context) override;
    void Unsubscribe() override { _attached.reset(); }

protected:
    const TriggerContext& Context() const { return _context; }
    // Null once it is no longer subscribed, as it may be after each change that it tells of.
    const Listener* Attached() const { return _attached.get(); }
    virtual void Follow() = 0;

private:
    TriggerContext _context;
    struct Handlers : Listener {};
    std::unique_ptr<Handlers> _attached;
};

// A row of conditions which all have to be so. Each is looked at only while all before it are.
class TriggersProcessor : public Listener {
public:
    std::vector<std::shared_ptr<Trigger>> Triggers;
    // Whether all are so, after each change of one that is looked at.
    Event<bool> OnCompleted;

    bool IsCompleted() const;
    void Subscribe(const TriggerContext& context);
    void Unsubscribe();
    // The log names whoever has these conditions.
    void SetOwner(const std::string& id, const std::string& name);

    static void Members(auto& type) { type.Field("triggers", &TriggersProcessor::Triggers); }

private:
    void Watch(std::size_t index);
    void Trigger_OnStateChanged(const Trigger& changed);

    TriggerContext _context;
};

}
