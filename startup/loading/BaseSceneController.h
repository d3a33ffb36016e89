#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The first scene's only work: prepares the process, starts the analytics and remote-configuration service, and hands over
// to the loading scene, with or without it.
class BaseSceneController : public CBehaviour {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;

private:
    Routine HandOver();
};

}
