/*
 * Collects the touches of all direct touch devices from SDL at the moment of the call, in the
 * root's units.
 */
#include "engine/world/Fingers.h"

#include "engine/objects/World.h"

#include <SDL.h>

namespace Engine {

std::vector<Vec2> FingersOnScreen() {
    std::vector<Vec2> fingers;
    for (int device = 0; device < SDL_GetNumTouchDevices(); device++) {
        const SDL_TouchID touch = SDL_GetTouchDevice(device);
        // A touchpad's fingers point to nothing.
        if (SDL_GetTouchDeviceType(touch) != SDL_TOUCH_DEVICE_DIRECT) continue;
        for (int i = 0; i < SDL_GetNumTouchFingers(touch); i++) {
            // SDL gives places from 0 to 1, so 0.5 across a width of 1000 becomes 500.
            if (const SDL_Finger* finger = SDL_GetTouchFinger(touch, i)) fingers.push_back(Vec2{finger->x, finger->y} * World::Size());
        }
    }
    return fingers;
}

}
