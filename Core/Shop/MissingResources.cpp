/*
 * The count is worked out from the player's stock on each call, and price, room and purchase all
 * follow from it. The player is held by reference and must outlive this object.
 */
#include "Core/Shop/MissingResources.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat::Core::ShopSystem {

using Databases::UpgradeResources::ResourcesDatabase;

MissingResources::MissingResources(UserSystem::User& user, const CostSystem::ResourceCost& cost)
    : _user(user),
      _resource(ResourcesDatabase::Instance ? ResourcesDatabase::Instance->GetResourceByIdentifier(cost.Identifier()) : nullptr),
      _cost(cost) {}

// With 10 needed and 7 owned it is 3; a surplus gives 0, not a negative count.
int MissingResources::Count() const { return std::max(static_cast<int>(_cost.Target() - _cost.GetCurrent(_user)), 0); }

std::shared_ptr<const CostSystem::CurrencyCost> MissingResources::Price() const {
    // An unknown material would cost 0 here, so TryBuy refuses it before asking for the price.
    const float each = _resource ? _resource->Price.Amount : 0;
    return std::make_shared<CostSystem::CurrencyCost>(
        UserSystem::CurrencyTransaction(UserSystem::CurrencyType::HARD, each * static_cast<float>(Count())));
}

bool MissingResources::HaveRoom() const { return _user.Inventory->UpgradeResources.CanAddCount(Count()); }

bool MissingResources::TryBuy() const {
    // Taken once, since each piece added below lowers Count().
    const int count = Count();
    if (!_resource || count == 0 || !HaveRoom()) return false;
    const auto price = Price();
    const std::string id(_resource->Identifier.Base());
    bool isPaid = false;
    _user.Change([&](auto& user) {
        isPaid = price->Withdraw(user, "resources_buy", {id, "upgrade_resources", count});
        // Room for all pieces was tested above, so the result of TryAdd isn't looked at.
        for (int i = 0; isPaid && i < count; ++i) user.Inventory->UpgradeResources.TryAdd(_resource->CreateReference());
    });
    if (!isPaid) return false;
    ThreadedLogger::ActionViaTryCatch([&] {
        EventLogsAdapter::LogEvent(UpgradeResourceTag::BuyResource,
                                   {{"resource_id", id}, {"count", count}, {"gem_spent", price->Target()}});
    });
    return true;
}

}
