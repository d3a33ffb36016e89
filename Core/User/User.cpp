#include "Core/User/User.h"

#include "Core/Tasks/ArcadeTaskKinds.h"
#include "Core/Tasks/DailyTaskKinds.h"
#include "engine/values/Guid.h"

template struct Engine::TypeTable<Wirecat::Core::UserSystem::User>;

namespace Wirecat::Core::UserSystem {

namespace {

// A new player's tubes of thermal grease.
constexpr int GreaseCount = 5;
constexpr const char* GreaseID = "TG-000";

}

User::User() {
    Wallet.SOFT = SValue<float>(30);
    Wallet.HARD = SValue<float>(10);
    EnergyData.SetValue(50);
    for (int i = 0; i < GreaseCount; ++i) {
        const auto grease = std::make_shared<ComputerItemReference>();
        grease->ID = GreaseID + ("-" + Guid::New().Digits());
        grease->Source = "shop";
        Inventory.ComputerItems.ForceAdd(grease);
    }
}

void User::Reset(const std::string& accountId) {
    User fresh;
    fresh.ID = accountId;
    fresh.PackageID = PackageID;
    fresh.LevelData = {};
    fresh.OrdersData = OrdersData;
    fresh.NonConsumablePurchases = NonConsumablePurchases;
    fresh.Version = Version;
    *this = fresh;
}

void User::ReadJson(const JsonView& json) {
    Version = 0;
    json.ReadMembers(*this);
}

}
