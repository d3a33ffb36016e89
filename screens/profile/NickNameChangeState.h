#pragma once

#include "engine/ui/TextField.h"
#include "screens/profile/ProfileState.h"

namespace Wirecat {

// The page on which the player chooses another nickname. It counts with Return or the page's key, if it is one; whoever leaves in
// another way keeps the old one.
class NickNameChangeState : public ProfileState {
public:
    void SetActive(bool active) override;
    bool Finish() override;
    void DisplayNickName();

    static void Members(auto& type) {
        ProfileState::Members(type);
        type.Field("_nickNameIF", &NickNameChangeState::_nickNameIF);
    }

protected:
    void OnCreate() override;

private:
    Ref<TextField> _nickNameIF;
};

}
