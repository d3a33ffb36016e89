#pragma once

#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// What can be done with the active account as a whole: leave it for another one, log out, delete it.
class QuelvoIDSettings : public QuelvoIdUIState {
public:
    static void Members(auto& type) {
        type.Field("backBtn", &QuelvoIDSettings::backBtn)
            .Field("switchBtn", &QuelvoIDSettings::switchBtn)
            .Field("logOutBtn", &QuelvoIDSettings::logOutBtn)
            .Field("deleteBtn", &QuelvoIDSettings::deleteBtn);
    }

protected:
    void OnCreate() override;

private:
    void AskToLogOut();
    void AskToDelete();
    void RequestDeletion();

    Ref<Button> backBtn, switchBtn, logOutBtn, deleteBtn;
};

}
