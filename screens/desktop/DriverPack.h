#pragma once

#include "screens/desktop/CareProgram.h"

namespace Wirecat {

// Installs the drivers, for one kind of part after the other.
class DriverPack : public CareProgram {
public:
    static void Members(auto& type) {
        CareProgram::Members(type);
        type.Field("componentImage", &DriverPack::componentImage).Field("_tool", &DriverPack::_tool);
    }

protected:
    void OnOpen() override;
    void ShowStart() override;
    Routine Act() override;

private:
    void ShowTool(bool isShown) const;

    // A part whose drivers are installed stands in the place of the tool.
    Ref<Image> componentImage;
    Ref<GameObject> _tool;
    bool _isInstalling = false;
};

}
