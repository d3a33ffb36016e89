#pragma once

#include "engine/ui/TextField.h"
#include "screens/profile/ProfileState.h"

namespace Wirecat {

// The page on which the player chooses another nickname. It counts when they leave the field, if it is one.
class NickNameChangeState : public ProfileState {
public:
    void SetActive(bool active) override;
    void SetNickName();
    void DisplayNickName();

    static void Members(auto& type) {
        ProfileState::Members(type);
        type.Field("_nickNameIF", &NickNameChangeState::_nickNameIF);
    }

protected:
    void OnCreate() override { _nickNameIF->OnEndEdit.Add(this, &NickNameChangeState::SetNickName); }

private:
    Ref<TextField> _nickNameIF;
};

}
