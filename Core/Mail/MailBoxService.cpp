/*
 * Downloads the published letters, keeps those whose conditions the player meets, and tells which
 * of them are read or emptied. The letters themselves are held here, while reading and taking are
 * written into the player's record inside User::Change; the two are matched by mail ID alone.
 * Execute starts the loading, and until it is done the list is empty and nothing waits. A single
 * mail and all letters at once are emptied by the same loop.
 */
#include "Core/Mail/MailBoxService.h"

#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "backend/modules/StorageModule.h"
#include "engine/storage/Files.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::MailBox {

using Core::RewardsSystem::Reward;
using Core::UserSystem::User;

namespace {

constexpr const char* MailsFile = "MailBox/Mails.json";
constexpr double DownloadPatience = 10;

const Core::UserSystem::MailBox& Record() { return *User::Instance->MailBox; }

}

void MailBoxService::Execute() { LoadMailsFromServer().Forget(); }

Task<> MailBoxService::LoadMailsFromServer() {
    // The download can outlast this service or the player's session, so both are checked again
    // after the wait, before any member is touched.
    const Ref<MailBoxService> self = this;
    const auto request =
        QUELVOAPI::QUELVO_API::Storage().Download<std::string>(QUELVOAPI::Modules::StorageDownloadSingleMode::DownloadOrCache);
    const auto answer = co_await request.Child(MailsFile).SetTimeout(DownloadPatience).ExecuteAsync();
    if (!self || !User::Instance) co_return;
    try {
        // Thrown so that a failed download ends like an unreadable list: in the catch below, with
        // the letters from the game's resources.
        if (!answer.IsSuccess) throw Exception(answer.Error.ToString());
        const Mail::List published = Mail::ReadList(answer.Data.Content);
        if (published.empty())
            Log::Error("[MailBox] Empty mail definitions from server (mails.json)");
        else
            BuildMailsFromDefinitions(published);
    } catch (const Exception& error) {
        Log::Warning("[MailBox] Failed to load mail definitions from server: " + error.Message());
        BuildMailsFromDefinitions(Mail::ReadList(Files::Read(QUELVOAPI::Device::Resources / MailsFile)));
    }
}

void MailBoxService::BuildMailsFromDefinitions(const Mail::List& all) {
    _mails.clear();
    // Conditions are weighed here, once per load and with one time for all mails. A letter whose
    // day comes later shows up with the next load.
    std::ranges::copy_if(all, std::back_inserter(_mails),
                         [now = ServerTime::Now()](const Pointer& mail) { return mail->ConditionsProcessor.IsMet(*User::Instance, now); });
    OnMailsCountChanged();
}

bool MailBoxService::IsMailRead(const Mail& mail) const { return Record().IsRead(mail.Id); }
bool MailBoxService::IsMailRewardCollected(const Mail& mail) const { return Record().IsRewardCollected(mail.Id); }

// A mail counts once, even if it is both unread and full. With one mail untouched, one only read
// and one read and emptied, the result is 2.
int MailBoxService::CountWaiting() const {
    return static_cast<int>(
        std::ranges::count_if(_mails, [this](const Pointer& mail) { return !IsMailRead(*mail) || !IsMailRewardCollected(*mail); }));
}

bool MailBoxService::HasUncollectedMails() const {
    return std::ranges::any_of(_mails, [this](const Pointer& mail) { return !IsMailRewardCollected(*mail); });
}

Mail::List MailBoxService::UncollectedLetters() const {
    Mail::List letters;
    // The cast gives null for a survey and for a mail without a message, so neither is taken along
    // by CollectAllMailsRewards.
    std::ranges::copy_if(_mails, std::back_inserter(letters), [this](const Pointer& mail) {
        return !IsMailRewardCollected(*mail) && std::dynamic_pointer_cast<TextMessage>(mail->Message);
    });
    return letters;
}

void MailBoxService::SetMailRead(const Mail& mail) {
    if (IsMailRead(mail)) return;
    User::Instance->Change([&](User& user) { user.MailBox->AddReadMail(mail.Id); });
}

bool MailBoxService::CollectMailReward(const Pointer& mail) {
    if (IsMailRewardCollected(*mail)) {
        Log::Error("[MailBox] Reward already collected for " + mail->Id);
        return false;
    }
    const auto survey = mail->Survey();
    if (survey && !survey->IsPassed()) {
        Log::Error("[MailBox] Survey not completed");
        return false;
    }
    return Collect({mail});
}

bool MailBoxService::CollectAllMailsRewards() { return Collect(UncollectedLetters()); }

bool MailBoxService::Collect(const Mail::List& mails) {
    bool isAll = true;
    User::Instance->Change([&](User& user) {
        for (const Pointer& mail : mails) {
            // Another mail with the same ID may have been collected in this very loop.
            if (IsMailRewardCollected(*mail)) continue;
            // Asked anew for each mail, after the earlier ones were applied. If the second of
            // three has no room, the first and third can still be taken; the result is false and
            // the second stays uncollected.
            if (!Reward::Fit(mail->Rewards, user)) {
                isAll = false;
                continue;
            }
            Reward::Apply(mail->Rewards, user, {.Source = "mail_box"});
            user.MailBox->AddMailRewardCollected(mail->Id);
            user.MailBox->AddReadMail(mail->Id);
        }
    });
    return isAll;
}

}
