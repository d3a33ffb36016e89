#include "Core/User/User.h"

template struct Engine::TypeTable<Wirecat::Core::UserSystem::User>;

namespace Wirecat::Core::UserSystem {

User::User() {
    Wallet.SOFT = SValue<float>(30);
    Wallet.HARD = SValue<float>(10);
    EnergyData.SetValue(50);
}

void User::Reset(const std::string& accountId) {
    User fresh;
    fresh.ID = accountId;
    fresh.PackageID = PackageID;
    fresh.LevelData = {};
    fresh.NonConsumablePurchases = NonConsumablePurchases;
    fresh.Version = Version;
    *this = fresh;
}

void User::ReadJson(const JsonView& json) {
    Version = 0;
    json.ReadMembers(*this);
}

}
