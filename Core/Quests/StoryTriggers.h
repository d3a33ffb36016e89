#pragma once

#include "Core/Forward.h"
#include "Core/Quests/QuestsData.h"
#include "engine/objects/Event.h"

// What has to be so before a story begins. Nothing of it is saved: at each start it follows anew from what the player has done.
namespace Wirecat::Core::Quests {

struct StoriesDb;
class QuestIntrosSaver;

// What conditions look at.
struct TriggerContext {
    std::shared_ptr<UserSystem::User> User;
    const StoriesDb* Stories = nullptr;
    QuestIntrosSaver* Intros = nullptr;
};

// A condition. It knows its state only while it is subscribed, and keeps it afterwards.
class Trigger : public Listener {
public:
    virtual ~Trigger() = default;

    Event<Trigger&> OnTriggerStateChanged;

    bool IsCompleted() const { return _isCompleted; }
    virtual void Subscribe(const TriggerContext& context) = 0;
    virtual void Unsubscribe() = 0;

    static void Members(auto&) {}

protected:
    void InvokeStateChanged(bool isCompleted) {
        if (std::exchange(_isCompleted, isCompleted) != isCompleted) OnTriggerStateChanged(*this);
    }

private:
    bool _isCompleted = false;
};

// Several conditions as one.
class CompositeTrigger : public Trigger {
public:
    std::vector<std::shared_ptr<Trigger>> Triggers;

    void Subscribe(const TriggerContext& context) override;
    void Unsubscribe() override;

    static void Members(auto& type) { type.Field("triggers", &CompositeTrigger::Triggers, "Triggers"); }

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

// A condition about one quest.
class QuestTrigger : public Trigger {
public:
    UserSystem::QuestsData::ActiveQuestData Quest;

    void Subscribe(const TriggerContext& context) override;
    void Unsubscribe() override;

    static void Members(auto& type) { type.Field("quest", &QuestTrigger::Quest, "Quest"); }

protected:
    const TriggerContext& Context() const { return _context; }
    const UserSystem::QuestsData& Quests() const;
    // Owns the handlers for as long as it is subscribed.
    const Listener* Attached() const { return _attached.get(); }
    bool IsCollected() const;
    bool IsActive() const;
    virtual void Follow() = 0;

private:
    TriggerContext _context;
    struct Handlers : Listener {};
    std::unique_ptr<Handlers> _attached;
};

// From its acceptance until another quest is accepted.
class QuestAcceptedTrigger : public QuestTrigger {
    void Follow() override;
};
// As soon as all that it asks for is done, and for good once it is collected.
class QuestCompletedTrigger : public QuestTrigger {
    void Follow() override;
    void FollowRequirements();
};
class QuestIntroCompleted : public QuestTrigger {
    void Follow() override;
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

    static void Members(auto& type) { type.Field("triggers", &TriggersProcessor::Triggers, "Triggers"); }

private:
    void Watch(std::size_t index);
    void Trigger_OnStateChanged(const Trigger& changed);

    TriggerContext _context;
};

}
