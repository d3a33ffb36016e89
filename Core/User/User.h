#pragma once

#include "Core/Arcade/MiniGamesData.h"
#include "Core/City/MapActivitiesData.h"
#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/DarkMarket/DarkMarketInfo.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameData.h"
#include "Core/Inventory/ComputerItemsData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Locks/Locks.h"
#include "Core/Mail/MailBox.h"
#include "Core/Mining/MiningData.h"
#include "Core/Offers/OffersData.h"
#include "Core/Orders/FormerOrdersData.h"
#include "Core/Orders/OrdersData.h"
#include "Core/People/NpcTasksData.h"
#include "Core/Profile/Information.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/Season/TechPassData.h"
#include "Core/Shop/ShopInfo.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Tutorial/TutorialData.h"
#include "Core/User/ServiceData.h"
#include "Core/Wallet/Wallet.h"
#include "backend/data/Hashable.h"

namespace Wirecat::Core::UserSystem {

// The whole progress of a player: a record for each feature of the game, saved together. Whatever changes in any of them is
// changed within `Change`.
class User : public QUELVOAPI::Data::Hashable<User> {
public:
    // The form that this version of the game gives the save.
    static constexpr int NewestVersion = 7;
    // The package of the game's own records. An earlier game kept one without a name for the same accounts.
    static constexpr const char* CurrentPackage = "v2_flow_game";

    // A new player's.
    User();
    // Makes it a new player's again, but for what was bought for good. The account is the one that is signed in.
    void Reset(const std::string& accountId);
    bool IsFromLaterVersion() const override { return Version > NewestVersion; }

    LevelSystem::LevelData LevelData{1, false};
    UserSystem::ServiceData ServiceData;
    StatisticsSystem::Statistics Statistics;
    UserSystem::Wallet Wallet;
    UserSystem::Information Information;
    UserSystem::Inventory Inventory;
    // Those of earlier versions of the game; the present ones stand in the second record.
    UserSystem::OrdersData OrdersData;
    Orders::OrdersData OrdersData2;
    UserSystem::QuestsData QuestsData;
    LockedSystemsData UnlockedSystemsData;
    UserSystem::SalesMarket SalesMarket;
    RoomsInfo RoomsData;
    UserSystem::TutorialData TutorialData;
    DailyRewardsData DailyRewardData;
    UserSystem::DailyActivitiesData DailyActivitiesData;
    UserSystem::TechPassData TechPassData;
    UserSystem::MapActivitiesData MapActivitiesData;
    UserSystem::MailBox MailBox;
    UserSystem::EncryptedStory EncryptedStory;
    Mining::MiningData MiningData;
    UserSystem::EnergyData EnergyData;
    UnlockedMechanincsData UnlockedMechanicsData;
    UserSystem::ComputerItemsData ComputerItemsData;
    FlowGame::FlowGameData FlowGameData;
    ShopSystem::ShopInfo ShopInfo;
    UserSystem::NpcTasksData NpcTasksData;
    DarkMarketSystem::DarkMarketInfo DarkMarketInfo;
    Offers::OffersData OffersData;
    // Not saved.
    MiniGamesData MiniGamesLiveData;
    UserSystem::IAPData IAPData;
    UserSystem::NonConsumablePurchases NonConsumablePurchases;
    // The form of the save that it was read from. New players begin with an older one, and what brings old saves up to date
    // gives them the rest.
    int Version = 4;

    static void Members(auto& type) {
        Hashable::Members(type);
        type.Field("level", &User::LevelData, "LevelData")
            .Field("serviceData", &User::ServiceData, "ServiceData")
            .Field("statistics", &User::Statistics, "Statistics")
            .Field("wallet", &User::Wallet, "Wallet")
            .Field("information", &User::Information, "Information")
            .Field("inventory", &User::Inventory, "Inventory")
            .Field("ordersData", &User::OrdersData, "OrdersData")
            .Field("ordersData2", &User::OrdersData2, "OrdersData2")
            .Field("questsData", &User::QuestsData, "QuestsData")
            .Field("lockedSystems", &User::UnlockedSystemsData, "UnlockedSystemsData")
            .Field("salesMarket", &User::SalesMarket, "SalesMarket")
            .Field("roomsInfo5", &User::RoomsData, "RoomsData")
            .Field("tutorialData", &User::TutorialData, "TutorialData")
            .Field("dailyRewards", &User::DailyRewardData, "DailyRewardData")
            .Field("dailyActivities", &User::DailyActivitiesData, "DailyActivitiesData")
            .Field("techPass", &User::TechPassData, "TechPassData")
            .Field("mapActivities", &User::MapActivitiesData, "MapActivitiesData")
            .Field("mailboxData", &User::MailBox, "MailBox")
            .Field("encryptedStory", &User::EncryptedStory, "EncryptedStory")
            .Field("miningData", &User::MiningData, "MiningData")
            .Field("energyData", &User::EnergyData, "EnergyData")
            .Field("unlockedSystemsData", &User::UnlockedMechanicsData, "UnlockedMechanicsData")
            .Field("computerItemsData", &User::ComputerItemsData, "ComputerItemsData")
            .Field("flowGameData", &User::FlowGameData, "FlowGameData")
            .Field("shopInfo", &User::ShopInfo, "ShopInfo")
            .Field("npcTasks", &User::NpcTasksData, "NpcTasksData")
            .Field("darkMarketInfo", &User::DarkMarketInfo, "DarkMarketInfo")
            .Field("offersData", &User::OffersData, "OffersData")
            .Field("iapData", &User::IAPData, "IAPData")
            .Field("nonConsumables", &User::NonConsumablePurchases, "NonConsumablePurchases")
            .Field("version", &User::Version, "Version");
    }
    // A save that doesn't tell its form has none.
    void ReadJson(const JsonView& json);
};

}

extern template struct Engine::TypeTable<Wirecat::Core::UserSystem::User>;
