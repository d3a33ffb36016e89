#pragma once

#include "Core/User/EconomyConfiguration.h"
#include "foundation/services/LoadableService.h"

namespace Wirecat::Core {

// Holds the numbers of EconomyConfiguration, which come with the game.
class EconomyService : public LoadableService<EconomyService> {
public:
    const EconomyConfiguration& Economy() const { return _economyConfig; }

    void Execute() override {}

protected:
    // Succeeds after a while, for which nobody waits. Throws when they can't be read.
    void OnServiceLoad(const std::shared_ptr<ServiceLoader>& loader) override;

private:
    EconomyConfiguration _economyConfig;
};

}
