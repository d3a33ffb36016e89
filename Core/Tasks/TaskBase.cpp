/*
 * Reads and writes a task's value in the user's record, where a missing entry counts as 0.
 */
#include "Core/Tasks/TaskBase.h"

namespace Wirecat::Core::DailyTasks::Tasks {

double TaskBase::CurrentValue(UserSystem::User& user) const {
    const double* value = Progression(user).Find(ProgressKey());
    return value ? *value : 0;
}

void TaskBase::Subscribe(UserSystem::User& user) {
    _user = &user;
    // Replaces the handlers of an earlier subscription, so subscribing twice doesn't count twice.
    // OnSubscribe needs both this and `_user` in place.
    _attached.emplace();
    OnSubscribe();
}

void TaskBase::SetProgress(double value) {
    if (value == CurrentValue(User())) return;
    Progression(User())[ProgressKey()] = value;
    OnProgressChanged();
}

}
