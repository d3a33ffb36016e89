#pragma once

#include "engine/app/Screen.h"
#include "foundation/Names.h"

namespace Wirecat {

// How the player left the window. It comes back like that, in as far as the desktop has room for it.
struct WindowPlace {
    // Of the window when it is neither maximised nor fills the screen.
    int Width = 1600;
    int Height = 900;
    bool IsMaximized = false;
    bool IsFullScreen = false;

    static WindowPlace Load();
    static void Keep(const Screen& screen);

    static void Members(auto& type) {
        type.Field("width", &WindowPlace::Width)
            .Field("height", &WindowPlace::Height)
            .Field("isMaximized", &WindowPlace::IsMaximized)
            .Field("isFullScreen", &WindowPlace::IsFullScreen);
    }
};

}
