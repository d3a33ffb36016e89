#pragma once

#include "Core/Season/TechPassManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::TechPass {

// Keeps the season that is on for the player who is signed in. The seasons are published, so a new one needs no new game; without a
// network those that came with the game will do.
class TechPassService : public QUELVOAPI::Service::SingletonService<TechPassService, CBehaviour> {
public:
    // The seasons that came with the game. The program says where they are.
    static inline std::filesystem::path ShippedFile;

    // Another season is on, or none, or they are known at last. What came from the one before is no longer valid.
    Event<> OnSeasonChanged;

    // The rules; null until the seasons are known.
    static TechPassManager* Manager() { return Instance ? Instance->_manager.get() : nullptr; }
    // Null when there is none.
    static std::shared_ptr<const Pass> CurrenTechPass() { return Manager() ? Manager()->CurrenTechPass() : nullptr; }

    // Needs the player's session.
    void Execute() override;

private:
    Task<> Load();
    std::vector<Pass> ReadShipped();
    void InitManager(std::vector<Pass> passes, bool isNewest);
    // Looks for a new season now and then, since the game may stay open for days.
    Routine FollowTheCalendar();

    std::unique_ptr<TechPassManager> _manager;
};

}
