#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A floppy that waits somewhere until somebody picks it up. The first one does from the beginning, under the rug. The others can be
// found as soon as a quest tells of them.
class FloppyPlaceInteraction : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("_floppyId", &FloppyPlaceInteraction::_floppyId)
            .Field("_questId", &FloppyPlaceInteraction::_questId)
            .Field("_lifted", &FloppyPlaceInteraction::_lifted);
    }

protected:
    void OnCreate() override;

private:
    void Refresh();
    void Press();
    // Turns the corner of the rug over for a moment.
    Routine Lift();
    // That it was found.
    void Celebrate() const;

    std::string _floppyId;
    // Empty for one that needs none.
    std::string _questId;
    // What is seen while the rug's corner is up; null for a floppy that lies openly.
    Ref<GameObject> _lifted;
};

}
