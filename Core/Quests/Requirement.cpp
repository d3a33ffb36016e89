/*
 * Connects a requirement to the player and keeps its number in their record, under the quest's ID
 * and the requirement's key. Subscribe has to come before any SetProgress, which needs both the
 * player and the parent quest. A changed number is stored first, then announced, and then checked
 * against the target.
 */
#include "Core/Quests/Requirement.h"

#include "Core/Quests/QuestsData.h"
#include "Core/Quests/Story.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Quests {

void Requirement::Subscribe(const std::shared_ptr<UserSystem::User>& user) {
    if (!user) throw ArgumentException("There is no player to follow (user)");
    _user = user;
    // A fresh owner for the handlers; subscribing again drops those of the time before.
    _attached = std::make_unique<Handlers>();
    OnSubscribe();
}

void Requirement::Unsubscribe() {
    OnUnsubscribe();
    _attached.reset();
    _user.reset();
}

std::optional<double> Requirement::Stored(const std::string& key) const {
    // Without a player or a quest nothing is stored, so by default the current value is 0.
    const auto* progress = _user && ParentQuest ? _user->QuestsData->QuestProgress().Find(ParentQuest->UniqueId) : nullptr;
    const double* value = progress ? progress->Find(key) : nullptr;
    return value ? std::optional(*value) : std::nullopt;
}

double Requirement::CurrentValue() const { return Stored(ProgressKey()).value_or(0); }

bool Requirement::IsCompleted() {
    const bool isCompleted = CheckCompletion();
    // Tells only when the answer flips: with a target of 5, going from 4 to 5 tells, and from 5 to
    // 6 doesn't.
    if (std::exchange(_isCompleted, isCompleted) != isCompleted) OnComplete(*this, isCompleted);
    return isCompleted;
}

std::string Requirement::GetProgress(const std::string& format) const {
    return Format(format, Readable(CurrentValue()), Readable(TargetValue()));
}

void Requirement::SetProgress(double value) {
    const double old = Stored(ProgressKey()).value_or(0);
    _user->Change([&](auto& user) { user.QuestsData->SetQuestProgress(ParentQuest->UniqueId, ProgressKey(), value); });
    if (value == old) return;
    OnProgressChanged(Readable(value), Readable(TargetValue()));
    IsCompleted();
}

}
