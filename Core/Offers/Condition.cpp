/*
 * Holds what conditions have in common: the handlers they own while subscribed, whether they are
 * met, and a number that is either saved or kept in memory. A group listens to its members and
 * works out its own state again whenever one of them changes.
 */
#include "Core/Offers/Condition.h"

#include "engine/values/Exception.h"

namespace Wirecat::Core::Offers {

void Condition::Subscribe() {
    // Drops the handlers of an earlier subscription, or each change would be handled twice.
    Unsubscribe();
    _attached = std::make_unique<Handlers>();
    OnSubscribe();
}

double Condition::CurrentValue() const { return _isSavable ? _progress->Get(_id) : _currentValue; }

void Condition::SetProgress(double value) {
    // std::clamp is undefined when the upper bound lies below the lower one.
    if (Target() < 0) throw ArgumentException("The target of the condition \"" + _id + "\" is negative.");
    _currentValue = std::clamp(value, 0.0, Target());
    if (_isSavable) _progress->Set(_id, _currentValue);
}

void Condition::SetCompleted(bool isCompleted) {
    // The new state is stored before listeners hear of it, so they can already read it through
    // IsCompleted.
    if (std::exchange(_isCompleted, isCompleted) != isCompleted) OnStateChanged(isCompleted);
}

void ConditionGroup::Bind(std::shared_ptr<OfferProgress> progress) {
    for (const auto& condition : _conditions) condition->Bind(progress);
    Condition::Bind(std::move(progress));
}

void ConditionGroup::OnSubscribe() {
    for (const auto& condition : _conditions) {
        // Attached before the member subscribes, because it may be met at once.
        condition->OnStateChanged.Add(Attached(), [this] { SetCompleted(IsMet()); });
        condition->Subscribe();
        // The condition may have completed the group, whose listener has then unsubscribed it.
        if (!Attached()) return;
    }
    // Members that were already met tell nothing when subscribed again, and an empty group has
    // nobody to tell it.
    SetCompleted(IsMet());
}

void ConditionGroup::Unsubscribe() {
    Condition::Unsubscribe();
    for (const auto& condition : _conditions) condition->Unsubscribe();
}

// Members at 2 of 4 and 6 of 6 give 4 of 5.
double ConditionGroup::CurrentValue() const {
    double sum = 0;
    for (const auto& condition : _conditions) sum += condition->CurrentValue();
    return _conditions.empty() ? 0 : sum / static_cast<double>(_conditions.size());
}

double ConditionGroup::Target() const {
    double sum = 0;
    for (const auto& condition : _conditions) sum += condition->Target();
    return _conditions.empty() ? 0 : sum / static_cast<double>(_conditions.size());
}

}
