#pragma once

#include "Core/Session/ManagerBase.h"
#include "engine/time/Routine.h"

namespace Wirecat::Core::Managers {

// The energy that the flow game takes. Below its limit it grows back, one unit after the other; rewards may lift it above.
class EnergyManager : public ManagerBase, public Listener {
public:
    // How far it grows back by itself, and how long a unit takes.
    static constexpr int EnergyLimit = 20;
    static constexpr TimeSpan EnergyRenewSpan = TimeSpan::FromSeconds(300);

    explicit EnergyManager(Session session);

    // Says whether there was enough; else nothing happens.
    bool TrySubtractEnergy(int count);
    void AddEnergy(int count);

    // Zero where nothing grows.
    TimeSpan TimeToNextEnergy() const;
    TimeSpan TimeToFullRecharge() const;

private:
    Routine Renew();
    // Adds the units that have grown since the last time.
    void Grow();
    void OnEnergyChanged(int old, int now);
};

}
