/*
 * Draws a fill fraction as a row of equally wide blocks, lit from the left. A changed fill asks
 * the world for a redraw, and OnDraw then works out the blocks afresh.
 */
#include "startup/loading/StepBar.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/ui/Theme.h"

namespace Wirecat {

namespace {

constexpr float Gap = 3;
constexpr float BorderScale = 0.25f;

}

void StepBar::SetFill(float fill) {
    if (_fill == fill) return;
    _fill = fill;
    World::RequestDraw();
}

void StepBar::OnDraw(Painter&) {
    Canvas& canvas = *Canvas::Instance;
    const Picture& block = canvas.Find("ui-white");
    const Vec2 size = Object()->Transform.Size();
    const float width = (size.X - Gap * (Steps - 1)) / Steps;
    // Rounds to whole blocks: half full is 0.5 * 27 = 13.5, which lights 14.
    const int lit = static_cast<int>(std::lround(_fill * Steps));
    for (int i = 0; i < lit; i++) {
        canvas.Draw(block, Object()->Transform.ToRoot(), {static_cast<float>(i) * (width + Gap), 0, width, size.Y},
                    Theme::FindColor("ginger"), BorderScale);
    }
}

}
