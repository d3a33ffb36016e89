#pragma once

#include "screens/desktop/CareProgram.h"

namespace Wirecat {

// Installs the drivers, for one kind of part after the other.
class DriverPack : public CareProgram {
public:
    static void Members(auto& type) { CareProgram::Members(type); }

protected:
    void OnOpen() override;
    void ShowStart() override;
    Routine Act() override;

private:
    bool _isInstalling = false;
};

}
