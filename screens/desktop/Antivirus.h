#pragma once

#include "screens/desktop/CareProgram.h"

namespace Wirecat {

// Looks for viruses on the computer, and removes them when the player says so.
class Antivirus : public CareProgram {
public:
    static void Members(auto& type) {
        CareProgram::Members(type);
        type.Field("_pest", &Antivirus::_pest).Field("_shield", &Antivirus::_shield);
    }

protected:
    void ShowStart() override;
    Routine Act() override { return needFix ? Fix() : Scan(); }

private:
    Routine Scan();
    Routine Fix();
    void ShowPest(bool isFound) const;

    Ref<GameObject> _pest, _shield;
    bool needFix = false;
};

}
