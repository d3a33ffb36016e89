#include "screens/RegisterTypes.h"

#include "Core/Outside.h"
#include "engine/scene/Layout.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/account/AccountButton.h"
#include "screens/account/AccountState.h"
#include "screens/account/BaseState.h"
#include "screens/account/DeleteAccount.h"
#include "screens/account/LogIn.h"
#include "screens/account/PasswordRecovery.h"
#include "screens/account/QUELVOIDService.h"
#include "screens/account/QuelvoID2.h"
#include "screens/account/QuelvoIDEditAccount.h"
#include "screens/account/QuelvoIDSettings.h"
#include "screens/account/SignUp.h"
#include "screens/account/SwitchAccount.h"
#include "screens/hud/CurrencyUI.h"
#include "screens/hud/MainUIButtons.h"
#include "screens/hud/MainUIRegistryObject.h"
#include "screens/hud/OrderStarsView.h"
#include "screens/hud/Rewards.h"
#include "screens/hud/RewardsController.h"
#include "screens/items/RegisterTypes.h"
#include "screens/map/RegisterTypes.h"
#include "screens/profile/ElementSelectorsScroll.h"
#include "screens/profile/MainState.h"
#include "screens/profile/NickNameChangeState.h"
#include "screens/profile/PictureChangeState.h"
#include "screens/profile/ProfilePanelHandler.h"
#include "screens/profile/RoundPicture.h"
#include "screens/reputation/LVLUpHWButton.h"
#include "screens/reputation/LightRays.h"
#include "screens/reputation/LockedBuildingPOPUP.h"
#include "screens/reputation/Reputation.h"
#include "screens/reputation/ReputationPanel.h"
#include "screens/rooms/RegisterTypes.h"
#include "screens/settings/BugReportPanel.h"
#include "screens/settings/CreditsPanel.h"
#include "screens/settings/LanguageSelector.h"
#include "screens/settings/LinkButton.h"
#include "screens/settings/MainSettingsPanel.h"
#include "screens/settings/SettingsController.h"

namespace Wirecat {

void RegisterScreenTypes() {
    Core::Outside::ShowToast = &ExceptionPanel::SpawnPanel;

    Layout::Register<LinkButton>();
    Layout::RegisterShorthand("link", "LinkButton");
    Layout::Register<SettingsController>();
    Layout::Register<LanguageSelector>();
    Layout::Register<BugReportPanel>();
    Layout::Register<CreditsPanel>();
    Layout::Register<MainSettingsPanel>();

    RegisterMapTypes();
    RegisterRoomsTypes();
    RegisterItemTypes();

    Layout::Register<MainUIController>();
    Layout::Register<MainUIButtons>();
    Layout::Register<MainUIRegistryObject>();
    Layout::Register<CurrencyUI>();
    Layout::Register<OrderStarsView>();
    Layout::Register<Rewards>();
    Layout::Register<RewardsController>();
    Layout::Register<Reputation>();
    Layout::Register<ReputationPopUp>();
    Layout::Register<ReputationPanel>();
    Layout::Register<LVLUpHWButton>();
    Layout::Register<LightRays>();
    Layout::Register<LockedBuildingPOPUP>();
    Layout::Register<ProfilePanelHandler>();
    Layout::Register<MainState>();
    Layout::Register<NickNameChangeState>();
    Layout::Register<PictureChangeState>();
    Layout::Register<ElementSelectorsScroll>();
    Layout::Register<ElementSelector>();
    Layout::Register<ProfilePictureView>();
    Layout::Register<RoundPicture>();

    using namespace QuelvoID;
    Layout::Register<QUELVOIDService>();
    Layout::Register<QuelvoID2>();
    Layout::Register<MainStateMachine>();
    Layout::Register<SignUpStateMachine>();
    Layout::Register<PasswordRecoveryStateMachine>();
    Layout::Register<AccountManagerStateMachine>();
    Layout::Register<AccountDeleteStateMachine>();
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
