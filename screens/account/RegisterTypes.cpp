/*
 * Registers the component types of the account screens with the layout system, so that layouts can
 * use them. It covers the service, the window, its state machines, the pages and the smaller
 * controls in them. A new component for these screens needs its include and its own line here.
 * Fields are not listed here: classes such as QuelvoID2 name theirs in a static Members function.
 */
#include "screens/account/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/account/AccountButton.h"
#include "screens/account/AccountPicture.h"
#include "screens/account/AccountState.h"
#include "screens/account/BaseState.h"
#include "screens/account/DatePicker.h"
#include "screens/account/DeleteAccount.h"
#include "screens/account/LogIn.h"
#include "screens/account/NewPassword.h"
#include "screens/account/PasswordField.h"
#include "screens/account/PasswordRecovery.h"
#include "screens/account/PickerWheel.h"
#include "screens/account/QUELVOIDController.h"
#include "screens/account/QUELVOIDService.h"
#include "screens/account/QuelvoID2.h"
#include "screens/account/QuelvoIDEditAccount.h"
#include "screens/account/QuelvoIDSettings.h"
#include "screens/account/QuelvoIdUIState.h"
#include "screens/account/SignUp.h"
#include "screens/account/SwitchAccount.h"
#include "screens/account/UIStateMachine.h"
#include "screens/account/VerificationCodeFields.h"

namespace Wirecat {

void RegisterAccountTypes() {
    using namespace QuelvoID;
    Layout::Register<QUELVOIDService>();
    Layout::Register<QuelvoID2>();
    Layout::Register<QUELVOIDController>();
    // Each machine is a type of its own, because code looks them up by type: SignUp asks for
    // SignUpStateMachine, and the settings page searches its parents for
    // AccountManagerStateMachine.
    Layout::Register<MainStateMachine>();
    Layout::Register<SignUpStateMachine>();
    Layout::Register<PasswordRecoveryStateMachine>();
    Layout::Register<AccountManagerStateMachine>();
    Layout::Register<AccountDeleteStateMachine>();
    // Registered beside the pages derived from it. OnEnter has an empty default, so it can also
    // serve as a page that needs no code of its own.
    Layout::Register<QuelvoIdUIState>();
    Layout::Register<BaseState>();
    Layout::Register<LogIn>();
    Layout::Register<SignUp>();
    Layout::Register<PasswordRecovery>();
    Layout::Register<AccountState>();
    Layout::Register<QuelvoIDSettings>();
    Layout::Register<QuelvoIDEditAccount>();
    Layout::Register<DeleteAccount>();
    Layout::Register<SwitchAccount>();
    Layout::Register<AccountButton>();
    Layout::Register<AccountPicture>();
    Layout::Register<PasswordField>();
    Layout::Register<NewPassword>();
    Layout::Register<VerificationCodeFields>();
    Layout::Register<PickerWheel>();
    Layout::Register<DatePicker>();
}

}
