#include "foundation/services/SceneService.h"

#include "engine/objects/World.h"

namespace Wirecat {

namespace {

constexpr std::array SceneNames{std::pair{Scene::Base, "Base"}, std::pair{Scene::Loading, "Loading"}, std::pair{Scene::MainNew, "MainNew"},
                                std::pair{Scene::Building, "Building"}};

}

std::string NameOf(Scene scene) {
    for (const auto& [known, name] : SceneNames) {
        if (known == scene) return name;
    }
    throw ArgumentException("There is no such scene");
}

void SceneService::OnCreate() {
    _transitionManager = GetComponent<TransitionOverlay>();
    // The first scene gives way quickly: nobody has anything to look at yet.
    _transitionSettings = {{Scene::Base, {}},
                           {Scene::Loading, {.IsDiagonal = false, .CoverSeconds = 0.2f, .OpenSeconds = 0.25f}},
                           {Scene::MainNew, {}},
                           {Scene::Building, {}}};
}

Task<> SceneService::LoadScene(Scene scene) {
    SceneService* service = GetInstance();
    if (!service) throw Exception("There is no scene service");
    return Change(service, scene);
}

Task<> SceneService::Change(SceneService* service, Scene scene) {
    const Ref<TransitionOverlay> overlay = service->_transitionManager;
    if (overlay->IsPlaying()) throw Exception("The scene is being changed already");
    if (OnSceneExit.HasHandlers()) OnSceneExit(GetCurrentScene());
    const TaskSource<> ended;
    overlay->Transition(NameOf(scene), service->_transitionSettings.at(scene));
    const int handler = overlay->OnTransitionEnded.Add([ended] { ended.SetResult(); });
    co_await ended.Task();
    if (overlay) overlay->OnTransitionEnded.Remove(handler);
    OnSceneEnter(scene);
}

Scene SceneService::GetCurrentScene() {
    for (const auto& [scene, name] : SceneNames) {
        if (World::SceneName() == name) return scene;
    }
    throw Exception("The scene \"" + World::SceneName() + "\" is none of the game's");
}

}
