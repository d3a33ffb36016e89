#pragma once

#include "engine/motion/Animation.h"
#include "foundation/Names.h"

namespace Wirecat {

// Moves a part into its slot and out of it, by the clips for that.
class ItemActionsAnimation : public Component {
public:
    // The part sits, or is gone from sight. Neither is called when the way there was skipped.
    void Insert(std::function<void()> onInserted, bool skipAnimation);
    void Remove(std::function<void()> onRemoved);
    // It comes, doesn't fit and goes.
    void Refuse(std::function<void()> onJam, std::function<void()> onRemoved);

protected:
    void OnCreate() override;

private:
    Ref<Animation> _animation;
    std::function<void()> _onInserted, _onJam, _onRemoved;
};

}
