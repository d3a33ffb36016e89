#pragma once

#include "Core/Tutorial/TutorialManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Takes a new player by the hand. It begins when the game has loaded; others ask it whether they had better wait.
class TutorialService : public QUELVOAPI::Service::SingletonService<TutorialService, CBehaviour> {
public:
    using TutorialManager = Core::Tutorial::TutorialManager;

    // Tests of other screens want the main screen for themselves.
    static inline bool IsOn = true;

    // Whether the player is being shown something. Nobody is while there is no tutorial.
    static bool IsTutorialRunning();

    // Needs the player's session and quests.
    void Execute() override;

    // Null before the start.
    TutorialManager* Manager() const { return _manager.get(); }

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("_mainTutorial", &TutorialService::_mainTutorial);
    }

private:
    // The stage with which the player has learned the game.
    std::string _mainTutorial;
    // Keeps ads away while somebody is being shown something.
    Ref<GameObject> _adFree;
    std::unique_ptr<TutorialManager> _manager;
};

}
