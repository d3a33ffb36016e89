/*
 * Checks how a group hands its order down to the sprites below it. A group either keeps the number
 * it was given or follows a calculator that derives one from its parent, from the highest in a
 * place or from another group. Changes pass on to the followers, and groups that follow each other
 * must come to rest.
 */
#include "screens/building/visuals/SetOrderInLayer.h"

#include "foundation/ui/WindowTest.h"

namespace Wirecat {

namespace {

struct SetOrderInLayerTest : WindowTest {
    static Sprite& Picture(GameObject* parent) { return *GameObject::Create("Picture", parent)->AddComponent<Sprite>(); }
    static SetOrderInLayer& Group(GameObject* parent, std::unique_ptr<SortingOrderCalculator> calculator = nullptr) {
        auto* group = GameObject::Create("Group", parent)->AddComponent<SetOrderInLayer>();
        if (calculator) group->Follow(std::move(calculator));
        return *group;
    }
};

}

TEST_F(SetOrderInLayerTest, NumbersAllBelowItDownToTheNext) {
    SetOrderInLayer& group = Group(World::SceneRoot());
    Sprite& first = Picture(group.Object());
    const Sprite& within = Picture(first.Object());
    group.SetOrder(7);
    // Added after SetOrder, so it gets the 7 with the next frame.
    const Sprite& late = Picture(group.Object());
    Frames(1);
    EXPECT_EQ(first.WholeOrder(), 7);
    EXPECT_EQ(within.WholeOrder(), 7);
    EXPECT_EQ(late.WholeOrder(), 7);

    // Three above its parent: 7 + 3 = 10, and 23 once the parent is at 20.
    SetOrderInLayer& above = Group(group.Object(), std::make_unique<FromParentSOIL>(3));
    const Sprite& upper = Picture(above.Object());
    Frames(1);
    EXPECT_EQ(upper.WholeOrder(), 10);
    group.SetOrder(20);
    EXPECT_EQ(upper.WholeOrder(), 23);
    // A group that follows a calculator isn't moved by a number set by hand.
    above.SetOrder(1);
    EXPECT_EQ(above.OrderInLayer(), 23);
}

TEST_F(SetOrderInLayerTest, FollowsOthersButNeverItself) {
    GameObject* place = GameObject::Create("Place", World::SceneRoot());
    // Alone in its place it finds no other group and gets 1. Its own order must not count, or it
    // would climb with each calculation.
    SetOrderInLayer& top = Group(place, std::make_unique<FindMaxSOIL>(place));
    EXPECT_EQ(top.OrderInLayer(), 1);
    SetOrderInLayer& low = Group(place);
    low.SetOrder(4);
    SetOrderInLayer& beside = Group(World::SceneRoot(), std::make_unique<AnotherSOIL>(&low, -1));
    EXPECT_EQ(beside.OrderInLayer(), 3);
    top.Follow(std::make_unique<FindMaxSOIL>(place));
    // Both followers move at once, without a frame between: top to 9 + 1, beside to 9 - 1.
    low.SetOrder(9);
    EXPECT_EQ(top.OrderInLayer(), 10);
    EXPECT_EQ(beside.OrderInLayer(), 8);
    // They can't run away with each other.
    low.Follow(std::make_unique<AnotherSOIL>(&beside));
    // The two now follow each other, and low keeps its 9 instead of taking the 8 of beside.
    EXPECT_EQ(low.OrderInLayer(), 9);
}

}
