/*
 * Makes windows from layouts and reports their coming and going. OpenUI does so at once;
 * OpenUIInEmptyCanvasAsync puts a request in a queue that one routine, SpawnQueued, works through,
 * each window waiting until the one before is destroyed. Queue and running flag are static and
 * outlive the service, so Execute and OnDestroy must keep them in step with the routine, which
 * runs on the service.
 */
#include "foundation/ui/PrefabsService.h"

#include "engine/scene/Layout.h"
#include "engine/values/Log.h"
#include "foundation/ui/ExceptionPanel.h"

namespace Wirecat {

void AddressableReleaseTracker::OnDestroy() {
    OnDestroyTracker();
    PrefabsService::NotifyChildCountChange();
}

// A global "ConfirmPanel" is looked up as "global/ConfirmPanel", a local one under the scene's
// name. Without a parent and without a window root there is nowhere to put it, and the result is
// null too.
GameObject* PrefabsService::Instantiate(const std::string& key, PrefabType type, GameObject* parent) {
    if (!parent && PrefabsController::Instance) parent = PrefabsController::Instance->Object();
    const std::string path = (type == PrefabType::Global ? "global" : World::SceneName()) + "/" + key;
    if (!parent || !Layout::Exists(path)) {
        Log::Error(key + " dont have in " + (type == PrefabType::Global ? "Global" : "Local") + " type");
        return nullptr;
    }
    return Layout::Create(path, parent);
}

void PrefabsService::Announce(const std::string& key, GameObject& window) {
    window.AddComponent<AddressableReleaseTracker>();
    NotifyChildCountChange();
    OnObjectSpawned(key, &window);
}

void PrefabsService::LogMissing(const std::string& key, const std::string& type) {
    Log::Error("[" + key + "] has no component of type " + type);
}

GameObject* PrefabsService::OpenUI(const std::string& key, PrefabType type, GameObject* parent) {
    GameObject* window = Instantiate(key, type, parent);
    if (window) Announce(key, *window);
    return window;
}

void PrefabsService::OpenUIInEmptyCanvas(const std::string& key, PrefabType type, GameObject* parent) {
    OpenUIInEmptyCanvasAsync(key, type, parent).Forget();
}

Task<Ref<GameObject>> PrefabsService::OpenUIInEmptyCanvasAsync(const std::string& key, PrefabType type, GameObject* parent) {
    const SpawnRequest& request = _spawnQueue.emplace_back(key, type, parent);
    // Taken before the loop starts, as the loop moves requests out of the queue. With no service
    // yet, the request waits for Execute.
    const auto task = request.Completion.Task();
    if (!_isSpawnLoopRunning && Instance) Instance->StartRoutine(SpawnQueued());
    return task;
}

Routine PrefabsService::SpawnQueued() {
    _isSpawnLoopRunning = true;
    while (!_spawnQueue.empty()) {
        co_await Until([] { return PrefabsController::Instance && PrefabsController::Instance->IsFree(); });
        // Taken off the queue before the window is made, so a request that fails isn't tried
        // again.
        const SpawnRequest request = std::move(_spawnQueue.front());
        _spawnQueue.pop_front();
        Ref<GameObject> window;
        try {
            window = Instantiate(request.Key, request.Type, request.Parent.Get());
            // Thrown only to reach the handler below, which passes it to whoever awaits the task.
            if (!window) throw Exception("There is no window \"" + request.Key + "\"");
        } catch (...) {
            // The others must still get their turn.
            request.Completion.SetError(std::current_exception());
            continue;
        }
        // Watched before anybody else gets it: they may close it at once.
        const Ref<AddressableReleaseTracker> tracker = window->AddComponent<AddressableReleaseTracker>();
        NotifyChildCountChange();
        request.Completion.SetResult(window);
        // The tracker goes with its window, so this holds the next request back until then.
        co_await Until([tracker] { return !tracker; });
    }
    _isSpawnLoopRunning = false;
}

// Windows are counted when the timer fires, not when this is called: two windows and a toast under
// the root give 2. Each call has its own timer, so several changes in one frame raise the event
// several times.
void PrefabsService::NotifyChildCountChange() {
    if (!Instance) return;
    TimeService::SkipFrames(
        [] {
            const PrefabsController* windows = PrefabsController::Instance.Get();
            if (!windows) return;
            // A toast is in nobody's way.
            const auto isWindow = [](const GameObject* child) { return !child->GetComponent<ExceptionPanel>(); };
            OnPrefabsChildCountChange(static_cast<int>(std::ranges::count_if(windows->Object()->Children(), isWindow)));
        },
        Instance.Get(), 2);
}

void PrefabsService::Execute() {
    if (!_spawnQueue.empty()) StartRoutine(SpawnQueued());
}

void PrefabsService::OnDestroy() {
    // The loop ended with this object; the next service begins another.
    if (!Instance) _isSpawnLoopRunning = false;
    SingletonService::OnDestroy();
}

}
