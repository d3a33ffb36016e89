/*
 * Checks helpers that destroy, switch, reverse or collect the children of an object. Each case
 * builds a row of four children, acts on it and reads back the names of those still switched on,
 * so destroyed and disabled children both show as missing letters.
 */
#include "foundation/helpers/TransformExtensions.h"

#include "engine/objects/World.h"

#include <gmock/gmock.h>

using namespace Wirecat;

namespace {

// The names of an object's children that are switched on.
std::string Seen(const GameObject& object) {
    std::string names;
    for (const GameObject* child : object.Children()) {
        if (child->IsSelfActive()) names += child->Name;
    }
    return names;
}

}

TEST(TransformExtensions, ActOnAllThatHangsOnAnObject) {
    using namespace TransformExtensions;
    // Indexes start at 0, so sparing child 1 leaves B. New children are already on, so the
    // enabling case has to switch them off first to prove anything.
    const std::tuple<const char*, std::function<void(GameObject&)>, const char*> cases[] = {
        {"destroy", [](GameObject& row) { row.DestroyChildren(); }, ""},
        {"destroy after two", [](GameObject& row) { row.DestroyChildren(2); }, "AB"},
        {"destroy others", [](GameObject& row) { DestroyChildsExcept(row, 1); }, "B"},
        {"disable", [](GameObject& row) { DisableChilds(row); }, ""},
        {"disable others", [](GameObject& row) { DisableChildsExcept(row, 1); }, "B"},
        {"enable", [](GameObject& row) { DisableChilds(row), EnableChilds(row); }, "ABCD"},
        {"turn round", [](GameObject& row) { SwapChildrenOrder(row); }, "DCBA"}};
    for (const auto& [name, act, left] : cases) {
        GameObject* row = GameObject::Create(name);
        for (const char* child : {"A", "B", "C", "D"}) GameObject::Create(child, row);
        act(*row);
        // No frame runs in between, so the effect must show at once.
        EXPECT_EQ(Seen(*row), left) << name;
        row->DestroyNow();
    }
}

TEST(TransformExtensions, FindEachObjectBeforeWhatHangsOnIt) {
    GameObject* root = GameObject::Create("Root");
    GameObject* first = GameObject::Create("First", root);
    GameObject* inner = GameObject::Create("Inner", first);
    GameObject* second = GameObject::Create("Second", root);
    // Inner comes before Second because each branch is followed to its end, and the root itself is
    // left out.
    EXPECT_THAT(TransformExtensions::GetAllChilds(*root), testing::ElementsAre(first, inner, second));
    root->DestroyNow();
}
