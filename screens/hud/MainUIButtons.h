#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"

namespace Wirecat {

// The main screen's keys. One that only opens a window needs no code: its layout names the window.
class MainUIButtons : public Component {
public:
    void Subscribe();

    static void Members(auto& type) {
        type.Field("_settingsBtn", &MainUIButtons::_settingsBtn)
            .Field("_buildingBtn", &MainUIButtons::_buildingBtn)
            .Field("_map", &MainUIButtons::_map)
            .Field("_home", &MainUIButtons::_home)
            .Field("_cityKeys", &MainUIButtons::_cityKeys)
            .Field("_roomKeys", &MainUIButtons::_roomKeys);
    }

private:
    // The player sees the city from above, where other keys are left: the way home, and what the city has.
    void OnZoom();

    Ref<Button> _settingsBtn, _buildingBtn, _map, _home;
    // All that belongs to the rooms, and to the city.
    std::vector<Ref<GameObject>> _roomKeys, _cityKeys;
};

}
