#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The first scene's only work: prepares the process and hands over to the loading scene.
class BaseSceneController : public CBehaviour {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;
};

}
