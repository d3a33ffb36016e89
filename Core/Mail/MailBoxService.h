#pragma once

#include "Core/Mail/Mail.h"
#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::MailBox {

// Has the player's mail: what is published and meant for them. Without a network the letters will do that came with the game.
class MailBoxService : public QUELVOAPI::Service::SingletonService<MailBoxService, CBehaviour> {
public:
    using Pointer = std::shared_ptr<const Mail>;

    Event<> OnMailsCountChanged;

    // In the order of the file. Empty until they have arrived.
    const Mail::List& Mails() const { return _mails; }
    // How many of them want something from the player: to be read, or to be emptied.
    int CountWaiting() const;

    bool IsMailRead(const Mail& mail) const;
    bool IsMailRewardCollected(const Mail& mail) const;
    bool HasUncollectedMails() const;
    // Those that can be emptied at once, without a survey.
    Mail::List UncollectedLetters() const;

    // Needs the player's session.
    void Execute() override;

    void SetMailRead(const Mail& mail);
    // Both say whether everything was taken; what has no room in the inventory stays in its mail.
    bool CollectMailReward(const Pointer& mail);
    bool CollectAllMailsRewards();

private:
    Task<> LoadMailsFromServer();
    void BuildMailsFromDefinitions(const Mail::List& all);
    bool Collect(const Mail::List& mails);

    Mail::List _mails;
};

}
