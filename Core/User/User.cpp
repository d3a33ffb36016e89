/*
 * Decides what a new player owns, what outlives a reset and how a save's form is recognised. The
 * definitions of the records are included here, where the type table is instantiated and copying
 * and destruction are defined.
 */
#include "Core/User/User.h"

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
#include "Core/Purchasing/GrantedPurchases.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/Season/TechPassData.h"
#include "Core/Shop/ShopInfo.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/Tasks/ArcadeTaskKinds.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Tasks/DailyTaskKinds.h"
#include "Core/Tutorial/TutorialData.h"
#include "Core/User/ServiceData.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Guid.h"

template struct Engine::TypeTable<Wirecat::Core::UserSystem::User>;

namespace Wirecat::Core::UserSystem {

namespace {

// A new player's tubes of thermal grease.
constexpr int GreaseCount = 5;
constexpr const char* GreaseID = "TG-000";

}

User::User() {
    Wallet->SOFT = SValue<float>(30);
    Wallet->HARD = SValue<float>(10);
    EnergyData->SetValue(50);
    for (int i = 0; i < GreaseCount; ++i) {
        const auto grease = std::make_shared<ComputerItemReference>();
        // Each tube is an entry of its own with its own ID: TG-000, a hyphen and the digits of a
        // new Guid.
        grease->ID = GreaseID + ("-" + Guid::New().Digits());
        grease->Source = "shop";
        Inventory->ComputerItems.ForceAdd(grease);
    }
}

User::User(const User&) = default;
User& User::operator=(const User&) = default;
User::~User() = default;

void User::Reset(const std::string& accountId) {
    // Starts from a new player's record and carries over single parts; whatever isn't copied below
    // is lost with the assignment at the end.
    User fresh;
    fresh.ID = accountId;
    fresh.PackageID = PackageID;
    fresh.LevelData = {};
    fresh.OrdersData = OrdersData;
    fresh.NonConsumablePurchases = NonConsumablePurchases;
    // The store tells it at the next start by this list.
    using Purchasing::GrantedPurchases;
    if (const JsonValue* granted = IAPData->LogicData.Find(GrantedPurchases::Key))
        fresh.IAPData->LogicData[GrantedPurchases::Key] = *granted;
    // A new record has form 4. A player who is reset at form 7 keeps 7 and isn't taken through the
    // migrations from 4 again.
    fresh.Version = Version;
    *this = fresh;
}

void User::ReadJson(const JsonView& json) {
    // The constructor has set 4, and a save without a version would keep it and be migrated as
    // form 4. With 0, no migration applies.
    Version = 0;
    json.ReadMembers(*this);
}

}
