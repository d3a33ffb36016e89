/*
 * Walks through what hangs on an object, either down the whole tree or over the direct children
 * only. Whatever changes the children goes through EachChild, which works on a copy of the list,
 * so an index means the place a child had before the first change.
 */
#include "foundation/helpers/TransformExtensions.h"

namespace Wirecat::TransformExtensions {

namespace {

void EachChild(const GameObject& object, const std::function<void(GameObject&, std::size_t index)>& call) {
    const auto children = object.Children();
    const std::vector<Ref<GameObject>> all(children.begin(), children.end());
    for (std::size_t i = 0; i < all.size(); i++) {
        // A child that is gone by its turn is skipped but still counted, so the places behind it
        // don't shift.
        if (all[i]) call(*all[i], i);
    }
}

}

std::vector<GameObject*> GetAllChilds(const GameObject& object) {
    std::vector<GameObject*> all;
    for (GameObject* child : object.Children()) {
        all.push_back(child);
        std::ranges::copy(GetAllChilds(*child), std::back_inserter(all));
    }
    return all;
}

// An index past the last child spares none.
void DestroyChildsExcept(GameObject& object, std::size_t childIndex) {
    EachChild(object, [&](GameObject& child, std::size_t index) {
        if (index != childIndex) child.Destroy();
    });
}

void EnableChilds(GameObject& object) {
    EachChild(object, [](GameObject& child, std::size_t) { child.SetActive(true); });
}

void DisableChilds(GameObject& object) {
    EachChild(object, [](GameObject& child, std::size_t) { child.SetActive(false); });
}

void DisableChildsExcept(GameObject& object, std::size_t childIndex) {
    EachChild(object, [&](GameObject& child, std::size_t index) {
        if (index != childIndex) child.SetActive(false);
    });
}

void SwapChildrenOrder(GameObject& object) {
    // Each goes to the front in turn: A, B, C becomes B, A, C and then C, B, A.
    EachChild(object, [](GameObject& child, std::size_t) { child.SetIndex(0); });
}

}
