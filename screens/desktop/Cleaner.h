#pragma once

#include "screens/desktop/CareProgram.h"

namespace Wirecat {

// Finds what programs have left on the drives, and clears it away.
class Cleaner : public CareProgram {
public:
    static void Members(auto& type) { CareProgram::Members(type); }

protected:
    void ShowStart() override;
    Routine Act() override { return _hasFound ? Clear() : Scan(); }

private:
    Routine Scan();
    Routine Clear();

    bool _hasFound = false;
};

}
