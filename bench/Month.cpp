// Plays sixty evenings by the game's own rules, as three persons, and tells what they have after each:
//
//     bench-Month              all three
//     bench-Month 30 short     thirty evenings, and only some of them are shown
//     bench-Month 60 short 60  the same with so many gems from the store each week
//
// It also leaves a player's data, so that anybody can look at any evening. They have played so many, the last one yesterday, of an hour
// each or of as many minutes as one says:
//
//     bench-Month save 25 /tmp/evening            then XDG_DATA_HOME=/tmp/evening ./play
//     bench-Month save 25 /tmp/evening 20
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Inventory/ComputerItemsData.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Reputation/LevelData.h"
#include "month/Habits.h"
#include "month/Save.h"
#include "startup/Game.h"

#include <fmt/ranges.h>

namespace {

using namespace Month;

// In coins. Stars lead through the season, whose steps are worth so much for each.
constexpr double GemWorth = 110, StarWorth = 40;
// What the store gives for a gem.
constexpr int CoinsAGem = 115;

struct Person {
    const char* Name;
    double MinutesAnEvening;
    // Does only what has paid best so far, once they know all.
    bool IsGreedy = false;
    // What they pay the store each week, in gems.
    int GemsAWeek = 0;
};

// One person's whole run. For each evening call PlayEvening, then PrintDay if the days are
// counted, then Sleep; PrintSum comes last. The habits do the work on the shared _shop, while this
// class chooses among them, keeps the time and credits each habit with what it brought in.
class Player : public Listener {
public:
    // One arcade game for each 20 minutes of the evening, but from 1 to 3: 20 minutes give 1, 60
    // give 3, and 120 would give 6 but stay at 3.
    Player(const Person& person, const DateTime& firstEvening)
        : _person(person), _shop(firstEvening), _arcade(std::clamp(static_cast<int>(person.MinutesAnEvening / MinutesForAGame), 1, 3)) {}

    void PlayEvening() {
        _shop.Enter();
        // Tests the old count, so the store is paid on evenings 1, 8, 15 and so on. The count
        // comes first in the condition because it must go up for those who pay nothing too; from
        // here on _evening counts from 1.
        if (_evening++ % 7 == 0 && _person.GemsAWeek > 0)
            _shop.User().Change([&](auto& user) {
                // The gems are changed into coins at once: 60 gems add 6900 coins. No habit is
                // listening to the wallet yet, so none is credited with them.
                user.Wallet->Add({UserSystem::CurrencyType::SOFT, static_cast<float>(_person.GemsAWeek * CoinsAGem)}, true, "store", "");
            });
        _left = _person.MinutesAnEvening;
        _shopping.Affordable = 0;
        // Looks at the shop before the first habit and again after each one that took time. The
        // evening ends when the minutes are used up or no habit finds anything to do.
        do _shopping.Look(_shop);
        while (_left > 0 && DoSomething());
        // The last habit may run over the evening, which leaves _left below zero: 60 minutes with
        // -5 left count as 65 played.
        _played += _person.MinutesAnEvening - _left;
        for (const auto& computer : _shop.OwnComputers())
            _bestScore = std::max(_bestScore, ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points);
        for (const auto& disk : Story::Floppy::All()) {
            // A disk that is already there keeps its entry, so the map holds the first evening on
            // which the best score was enough.
            if (_bestScore >= disk.RequiredPcPower) _readable.emplace(disk.Id, _evening);
        }
    }
    void PrintHead() const {
        fmt::print("\n{}, {} minutes an evening\n", _person.Name, _person.MinutesAnEvening);
        fmt::print("day level   coins  gems stars kinds built served  can buy  new\n");
    }
    // Must be called for hidden days too: it takes the news and keeps the counts for PrintSum
    // before it decides whether to print.
    void PrintDay(int day, bool isShown) {
        const auto news = _shop.TakeNews();
        _dullDays += day <= 30 && news.empty();
        // This quest marks the end of the story. From then on the player also reads floppies and
        // saves while shopping; both switches stay on for the rest of the run.
        if (std::ranges::count(news, "quest ninth.coffee") > 0) _lastPage = day, _floppies.IsOn = _shopping.IsSaving = true;
        _poorDays += _shopping.Affordable == 0;
        _richDays += _shopping.Affordable == _shopping.Offered;
        if (!isShown) return;
        auto& user = _shop.User();
        fmt::print("{:3} {:5} {:7.0f} {:5.0f} {:5.0f} {:5} {:5} {:6} {:4}/{:<3}  {:3}: {}\n", day, user.LevelData->Level(), _shop.Coins(),
                   _shop.Gems(), (*user.Wallet)[UserSystem::CurrencyType::STAR].Value(), user.ComputerItemsData->FoundItems.Count(),
                   _building.Built, _customers.Served, _shopping.Affordable, _shopping.Offered, news.size(),
                   news.empty() ? "" : news.front());
    }
    void PrintSum() {
        fmt::print("First new part after {:.0f} minutes, first computer after {:.0f}. Evenings of the first month with nothing new: {}; "
                   "evenings with nothing to "
                   "afford: {}, with everything: {}\n",
                   _firstPart, _firstComputer, _dullDays, _poorDays, _richDays);
        double earned = 0;
        for (const Habit* habit : _habits) earned += habit->Coins;
        const double evening = earned / _evening, paid = _person.GemsAWeek * GemWorth * (_evening + 6) / 7;
        fmt::print("An evening earns {:.0f} coins; the store brought as much as {:.1f} evenings. Keys: {:.0f}\n", evening, paid / evening,
                   (*_shop.User().Wallet)[UserSystem::CurrencyType::SparkKey].Value());
        if (_lastPage > 0) fmt::print("The story ended on evening {}\n", _lastPage);
        fmt::print("Strongest computer: {} points, {} new ones for customers. Floppies readable from evening:", _bestScore,
                   _customers.NewComputers);
        // A dash stands for a disk that the best computer was never strong enough for.
        for (const auto& disk : Story::Floppy::All())
            fmt::print(" {}", _readable.contains(disk.Id) ? std::to_string(_readable[disk.Id]) : "-");
        fmt::print("\n");
        for (const auto& quest : _shop.User().QuestsData->ActiveQuests()) fmt::print("  still at the quest {}\n", quest.QuestId);
        for (const Habit* habit : _habits) {
            // Habits that took no time are left out, which also keeps the division below from a
            // zero.
            if (habit->Minutes > 0)
                fmt::print("  {:18} {:8.0f} coins in {:6.0f} minutes: {:6.0f} a minute\n", habit->Name, habit->Coins, habit->Minutes,
                           habit->Coins / habit->Minutes);
        }
    }
    // Takes away the kinds of parts that they have had, or could have bought.
    void StrikeOut(std::set<std::string>& kinds) {
        // What the person's last level opens counts as within reach, even if they didn't buy it.
        // main passes one set through all the players, so only kinds that none of them could get
        // remain.
        std::erase_if(kinds, [this](const std::string& id) {
            return _shop.User().ComputerItemsData->FoundItems.Contains(id) ||
                   (*Databases::ComputerItemsDb::Instance)[id]->OpenLevel <= _shop.User().LevelData->Level();
        });
    }
    Month::Save Save() { return Month::Save(_shop); }
    // Between two evenings.
    void Sleep() { _shop.Wait(24 * 60 - (_person.MinutesAnEvening - _left)); }

private:
    // Tries the habits in turn until one takes time, and returns false if none does. _next goes up
    // for each one tried and lives on between evenings, so with 10 habits a value of 13 starts the
    // round at the fourth.
    bool DoSomething() {
        std::vector<Habit*> order(_habits.begin(), _habits.end());
        // Everybody begins a round where the last one ended.
        std::ranges::rotate(order, order.begin() + static_cast<std::ptrdiff_t>(_next % order.size()));
        // The sort is stable, so habits that pay the same stay in the order of the round.
        if (_person.IsGreedy)
            std::ranges::stable_sort(order, std::greater(), [](const Habit* habit) {
                // A habit without minutes has no rate yet and goes to the front, so that it gets
                // tried before the known ones are compared.
                return habit->Minutes > 0 ? habit->Coins / habit->Minutes : std::numeric_limits<double>::max();
            });
        for (Habit* habit : order) {
            ++_next;
            if (Do(*habit)) return true;
        }
        return false;
    }
    // Lets one habit act and books its minutes and earnings. Returns false if it took no time,
    // which sends DoSomething on to the next.
    bool Do(Habit& habit) {
        const auto earn = [&habit](double worth) {
            // Only rises count, so spending takes nothing from a habit's earnings. Gems that go
            // from 3 to 5 add 2 * 110 = 220 coins.
            return [&habit, worth](float old, float now) { habit.Coins += std::max(now - old, 0.0F) * worth; };
        };
        _shop.User().Wallet->SOFT.OnValueChanged.Add(this, earn(1));
        _shop.User().Wallet->HARD.OnValueChanged.Add(this, earn(GemWorth));
        _shop.User().Wallet->Get("STAR").OnValueChanged.Add(this, earn(StarWorth));
        const double minutes = habit.Do(_shop);
        // The listeners refer to this one habit. Left in place, they would go on crediting it with
        // what later habits earn.
        _shop.User().Wallet->Get("STAR").OnValueChanged.RemoveAll(this);
        _shop.User().Wallet->SOFT.OnValueChanged.RemoveAll(this);
        _shop.User().Wallet->HARD.OnValueChanged.RemoveAll(this);
        habit.Minutes += minutes;
        _left -= minutes;
        if (minutes > 0) _shop.Wait(minutes);
        // _left is already reduced, so this is the playing time at the end of this habit, over all
        // evenings.
        const double played = _played + _person.MinutesAnEvening - _left;
        // Zero means not yet, so only the first time is kept.
        if (_firstPart == 0 && _shop.User().ComputerItemsData->FoundItems.Count() > _partsAtFirst) _firstPart = played;
        if (_firstComputer == 0 && _building.Built > 0) _firstComputer = played;
        return minutes > 0;
    }

    static constexpr double MinutesForAGame = 20;

    const Person _person;
    Workshop _shop;
    Collect _collecting;
    FollowQuests _quests;
    ServeCustomers _customers;
    OpenChests _chests;
    BuildComputers _building;
    UseComputers _computers;
    GoShopping _shopping;
    SolvePuzzles _puzzles;
    PlayArcade _arcade;
    ReadFloppies _floppies;
    // The order here is the order of a round. The size must match the list, since places left over
    // would be null and DoSomething would follow them. The pointers lead to members of this very
    // object, so a copied Player would still use the habits of the first.
    const std::array<Habit*, 10> _habits{&_collecting, &_quests,    &_customers, &_chests,  &_floppies,
                                         &_building,   &_computers, &_shopping,  &_puzzles, &_arcade};
    std::size_t _next = 0;
    double _left = 0, _played = 0, _firstPart = 0, _firstComputer = 0;
    // Read from _shop while the player is being made, so it has to be declared after it.
    const int _partsAtFirst = _shop.User().ComputerItemsData->FoundItems.Count();
    int _evening = 0, _bestScore = 0;
    // The keys don't own their text; the ids of the floppies must outlive the map.
    std::map<std::string_view, int> _readable;
    int _dullDays = 0, _poorDays = 0, _richDays = 0, _lastPage = 0;
};

// Fills the shared catalogues. Has to run before a Player is made and before main lists the parts
// of the shop.
void LoadCatalogues() {
    const auto data = BuiltAssets / "data";
    Databases::ComputerItemsDb::Instance = Databases::ComputerItemsDb::Load(data / "ComputerItems.json");
    using Databases::UpgradeResources::ResourcesDatabase;
    ResourcesDatabase::Instance = ResourcesDatabase::Load(data / "UpgradeResources.json");
    Databases::SoftwareDb::Instance = Databases::SoftwareDb::Load(data / "SoftwareDb.json");
    Databases::Interior::InteriorItemsDb::Instance = Databases::Interior::InteriorItemsDb::Load(data / "InteriorItems.json");
    Purchasing::PurchaseElementsDb::Instance = Purchasing::PurchaseElementsDb::Load(data / "Purchasing/PurchaseElements.json");
}

// Says what is to be typed to play on.
void LeaveSave(int evenings, const std::filesystem::path& folder, double minutes) {
    // Starting 25 days back puts the 25th evening one day before now. The optional lets the player
    // be ended before the save is written; the save itself must be taken earlier, as it reads the
    // player's shop.
    std::optional<Player> player(std::in_place, Person{"", minutes}, Clock::UtcNow() - TimeSpan::FromDays(evenings));
    for (int day = 1; day <= evenings; ++day) {
        player->PlayEvening();
        player->Sleep();
    }
    const Save save = player->Save();
    player.reset();
    save.Write(folder);
    fmt::print("XDG_DATA_HOME={} ./play\n", std::filesystem::absolute(folder).string());
}

}

int main(int count, char** arguments) {
    RegisterTypes();
    LoadCatalogues();
    if (count > 3 && arguments[1] == std::string_view("save")) {
        LeaveSave(std::atoi(arguments[2]), arguments[3], count > 4 ? std::atof(arguments[4]) : 60);
        return 0;
    }
    const int days = count > 1 ? std::atoi(arguments[1]) : 60;
    const std::set<int> some{1, 2, 3, 7, 14, 30, 60};
    std::set<std::string> unseen;
    // Begins with all that the shop can sell; each player then strikes out what was within reach.
    for (const auto& part : Databases::ComputerItemsDb::Instance->Shop(Databases::ItemCategory::All)) unseen.insert(part->ID);
    const int gems = count > 3 ? std::atoi(arguments[3]) : 0;
    for (const Person& person : {Person{"A short evening", 20, false, gems}, Person{"A long evening", 120, false, gems},
                                 Person{"What pays best", 60, true, gems}}) {
        Player player(person, DateTime::Utc(2027, 1, 1, 19));
        player.PrintHead();
        for (int day = 1; day <= days; ++day) {
            player.PlayEvening();
            // Any second argument shortens the list, whatever the word is.
            player.PrintDay(day, count < 3 || some.contains(day));
            player.Sleep();
        }
        player.PrintSum();
        player.StrikeOut(unseen);
    }
    fmt::print("\nKinds of parts out of everybody's reach: {}\n", fmt::join(unseen, " "));
}
