/*
 * Declares the page on which a player picks, removes or adds an account; its rows are made in
 * code, while the keys and the scroll view are fields.
 */
#pragma once

#include "backend/models/quelvo_id/Account.h"
#include "engine/ui/ScrollView.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// All accounts that have signed in on this device.
class SwitchAccount : public QuelvoIdUIState {
public:
    static void Members(auto& type) {
        type.Field("accountsPlace", &SwitchAccount::accountsPlace)
            .Field("_signInSignUpButton", &SwitchAccount::_signInSignUpButton)
            .Field("_backButton", &SwitchAccount::_backButton);
    }

protected:
    void OnCreate() override;
    // Must bear being called again while the page is shown, as a removal does that.
    void OnEnter() override;

private:
    using Account = QUELVOAPI::Models::QUELVO_ID::Account;
    void AddAccount(const Account& account, bool isActive);
    // Goes straight to SwitchTo when nobody is signed in.
    void AskToSwitch(const Account& account);
    void AskToRemove(const Account& account);
    void SwitchTo(const Account& account);

    Ref<ScrollView> accountsPlace;
    Ref<Button> _signInSignUpButton, _backButton;
};

}
