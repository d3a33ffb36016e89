#pragma once

#include "Core/Forward.h"
#include "backend/data/Hashable.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The whole progress of a player: a record for each feature of the game, saved together. Whatever changes in any of them is
// changed within `Change`.
class User : public QUELVOAPI::Data::Hashable<User> {
public:
    // The form that this version of the game gives the save.
    static constexpr int NewestVersion = 7;
    // The package in which this game keeps its records. An earlier game kept its own under the same accounts, without a package name.
    static constexpr const char* CurrentPackage = "v2_flow_game";

    // A new player's.
    User();
    User(const User& other);
    User& operator=(const User& other);
    ~User() override;
    // Makes it a new player's again, but for what was bought for good. The account is the one that is signed in.
    void Reset(const std::string& accountId);
    bool IsFromLaterVersion() const override { return Version > NewestVersion; }

    Box<LevelSystem::LevelData> LevelData{1, false};
    Box<UserSystem::ServiceData> ServiceData;
    Box<StatisticsSystem::Statistics> Statistics;
    Box<UserSystem::Wallet> Wallet;
    Box<UserSystem::Information> Information;
    Box<UserSystem::Inventory> Inventory;
    // Orders of earlier versions of the game; the present ones stand in the second record.
    Box<UserSystem::OrdersData> OrdersData;
    Box<Core::Orders::OrdersData> OrdersData2;
    Box<UserSystem::QuestsData> QuestsData;
    Box<LockedSystemsData> UnlockedSystemsData;
    Box<UserSystem::SalesMarket> SalesMarket;
    Box<RoomsInfo> RoomsData;
    Box<UserSystem::TutorialData> TutorialData;
    Box<DailyRewardsData> DailyRewardData;
    Box<UserSystem::DailyActivitiesData> DailyActivitiesData;
    Box<UserSystem::TechPassData> TechPassData;
    Box<UserSystem::MapActivitiesData> MapActivitiesData;
    Box<UserSystem::MailBox> MailBox;
    Box<UserSystem::EncryptedStory> EncryptedStory;
    Box<Mining::MiningData> MiningData;
    Box<UserSystem::EnergyData> EnergyData;
    Box<UnlockedMechanincsData> UnlockedMechanicsData;
    Box<UserSystem::ComputerItemsData> ComputerItemsData;
    Box<FlowGame::FlowGameData> FlowGameData;
    Box<ShopSystem::ShopInfo> ShopInfo;
    Box<UserSystem::NpcTasksData> NpcTasksData;
    Box<DarkMarketSystem::DarkMarketInfo> DarkMarketInfo;
    Box<Offers::OffersData> OffersData;
    // The state of running arcade games. It isn't saved.
    Box<MiniGamesData> MiniGamesLiveData;
    Box<UserSystem::IAPData> IAPData;
    Box<UserSystem::NonConsumablePurchases> NonConsumablePurchases;
    // The form of the save that it was read from. New players begin with an older one, and what brings old saves up to date
    // gives them the rest.
    int Version = 4;

    static void Members(auto& type) {
        Hashable::Members(type);
        type.Field("level", &User::LevelData)
            .Field("serviceData", &User::ServiceData)
            .Field("statistics", &User::Statistics)
            .Field("wallet", &User::Wallet)
            .Field("information", &User::Information)
            .Field("inventory", &User::Inventory)
            .Field("ordersData", &User::OrdersData)
            .Field("ordersData2", &User::OrdersData2)
            .Field("questsData", &User::QuestsData)
            .Field("lockedSystems", &User::UnlockedSystemsData)
            .Field("salesMarket", &User::SalesMarket)
            .Field("roomsInfo5", &User::RoomsData)
            .Field("tutorialData", &User::TutorialData)
            .Field("dailyRewards", &User::DailyRewardData)
            .Field("dailyActivities", &User::DailyActivitiesData)
            .Field("techPass", &User::TechPassData)
            .Field("mapActivities", &User::MapActivitiesData)
            .Field("mailboxData", &User::MailBox)
            .Field("encryptedStory", &User::EncryptedStory)
            .Field("miningData", &User::MiningData)
            .Field("energyData", &User::EnergyData)
            .Field("unlockedSystemsData", &User::UnlockedMechanicsData)
            .Field("computerItemsData", &User::ComputerItemsData)
            .Field("flowGameData", &User::FlowGameData)
            .Field("shopInfo", &User::ShopInfo)
            .Field("npcTasks", &User::NpcTasksData)
            .Field("darkMarketInfo", &User::DarkMarketInfo)
            .Field("offersData", &User::OffersData)
            .Field("iapData", &User::IAPData)
            .Field("nonConsumables", &User::NonConsumablePurchases)
            .Field("version", &User::Version);
    }
    // A save that doesn't tell its form has none.
    void ReadJson(const JsonView& json);
};

}

extern template struct Engine::TypeTable<Wirecat::Core::UserSystem::User>;
