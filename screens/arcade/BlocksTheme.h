#pragma once

#include "engine/objects/Component.h"
#include "engine/values/Geometry.h"
#include "screens/arcade/BlocksSettings.h"

namespace Wirecat {

// A time of the year on the screen of the falling blocks: its picture, and the colours of the signs on it. The layout lists them.
class BlocksTheme : public Component {
public:
    BlocksSettings::ThemeType type = BlocksSettings::ThemeType::Default;
    std::string screen;
    Color panelBackgroundColor, panelLabelTextColor;

    static void Members(auto& type) {
        type.Field("type", &BlocksTheme::type)
            .Field("screen", &BlocksTheme::screen)
            .Field("panelBackgroundColor", &BlocksTheme::panelBackgroundColor)
            .Field("panelLabelTextColor", &BlocksTheme::panelLabelTextColor);
    }
};

}
