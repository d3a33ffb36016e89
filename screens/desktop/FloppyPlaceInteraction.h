#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A floppy that lies about until somebody picks it up. Each shows up when the one before it in the story has been found.
class FloppyPlaceInteraction : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("_floppyId", &FloppyPlaceInteraction::_floppyId); }

protected:
    void OnCreate() override;

private:
    void Refresh();
    void PickUp();

    std::string _floppyId;
};

}
