#pragma once

#include "Core/Session/EconomyConfiguration.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// Holds the economy's numbers, which come with the game.
class EconomyService : public QUELVOAPI::Service::SingletonService<EconomyService, CBehaviour> {
public:
    const EconomyConfiguration& Economy() const { return _economyConfig; }

    // Reads them, and reports after a while in which the player can see the lamps go on behind the window. Throws when they
    // can't be read.
    void Load(std::function<void()> onLoaded);
    void Execute() override {}

private:
    EconomyConfiguration _economyConfig;
};

}
