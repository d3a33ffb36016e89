#pragma once

#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/services/TransitionOverlay.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The scenes of the game; each is described by the layout of its name.
enum class Scene { Base, Loading, MainNew, Building };

// Changes the scene behind the transition overlay, and tells who wants to know. One change at a time.
class SceneService : public QUELVOAPI::Service::SingletonService<SceneService, CBehaviour> {
public:
    static inline Event<Scene> OnSceneExit;
    static inline Event<Scene> OnSceneEnter;

    // Ends when the new scene has been entered and the overlay is gone. Fails while another change is under way.
    static Task<> LoadScene(Scene scene);
    // Begins the game anew, with whoever is signed in, once a change that is under way has ended. Whoever asks twice gets it once.
    static Task<> LoadAnew();
    static Scene GetCurrentScene();
    static bool IsChanging();

    void Execute() override {}

protected:
    void OnCreate() override;

private:
    std::map<Scene, TransitionSettings> _transitionSettings;
    Ref<TransitionOverlay> _transitionManager;
};

}
