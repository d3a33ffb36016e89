/*
 * Finds the objects that the tutorial names. A search walks the path, narrows the result by
 * component and index, and hands it to the subclass's Choose, which may accept it, swap it for
 * something inside it or refuse it. A SubObject then repeats all this below the chosen object.
 * Null at one stage ends the search, and nothing is remembered between calls. Misses in the path
 * or component are written to the log, while a refusal by Choose is silent.
 */
#include "screens/tutorial/ObjectFind.h"

#include "engine/objects/World.h"
#include "engine/scene/Layout.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"
#include "engine/world/Camera.h"
#include "screens/building/PinController.h"
#include "screens/building/component-selection/PartGridAdapter.h"
#include "screens/orders/OrderMessage.h"

namespace Wirecat {

namespace {

// Anywhere below it. One that can be seen is better than one that can't.
GameObject* FindNamed(const GameObject& parent, std::string_view name) {
    // Holds the first match that isn't active, in case no active one turns up.
    GameObject* best = nullptr;
    for (GameObject* child : parent.Children()) {
        // A child that bears the name is taken as it is, and what lies below it isn't searched for
        // the same name.
        GameObject* found = child->PlainName() == name ? child : FindNamed(*child, name);
        if (found && found->IsActive()) return found;
        if (!best) best = found;
    }
    return best;
}

// A scene's layout is one object; what that holds stands at the top as well.
GameObject* FindAtTop(std::string_view name) {
    // Goes one level below the roots and no deeper. The first match in order wins, active or not.
    for (GameObject* root : World::SceneRoot()->Children()) {
        if (root->PlainName() == name) return root;
        const auto found = std::ranges::find(root->Children(), name, &GameObject::PlainName);
        if (found != root->Children().end()) return *found;
    }
    return nullptr;
}

void Collect(GameObject& object, std::string_view component, std::vector<GameObject*>& found) {
    // Compares the exact class, so a component derived from the one asked for doesn't count.
    const auto isOne = [component](const Engine::Component* one) { return TypeName(typeid(*one)) == component; };
    // An object is added before its children, and once even if it bears several such components.
    // The search index counts in this order, beginning with the target itself.
    if (std::ranges::any_of(object.Components(), isOne)) found.push_back(&object);
    for (GameObject* child : object.Children()) Collect(*child, component, found);
}

template <class View> GameObject* FindOrder(const GameObject& object, std::string_view techId) {
    for (const View* view : object.GetComponentsInChildren<View>()) {
        // A view may be without an order at the moment, and is passed over.
        if (view->Order() && view->Order()->TechId == techId) return view->Object();
    }
    return nullptr;
}

}

GameObject* ObjectFind::FindBelow(GameObject* parent) const {
    GameObject* found = Search(parent);
    if (found) found = Choose(*found);
    // With a SubObject, what it finds is the result; the object found here is merely where its
    // search starts.
    return found && SubObject ? SubObject->FindBelow(found) : found;
}

GameObject* ObjectFind::Search(GameObject* parent) const {
    const auto miss = [](const std::string& message) {
        WriteDebug(message);
        return nullptr;
    };
    // Tells a class that Layout doesn't know from one that merely has no instance below the
    // target.
    if (!Component.empty() && !Layout::Knows(Component)) return miss("Component type '" + Component + "' not found.");
    // An empty path stands for the parent itself, which is null when the search covers the whole
    // scene.
    GameObject* target = Path.empty() ? parent : FindViaPath(Path, parent);
    if (!target) return miss(Path.empty() ? "There is no target object." : "Path '" + Path + "' not found in the scene.");
    if (Component.empty()) return target;
    std::vector<GameObject*> found;
    Collect(*target, Component, found);
    if (found.empty()) return miss("No instances of '" + Component + "' found under '" + Path + "'.");
    // A negative index becomes a huge number here and is reported as out of range, as is index 2
    // when two were found.
    const auto index = static_cast<std::size_t>(HasSearchIndex ? Index : 0);
    if (index < found.size()) return found[index];
    return miss(Format("Instance index {0} is out of range. Only {1} instances found.", Index, found.size()));
}

std::string ObjectFind::ToString() const {
    std::string text = Path;
    if (!Component.empty()) text += "(" + Component + ")";
    if (HasSearchIndex) text += Format("[{0}]", Index);
    if (SubObject) text += "/" + SubObject->ToString();
    return text;
}

GameObject* ObjectFind::FindViaPath(std::string_view path, GameObject* parent) {
    if (path.empty()) {
        Log::Error("Path is empty");
        return nullptr;
    }
    while (!path.empty()) {
        const std::string_view name = path.substr(0, path.find('/'));
        // Takes off the name and its slash. "Hud/Orders" loses 4 characters and leaves "Orders";
        // that would lose 7, but std::min holds it to 6, and the loop ends with an empty path.
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        // Without a parent the first name is looked for at the top. Later names always have one,
        // since a miss returns below.
        if (parent) {
            parent = name == ".." ? parent->Parent() : FindNamed(*parent, name);
        } else {
            parent = FindAtTop(name);
            if (!parent) WriteDebug(std::string(name) + " wad not found in root of active scene");
        }
        if (!parent) return nullptr;
    }
    return parent;
}

void ObjectFind::WriteDebug(const std::string& message) { Log::Once(LogKind::Info, "[OBJECT FINDER] " + message); }

GameObject* RectTransformFind::Choose(GameObject& found) const { return Camera::Of(found) ? nullptr : &found; }

GameObject* InventoryRURItemFinder::Choose(GameObject& found) const {
    const auto* grid = found.GetComponentInChildren<InventoryGridAdapter>();
    if (!grid) return nullptr;
    // Goes through the cells that the grid shows now, so a part scrolled out of view gives null
    // until it comes back.
    for (const InventoryGridViewsHolder* cell : grid->VisibleItems()) {
        const BuildingHwButton& button = cell->HWButton();
        if (button.Object()->IsActive() && button.ItemKeeper && button.ItemKeeper->Item->ID == TargetItemId) return button.Object();
    }
    return nullptr;
}

GameObject* OrderFind::Choose(GameObject& found) const {
    GameObject* card = FindOrder<OrderMessage>(found, TechId);
    // The card comes first; the pinned order is searched when no card below the object has this
    // TechId.
    return card ? card : FindOrder<PinController>(found, TechId);
}

}
