#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// A square picture with round corners, cut smoothly: faces and what is behind them.
class RoundPicture : public Image {
public:
    static void Members(auto& type) { Image::Members(type); }

protected:
    void OnDraw(Painter& painter) override;
};

}
