/*
 * Writes a nickname on a label and shrinks the text in proportion when it is too wide, down to a
 * smallest size.
 */
#include "screens/profile/NickName.h"

#include "Core/Profile/ShownName.h"
#include "engine/objects/GameObject.h"
#include "engine/text/RichText.h"

namespace Wirecat {

namespace {

constexpr float SmallestSize = 24;

}

void ShowNickName(Label& label, const std::string& nickName, float largestSize) {
    label.SetText(EscapeTags(Core::UserSystem::ShownName(nickName)));
    TextStyle style = label.Style();
    style.Size = largestSize;
    // Measured at the largest size, whatever size an earlier name left on the label.
    label.SetStyle(style);
    const float width = label.PreferredSize({std::numeric_limits<float>::infinity(), 0})->X, room = label.Object()->Transform.Size().X;
    if (width <= room) return;
    // From 38, a width of 250 in a room of 200 gives 30.4, so 30. A width of 400 gives 19, which
    // is raised to 24, and the name then still exceeds the room.
    style.Size = std::max(SmallestSize, std::floor(largestSize * room / width));
    label.SetStyle(style);
}

}
