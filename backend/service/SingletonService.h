#pragma once

#include "backend-data/Names.h"
#include "engine/objects/World.h"
#include "engine/values/TypeName.h"

namespace QUELVOAPI::Service {

// The shared parent of all services. It survives changes of scene and is made when it is first needed.
class ServicesFolder {
public:
    static GameObject* Folder();
};

// What all services do alike, whatever their kind.
class ServiceObject {
public:
    // Names the object after its service, with a number, and puts it into the folder.
    static void Settle(GameObject& object, const std::string& typeName);
    // The text of a whole chain of errors: the messages, then the traces.
    static std::string Describe(const std::exception_ptr& error);
    static void Log(const std::string& typeName, const std::string& message);
    // In this scene a fresh service takes the place of the old one.
    static constexpr std::string_view RestartScene = "Loading";
};

// A component of which there is one: the first that starts registers itself as the Instance, survives changes of scene and
// executes once; later ones destroy themselves, but for those of the scene "Loading", which replace it. A service that has
// crashed goes on existing, but GetInstance no longer finds it. T is the service itself, Base what it derives from.
template <class T, class Base> class SingletonService : public Base {
public:
    // Settings of the scene.
    bool ExecuteOnStart = true;
    bool RestartServiceOnLoad = true;

    static inline Ref<T> Instance;

    static bool IsGotExecuted() { return Instance && Instance->_isExecuted; }
    static bool IsGotCrashed() { return Instance && Instance->_isCrashed; }
    bool IsCrashed() const { return _isCrashed; }

    // The registered instance, unless it has crashed.
    static T* GetInstance() {
        if (!Instance) return nullptr;
        if (!Instance->_isCrashed) return Instance.Get();
        Instance->ServiceLog("Trying to get crashed service");
        return nullptr;
    }

    // Puts a fresh one in its place, which registers itself when it starts.
    static T* Restart() {
        if (Instance) Instance->Object()->DestroyNow();
        return GameObject::Create(TypeName<T>())->template AddComponent<T>();
    }

    virtual void Execute() = 0;

    void Initialize() {
        ServiceLog("Service initialized");
        ServiceObject::Settle(*this->Object(), TypeName<T>());
        if (ExecuteOnStart) InitializeExecuting();
    }

    // Executes it once. An error leaves it unexecuted.
    void InitializeExecuting() {
        if (_isExecuted)
            ServiceLog("You trying to execute already executed service. Abort!");
        else
            Execute();
        _isExecuted = true;
    }

    void Crash(const std::exception_ptr& error) { Crash(ServiceObject::Describe(error)); }
    void Crash(const std::string& message) {
        ServiceLog("Service crashed with message: " + message);
        this->Object()->Name = TypeName<T>() + "$CRASHED";
        _isCrashed = true;
    }

    void ServiceLog(const std::string& message) const { ServiceObject::Log(TypeName<T>(), message); }

    static void Members(auto& type) {
        type.Field("ExecuteOnStart", &T::ExecuteOnStart).Field("RestartServiceOnLoad", &T::RestartServiceOnLoad);
    }

protected:
    void OnStart() override {
        if (Instance && Instance != static_cast<T*>(this)) {
            if (!RestartServiceOnLoad || World::SceneName() != ServiceObject::RestartScene) {
                this->Object()->Destroy();
                return;
            }
            Instance->Object()->DestroyNow();
        }
        Instance = static_cast<T*>(this);
        Initialize();
    }

private:
    bool _isExecuted = false;
    bool _isCrashed = false;
};

}
