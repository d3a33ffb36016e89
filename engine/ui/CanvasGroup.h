#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// Fades an object with all that hangs on it, and decides for all of them whether they can be pressed.
class CanvasGroup : public Component {
public:
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);
    // Whether the buttons in it work. They stop the pointer all the same.
    bool Interactable = true;
    // Without this the pointer goes through to what lies below.
    bool BlocksPointer = true;

    // Whether all groups that an object hangs on let its controls work.
    static bool LetsWork(const GameObject& object);
    // Whether none of them has faded away.
    static bool Shows(const GameObject& object);

    static void Members(auto& type) {
        type.Property("alpha", &CanvasGroup::Alpha, &CanvasGroup::SetAlpha)
            .Field("interactable", &CanvasGroup::Interactable)
            .Field("blocksPointer", &CanvasGroup::BlocksPointer);
    }

protected:
    bool ComesFirst() const override { return true; }
    void OnDraw(Painter& painter) override;
    void OnDrawn(Painter& painter) override;
    bool LetsPointerIn(Vec2) const override { return BlocksPointer; }

private:
    float _alpha = 1;
};

// Shows of what hangs on an object only the part inside its rectangle, and lets the pointer through to it only there.
class RectMask : public Component {
public:
    static void Members(auto&) {}

protected:
    bool ComesFirst() const override { return true; }
    void OnDraw(Painter& painter) override;
    void OnDrawn(Painter& painter) override;
    bool LetsPointerIn(Vec2 point) const override;
};

}
