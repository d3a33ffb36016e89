/*
 * Runs the account window from opening to closing and decides which page the player sees first.
 * Open creates the window or reuses the one in Instance and stores the sign-in problem; OnStart
 * reads that problem later to choose the page. After that the pages move through the state
 * machine, and call back here to block input or to allow closing. Losing the active account leads
 * either to a choice within the window or to a restart of the session.
 */
#include "screens/account/QuelvoID2.h"

#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/motion/Tween.h"
#include "engine/text/RichText.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/account/AccountExceptions.h"
#include "screens/account/AccountPictures.h"
#include "screens/account/LogIn.h"
#include "screens/account/SignUp.h"

namespace Wirecat {

using QUELVOAPI::QUELVO_API;
using QUELVOAPI::Models::QUELVO_ID::Account;
using QuelvoID::AccountPictures;
using QuelvoID::MainState;

namespace {

// The wheel starts to fade in after 0.4 seconds and is fully visible at 0.6, so an answer within
// 0.4 seconds never shows it.
constexpr float WheelDelay = 0.4f;
constexpr float WheelFade = 0.2f;

bool IsGuest(const Account& account) { return account.IsAnonymous(); }

}

// For a window that is already open only the closing rule and the stored problem change, as the
// first page is chosen once, in OnStart. Returns null if the window could not be opened, so
// callers have to check.
QuelvoID2* QuelvoID2::Open(bool canBeClosed, std::exception_ptr problem) {
    if (!Instance) Instance = PrefabsService::OpenUI<QuelvoID2>("QuelvoID", PrefabType::Global);
    if (!Instance) return nullptr;
    Instance->SetCloseAvailability(canBeClosed);
    Instance->_quelvoIDException = std::move(problem);
    return Instance.Get();
}

void QuelvoID2::OpenOn(MainState page) {
    if (auto* window = Open(true)) window->_wantedPage = page;
}

void QuelvoID2::OnCreate() {
    Instance = this;
    QUELVO_API::QUELVOID().OnIdChange.Add(this, &QuelvoID2::OnAccountChange);
    for (const Ref<Button>& button : {closeBtn, closeOverlayBtn}) button->OnClick.Add(this, &QuelvoID2::Close);
}

void QuelvoID2::OnStart() {
    StartAnim();
    logIn->SetEmail(QUELVO_API::QUELVOID().GetShowOptions().Email);
    ShowFirstPage();
    // Comes after the usual page, so that the usual one is already there to go back to.
    if (_wantedPage) Pages().SetState(*_wantedPage);
    AccountPictures::Update();
}

// The order decides: a sign-in problem outranks an owed password, and that outranks the list of
// accounts. No account or a single guest gives LogInSignUp; one registered account, or a guest
// beside another account, gives AccountManager.
void QuelvoID2::ShowFirstPage() {
    if (_quelvoIDException) return ShowProblem();
    if (QUELVO_API::QUELVOID().OwesPassword()) {
        Pages().SetState(MainState::SignUp, true);
        return signUp->JumpToPasswordStep();
    }
    const auto& accounts = QUELVO_API::QUELVOID().Accounts();
    const bool hasOnlyGuest = accounts.empty() || (accounts.size() == 1 && IsGuest(accounts[0]));
    Pages().SetState(hasOnlyGuest ? MainState::LogInSignUp : MainState::AccountManager);
}

// Rethrowing turns the stored pointer back into a typed exception, so that the catch clauses can
// pick the page. A type without a clause of its own ends at the choice of an account.
void QuelvoID2::ShowProblem() {
    try {
        std::rethrow_exception(_quelvoIDException);
    } catch (const PasswordNotSetException&) {
        Pages().SetState(MainState::SignUp, true);
        signUp->JumpToPasswordStep();
        // Overrides what Open was told: the window has to stay until a password is set.
        SetCloseAvailability(false);
    } catch (const RefreshTokenException& problem) {
        // The list of accounts lies behind the login page, for players who can't sign in to this one any more.
        ChooseAccount();
        Pages().SetState(MainState::LogIn);
        logIn->SetEmail(problem.Email);
    } catch (const UserNotFoundException&) {
        // The account is unknown to the backend, so it is logged out before the player is offered
        // a choice. There may be no authorized account, hence the test.
        if (const auto account = QUELVO_API::QUELVOID().AuthorizedAccount()) QUELVO_API::QUELVOID().LogOut(*account);
        ChooseAccount();
    } catch (...) { ChooseAccount(); }
}

void QuelvoID2::ChooseAccount() {
    Pages().SetState(QUELVO_API::QUELVOID().HasAccounts() ? MainState::AccountSelect : MainState::LogInSignUp, true);
}

// Only the loss of the account matters here; a sign-in or a switch returns at once.
void QuelvoID2::OnAccountChange(const Account* account) {
    if (account) return;
    SetCloseAvailability(false);
    // While the game runs, the session has to end first: the game starts anew, and the loading screen asks for an account.
    if (QUELVO_API::QUELVOID().HasAccounts() && !Core::UserSystem::User::Instance)
        ChooseAccount();
    else
        Restart();
}

void QuelvoID2::SetCloseAvailability(bool canBeClosed) {
    closeBtn->Object()->SetActive(canBeClosed);
    closeOverlayBtn->SetInteractable(canBeClosed);
}

QuelvoID::LogIn& QuelvoID2::LogInPage() const { return *logIn; }

void QuelvoID2::SetBusy(bool isBusy) {
    // The blocker stops the pointer only: with a key one could still leave, or send it twice.
    GetComponent<CanvasGroup>()->Interactable = !isBusy;
    _uiBlocker->Object()->SetActive(isBusy);
    // The wheel appears after a delay, because most answers come sooner.
    Tween::KillAll(_uiBlocker.Get());
    // The old tween is killed first, or it could raise the alpha again after this reset. Each call
    // with true therefore starts the delay anew.
    _uiBlocker->SetAlpha(0);
    if (isBusy) Tween::To(_uiBlocker.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, WheelFade).Delay(WheelDelay);
}

void QuelvoID2::Close() {
    // Cleared before the closing animation, so that an Open during it creates a new window and
    // does not get the one about to be destroyed.
    Instance = nullptr;
    EndAnim([this] { DestroyMySelf(); });
}

Popup QuelvoID2::AskToLose(const std::string& question, const std::string& details) {
    auto* panel = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Loss", PrefabType::Global);
    if (panel) panel->Init(ConfirmType::Confirmation, question, details);
    return Popup(panel);
}

void QuelvoID2::Restart() { SceneService::LoadAnew().Forget(); }

// Nickname and address are escaped, so that tags typed by a player show as plain text.
std::string QuelvoID2::NameOf(const Account& account) {
    if (!account.NickName.empty()) return EscapeTags(account.NickName);
    return IsGuest(account) ? QuelvoLocalization::Translate("QUELVO_ID/guest") : EscapeTags(account.Email.value_or(""));
}

// Complements NameOf: a registered account without a nickname already has its address as the name,
// so the note stays empty and the address does not appear twice. For a guest the creation time is
// converted to local time, and the clock time follows the date.
std::string QuelvoID2::NoteOf(const Account& account) {
    if (!IsGuest(account)) return account.NickName.empty() ? "" : EscapeTags(account.Email.value_or(""));
    const DateTime since = account.CreatedAt.ToLocal();
    return QuelvoLocalization::Translate("QUELVO_ID/guest_since", {ReadableDate(since) + since.ToText(" HH:mm")});
}

}
