#pragma once

#include "Core/Forward.h"
#include "Core/Mail/MailBox.h"
#include "foundation/Names.h"

namespace Wirecat::Core::RewardsSystem {

// Something that the player is given: money, parts, a whole computer, energy. Whoever has something to give holds a list of them,
// in which places may be empty. A list is given as a whole, within the change that notes that the player has it:
//
//     if (!Reward::Fit(mail.Rewards, user)) return TellThatThereIsNoSpace();
//     user.Change([&](auto& user) {
//         Reward::Apply(mail.Rewards, user, {.Source = "mail_box"});
//         user.MailBox->AddMailRewardCollected(mail.Id);
//     });
//
// A DeepCopy of a reward is independent of it.
class Reward {
public:
    using List = std::vector<std::shared_ptr<Reward>>;

    // Where rewards come from, for the reports.
    struct Origin {
        std::string Source;
        std::string Args = {};
        // Not bought.
        bool Earned = true;
        // Money is multiplied by it. Nothing else becomes less.
        float Multiplier = 1;
    };

    virtual ~Reward() = default;

    // Whether there is space in the inventory for all of them together. Whoever can let the player wait asks this first. Rewards that are
    // given without room are kept all the same.
    static bool Fit(const List& rewards, const UserSystem::User& user);
    // Throws when one of them is something that doesn't exist.
    static void Check(const List& rewards);
    // Leaves out what doesn't exist: whoever writes from afar may name what is no longer made.
    static void DropUnknown(List& rewards);
    // Gives all of them or, when the check throws, none.
    static void Apply(const List& rewards, UserSystem::User& user, const Origin& origin);
    // New ones in their place, in which those of the same thing are added up. They stand where the first of them stood.
    static List Merge(const List& rewards);

    // The group and the name of its picture.
    using SpriteInfo = std::pair<std::string, std::string>;
    virtual SpriteInfo GetSpriteInfo() const = 0;
    // The key of the text that says what it is; empty where the picture has to say it.
    virtual std::string GetDescription() const = 0;
    // How much of it there is, put into the format.
    virtual std::string GetQuantity(const std::string& formatString = "{0}") const;

    static void Members(auto&) {}

protected:
    // What tells it from other rewards of its class that can't be added to it.
    virtual std::string GetKey() const { return GetSpriteInfo().second; }
    virtual void AddFromSameType(const Reward&) {}

    // Places in the inventory.
    struct Space {
        int ComputerItems = 0;
        int UpgradeResources = 0;
    };
    virtual Space GetSpace() const { return {}; }
    virtual void Check() const {}
    // Only after its check.
    virtual void Give(UserSystem::User& user, const Origin& origin) const = 0;
};

// So many of one thing.
class CountedReward : public Reward {
public:
    explicit CountedReward(int count) : Count(count) {}

    int Count;

    std::string GetQuantity(const std::string& formatString) const override;

protected:
    void AddFromSameType(const Reward& other) override { Count += static_cast<const CountedReward&>(other).Count; }
};

}
