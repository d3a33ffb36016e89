#pragma once

#include "engine/motion/Animation.h"
#include "engine/time/Routine.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

// What happens in the rooms while nobody does anything: a drop falls into its bucket, and now and then one of the cats flicks an ear,
// never two at once.
class IdleLife : public Component {
public:
    static void Members(auto& type) { type.Field("_cats", &IdleLife::_cats).Field("_drop", &IdleLife::_drop); }

protected:
    void OnStart() override;

private:
    Routine FlickEars();

    std::vector<Ref<Sprite>> _cats;
    Ref<Animation> _drop;
};

}
