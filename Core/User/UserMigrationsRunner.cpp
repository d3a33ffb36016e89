/*
 * Brings a saved record up to the newest form, one version at a time. RunAsync asks Prepare for
 * the function that belongs to the present version, applies it, raises the version and asks again
 * until there is none. Whatever has to be loaded is fetched in Prepare, so that the change itself
 * runs without waiting.
 */
#include "Core/User/UserMigrationsRunner.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningData.h"
#include "Core/Orders/FormerOrdersData.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "backend/data/HashableExtensions.h"

namespace Wirecat::Core::UserSystem::Migrations {

using Orders::Order;
using RewardsSystem::CurrencyReward;
using RewardsSystem::Reward;
using ComputerPointer = std::shared_ptr<ComputerSystem::Computer>;
using Migration = std::function<void(User&)>;

namespace {

// Programs that are no longer made.
constexpr std::string_view LostPrograms[] = {"PR-010", "PR-01A", "PR-01B"};
// What a purchase in the game's earlier package is worth.
constexpr float GemsForAPurchase = 100;

void RemoveComputers(User& user, const std::function<bool(const ComputerSystem::Computer&)>& isLost) {
    // Goes through a copy, because Remove alters the collection.
    for (const ComputerPointer& computer : user.Inventory->Computers.ToVector()) {
        if (computer && isLost(*computer)) user.Inventory->Computers.Remove(computer);
    }
}

void RemoveLostPrograms(const ComputerPointer& computer) {
    if (!computer) return;
    std::erase_if(computer->SoftwareInfo.Apps, [](const auto& app) { return std::ranges::count(LostPrograms, app.AppId) > 0; });
}

void From2To3(User& user) {
    std::erase_if(user.OrdersData->Orders, [](const auto& order) { return order && order->Source == Order::QuestSource; });
}

void From3To4(User& user) {
    user.OrdersData->Clear();
    RemoveComputers(user,
                    [](const auto& computer) { return computer.Source == Order::OrderSource || computer.Source == Order::QuestSource; });
    for (const ComputerPointer& computer : user.Inventory->Computers) RemoveLostPrograms(computer);
    // Computers at mining places are reached separately from those in the inventory and lose the
    // same programs.
    for (const auto& place : user.MiningData->Places) {
        if (place) RemoveLostPrograms(place->Mining.Computer());
    }
}

// What was bought in the game's earlier package, which kept a record of its own, counts on.
Task<Migration> From4To5(std::shared_ptr<User> user) {
    std::vector<StatisticsSystem::Commercials::Purchase> purchases;
    if (user->PackageID == User::CurrentPackage) {
        // Only the ID is set, without a package name, which points to the record of the earlier
        // game.
        const auto wanted = std::make_shared<User>();
        wanted->ID = user->ID;
        const auto earlier = co_await QUELVOAPI::Data::HashableExtensions::Load(wanted, false).ExecuteAsync();
        // Failing here leaves the version at 4, so the purchases are looked for again at the next
        // run instead of being lost.
        if (!earlier.IsSuccess) throw Exception(earlier.Error.ToString());
        if (earlier.Data) purchases = earlier.Data->Statistics->CommercialStats.Purchases;
    }
    co_return [purchases](User& user) {
        if (purchases.empty()) return;
        // Three earlier purchases give 3 * 100 = 300 HARD.
        const CurrencyTransaction gems(CurrencyType::HARD, GemsForAPurchase * static_cast<float>(purchases.size()));
        Reward::Apply({std::make_shared<CurrencyReward>(gems)}, user, {.Source = "migration_purchases_restore"});
        std::ranges::copy(purchases, std::back_inserter(user.Statistics->CommercialStats.Purchases));
    };
}

void From5To6(User& user) {
    RemoveComputers(user, [](const auto& computer) { return computer.Source == Order::OrderSource; });
    // Stars move into the wallet as a currency; the raised version keeps them from being added
    // twice.
    user.Wallet->Add({CurrencyType::STAR, static_cast<float>(user.OrdersData->Stars)}, true, "", "", false);
    user.OrdersData2->Orders.Clear();
}

void From6To7(User& user) {
    for (const auto& order : (*user.OrdersData2)[Order::OrderSource]) {
        user.OrdersData2->Orders.Remove(order);
        // An order may have no computer ID, and an empty one would otherwise match computers
        // without an ID.
        RemoveComputers(user, [id = order->TargetPcId()](const auto& computer) { return !id.empty() && computer.ID == id; });
    }
    // A slot would wait for ever for an order that has gone.
    for (Orders::Slot& slot : user.OrdersData2->Slots) {
        const auto isItsOrder = [&](const auto& order) { return order && order->Identifier == slot.OrderId; };
        if (std::ranges::none_of(user.OrdersData2->Orders, isItsOrder)) slot.OrderId = "";
    }
}

// What brings the record into the next form; nothing when there is none.
Task<Migration> Prepare(std::shared_ptr<User> user) {
    // A record of form 3 passes through the cases 3, 4, 5 and 6 and stops at 7, which has none.
    // Neither have 0 and 1, so such records stay as they are. A new form needs a case here and a
    // higher User::NewestVersion.
    switch (user->Version) {
    case 2:
        co_return &From2To3;
    case 3:
        co_return &From3To4;
    case 4:
        co_return co_await From4To5(user);
    case 5:
        co_return &From5To6;
    case 6:
        co_return &From6To7;
    default:
        co_return nullptr;
    }
}

}

Task<> UserMigrationsRunner::RunAsync(std::shared_ptr<User> user) {
    while (const Migration migrate = co_await Prepare(user)) {
        const std::string name = Format("UserMigration_{0}_to_{1}", user->Version, user->Version + 1);
        Log::Info("Migration to apply: " + name);
        // The change and the new version belong together: if the migration throws, the version
        // isn't raised.
        user->Change([&](User&) {
            migrate(*user);
            ++user->Version;
        });
        Log::Info("Migration applied: " + name);
    }
}

}
