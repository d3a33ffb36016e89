/*
 * Looks up objects and components by name, also deeper than the direct children, and checks what
 * the error says when there is none.
 */
#include "engine/scene/Child.h"

#include "engine/objects/World.h"
#include "engine/ui/Label.h"
#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(ChildTest, NamesTheLayoutAndWhatItLacks) {
    GameObject* card = GameObject::Create("OrderCard(Clone)");
    GameObject* row = GameObject::Create("Row", card);
    GameObject::Create("Stars", row)->AddComponent<Label>();
    EXPECT_EQ(Child<Label>(*card, "Stars").Object(), &Child(*row, "Stars"));

    const auto messageOf = [&](const auto& look) {
        try {
            look();
        } catch (const Exception& error) { return error.Message(); }
        return std::string();
    };
    // Though asked from row, the error names the topmost object, with "(Clone)" cut off.
    EXPECT_EQ(messageOf([&] { Child(*row, "Coins"); }), "The layout OrderCard has no object named Coins in Row");
    // Row does exist, but without a Label it counts as missing.
    EXPECT_EQ(messageOf([&] { Child<Label>(*card, "Row"); }), "The layout OrderCard has no Label named Row in OrderCard");
    World::Clear();
}
