/*
 * Checks which strokes over the area count as a swipe: each must be long, level and quick enough,
 * and mustn't follow the last too closely.
 */
#include "screens/mining/SwipeSwitchArea.h"
#include "engine/ui/UiTest.h"

namespace Wirecat {

TEST_F(UiTest, OnlyAStrokeLeadsToAnotherRig) {
    Layout::Register<SwipeSwitchArea>();
    std::string heard;
    auto* area = Build(R"(<SwipeSwitchArea name="Area"/>)")->GetComponentInChildren<SwipeSwitchArea>();
    area->OnSwipeLeft.Add([&] { heard += "left "; });
    area->OnSwipeRight.Add([&] { heard += "right "; });
    const auto stroke = [&](Vec2 way, int frames) {
        PressAt({900, 500});
        DragTo(Vec2{900, 500} + way, frames);
        Release();
        // Hands over what was heard and empties it, so each stroke is judged alone.
        return std::exchange(heard, {});
    };
    // A drift of 90 on 200 passes, 110 doesn't; 90 along is enough, 70 isn't; 50 frames are too
    // slow.
    const std::tuple<Vec2, int, const char*> strokes[] = {
        {{200, 90}, 10, "right "}, {{-90, 0}, 10, "left "}, {{70, 0}, 10, ""}, {{200, 110}, 10, ""}, {{200, 0}, 50, ""}};
    for (const auto& [way, frames, expected] : strokes) {
        EXPECT_EQ(stroke(way, frames), expected) << way.X << ", " << way.Y << " in " << frames;
        Wait(0.3);
    }
    EXPECT_EQ(stroke({200, 0}, 5), "right ");
    EXPECT_EQ(stroke({200, 0}, 5), "") << "it follows at once";
}

}
