#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Says that a part finds no room any more, and leads to more room. Whoever wanted to put the part there opens it:
//
//     PrefabsService::OpenUI<NotEnoughtSpace>("NotEnoughtSpace", PrefabType::Local)->Init(tryAgain, {});
class NotEnoughtSpace : public CBehaviour {
public:
    // The first is called when the player has seen to more room, the second when this is gone.
    void Init(std::function<void()> onConfirm, std::function<void()> onClose);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("actionBtn", &NotEnoughtSpace::_actionBtn).Field("closeBtn", &NotEnoughtSpace::_closeBtn);
    }

protected:
    void OnCreate() override;

private:
    void Close();

    Ref<Button> _actionBtn, _closeBtn;
    std::function<void()> _onConfirm, _onClose;
};

}
