#pragma once

#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/ui/PrefabsController.h"

namespace Wirecat {

// Where a window's template lies: with the current scene's layouts, or with those that every scene can open.
enum class PrefabType { Local, Global };

// Tells when a window is gone. Every opened window carries one.
class AddressableReleaseTracker : public Component {
public:
    Event<> OnDestroyTracker;

protected:
    void OnDestroy() override;
};

// Opens windows by key: at once, for those that the player asks for, or one at a time in an empty canvas, for those that
// come by themselves. Each opening makes a new window from its template.
class PrefabsService : public QUELVOAPI::Service::SingletonService<PrefabsService, CBehaviour> {
public:
    // Under the scene's window root unless a parent is given. Null, and an error in the log, when there is no such template.
    static GameObject* OpenUI(const std::string& key, PrefabType type, GameObject* parent = nullptr);
    // The same; returns the window's component of this kind.
    template <class T> static T* OpenUI(const std::string& key, PrefabType type, GameObject* parent = nullptr) {
        GameObject* window = Instantiate(key, type, parent);
        T* component = window ? ComponentOf<T>(key, *window) : nullptr;
        if (window) Announce(key, *window);
        return component;
    }

    // When all other windows are gone, one after the other in the order of asking.
    static void OpenUIInEmptyCanvas(const std::string& key, PrefabType type, GameObject* parent = nullptr);
    // The same, for those who wait for the window. It fails when there is no such template.
    static Task<Ref<GameObject>> OpenUIInEmptyCanvasAsync(const std::string& key, PrefabType type, GameObject* parent = nullptr);
    template <class T> static Task<Ref<T>> OpenUIInEmptyCanvasAsync(std::string key, PrefabType type, GameObject* parent = nullptr) {
        const Ref<GameObject> window = co_await OpenUIInEmptyCanvasAsync(key, type, parent);
        const Ref<T> component = window ? ComponentOf<T>(key, *window) : nullptr;
        NotifyChildCountChange();
        if (window) OnObjectSpawned(key, window.Get());
        co_return component;
    }

    // Raised two frames after a window came or went, with the number of windows at that moment.
    static inline Event<int> OnPrefabsChildCountChange;
    static void NotifyChildCountChange();
    static inline Event<const std::string&, GameObject*> OnObjectSpawned;

    // Goes on with the windows that the service before it didn't come to.
    void Execute() override;

protected:
    void OnDestroy() override;

private:
    struct SpawnRequest {
        std::string Key;
        PrefabType Type;
        Ref<GameObject> Parent;
        TaskSource<Ref<GameObject>> Completion;
    };

    static GameObject* Instantiate(const std::string& key, PrefabType type, GameObject* parent);
    static void Announce(const std::string& key, GameObject& window);
    static void LogMissing(const std::string& key, const std::string& type);
    template <class T> static T* ComponentOf(const std::string& key, const GameObject& window) {
        T* component = window.GetComponent<T>();
        if (!component) LogMissing(key, TypeName<T>());
        return component;
    }
    static Routine SpawnQueued();

    static inline std::deque<SpawnRequest> _spawnQueue;
    static inline bool _isSpawnLoopRunning = false;
};

}
