/*
 * Runs the nickname page: it shows the current name ready for overwriting, and hands the trimmed
 * input to the InformationManager when the page is finished. Submitting the field goes through the
 * handler's FinishPage, as the back button does.
 */
#include "screens/profile/NickNameChangeState.h"

#include "Core/Profile/Information.h"
#include "Core/Profile/InformationManager.h"
#include "Core/Profile/ShownName.h"
#include "Core/Session/UserService.h"
#include "engine/values/Text.h"
#include "screens/profile/ProfilePanelHandler.h"

namespace Wirecat {

using Core::UserSystem::User;

void NickNameChangeState::SetActive(bool active) {
    // The name is filled in before the page appears, but focus and selection wait until it is
    // active.
    if (active) DisplayNickName();
    ProfileState::SetActive(active);
    if (!active) return;
    _nickNameIF->Focus();
    _nickNameIF->SelectAll();
}

void NickNameChangeState::OnCreate() {
    _nickNameIF->OnSubmit.Add(this, [this] { Object()->GetComponentInParents<ProfilePanelHandler>()->FinishPage(); });
}

// Here isTaken means that the name was accepted. On false the handler stays on this page, and the
// field gets the focus back for another try.
bool NickNameChangeState::Finish() {
    const bool isTaken = Core::UserService::Managers().InformationManager->SetNickName(Text::Trim(_nickNameIF->Text()));
    if (!isTaken) _nickNameIF->Focus();
    return isTaken;
}

void NickNameChangeState::DisplayNickName() { _nickNameIF->SetText(Core::UserSystem::ShownName(User::Instance->Information->NickName)); }

}
