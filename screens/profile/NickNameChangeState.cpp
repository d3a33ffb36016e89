#include "screens/profile/NickNameChangeState.h"

#include "Core/Profile/Information.h"
#include "Core/Profile/InformationManager.h"
#include "Core/Session/UserService.h"
#include "engine/values/Text.h"

namespace Wirecat {

using Core::UserSystem::User;

void NickNameChangeState::SetActive(bool active) {
    if (active) DisplayNickName();
    ProfileState::SetActive(active);
    if (active) _nickNameIF->Focus();
}

void NickNameChangeState::SetNickName() { Core::UserService::Managers().InformationManager->SetNickName(Text::Trim(_nickNameIF->Text())); }

void NickNameChangeState::DisplayNickName() { _nickNameIF->SetText(User::Instance()->Information->NickName); }

}
