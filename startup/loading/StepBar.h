#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Names.h"

namespace Wirecat {

// A bar of equal blocks that light up one after the other.
class StepBar : public Graphic {
public:
    static constexpr int Steps = 27;

    float Fill() const { return _fill; }
    void SetFill(float fill);

    static void Members(auto& type) { type.Property("fill", &StepBar::Fill, &StepBar::SetFill); }

protected:
    void OnDraw(Painter& painter) override;

private:
    float _fill = 0;
};

}
