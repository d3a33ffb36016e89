#pragma once

#include "engine/objects/GameObject.h"
#include "engine/time/Clock.h"
#include "foundation/Names.h"

namespace Wirecat {

// Makes Return press the button beside it, the one that stands out on its window: <Key name="Accept" component="PressedByReturn"/>.
// Only a press that began when the button could be seen for a moment and worked counts, so that the Return that opened a question doesn't
// answer it too, nor does a hasty second one. What costs gems or money, or can't be undone, does without it.
class PressedByReturn : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnEnable() override { _seenSince = Clock::Now(); }
    void OnStart() override;
    void OnUpdate() override;

private:
    bool IsMeant() const;

    double _seenSince = 0;
    // The player has let go of Return since the button is there.
    bool _isReady = false;
};

}
