#pragma once

#include "engine/motion/Animation.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// Something in the world that moves when it is tapped, and must have come to rest before it does so again.
class PlayAnimationAfterClick : public Component {
public:
    static void Members(auto& type) { type.Field("playClip", &PlayAnimationAfterClick::_clip); }

protected:
    void OnCreate() override {
        GetComponent<Collider>()->OnClick.Add(this, [this] {
            auto* animation = GetComponent<Animation>();
            if (!animation->IsPlaying()) animation->Play(_clip);
        });
    }

private:
    std::string _clip;
};

}
