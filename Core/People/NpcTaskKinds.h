#pragma once

#include "Core/Quests/Story.h"
#include "Core/Rewards/Reward.h"
#include "Core/Tasks/TaskBase.h"
#include "Core/Wallet/CurrencyTransaction.h"

// What the people of the city ask for. Each of them has a row of tasks; all tasks count from the first day on, whichever the player is
// at. What was done is never taken back, so it is saved at once.
namespace Wirecat::Core::Tasks::NPC::Tasks {

class NpcTaskBase : public DailyTasks::Tasks::TaskBase {
public:
    // The names by which saves know the kind and its numbers, and its text's key. They must stay.
    NpcTaskBase(const char* kind, const char* progressKey, const char* text) : _kind(kind), _progressKey(progressKey), _text(text) {}

    Quests::Characters Character = Quests::Characters::None;
    // Tells tasks of a kind from each other, whoever gives them.
    int Level = 0;
    RewardsSystem::Reward::List Rewards;

    // "clear_viruses_2"
    std::string MakeId() const { return Format("{0}_{1}", _kind, Level); }
    std::string ProgressKey() const override { return Format("npc_{0}_{1}", _progressKey, Level); }
    Text GetTranslationKey() const override { return {std::string("NPC_TASKS/") + _text, {Readable(TargetValue())}}; }

    static void Members(auto& type) {
        type.Field("character", &NpcTaskBase::Character).Field("level", &NpcTaskBase::Level).Field("rewards", &NpcTaskBase::Rewards);
        TaskBase::Members(type);
    }

protected:
    Progress& Progression(UserSystem::User& user) const override;
    void Count(double value);
    template <class... Args> void CountEach(Event<Args...>& event) {
        event.Add(Attached(), [this] { Count(1); });
    }

private:
    const char* _kind;
    const char* _progressKey;
    const char* _text;
};

// Something that has to be done so many times.
class CountedNpcTask : public NpcTaskBase {
public:
    using NpcTaskBase::NpcTaskBase;

    int Times = 0;

    double TargetValue() const override { return Times; }

    static void Members(auto& type) {
        type.Field("count", &CountedNpcTask::Times);
        NpcTaskBase::Members(type);
    }
};

// To put another part into the place of one that was there.
class ChangeComputerItems : public CountedNpcTask {
public:
    ChangeComputerItems() : CountedNpcTask("change_computer_items", "pc_change_items", "computer_change_items") {}

protected:
    void OnSubscribe() override;
};

class ClearViruses : public CountedNpcTask {
public:
    ClearViruses() : CountedNpcTask("clear_viruses", "clear_viruses", "clear_viruses") {}

protected:
    void OnSubscribe() override;
};

class DarkMarketPCSell : public CountedNpcTask {
public:
    DarkMarketPCSell() : CountedNpcTask("dark_market_pcsell", "dark_market_sell_pc", "dark_market_sell_pc") {}

protected:
    void OnSubscribe() override;
};

class OSInstalling : public CountedNpcTask {
public:
    OSInstalling() : CountedNpcTask("osinstalling", "install_os", "install_os") {}

protected:
    void OnSubscribe() override;
};

class WinFlowGame : public CountedNpcTask {
public:
    WinFlowGame() : CountedNpcTask("win_flow_game", "win_flow_game", "win_flow_game") {}

protected:
    void OnSubscribe() override;
};

class MiningEarn : public NpcTaskBase {
public:
    MiningEarn() : NpcTaskBase("mining_earn", "mining_earn", "mining_earn") {}

    UserSystem::CurrencyTransaction CurrencyTransaction;

    double TargetValue() const override { return CurrencyTransaction.Amount; }
    Text GetTranslationKey() const override;

    static void Members(auto& type) {
        type.Field("transaction", &MiningEarn::CurrencyTransaction);
        NpcTaskBase::Members(type);
    }

protected:
    void OnSubscribe() override;
};

}
