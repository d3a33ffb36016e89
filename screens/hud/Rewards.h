#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// Something that was just earned: it pops up in the middle of the screen, shows what and how much it is, and leaps to the place
// where it counts.
class Rewards : public Component {
public:
    // The colour is that of the light behind it.
    void Init(const std::string& sprite, const std::string& amount, Color color);
    // Destroys itself in the end, and only then calls back.
    void PlayAnimation(GameObject* target, std::function<void()> onComplete);

    static void Members(auto& type) {
        type.Field("icon", &Rewards::icon)
            .Field("shadow", &Rewards::shadow)
            .Field("value", &Rewards::value)
            .Field("group", &Rewards::group);
    }

private:
    Ref<Image> icon;
    Ref<Graphic> shadow;
    Ref<Label> value;
    Ref<CanvasGroup> group;
};

}
