#pragma once

#include "Core/Forward.h"
#include "engine/collections/OrderedMap.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::DailyTasks::Tasks {

// Something that the player is asked to do. How far they are stands beside the tasks, in a record of numbers.
//
// A new kind lists its settings as members, says its key, its target and its text, and attaches its handlers in OnSubscribe to
// Attached(), with which they end.
class TaskBase {
public:
    using Progress = OrderedMap<std::string, double>;
    // The key of a text, and what is to be filled in.
    using Text = std::pair<std::string, std::vector<std::string>>;

    virtual ~TaskBase() = default;

    // Raised after its value has changed. The next save takes that along.
    Event<> OnProgressChanged;

    // This belongs to this task alone, whatever others there are like it.
    std::string Id;

    // The value at which it is done.
    virtual double TargetValue() const = 0;
    // Its value stands under this key in the record. Tasks with the same key advance together.
    virtual std::string ProgressKey() const = 0;
    virtual Text GetTranslationKey() const = 0;

    double CurrentValue(UserSystem::User& user) const;
    bool IsCompleted(UserSystem::User& user) const { return CurrentValue(user) >= TargetValue(); }

    // From now on it follows what the player does. They must outlive it, or it must be unsubscribed.
    void Subscribe(UserSystem::User& user);
    void Unsubscribe() { _attached.reset(); }

    static void Members(auto& type) { type.Field("id", &TaskBase::Id); }

protected:
    // Where its value stands.
    virtual Progress& Progression(UserSystem::User& user) const = 0;
    virtual void OnSubscribe() = 0;

    UserSystem::User& User() const { return *_user; }
    const Listener* Attached() const { return &*_attached; }

    void SetProgress(double value);
    void AddProgress(double value) { SetProgress(CurrentValue(User()) + value); }

private:
    struct Handlers : Listener {};

    UserSystem::User* _user = nullptr;
    std::optional<Handlers> _attached;
};

}
