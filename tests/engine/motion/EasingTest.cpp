/*
 * Pins easing functions to sampled values: named ones are parsed from text and read at the quarter
 * points, and a curve built from keys is read at, between and beyond them.
 */
#include "engine/motion/Easing.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Easing, GoesFromStartToEndThroughKnownPoints) {
    const std::pair<const char*, std::array<float, 3>> cases[] = {
        {"linear", {0.25f, 0.5f, 0.75f}},
        {"in-quad", {0.0625f, 0.25f, 0.5625f}},
        {"out-quad", {0.4375f, 0.75f, 0.9375f}},
        {"in-out-quad", {0.125f, 0.5f, 0.875f}},
        {"in-cubic", {0.015625f, 0.125f, 0.421875f}},
        {"out-cubic", {0.578125f, 0.875f, 0.984375f}},
        {"in-out-sine", {0.146447f, 0.5f, 0.853553f}},
        {"in-back", {-0.0641366f, -0.0876975f, 0.1825903f}},
        {"out-back", {0.8174097f, 1.0876975f, 1.0641366f}},
        {"out-bounce", {0.4726563f, 0.765625f, 0.9726563f}},
        {"out-elastic", {0.9116117f, 1.015625f, 1.0055243f}},
        {"in-out-elastic", {-0.0078125f, 0.5f, 1.0078125f}},
    };
    for (const auto& [name, values] : cases) {
        const Easing easing = Easing::Parse(name).value();
        EXPECT_EQ(easing(0), 0) << name;
        EXPECT_EQ(easing(1), 1) << name;
        for (int i = 0; i < 3; i++) EXPECT_NEAR(easing(0.25f * static_cast<float>(i + 1)), values[i], 1e-5) << name << " " << i;
    }
    // Without arguments an Easing is OutQuad, and passing 1.2 makes OutBack overshoot less than it
    // does by default.
    EXPECT_EQ(Easing()(0.5f), Easing(Easing::OutQuad)(0.5f));
    EXPECT_LT(Easing(Easing::OutBack, 1.2f)(0.5f), Easing(Easing::OutBack)(0.5f));
    EXPECT_FALSE(Easing::Parse("out-quat"));
}

TEST(Easing, FollowsACurveThroughKeys) {
    const Easing pop = Curve{{{0, 0}, {0.5f, 1.2f}, {1, 1, -1, 0}}};
    EXPECT_FLOAT_EQ(pop(0.25f), 0.6f);
    EXPECT_FLOAT_EQ(pop(0.5f), 1.2f);
    // Halfway along a Hermite piece stands the mean of its ends plus its length times the
    // difference of their slopes over 8: 1.1 + 0.5 * (0 - -1) / 8. The last key's -1 is thus the
    // slope arriving at it.
    EXPECT_FLOAT_EQ(pop(0.75f), 1.1f + 0.5f / 8);
    EXPECT_FLOAT_EQ(pop(2), 1);
}
