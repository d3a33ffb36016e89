#pragma once

#include "engine/motion/Tween.h"
#include "engine/time/Routine.h"
#include "engine/values/Random.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"
#include "screens/rooms/RendererVisibilityChange.h"

namespace Wirecat {

// The city round the rooms. Now and then somebody puts a light on or off, and whoever looks at it from above sees smoke, boats
// that drift on their ropes, and strings of lamps that breathe. While the camera is in a room, everything outside lies in the
// dusk, so that the room is the brightest thing in sight.
class CityLights : public Component {
public:
    // The colour that darkens a picture by so much: from 0 to 1.
    static Color Dusk(float part);
    // How much light is left while something in a room draws the eye.
    void SetLight(float light);

    static void Members(auto& type) {
        type.Field("near", &CityLights::_near)
            .Field("far", &CityLights::_far)
            .Field("_air", &CityLights::_air)
            .Field("_rooms", &CityLights::_rooms);
    }

protected:
    void OnStart() override;

private:
    Routine SwitchWindows();
    Routine Live();
    void MoveTo(double time);
    // Lets the dusk come or go.
    void Fall();
    void Dim();

    // The sizes of the camera at which it is darkest, and bright again.
    float _near = 12;
    float _far = 20;
    std::vector<Ref<RendererVisibilityChange>> _rooms;
    // How much of the dusk has come since a room was entered.
    float _fallen = 0;
    float _light = 1;
    Tween _falling;
    // The haze over the far end of the city, which one sees from above only.
    Ref<Sprite> _air;
    std::vector<Ref<Sprite>> _windows, _smoke, _lamps;
    struct Boat {
        Ref<GameObject> Body;
        Vec2 Place;
    };
    std::vector<Boat> _boats;
    Random _random;
};

}
