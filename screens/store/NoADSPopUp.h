#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Says once a day that one can do without films between orders, and leads to the page that sells that.
class NoADSPopUp : public CBehaviour {
public:
    // For those who still see ads, and haven't been asked today. Says whether it opened.
    static bool Open();

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) { type.Field("declineBtn", &NoADSPopUp::declineBtn).Field("storeBtn", &NoADSPopUp::_storeBtn); }

protected:
    void OnStart() override;

private:
    void Close();

    Ref<Button> declineBtn, _storeBtn;
};

}
