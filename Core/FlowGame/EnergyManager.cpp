/*
 * Turns the passing of time into energy. The stored state is a value and the moment from which the
 * current unit grows; the constructor subscribes to changes of the value and starts a routine that
 * credits the units that are due. Spending and adding share one path through User().Change, while
 * the two time queries only read.
 */
#include "Core/FlowGame/EnergyManager.h"

#include "Core/FlowGame/EnergyData.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat::Core::Managers {

namespace {

constexpr double SecondsBetweenLooks = 0.1;

}

EnergyManager::EnergyManager(Session session) : ManagerBase(std::move(session)) {
    User().EnergyData->OnEnergyChanged.Add(this, &EnergyManager::OnEnergyChanged);
    Renew().Start(this);
}

bool EnergyManager::TrySubtractEnergy(int count) {
    if (User().EnergyData->Value() < count) return false;
    AddEnergy(-count);
    return true;
}

void EnergyManager::AddEnergy(int count) {
    User().Change([count](auto& user) { user.EnergyData->SetValue(user.EnergyData->Value() + count); });
}

TimeSpan EnergyManager::TimeToNextEnergy() const {
    const UserSystem::EnergyData& energy = *User().EnergyData;
    if (energy.Value() >= EnergyLimit) return TimeSpan::Zero;
    // More than one span may have passed since the start, so only the remainder counts: 720
    // seconds with spans of 300 leave 120 grown and 180 to go.
    const std::int64_t grown = (TimeNow() - energy.RenewStartTime).Ticks() % EnergyRenewSpan.Ticks();
    return grown == 0 ? TimeSpan::Zero : EnergyRenewSpan - TimeSpan(grown);
}

TimeSpan EnergyManager::TimeToFullRecharge() const {
    const int missing = EnergyLimit - User().EnergyData->Value();
    return missing <= 0 ? TimeSpan::Zero : TimeToNextEnergy() + EnergyRenewSpan * (missing - 1);
}

Routine EnergyManager::Renew() {
    for (;;) {
        Grow();
        co_await Seconds(SecondsBetweenLooks);
    }
}

void EnergyManager::Grow() {
    const UserSystem::EnergyData& energy = *User().EnergyData;
    if (energy.Value() >= EnergyLimit) return;
    const DateTime now = TimeNow();
    const std::int64_t passed = (now - energy.RenewStartTime).Ticks(), span = EnergyRenewSpan.Ticks();
    if (passed < span) return;
    User().Change([&](auto& user) {
        // The unit in growth keeps its progress: after 720 seconds two units are credited and the
        // new start lies 120 seconds back.
        user.EnergyData->RenewStartTime = now - TimeSpan(passed % span);
        user.EnergyData->SetValue(static_cast<int>(std::min<std::int64_t>(energy.Value() + passed / span, EnergyLimit)));
    });
}

// A fall from 19 to 18 leaves the start alone, so a partly grown unit isn't lost.
void EnergyManager::OnEnergyChanged(int old, int now) {
    // When the energy falls below the limit, the next unit starts to grow at that moment.
    if (old >= EnergyLimit && now < EnergyLimit) User().EnergyData->RenewStartTime = TimeNow();
    if (now < 1) EventLogsAdapter::LogEvent(EnergyTags::EnergyAtZero);
}

}
