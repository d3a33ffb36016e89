#pragma once

#include "backend/models/quelvo_id/ImageCache.h"
#include "backend/models/quelvo_id/Storage.h"
#include "backend/modules/GDPRModule.h"

namespace QUELVOAPI::Modules {

// The player's accounts. Every device gets a guest's account at its first start, without being asked; the player may later
// give it an e-mail address and a password, and sign in to it elsewhere. The operations build requests for the caller to
// execute; an account that comes with an answer is kept before the caller hears of it.
class QUELVOIDModule {
public:
    using Account = Models::QUELVO_ID::Account;
    using SignInResponse = Models::QUELVO_ID::SignInResponse;
    using OnComplete = std::function<void(bool success, const Models::RequestError* error)>;

    // What the account window should have filled in.
    struct ShowOptions {
        std::string Email;
    };

    // Signs in at the start of the game: a known player again, or else a new guest. A known player whom the backend doesn't
    // answer plays on with what is on the device.
    void Initialize(OnComplete onComplete);

    const std::vector<Account>& Accounts() { return _storage.Accounts(); }
    bool HasAccounts() { return !Accounts().empty(); }
    std::optional<Account> AuthorizedAccount() { return _storage.AuthorizedAccount(); }
    Models::QUELVO_ID::Storage& Storage() { return _storage; }
    void Activate(const Account& account) { _storage.ActivateAccount(account); }
    void LogOut(const Account& account) { _storage.Remove(account); }

    // Another account is the active one now, or none.
    Event<const Account*> OnIdChange;
    void OnAccountChange(const Account* account) { OnIdChange(account); }

    // The account window says here how it is opened; whoever needs it calls Show.
    void OnShow(std::function<void()> callback) { _onShow = std::move(callback); }
    void Show();
    const ShowOptions& GetShowOptions() const { return _showOptions; }

    // A guest's account for this device, whose ID may be lengthened to get one more.
    Core::Request<SignInResponse> SignUpGuest(const std::string& anonymoumHash);
    // A guest's account of its own, whatever others this device has.
    Core::Request<SignInResponse> SignUpNewGuest();
    // The guest's account that this device has, under its ID or a lengthened one.
    Core::Request<SignInResponse> SignInAnonymous(const std::string& anonymoumHash = {});
    Core::Request<SignInResponse> SignInV2(const std::string& email, const std::string& password);
    // Gets a new token for an account.
    Core::Request<SignInResponse> Refresh(const std::string& refreshToken);

    // Has a code sent to the address, with which it becomes the active account's.
    Core::Request<SignInResponse> CheckEmail(const std::string& email);
    Core::Request<SignInResponse> SetEmail(const std::string& email, const std::string& verificationCode);
    Core::Request<SignInResponse> SetPassword(const std::string& password);
    // Whether the account has got its address on this device, and no password since: nobody could sign in to it again.
    bool OwesPassword();
    Core::Request<SignInResponse> SetBirthNGenderData(const std::optional<DateTime>& birthDate, Models::QUELVO_ID::Gender gender);
    Core::Request<SignInResponse> SetAvatarNNickData(const std::string& avatar, const std::string& avatarBg, const std::string& nickName);
    // Players who have forgotten their password get a code sent, with which it can be changed.
    Core::Request<std::string> RequestPasswordChange(const std::string& email);
    Core::Request<std::string> ChangePassword(const std::string& email, const std::string& password, const std::string& verificationCode);

    // The pictures that an account can have, once they are on this device.
    using Images = Core::Request<std::vector<Models::QUELVO_ID::FileObject>>;
    Images GetAccountAvatars(Models::QUELVO_ID::ImageCache::Callback callback);
    Images GetAccountBGs(Models::QUELVO_ID::ImageCache::Callback callback);

    // Has a code sent, with which the active account is deleted. It then leaves this device.
    Core::Request<std::string> DeleteAccountRequest();
    Core::Request<std::string> DeleteAccountConfirm(const std::string& verificationCode);
    // Deletes it at once, if the password is right.
    Core::Request<GDPRModule::DeleteResponse> Delete(const std::string& password);

private:
    void SignUpAnother(const OnComplete& onComplete);
    void RememberEmail(const Models::RequestError& error);

    Models::QUELVO_ID::Storage _storage;
    ShowOptions _showOptions;
    std::function<void()> _onShow;
};

}
