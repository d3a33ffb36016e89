#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "Core/Tasks/DailyTasksData.h"
#include "Core/Tasks/TaskBase.h"
#include "Core/Wallet/CurrencyTransaction.h"

// The tasks of the workshop. Their classes stand in the players' records, and so does what each of them asks for.
namespace Wirecat::Core::DailyTasks::Tasks::Common {

class DailyTaskBase : public TaskBase {
public:
    // What it adds to the points of its day or week.
    int Points = 10;
    UserSystem::TaskPeriodType PeriodType = UserSystem::TaskPeriodType::Daily;

    static void Members(auto& type) {
        type.Field("points", &DailyTaskBase::Points, "Points").Field("periodType", &DailyTaskBase::PeriodType, "PeriodType");
        TaskBase::Members(type);
    }
};

// To be done so many times.
class CountedTask : public DailyTaskBase {
public:
    int Count = 0;

    static void Members(auto& type) {
        type.Field("count", &CountedTask::Count, "Count");
        DailyTaskBase::Members(type);
    }
};

class BuyShopItem : public CountedTask {};
class CompleteOrders : public CountedTask {};
class DailyLogin : public CountedTask {};
class DailyTasksCollected : public CountedTask {};
class DarkMarketPCSell : public CountedTask {};
class LootBoxOpen : public CountedTask {};
class MiningCollect : public CountedTask {};
class PlayFlowGame : public CountedTask {};
class StarsCollected : public CountedTask {};
class WatchAds : public CountedTask {};
class WinInFlowGame : public CountedTask {};

class SpendCurrency : public DailyTaskBase {
public:
    UserSystem::CurrencyTransaction CurrencyTransaction;

    static void Members(auto& type) {
        type.Field("currency", &SpendCurrency::CurrencyTransaction, "CurrencyTransaction");
        DailyTaskBase::Members(type);
    }
};

// What is to be done to computers.
namespace ComputerTasks {

class InsertComputerItem : public CountedTask {
public:
    // The kinds of parts that count.
    Databases::ItemCategory ItemCategory = Databases::ItemCategory::None;

    static void Members(auto& type) {
        type.Field("category", &InsertComputerItem::ItemCategory, "ItemCategory");
        CountedTask::Members(type);
    }
};

class InsertComputerItemHDD : public CountedTask {};
class InsertComputerItemSSD : public CountedTask {};
class SoftwareCleanViruses : public CountedTask {};
class SoftwareInstallGame : public CountedTask {};
class SoftwareInstallOS : public CountedTask {};
class SoftwareInstallProgram : public CountedTask {};
class SoftwareUpdateDrivers : public CountedTask {};

}

}
