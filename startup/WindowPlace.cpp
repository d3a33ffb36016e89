/*
 * Stores the window's size and state under one settings key: Load fills a default WindowPlace from
 * the stored JSON, and Keep starts from that stored place and overwrites what the screen reports.
 */
#include "startup/WindowPlace.h"

#include "backend/core/Device.h"
#include "engine/data/Json.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Wirecat {

using QUELVOAPI::Device;

namespace {

constexpr const char* PlaceKey = "Window";

}

WindowPlace WindowPlace::Load() {
    WindowPlace place;
    FromJson(Device::Settings->Get(PlaceKey), place);
    return place;
}

void WindowPlace::Keep(const Screen& screen) {
    WindowPlace place = Load();
    place.IsFullScreen = screen.IsFullScreen();
    place.IsMaximized = screen.IsMaximized();
    // While maximized, the size that Load returned is written back unchanged.
    if (!place.IsMaximized) {
        const Vec2 size = screen.WindowSize();
        place.Width = static_cast<int>(size.X);
        place.Height = static_cast<int>(size.Y);
    }
    try {
        Device::Settings->Set(PlaceKey, ToJson(place));
    } catch (const Exception& error) { Log::Error("The window's place can't be kept: " + error.Message()); }
}

}
