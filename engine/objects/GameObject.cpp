/*
 * Keeps the tree of objects and carries changes of switch, parent and life through it to the
 * components. A change of an object's switch or parent ends in Refresh, which creates what is new
 * in the branch and then enables it, or else disables it. Destruction has two steps: Destroy takes
 * the branch out and marks it dead at once, while SayGoodbye makes the last calls. Handlers run in
 * the middle of these walks and may change the same lists, so flags are set before a handler is
 * called, and the lists are walked by index or over a copy.
 */
#include "engine/objects/GameObject.h"

#include "engine/objects/World.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

// The engine calls the game here: an error stays with the component that made it.
template <class Call> void Guard(const GameObject& object, const char* during, Call call) {
    // A caught error lets the caller's loop go on to the next component. The flag set before the
    // call stays, so one whose OnCreate threw still counts as created.
    try {
        call();
    } catch (...) { Log::Exception("\"" + object.Name + "\" failed while it was " + during, std::current_exception()); }
}

}

GameObject* GameObject::Create(std::string name, GameObject* parent) {
    auto* object = new GameObject(std::move(name), parent ? parent : World::SceneRoot());
    object->_parent->Insert(object);
    // There are no components yet, but this marks the object active when its parent is, and by
    // that mark Attach creates and enables at once what is added next.
    object->Refresh();
    return object;
}

GameObject::GameObject(std::string name, GameObject* parent) : Name(std::move(name)), Transform(*this), _parent(parent) {}

// Calls no handlers. A child destroyed on its own has left _children in Detach, so it is not
// deleted here a second time.
GameObject::~GameObject() {
    for (const Component* component : _components) delete component;
    for (const GameObject* child : _children) delete child;
}

// Takes off one suffix at most: "Card(Clone)(Clone)" gives "Card(Clone)". The view points into
// Name and must not outlive a change of it.
std::string_view GameObject::PlainName() const {
    const std::string_view name = Name;
    return name.ends_with(CopySuffix) ? name.substr(0, name.size() - CopySuffix.size()) : name;
}

void GameObject::SetActive(bool active) {
    if (_selfActive == active || _isDestroyed) return;
    _selfActive = active;
    Refresh();
    if (_parent) _parent->TellChildrenChanged();
}

bool GameObject::IsWithin(const GameObject& above) const {
    const GameObject* object = this;
    while (object && object != &above) object = object->_parent;
    return object != nullptr;
}

void GameObject::SetParent(GameObject* parent, bool keepRootPlace) {
    if (!parent || parent == _parent || _isDestroyed) return;
    // IsWithin is also true for the object itself. A ring of parents would keep the walks along
    // _parent from ending.
    if (parent->IsWithin(*this)) throw ArgumentException("\"" + Name + "\" can't hang on itself");
    const Affine toRoot = keepRootPlace ? Transform.ToRoot() : Affine{};
    const Vec2 place = keepRootPlace ? Transform.RootPosition() : Vec2{};
    Detach();
    _parent = parent;
    parent->Insert(this);
    Transform.Invalidate();
    if (keepRootPlace) Transform.SetRootPlace(place, toRoot);
    Refresh();
}

void GameObject::Insert(GameObject* child) {
    _children.push_back(child);
    TellChildrenChanged();
}

void GameObject::Detach() {
    if (!_parent) return;
    // Only the list forgets the child: its _parent stays as it was, so code that relies on _parent
    // has to look at _isDestroyed too.
    std::erase(_parent->_children, this);
    _parent->TellChildrenChanged();
}

void GameObject::TellChildrenChanged() {
    World::RequestDraw();
    // By index, since a handler may add a component and so move the vector's memory.
    for (std::size_t i = 0; i < _components.size(); i++) {
        Component* component = _components[i];
        if (component->_isCreated) Guard(*this, "told of its children", [&] { component->OnChildrenChanged(); });
    }
}

std::size_t GameObject::Index() const {
    return _parent ? static_cast<std::size_t>(std::ranges::find(_parent->_children, this) - _parent->_children.begin()) : 0;
}

void GameObject::SetIndex(std::size_t index) {
    if (!_parent || _isDestroyed || Index() == index) return;
    std::vector<GameObject*>& siblings = _parent->_children;
    std::erase(siblings, this);
    // The index counts without the object itself: in A B C D, moving A to 2 leaves B C D and gives
    // B C A D. An index of 9 is cut to 3, the end.
    siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), this);
    _parent->TellChildrenChanged();
}

void GameObject::KeepAcrossScenes() {
    const GameObject* top = this;
    while (top->_parent) top = top->_parent;
    if (top != World::KeptRoot()) SetParent(World::KeptRoot(), true);
}

GameObject* GameObject::Find(std::string_view name) {
    if (Name == name) return this;
    for (GameObject* child : _children) {
        if (GameObject* found = child->Find(name)) return found;
    }
    return nullptr;
}

void GameObject::Attach(Component* component) {
    component->_object = this;
    _components.insert(component->ComesFirst() ? _components.begin() : _components.end(), component);
    // A dead object's component dies with it and is never created. While the object is settling,
    // the new one is only created, and is enabled with the others.
    if (_isDestroyed)
        component->EndLife();
    else if (_isSettling)
        CreateComponents();
    else if (_isActive)
        Refresh();
}

void GameObject::Refresh() {
    const bool active = _selfActive && !_isDestroyed && (!_parent || _parent->_isActive);
    World::RequestDraw();
    if (active) {
        // All are created before the first is enabled, so that they find each other ready.
        CreateComponents();
        EnableOrDisable(true);
    } else {
        EnableOrDisable(false);
    }
}

void GameObject::CreateComponents() {
    _isActive = true;
    _isSettling = true;
    for (std::size_t i = 0; i < _components.size(); i++) {
        Component* component = _components[i];
        if (component->_isCreated) continue;
        // Set before the call, because OnCreate may add a component, which runs this loop again
        // from the start.
        component->_isCreated = true;
        Guard(*this, "created", [&] { component->OnCreate(); });
    }
    EachChild([](GameObject& child) {
        if (child._selfActive && !child._isDestroyed) child.CreateComponents();
    });
}

void GameObject::EnableOrDisable(bool enable) {
    // A handler may have switched it off again meanwhile.
    if (enable && !(_selfActive && !_isDestroyed && (!_parent || _parent->_isActive))) return;
    _isActive = enable;
    _isSettling = false;
    for (std::size_t i = 0; i < _components.size(); i++) {
        Component* component = _components[i];
        const bool active = enable && component->_enabled;
        if (!active) component->StopRoutines();
        // One that was never created hears nothing of being disabled.
        if (component->_isActive == active || !component->_isCreated) continue;
        // Set before the handler, so that an OnEnable that calls SetEnabled(false) is seen as
        // active by the inner call and gets its OnDisable.
        component->_isActive = active;
        if (active) {
            World::Began(component);
            Guard(*this, "enabled", [&] { component->OnEnable(); });
        } else {
            Guard(*this, "disabled", [&] { component->OnDisable(); });
        }
    }
    EachChild([enable](GameObject& child) { child.EnableOrDisable(enable); });
}

template <class Call> void GameObject::EachChild(Call call) {
    // A call may destroy some or hang them on others, and must not make us miss their neighbours.
    const std::vector<GameObject*> children = _children;
    for (GameObject* child : children) {
        // A destroyed child still passes this test, as it keeps its _parent; what is called must
        // check _isDestroyed where that matters.
        if (child->_parent == this) call(*child);
    }
}

void GameObject::Destroy() {
    // Also true for a child of a destroyed object, which stays in its parent's list and is deleted
    // with it.
    if (_isDestroyed) return;
    Detach();
    EndLives();
    World::BuryLater(this);
}

void GameObject::DestroyNow() {
    // After an earlier Destroy this does nothing, and the last calls are merely brought forward.
    Destroy();
    SayGoodbye();
}

void GameObject::DestroyChildren(std::size_t skip) {
    while (_children.size() > skip) _children.back()->Destroy();
}

void GameObject::EndLives() {
    _isDestroyed = true;
    EndLife();
    for (Component* component : _components) component->EndLife();
    for (GameObject* child : _children) child->EndLives();
}

void GameObject::SayGoodbye() {
    // Reaches the whole branch, so OnDisable has been called at every depth before the first
    // OnDestroy.
    EnableOrDisable(false);
    for (std::size_t i = 0; i < _components.size(); i++) {
        Component* component = _components[i];
        // Clearing the flag makes OnDestroy come once, however often this runs, and not at all for
        // a component that was never created.
        if (!std::exchange(component->_isCreated, false)) continue;
        Guard(*this, "destroyed", [&] { component->OnDestroy(); });
    }
    for (std::size_t i = 0; i < _children.size(); i++) _children[i]->SayGoodbye();
}

void Component::SetEnabled(bool enabled) {
    if (_enabled == enabled) return;
    _enabled = enabled;
    // On an inactive object this calls no handler; the switch is just remembered until the object
    // is activated.
    _object->EnableOrDisable(_object->_isActive);
    World::RequestDraw();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    // One that is just being created is not enabled yet, but as good as that.
    if (!_enabled || !_object->IsActive()) {
        Log::Error("\"" + _object->Name + "\" can't start a routine while it is switched off");
        return {};
    }
    _hasRoutines = true;
    return std::move(routine).Start(this);
}

void Component::StopRoutines() {
    // The flag spares the search when nothing was started, as this is called for every inactive
    // component on each walk.
    if (std::exchange(_hasRoutines, false)) Jobs::StopAll(GetLife());
}

}
