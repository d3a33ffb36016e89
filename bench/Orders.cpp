// Makes 100,000 orders over all templates, levels 1 to 100 and random inventories, and does each of them by the game's own rules with
// parts that the shop sells at that level. Tells how long an order takes to be made, and what customers ask and pay for:
//
//     bench-Orders                 all of them
//     bench-Orders 1000 12         so many, at that level
//     bench-Orders table           stars a minute of each template by level, where coins count as the minutes that they take to earn
#include "Core/Orders/ByHand.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/Shipped.h"
#include "Core/Rewards/RewardKinds.h"
#include "orders/Bill.h"

#include <fmt/core.h>

namespace {

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Orders;
using Watch = std::chrono::steady_clock;

constexpr int LastLevel = 100;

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

// What a minute of the evening earns at any level; see bench-Month.
constexpr double CoinsAMinute = 100;
// Of its price, what a part is worth to the player that comes back from the customer's computer: it can't be sold for that, but it is as
// good as new in a computer of one's own.
constexpr double WorthOfUsed = 0.5;

// The least that the order costs with parts from the shop.
double GetLeastCoins(const Order& order, const ComputerSystem::Computer& finished, const Catalogues& sold) {
    using namespace Requirements::Building;
    if (!order.Computer) return Bill::NewComputer(order, sold).Price();
    const auto* wish = order.Requirements.size() == 1 ? order.Requirements.front().get() : nullptr;
    if (const auto* size = dynamic_cast<const TotalSizeRequirement*>(wish)) return Bill::GetPriceOfSize(*size, order, sold);
    if (dynamic_cast<const ChangeThermalGreaseRequirement*>(wish)) return (*sold.Parts)["TG-000"]->Price / 4.0;
    double coins = GetCoins(order, finished, sold);
    for (const auto& part : order.Computer->Items) {
        if (!finished.GetItemReference(part->ID)) coins -= (*sold.Parts)[*part]->Price * WorthOfUsed;
    }
    return coins;
}

// As bench-Month counts them; each part beyond the first takes a little longer.
double GetMinutes(const Order& order, const ComputerSystem::Computer& finished) {
    const auto added = std::ranges::count_if(
        finished.Items, [&](const auto& part) { return order.Computer && !order.Computer->GetItemReference(part->ID); });
    const bool isSoftware = order.Requirements.front()->Category() == Databases::ItemCategory::None;
    return order.Computer ? 3 + 0.5 * std::max(0.0, static_cast<double>(added) - 1) : isSoftware ? 8 : 6;
}

void PrintTable(const std::vector<Technical::OrdersDB::Pointer>& templates, const std::vector<Catalogues>& sold) {
    constexpr int levels[] = {1, 3, 6, 9, 12, 16, 20, 25, 34, 45, 60, 90}, tries = 60;
    fmt::print("{:24}", "Stars in 100 minutes");
    for (const int level : levels) fmt::print("{:>18}", fmt::format("level {}", level));
    std::map<int, std::pair<double, double>> ends;
    for (const auto& tech : templates) {
        fmt::print("\n{:24}", tech->OrderId);
        for (const int level : levels) {
            double stars = 0, minutes = 0, coins = 0;
            for (int i = 0; i < tries && tech->Levels.IsInRange(level); ++i) {
                const auto order = tech->Create(sold[level]);
                const auto finished = order ? GeneratePcByCompleteOrder(sold[level], *order).GenerateCompletedComputer() : nullptr;
                if (!finished) continue;
                stars += GetStars(*order), minutes += GetMinutes(*order, *finished);
                coins += GetLeastCoins(*order, *finished, sold[level]);
            }
            if (stars == 0) {
                fmt::print("{:>18}", "");
                continue;
            }
            const double worth = 100 * stars / (minutes + coins / CoinsAMinute);
            auto& [least, most] = ends.try_emplace(level, worth, worth).first->second;
            least = std::min(least, worth), most = std::max(most, worth);
            fmt::print("{:>18}", fmt::format("{:.0f} ({:.0f}* {:.0f}c)", worth, stars / tries, coins / tries));
        }
    }
    fmt::print("\n{:24}", "The best to the worst");
    for (const int level : levels) fmt::print("{:>18.1f}", ends[level].second / ends[level].first);
    fmt::print("\n");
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

    if (count > 1 && std::string_view(arguments[1]) == "table") return PrintTable(templates, sold), 0;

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
