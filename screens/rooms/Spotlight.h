#pragma once

#include "engine/motion/Tween.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"
#include "screens/city/CityLights.h"

namespace Wirecat {

// Dims the whole main scene but for a few things in it, so that they draw the eye. It lies on the scene's camera.
class Spotlight : public Component {
public:
    // Null when the loaded scene has none.
    static inline Ref<Spotlight> Instance;

    // Leaves these, with all that hangs on them, in the light. All else keeps so much of it, from 0 to 1.
    void LightOnly(std::vector<Ref<GameObject>> lit, float rest);
    // All is as bright as ever.
    void End();

    static void Members(auto& type) { type.Field("_rooms", &Spotlight::_rooms).Field("_city", &Spotlight::_city); }

protected:
    void OnCreate() override { Instance = this; }

private:
    void FadeTo(float rest);
    void Shine(float rest);

    // What stands in the rooms hangs on these.
    std::vector<Ref<Sprite>> _rooms;
    Ref<CityLights> _city;
    std::vector<Ref<GameObject>> _lit;
    // How bright all else is now.
    float _rest = 1;
    Tween _fading;
};

}
