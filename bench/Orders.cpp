// Makes 100,000 orders over all templates, levels 1 to 50 and random inventories, and does each of them by the game's own rules with
// parts that the shop sells at that level. Tells how long an order takes to be made, and what customers ask and pay for:
//
//     bench-Orders                 all of them
//     bench-Orders 1000 12         so many, at that level
#include "Core/Orders/ByHand.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/Shipped.h"
#include "Core/Rewards/RewardKinds.h"

#include <fmt/core.h>

namespace {

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Orders;
using Watch = std::chrono::steady_clock;

constexpr int LastLevel = 50;

// What the orders of one template or level come to.
struct Spread {
    int Count = 0;
    int LeastStars = std::numeric_limits<int>::max(), MostStars = 0;
    double Stars = 0, Coins = 0;

    void Add(int stars, int coins) {
        ++Count;
        LeastStars = std::min(LeastStars, stars);
        MostStars = std::max(MostStars, stars);
        Stars += stars;
        Coins += coins;
    }
    void Print(const std::string& name) const {
        fmt::print("{:24} {:7} orders  {:5.1f} stars ({} to {})  {:7.0f} coins\n", name, Count, Stars / Count, LeastStars, MostStars,
                   Coins / Count);
    }
};

int GetStars(const Order& order) {
    return static_cast<int>(dynamic_cast<const RewardsSystem::CurrencyReward&>(*order.Rewards.front()).CurrencyTransaction.Amount);
}

// What the work costs: the parts that were added, and the software.
int GetCoins(const Order& order, const ComputerSystem::Computer& finished, const Catalogues& sold) {
    int coins = 0;
    for (const auto& part : finished.Items) {
        if (!order.Computer || !order.Computer->GetItemReference(part->ID)) coins += (*sold.Parts)[*part]->Price;
    }
    for (const auto& app : finished.SoftwareInfo.Apps) {
        if (!order.Computer || !order.Computer->SoftwareInfo.GetApp(app.AppId)) coins += (*sold.Software)[app.AppId]->Price;
    }
    const std::string& os = finished.SoftwareInfo.SoftwareID;
    if (order.Computer && order.Computer->SoftwareInfo.SoftwareID != os) coins += (*sold.Software)[os]->Price;
    return coins;
}

}

int main(int count, char** arguments) {
    const Shipped shipped;
    const int wanted = count > 1 ? std::atoi(arguments[1]) : 100'000, only = count > 2 ? std::atoi(arguments[2]) : 0;
    Random random(9);
    ByHand player(random);
    std::vector<Catalogues> sold;
    for (int level = 0; level <= LastLevel; ++level) sold.push_back(Catalogues::SoldAt(level));
    std::vector<Technical::OrdersDB::Pointer> templates = shipped.Templates->BuildingOrders;
    std::ranges::copy(shipped.Templates->SoftwareOrders, std::back_inserter(templates));

    std::vector<double> milliseconds;
    std::map<std::string, Spread> byTemplate;
    std::map<int, Spread> byLevel;
    int failures = 0;
    while (std::ssize(milliseconds) < wanted) {
        const int level = only ? only : random.Int(1, LastLevel + 1);
        const auto& tech = random.Pick(templates);
        if (!tech->Levels.IsInRange(level)) continue;
        const auto start = Watch::now();
        const auto order = tech->Create(sold[level]);
        milliseconds.push_back(std::chrono::duration<double, std::milli>(Watch::now() - start).count());

        const auto finished = order ? GeneratePcByCompleteOrder(sold[level], *order).GenerateCompletedComputer() : nullptr;
        const std::string problem = finished ? player.Do(*order, *finished, sold[level]) : "There is no way to do it";
        if (!problem.empty()) {
            ++failures;
            fmt::print("{} at level {}: {}\n", tech->OrderId, level, problem);
            continue;
        }
        const int stars = GetStars(*order), coins = GetCoins(*order, *finished, sold[level]);
        byTemplate[tech->OrderId].Add(stars, coins);
        byLevel[level].Add(stars, coins);
    }
    for (const auto& [id, spread] : byTemplate) spread.Print(id);
    for (const auto& [level, spread] : byLevel) spread.Print("level " + std::to_string(level));
    std::ranges::sort(milliseconds);
    fmt::print("{} orders, {} failed; made in {:.2f} ms (median), {:.2f} ms (99 of 100), {:.2f} ms (longest)\n", milliseconds.size(),
               failures, milliseconds[milliseconds.size() / 2], milliseconds[milliseconds.size() * 99 / 100], milliseconds.back());
    return failures > 0;
}
