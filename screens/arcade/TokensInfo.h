#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Tells what the tokens of the arcade are good for, and where they come from.
class TokensInfo : public CBehaviour {
public:
    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) { type.Field("closeBtn", &TokensInfo::closeBtn); }

protected:
    void OnStart() override {
        StartAnim();
        closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    }

private:
    Ref<Button> closeBtn;
};

}
