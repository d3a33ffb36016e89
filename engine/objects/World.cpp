/*
 * Holds the two object trees and gives their components the calls of each frame. Components enter
 * the Running list through Began, together with their Life, and every pass asks that life before
 * it touches the pointer, since a call may destroy what is listed. Destroyed objects given to
 * BuryLater keep their memory until Bury has said goodbye to them and deletes them. Drawing walks
 * the trees on its own and doesn't use the list.
 */
#include "engine/objects/World.h"

#include "engine/draw/Painter.h"
#include "engine/motion/Tween.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

struct State {
    GameObject* Scene = nullptr;
    GameObject* Kept = nullptr;
    std::string SceneName;
    Vec2 Size{1920, 1080};
    bool DrawRequested = true;
    // Components that wait for their start or want calls in each frame, in the order in which they were enabled.
    std::vector<std::pair<Component*, Life>> Running;
    std::vector<GameObject*> Destroyed;
};

State Current;

// A failure is logged and goes no further, so the other components still get their calls. The
// object's name is read after the call, so its memory must outlast the call.
template <class Call> void Guard(Component& component, const char* during, Call call) {
    try {
        call();
    } catch (...) { Log::Exception("\"" + component.Object()->Name + "\" failed in its " + during, std::current_exception()); }
}

}

GameObject* World::MakeRoot(std::string name) {
    auto* root = new GameObject(std::move(name), nullptr);
    // Without a parent the size is SizeDelta alone, and a pivot of zero puts the top left corner
    // at the origin.
    root->Transform.SetPivot({});
    root->Transform.SetSizeDelta(Current.Size);
    root->Refresh();
    return root;
}

GameObject* World::SceneRoot() {
    if (!Current.Scene) BeginScene("");
    return Current.Scene;
}

GameObject* World::KeptRoot() {
    if (!Current.Kept) Current.Kept = MakeRoot("Kept");
    return Current.Kept;
}

const std::string& World::SceneName() { return Current.SceneName; }

void World::BeginScene(std::string name) {
    if (Current.Scene) Current.Scene->DestroyNow();
    Current.SceneName = std::move(name);
    Current.Scene = MakeRoot("Scene");
}

void World::SetSize(Vec2 size) {
    Current.Size = size;
    for (GameObject* root : {Current.Scene, Current.Kept}) {
        // A root that isn't made yet gets the new size from MakeRoot later.
        if (root) root->Transform.SetSizeDelta(size);
    }
}

Vec2 World::Size() { return Current.Size; }

void World::Began(Component* component) {
    if (component->_isListed) return;
    // Once started, a component that wants no updates has nothing to wait for in the list.
    if (component->_isStarted && !component->_wantsUpdate && !component->_wantsLateUpdate) return;
    component->_isListed = true;
    Current.Running.emplace_back(component, component->GetLife());
}

void World::StartNew() {
    // The size is read anew in each round, so components listed by an OnStart are started in the
    // same pass.
    for (std::size_t i = 0; i < Current.Running.size(); i++) {
        // This is a copy, since the call may lengthen the list and move its entries.
        const auto [component, life] = Current.Running[i];
        if (!life.IsAlive() || !component->_isActive || component->_isStarted) continue;
        // Set before the call, so a start that throws isn't tried again.
        component->_isStarted = true;
        Guard(*component, "start", [&] { component->OnStart(); });
    }
}

void World::Update() {
    StartNew();
    // The count is fixed beforehand: what is listed during the updates gets its first OnUpdate in
    // the next frame. Bury shortens the list and so must not run inside these loops.
    for (std::size_t i = 0, count = Current.Running.size(); i < count; i++) {
        const auto [component, life] = Current.Running[i];
        if (life.IsAlive() && component->_isActive && component->_isStarted && component->_wantsUpdate) {
            Guard(*component, "update", [&] { component->OnUpdate(); });
        }
    }
    Jobs::Run();
    Tween::UpdateAll();
    // What came up in this frame is started before it is seen.
    StartNew();
    for (std::size_t i = 0, count = Current.Running.size(); i < count; i++) {
        const auto [component, life] = Current.Running[i];
        if (life.IsAlive() && component->_isActive && component->_isStarted && component->_wantsLateUpdate) {
            Guard(*component, "late update", [&] { component->OnLateUpdate(); });
        }
    }
    Jobs::RunEndOfFrame();
    StartNew();
    std::erase_if(Current.Running, [](const auto& entry) {
        Component* component = entry.first;
        if (!entry.second.IsAlive()) return true;
        // One that was switched off before it started is listed again when it is switched on.
        const bool done = !component->_isActive || (component->_isStarted && !component->_wantsUpdate && !component->_wantsLateUpdate);
        // Without this, Began would take the component for listed and leave it out when it is
        // switched on again.
        if (done) component->_isListed = false;
        return done;
    });
}

void World::BuryLater(GameObject* destroyed) { Current.Destroyed.push_back(destroyed); }

void World::Bury() {
    while (!Current.Destroyed.empty()) {
        // The list is taken out first, so objects destroyed during a goodbye gather in a fresh one
        // and get the next round.
        const auto destroyed = std::exchange(Current.Destroyed, {});
        for (GameObject* object : destroyed) object->SayGoodbye();
        std::erase_if(Current.Running, [](const auto& entry) { return !entry.second.IsAlive(); });
        // Freed only after all of this round have said goodbye, so that they can still reach each
        // other while doing so.
        for (const GameObject* object : destroyed) delete object;
    }
}

void World::Clear() {
    for (GameObject** root : {&Current.Scene, &Current.Kept}) {
        if (GameObject* object = std::exchange(*root, nullptr)) object->DestroyNow();
    }
    // Must come before the state is reset, or the objects still waiting in Destroyed would be lost
    // without being freed.
    Bury();
    Jobs::Clear();
    Current = {};
}

void World::Draw(Painter& painter) {
    Draw(*SceneRoot(), painter);
    Draw(*KeptRoot(), painter);
}

void World::Draw(const GameObject& object, Painter& painter) {
    if (!object._isActive) return;
    for (Component* component : object._components) {
        if (component->_isActive) Guard(*component, "drawing", [&] { component->OnDraw(painter); });
    }
    if (!painter.IsBlind()) {
        for (const GameObject* child : object._children) Draw(*child, painter);
    }
    // In reverse order and after the children, so that what components set up in OnDraw can be
    // undone like nested brackets.
    for (std::size_t i = object._components.size(); i-- > 0;) {
        if (object._components[i]->_isActive) object._components[i]->OnDrawn(painter);
    }
}

void World::RequestDraw() { Current.DrawRequested = true; }
bool World::TakeDrawRequest() { return std::exchange(Current.DrawRequested, false); }

}
