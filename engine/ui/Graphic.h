#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// What can be seen on an object: the base of pictures and texts. It stops the pointer unless it is told not to.
class Graphic : public Component {
public:
    Color Tint() const { return _tint; }
    void SetTint(Color tint);
    float Alpha() const { return static_cast<float>(_tint.A) / 255; }
    void SetAlpha(float alpha) { SetTint(_tint.WithAlpha(alpha)); }
    bool BlocksPointer = true;

    static void Members(auto& type) {
        type.Property("color", &Graphic::Tint, &Graphic::SetTint).Field("blocksPointer", &Graphic::BlocksPointer);
    }

protected:
    bool IsHit(Vec2 point) const override;
    // Whether any of a rectangle of the object's own space, and of the shadow around it, can be seen.
    bool IsInSight(const Painter& painter, const Rect& own) const;

private:
    Color _tint;
};

}
