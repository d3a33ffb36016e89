#pragma once

#include "Core/Forward.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Quests {

struct Quest;

// Something that the player has to achieve for a quest. While the quest is active it follows what happens and keeps a number, how
// far they are, in their record; for things that are so or not so the number is 1 or 0. What is only measured, such as a balance, may
// also fall back.
//
// A new kind lists its parameters as members, says its key, its target and its text, and attaches its handlers in OnSubscribe to
// Attached(), with which they end.
class Requirement {
public:
    virtual ~Requirement() = default;

    // Tells after a change whether it is met now.
    Event<const Requirement&, bool> OnComplete;
    // What there is and what is wanted.
    Event<const std::string&, const std::string&> OnProgressChanged;

    // The quest that it belongs to, in the same copy of the stories.
    Quest* ParentQuest = nullptr;

    // The player's record knows the number by this key. Two requirements of a quest with one key share it.
    virtual std::string ProgressKey() const = 0;
    virtual double CurrentValue() const;
    virtual double TargetValue() const = 0;
    // The key of its description, and the texts that are put into that.
    virtual std::string GetTranslationKey(std::vector<std::string>& args) const = 0;
    // What the quest takes when it is collected, in a few signs: "-500$".
    virtual std::string CollectAdditionalText() const { return {}; }
    // The money that is taken when the quest is collected; an amount of 0 for none.
    virtual UserSystem::CurrencyTransaction CollectPrice() const { return {}; }
    // Names that payment for the reports.
    virtual std::string PurchaseId() const { return {}; }
    // The quest is being collected. Its prices are paid by then.
    virtual void OnQuestCollect() {}

    void Subscribe(const std::shared_ptr<UserSystem::User>& user);
    void Unsubscribe();

    bool CheckCompletion() const { return CurrentValue() >= TargetValue(); }
    // The same; tells if it has changed.
    bool IsCompleted();
    // "{0}/{1}" gives "3/5".
    std::string GetProgress(const std::string& format) const;

    static void Members(auto&) {}

protected:
    const std::shared_ptr<UserSystem::User>& User() const { return _user; }
    // Owns the handlers for as long as the requirement follows the player.
    const Listener* Attached() const { return _attached.get(); }
    virtual void OnSubscribe() {}
    virtual void OnUnsubscribe() {}

    void SetProgress(double value);
    void AddProgress(double value) { SetProgress(CurrentValue() + value); }
    // What is stored under a key; nothing when there is none.
    std::optional<double> Stored(const std::string& key) const;

private:
    std::shared_ptr<UserSystem::User> _user;
    struct Handlers : Listener {};
    std::unique_ptr<Handlers> _attached;
    bool _isCompleted = false;
};

}
