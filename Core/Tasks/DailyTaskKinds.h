#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "Core/Tasks/DailyTasksData.h"
#include "Core/Tasks/TaskBase.h"
#include "Core/Wallet/CurrencyTransaction.h"

// The tasks of the workshop. Their classes stand in the players' records, and so does what each of them asks for.
namespace Wirecat::Core::DailyTasks::Tasks::Common {

// Where something can be done. The screens know the way.
enum class TaskPlace { Nowhere, Orders, Shop, Chests, DarkMarket, Cellar, Pipes, Workbench, Computers, TasksOfToday };

class DailyTaskBase : public TaskBase {
public:
    using Slot = UserSystem::DailyTasksData<DailyTaskBase>;

    // What it adds to the points of its day or week.
    int Points = 10;
    UserSystem::TaskPeriodType PeriodType = UserSystem::TaskPeriodType::Daily;

    // Where the player's record has the tasks of a day, or of a week.
    static Slot& SlotOf(UserSystem::User& user, UserSystem::TaskPeriodType period);

    virtual TaskPlace Place() const = 0;
    // Whether the player can do it as they are now. Else it isn't asked of them.
    virtual bool IsPossible(UserSystem::User&) const { return true; }

    static void Members(auto& type) {
        type.Field("points", &DailyTaskBase::Points).Field("periodType", &DailyTaskBase::PeriodType);
        TaskBase::Members(type);
    }

protected:
    Progress& Progression(UserSystem::User& user) const override { return SlotOf(user, PeriodType).Progress(); }
};

// Something that has to be done so many times.
class CountedTask : public DailyTaskBase {
public:
    // The text stands under this key of the tasks'.
    CountedTask(const char* progressKey, const char* text, TaskPlace place) : _progressKey(progressKey), _text(text), _place(place) {}

    int Count = 0;

    double TargetValue() const override { return Count; }
    std::string ProgressKey() const override { return _progressKey; }
    Text GetTranslationKey() const override { return {std::string("DAILY_TASK/") + _text, {Readable(Count)}}; }
    TaskPlace Place() const override { return _place; }

    static void Members(auto& type) {
        type.Field("count", &CountedTask::Count);
        DailyTaskBase::Members(type);
    }

protected:
    // One more each time that it happens.
    template <class... Args> void CountEach(Event<Args...>& event) {
        event.Add(Attached(), [this] { AddProgress(1); });
    }

private:
    const char* _progressKey;
    const char* _text;
    TaskPlace _place;
};

class BuyShopItem : public CountedTask {
public:
    BuyShopItem() : CountedTask("buy_item_in_shop", "buy_item_in_shop", TaskPlace::Shop) {}

    bool IsPossible(UserSystem::User& user) const override;

protected:
    void OnSubscribe() override;
};

class CompleteOrders : public CountedTask {
public:
    CompleteOrders() : CountedTask("complete_orders", "task_complete_orders", TaskPlace::Orders) {}

protected:
    void OnSubscribe() override;
};

// The player comes on so many days.
class DailyLogin : public CountedTask {
public:
    DailyLogin() : CountedTask("daily_login_", "task_daily_login", TaskPlace::Nowhere) {}

    std::string ProgressKey() const override { return CountedTask::ProgressKey() + std::to_string(Count); }

protected:
    void OnSubscribe() override;
};

// The player collects other tasks of a day.
class DailyTasksCollected : public CountedTask {
public:
    DailyTasksCollected() : CountedTask("daily_tasks_collected", "daily_tasks_collected", TaskPlace::TasksOfToday) {}

protected:
    void OnSubscribe() override;
};

class DarkMarketPCSell : public CountedTask {
public:
    DarkMarketPCSell() : CountedTask("dark_market_sell", "dark_market_sell", TaskPlace::DarkMarket) {}

    bool IsPossible(UserSystem::User& user) const override;

protected:
    void OnSubscribe() override;
};

class LootBoxOpen : public CountedTask {
public:
    LootBoxOpen() : CountedTask("loot_box_open", "task_loot_box_open", TaskPlace::Chests) {}

protected:
    void OnSubscribe() override;
};

class MiningCollect : public CountedTask {
public:
    MiningCollect() : CountedTask("mining_collect", "mining_collect", TaskPlace::Cellar) {}

    bool IsPossible(UserSystem::User& user) const override;

protected:
    void OnSubscribe() override;
};

// Won or lost.
class PlayFlowGame : public CountedTask {
public:
    PlayFlowGame() : CountedTask("play_flowGame", "play_flowGame", TaskPlace::Pipes) {}

protected:
    void OnSubscribe() override;
};

class StarsCollected : public CountedTask {
public:
    StarsCollected() : CountedTask("stars_collected", "stars_collected", TaskPlace::Orders) {}

protected:
    void OnSubscribe() override;
};

class WatchAds : public CountedTask {
public:
    WatchAds() : CountedTask("watch_ads", "task_watch_ads", TaskPlace::Chests) {}

protected:
    void OnSubscribe() override;
};

class WinInFlowGame : public CountedTask {
public:
    WinInFlowGame() : CountedTask("win_in_flowGame", "win_in_flowGame", TaskPlace::Pipes) {}

protected:
    void OnSubscribe() override;
};

class SpendCurrency : public DailyTaskBase {
public:
    UserSystem::CurrencyTransaction CurrencyTransaction;

    double TargetValue() const override { return CurrencyTransaction.Amount; }
    std::string ProgressKey() const override;
    Text GetTranslationKey() const override;
    TaskPlace Place() const override { return TaskPlace::Shop; }
    bool IsPossible(UserSystem::User& user) const override;

    static void Members(auto& type) {
        type.Field("currency", &SpendCurrency::CurrencyTransaction);
        DailyTaskBase::Members(type);
    }

protected:
    void OnSubscribe() override;
};

}
