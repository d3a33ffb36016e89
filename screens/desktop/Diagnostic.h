/*
 * Adds to the one-key program three marks, one for each trouble that its check can find.
 */
#pragma once

#include "screens/desktop/CareProgram.h"

namespace Wirecat {

// Says what the computer suffers from. Other programs help.
class Diagnostic : public CareProgram {
public:
    static void Members(auto& type) {
        // Without this call the button, texts and bar of CareProgram would not be listed for this
        // type.
        CareProgram::Members(type);
        type.Field("cache", &Diagnostic::cache).Field("virus", &Diagnostic::virus).Field("driver", &Diagnostic::driver);
    }

protected:
    void ShowStart() override;
    Routine Act() override;

private:
    void ShowMarks(bool hasCache, bool hasVirus, bool lacksDrivers) const;

    Ref<GameObject> cache, virus, driver;
};

}
