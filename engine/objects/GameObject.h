#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Transform.h"

namespace Engine {

// A thing of a scene: a name, a place, a switch, children in order, and the components that make it what it is. Objects
// belong to the engine; everybody else holds a Ref. A destroyed object counts for nobody from that moment on: not in
// layout, picking, searches or child counts; its memory is freed at the end of the frame.
class GameObject final : public Listener {
public:
    // Makes an empty object, under the given parent or else the active scene's root.
    static GameObject* Create(std::string name, GameObject* parent = nullptr);

    // What a layout adds to the names of the copies that it makes.
    static constexpr std::string_view CopySuffix = "(Clone)";

    std::string Name;
    // The name without that addition.
    std::string_view PlainName() const;
    Engine::Transform Transform;

    // Its own switch, and whether it is on together with all those that it hangs on.
    bool IsSelfActive() const { return _selfActive; }
    bool IsActive() const { return _isActive; }
    void SetActive(bool active);

    GameObject* Parent() const { return _parent; }
    // Whether it is that object or hangs on it, however far below.
    bool IsWithin(const GameObject& above) const;
    // Hangs it on another object, as the last child. It keeps its place, scale and turn relative to the parent, or those that
    // it has on screen.
    void SetParent(GameObject* parent, bool keepRootPlace = false);
    std::span<GameObject* const> Children() const { return _children; }
    std::size_t Index() const;
    void SetIndex(std::size_t index);
    // Changes of scene leave it alone.
    void KeepAcrossScenes();

    template <class T, class... Args> T* AddComponent(Args&&... args) {
        auto* component = new T(std::forward<Args>(args)...);
        Attach(component);
        return component;
    }
    std::span<Component* const> Components() const { return _components; }
    // The first of this kind, or null.
    template <class T> T* GetComponent() const {
        for (Component* component : _components) {
            if (auto* found = dynamic_cast<T*>(component)) return found;
        }
        return nullptr;
    }
    // The first of this kind here or below, in the order of the scene.
    template <class T> T* GetComponentInChildren(bool inactiveToo = false) const {
        if (!inactiveToo && !_isActive) return nullptr;
        if (T* found = GetComponent<T>()) return found;
        for (const GameObject* child : _children) {
            if (T* found = child->GetComponentInChildren<T>(inactiveToo)) return found;
        }
        return nullptr;
    }
    template <class T> std::vector<T*> GetComponentsInChildren(bool inactiveToo = false) const {
        std::vector<T*> found;
        Collect(found, inactiveToo);
        return found;
    }
    // The nearest of this kind on an object that this one hangs on.
    template <class T> T* GetComponentInParents() const {
        for (const GameObject* object = _parent; object; object = object->_parent) {
            if (T* found = object->GetComponent<T>()) return found;
        }
        return nullptr;
    }
    // The first object of that name here or below.
    GameObject* Find(std::string_view name);

    // Takes it out of the game. Its components hear of it at the end of the frame, or now.
    void Destroy();
    void DestroyNow();
    // All but the first so many.
    void DestroyChildren(std::size_t skip = 0);

private:
    friend class World;
    friend class Component;
    friend class LayoutReader;

    GameObject(std::string name, GameObject* parent);
    ~GameObject();
    GameObject(const GameObject&) = delete;

    template <class T> void Collect(std::vector<T*>& found, bool inactiveToo) const {
        if (!inactiveToo && !_isActive) return;
        for (Component* component : _components) {
            if (auto* match = dynamic_cast<T*>(component)) found.push_back(match);
        }
        for (const GameObject* child : _children) child->Collect(found, inactiveToo);
    }

    void Attach(Component* component);
    void Insert(GameObject* child);
    void Detach();
    void TellChildrenChanged();
    // Brings the components' state in line with the switches, here and below.
    void Refresh();
    void CreateComponents();
    void EnableOrDisable(bool enable);
    template <class Call> void EachChild(Call call);
    void EndLives();
    // The last calls to its components.
    void SayGoodbye();

    GameObject* _parent = nullptr;
    std::vector<GameObject*> _children;
    std::vector<Component*> _components;
    bool _selfActive = true;
    bool _isActive = false;
    // Its components are created, but wait until all others below the same object are, before they are enabled.
    bool _isSettling = false;
    bool _isDestroyed = false;
};

template <class T> T* Component::GetComponent() const { return _object->GetComponent<T>(); }

}
