#pragma once

#include "Core/Forward.h"
#include "Core/Offers/OfferProgress.h"

namespace Wirecat::Core::Offers {

// Something that an offer, or a part of it, waits for. While it is subscribed it watches one thing of the game; what it saw last stays
// after that. So one that is subscribed again, and still met, has nothing to tell.
//
// A new kind lists its parameters as members, says its target, and attaches its handlers in OnSubscribe to Attached(), with which they
// end.
class Condition : public Listener {
public:
    virtual ~Condition() = default;

    // Tells with each change whether it is met now.
    Event<bool> OnStateChanged;

    // To be called once, before any other method. The conditions of an offer share what it remembers.
    virtual void Bind(std::shared_ptr<OfferProgress> progress) { _progress = std::move(progress); }
    void Subscribe();
    virtual void Unsubscribe() { _attached.reset(); }

    bool IsCompleted() const { return _isCompleted; }
    // How far it is, for those that count, and how far it has to come.
    virtual double CurrentValue() const;
    virtual double Target() const = 0;

    static void Members(auto& type) { type.Field("id", &Condition::_id).Field("isSavable", &Condition::_isSavable); }

protected:
    OfferProgress& Progress() const { return *_progress; }
    // Owns the handlers for as long as it watches.
    const Listener* Attached() const { return _attached.get(); }
    virtual void OnSubscribe() = 0;

    void SetCompleted(bool isCompleted);
    // Never more than the target.
    void SetProgress(double value);

private:
    // Its progress is known by this ID; there is no second one within an offer.
    std::string _id;
    bool _isSavable = false;

    std::shared_ptr<OfferProgress> _progress;
    struct Handlers : Listener {};
    std::unique_ptr<Handlers> _attached;
    bool _isCompleted = false;
    // The value of a condition that isn't saved.
    double _currentValue = 0;
};

// Several conditions that are one.
class ConditionGroup : public Condition {
public:
    void Bind(std::shared_ptr<OfferProgress> progress) override;
    void Unsubscribe() override;
    // The averages of all.
    double CurrentValue() const override;
    double Target() const override;

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("conditions", &ConditionGroup::_conditions);
    }

protected:
    void OnSubscribe() override;
    const std::vector<std::shared_ptr<Condition>>& Conditions() const { return _conditions; }
    virtual bool IsMet() const = 0;

private:
    std::vector<std::shared_ptr<Condition>> _conditions;
};

// All of them have to be met. Without any it is.
class AndCondition : public ConditionGroup {
public:
    static void Members(auto& type) { ConditionGroup::Members(type); }

protected:
    bool IsMet() const override { return std::ranges::all_of(Conditions(), &Condition::IsCompleted); }
};

// One of them has to be met. Without any it never is.
class OrCondition : public ConditionGroup {
public:
    static void Members(auto& type) { ConditionGroup::Members(type); }

protected:
    bool IsMet() const override { return std::ranges::any_of(Conditions(), &Condition::IsCompleted); }
};

// All that an offer, or one of its elements, waits for.
class ConditionsProcessor : public AndCondition {
public:
    static void Members(auto& type) { AndCondition::Members(type); }
};

}
