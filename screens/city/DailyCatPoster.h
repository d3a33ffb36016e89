#pragma once

#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

// A poster that shows another cat each day on which the game is played.
class DailyCatPoster : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;
};

}
