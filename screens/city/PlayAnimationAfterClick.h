#pragma once

#include "engine/motion/Animation.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

// Something in the world that moves when it is tapped, perhaps with a sound, and must have come to rest before it does so again.
class PlayAnimationAfterClick : public Component {
public:
    static void Members(auto& type) {
        type.Field("playClip", &PlayAnimationAfterClick::_clip).Field("voice", &PlayAnimationAfterClick::_voice);
    }

protected:
    void OnCreate() override {
        GetComponent<Collider>()->OnClick.Add(this, [this] {
            auto* animation = GetComponent<Animation>();
            if (animation->IsPlaying()) return;
            animation->Play(_clip);
            if (!_voice.empty()) AudioService::PlaySound(_voice);
        });
    }

private:
    std::string _clip, _voice;
};

}
