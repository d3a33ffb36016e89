#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/account/AccountPicture.h"

namespace QUELVOAPI::Models::QUELVO_ID {
struct Account;
}

namespace Wirecat::QuelvoID {

// An account in the list: a press plays with it, the small key removes it from the device.
class AccountButton : public Component {
public:
    using Account = QUELVOAPI::Models::QUELVO_ID::Account;
    // A new entry at the list's end, whose buttons do nothing yet.
    static AccountButton& Add(const Account& account, bool isActive, GameObject* list);

    Ref<Label> login, data;
    Ref<AccountPicture> avatar;
    // Marks the one with which the game is played.
    Ref<GameObject> activeBorder;
    Ref<Button> selectButton, removeButton;

    static void Members(auto& type) {
        type.Field("login", &AccountButton::login)
            .Field("data", &AccountButton::data)
            .Field("avatar", &AccountButton::avatar)
            .Field("activeBorder", &AccountButton::activeBorder)
            .Field("selectButton", &AccountButton::selectButton)
            .Field("removeButton", &AccountButton::removeButton);
    }
};

}
