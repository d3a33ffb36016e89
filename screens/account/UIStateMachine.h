#pragma once

#include "engine/data/EnumNames.h"
#include "engine/objects/GameObject.h"
#include "engine/values/Exception.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

class QuelvoIdUIState;

// Shows one of several pages and remembers the way that led there. A page may have a machine of its own for the steps in it:
// going back then first walks through these.
class UIStateMachine : public Component {
public:
    // Another page is shown.
    Event<> OnChange;

    // The place of the page that is shown in the list of pages.
    std::size_t CurrentIndex() const;
    std::size_t Count() const { return _states.size(); }

    void SetState(std::size_t index, bool clearHistory = false);
    void SetInitialState() { SetState(0, true); }
    bool CanGoBack() const;
    void GoBack();
    void ClearHistory() { _history.clear(); }

    static void Members(auto& type) { type.Field("states", &UIStateMachine::_states); }

private:
    void Show(Ref<QuelvoIdUIState> state);

    std::vector<Ref<QuelvoIdUIState>> _states, _history;
    Ref<QuelvoIdUIState> _current;
};

// The same for pages that have names, in the order of these.
template <class T> class EnumUIStateMachine : public UIStateMachine {
public:
    void SetState(T key, bool clearHistory = false) {
        const auto index = static_cast<std::size_t>(key);
        if (index >= Count()) throw ArgumentException("State '" + NameOf(key) + "' is not registered.");
        UIStateMachine::SetState(index, clearHistory);
    }
};

enum class MainState { LogInSignUp, LogIn, SignUp, PasswordRecovery, AccountManager, AccountSelect };
enum class SignUpState { Email, VerificationCode, Password, BirthDate, Gender };
enum class PasswordRecoveryState { Email, VerificationCode, Password };
enum class AccountManagerState { Base, Settings, NickAvatar, DeleteAccount };
enum class AccountDeleteState { VerificationCode };

class MainStateMachine : public EnumUIStateMachine<MainState> {};
class SignUpStateMachine : public EnumUIStateMachine<SignUpState> {};
class PasswordRecoveryStateMachine : public EnumUIStateMachine<PasswordRecoveryState> {};
class AccountManagerStateMachine : public EnumUIStateMachine<AccountManagerState> {};
class AccountDeleteStateMachine : public EnumUIStateMachine<AccountDeleteState> {};

}
