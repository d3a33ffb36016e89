#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/ui/Popup.h"
#include "screens/account/UIStateMachine.h"

namespace QUELVOAPI::Models::QUELVO_ID {
struct Account;
}

namespace Wirecat {

namespace QuelvoID {
class LogIn;
class SignUp;
}

// The account window. It opens on the page that the player needs: to save a guest's progress, to sign in again, or to look
// after the accounts that this device knows. When the active account leaves the device, the game starts anew, or another one
// has to be chosen first.
class QuelvoID2 : public CBehaviour {
public:
    static inline Ref<QuelvoID2> Instance;

    // There is one at a time. `problem` is why the player could not be signed in at the start.
    static QuelvoID2* Open(bool canBeClosed, std::exception_ptr problem = {});
    // On another page than the usual one, to which the way back leads.
    static void OpenOn(QuelvoID::MainState page);
    void SetCloseAvailability(bool canBeClosed);

    QuelvoID::MainStateMachine& Pages() const { return *_mainStateMachine; }
    QuelvoID::LogIn& LogInPage() const;
    // It takes neither presses nor keys then, and stays until the answer is there.
    void SetBusy(bool isBusy);

    // A question with a key that warns, for what can't be undone.
    static Popup AskToLose(const std::string& question, const std::string& details);
    // Starts the session anew, with the account that is active now.
    static void Restart();
    // The name that the player has chosen, else their address, and what else there is to say of the account. A guest has no address.
    static std::string NameOf(const QUELVOAPI::Models::QUELVO_ID::Account& account);
    static std::string NoteOf(const QUELVOAPI::Models::QUELVO_ID::Account& account);

    static void Members(auto& type) {
        type.Field("_mainStateMachine", &QuelvoID2::_mainStateMachine)
            .Field("logIn", &QuelvoID2::logIn)
            .Field("signUp", &QuelvoID2::signUp)
            .Field("closeBtn", &QuelvoID2::closeBtn)
            .Field("closeOverlayBtn", &QuelvoID2::closeOverlayBtn)
            .Field("_uiBlocker", &QuelvoID2::_uiBlocker);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void Close();
    void ShowFirstPage();
    void ShowProblem();
    void ChooseAccount();
    void OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account);

    Ref<QuelvoID::MainStateMachine> _mainStateMachine;
    Ref<QuelvoID::LogIn> logIn;
    Ref<QuelvoID::SignUp> signUp;
    Ref<Button> closeBtn, closeOverlayBtn;
    Ref<CanvasGroup> _uiBlocker;
    std::exception_ptr _quelvoIDException;
    std::optional<QuelvoID::MainState> _wantedPage;
};

}
