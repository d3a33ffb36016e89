/*
 * Scales by the larger of the two ratios: a 100 by 100 object in a room of 200 by 100 gets 2, and
 * its height overhangs.
 */
#include "engine/ui/Cover.h"

namespace Engine {

void Cover::Fit() {
    const Vec2 room = Object()->Parent()->Transform.Size(), size = Object()->Transform.Size();
    const float scale = std::max(room.X / size.X, room.Y / size.Y);
    Object()->Transform.SetScale({scale, scale});
}

}
