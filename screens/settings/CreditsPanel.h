#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A page of text over another window: who has made the game, or one of its short papers.
class CreditsPanel : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("_backButton", &CreditsPanel::_backButton); }

protected:
    void OnStart() override {
        StartAnim();
        _backButton->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    }

private:
    Ref<Button> _backButton;
};

}
