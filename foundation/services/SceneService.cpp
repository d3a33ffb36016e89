/*
 * Changes scenes through a single overlay: LoadScene reports the exit, waits while the overlay
 * covers, swaps and uncovers, then reports the entry. Whether a change is under way is read from
 * the overlay alone, so no second flag has to be kept in step.
 */
#include "foundation/services/SceneService.h"

#include "engine/data/EnumNames.h"
#include "engine/objects/World.h"

namespace Wirecat {

void SceneService::OnCreate() {
    _transitionManager = GetComponent<TransitionOverlay>();
    // Every scene needs an entry, since LoadScene looks it up with at(), which throws when there
    // is none.
    _transitionSettings = {{Scene::Base, {}},
                           {Scene::Loading, {.IsDiagonal = false, .CoverSeconds = 0.2f, .OpenSeconds = 0.25f}},
                           {Scene::MainNew, {}},
                           {Scene::Building, {}}};
}

Task<> SceneService::LoadScene(Scene scene) {
    const SceneService* service = GetInstance();
    if (!service) throw Exception("There is no scene service");
    const Ref<TransitionOverlay> overlay = service->_transitionManager;
    if (overlay->IsPlaying()) throw Exception("The scene is being changed already");
    // The current scene is only asked for when somebody listens, as GetCurrentScene throws for a
    // name outside the enum.
    if (OnSceneExit.HasHandlers()) OnSceneExit(GetCurrentScene());
    TransitionSettings settings = service->_transitionSettings.at(scene);
    // The first scene shows nothing that would have to be covered.
    if (World::SceneName() == NameOf(Scene::Base)) settings.CoverSeconds = 0;
    co_await overlay->Play(settings, NameOf(scene));
    OnSceneEnter(scene);
}

Task<> SceneService::LoadAnew() {
    // Taken before the wait: if this root is gone afterwards and Loading is current, the change
    // waited for has already begun the game anew.
    const Ref<GameObject> scene = World::SceneRoot();
    while (IsChanging()) co_await Until([] { return !IsChanging(); });
    const bool hasBegunAnew = !scene && World::SceneName() == NameOf(Scene::Loading);
    if (!hasBegunAnew) co_await LoadScene(Scene::Loading);
}

bool SceneService::IsChanging() {
    const SceneService* service = GetInstance();
    return service && service->_transitionManager->IsPlaying();
}

Scene SceneService::GetCurrentScene() {
    const auto scene = ParseEnum<Scene>(World::SceneName());
    if (!scene) throw Exception("The scene \"" + World::SceneName() + "\" is none of the game's");
    return *scene;
}

}
