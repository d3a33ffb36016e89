#pragma once

#include "engine/draw/Picture.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// The direction in which a picture grows that is filled by parts.
enum class FillDirection { Right, Left, Up, Down, Clockwise };

// A picture over the object's rectangle. A widget's picture stretches between its borders; others are stretched as a whole,
// or keep their form.
class Image : public Graphic {
public:
    const std::string& Sprite() const { return _sprite; }
    void SetSprite(const std::string& name);
    // The part that is shown, from 0 to 1.
    float Fill() const { return _fill; }
    void SetFill(float fill);
    // How far its upper edge is pressed in.
    void SetTopInset(float inset);
    FillDirection Direction = FillDirection::Right;
    // Fits into the rectangle instead of filling it.
    bool KeepAspect = false;
    // Makes a widget's borders larger or smaller.
    float BorderScale = 1;

    // Makes the object as large as the picture, and hangs it by the picture's pivot.
    void UseNativeSize();
    std::optional<Vec2> PreferredSize(Vec2) const override;

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Property("sprite", &Image::Sprite, &Image::SetSprite)
            .Property("fill", &Image::Fill, &Image::SetFill)
            .Field("direction", &Image::Direction)
            .Field("keepAspect", &Image::KeepAspect)
            .Field("borderScale", &Image::BorderScale);
    }

protected:
    void OnDraw(Painter& painter) override;

private:
    const Picture& Drawn() const;
    void DrawFilled(const Picture& picture, const Rect& place);

    std::string _sprite;
    mutable const Picture* _picture = nullptr;
    float _fill = 1;
    float _topInset = 0;
};

// A colour that passes into another, from left to right or from top to bottom.
class Gradient : public Graphic {
public:
    Color To;
    bool IsVertical = false;

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Field("to", &Gradient::To).Field("vertical", &Gradient::IsVertical);
    }

protected:
    void OnDraw(Painter& painter) override;
};

}
