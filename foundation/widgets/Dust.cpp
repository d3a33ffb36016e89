#include "foundation/widgets/Dust.h"

#include "engine/motion/Tween.h"
#include "engine/world/Sprite.h"

namespace Wirecat {

namespace {

constexpr float Seconds = 0.45f;
// How far a cloud drifts away from the middle, and how high it rises.
constexpr float Drift = 34, Rise = -26;
// Where they begin, as parts of the thing's size.
constexpr float FromMiddle = 0.42f, Foot = 0.95f;

}

void Dust::Puff(GameObject* parent, const Rect& thing) {
    for (const float side : {-1.0f, 0.0f, 1.0f}) {
        GameObject* cloud = GameObject::Create("Dust", parent);
        auto* sprite = cloud->AddComponent<Sprite>();
        sprite->SetName("bench-dust");
        const Vec2 from = thing.Position() + thing.Size() * Vec2{0.5f + side * FromMiddle, Foot};
        cloud->Transform.SetPosition(from);
        cloud->Transform.SetScale({0.5f, 0.5f});
        Tween::Move(cloud, from + Vec2{side * Drift, Rise}, Seconds);
        Tween::Scale(cloud, 1.3f, Seconds);
        Tween::To(sprite, &Sprite::Alpha, &Sprite::SetAlpha, 0, Seconds).OnComplete([cloud = Ref(cloud)] { cloud->Destroy(); });
    }
}

}
