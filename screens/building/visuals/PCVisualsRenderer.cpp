/*
 * Lets a VisualPCBuilder build the computer as a tree of sprites, scales that tree to the
 * rectangle, and draws the sprites itself in OnDraw. OnCreate must have run before RenderComputer,
 * because it makes the builder and its stand.
 */
#include "screens/building/visuals/PCVisualsRenderer.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"

namespace Wirecat {

namespace {

// The room that the largest case takes, with what stands on its lid. The zero is its far left foot.
constexpr Rect View{-160, -940, 1110, 1110};

}

void PCVisualsRenderer::OnCreate() {
    _builder = GameObject::Create("Computer", Object())->AddComponent<VisualPCBuilder>();
    _builder->SetCaseParent(GameObject::Create("Stand", _builder->Object()));
}

void PCVisualsRenderer::RenderComputer(std::shared_ptr<const Core::ComputerSystem::Computer> computer) {
    _builder->SetPC(std::move(computer), true);
    Fit();
    World::RequestDraw();
}

// Puts the centre of View on the centre of the rectangle. For 555 by 800 the scale is 555 / 1110 =
// 0.5, View's centre (395, -385) shrinks to (197.5, -192.5), and the position becomes (80, 592.5).
void PCVisualsRenderer::Fit() const {
    const Vec2 size = Object()->Transform.Size();
    const float scale = std::min(size.X, size.Y) / View.Width;
    Transform& place = _builder->Object()->Transform;
    place.SetScale({scale, scale});
    place.SetPosition(size / 2 - View.Center() * scale);
}

void PCVisualsRenderer::OnDraw(Painter&) {
    std::vector<const Sprite*> pictures;
    for (const Sprite* sprite : Object()->GetComponentsInChildren<Sprite>()) {
        // Sprites that only make a group show no picture, and the loop below dereferences Shown()
        // unchecked.
        if (sprite->Shown()) pictures.push_back(sprite);
    }
    // Stable, so sprites of equal order stay in the sequence in which they were collected.
    std::ranges::stable_sort(pictures, {}, &Sprite::WholeOrder);
    for (const Sprite* sprite : pictures) {
        const Color tint = sprite->WholeTint() * Tint();
        if (tint.A > 0) Canvas::Instance->DrawSprite(*sprite->Shown(), sprite->Object()->Transform.ToRoot(), tint);
    }
}

}
