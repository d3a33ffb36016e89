/*
 * Plays the part of a player, one small step at a time. Each habit looks at the shared Workshop,
 * does the first useful thing that it finds through the game's own managers and returns the
 * minutes it took, or 0 when there was nothing to do. The habits meet only in what the player
 * owns: chests and shopping bring loose parts, building makes computers of them, and customers,
 * the cellar and the market take those computers. The order in which they get their turn therefore
 * changes what each one finds.
 */
#pragma once

#include "Core/Arcade/MiniGamesData.h"
#include "Core/City/MapActivitiesManager.h"
#include "Core/Computer/BuildingManager.h"
#include "Core/Computer/ComputerBuilder.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/FlowGame/Difficulties.h"
#include "Core/FlowGame/EnergyManager.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Purchasing/PurchaseElementsDb.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Rooms/CleaningManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/DirtyItems.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/Story/Floppies.h"
#include "Core/Tasks/ArcadeTasksManager.h"
#include "Workshop.h"
#include "engine/values/Random.h"

#include <ranges>

namespace Month {

// Something that the player does again and again.
struct Habit {
    explicit Habit(const char* name) : Name(name) {}
    virtual ~Habit() = default;
    // Does it once. Says how many minutes it took; none when there is nothing to do.
    virtual double Do(Workshop& shop) = 0;

    // Only the pointer is kept, so the text has to live as long as the habit. The habits here pass
    // literals.
    const char* const Name;
    // What it has brought, with gems and stars at their worth, and how long it took.
    double Coins = 0, Minutes = 0;
};

// Takes what lies ready: gifts, and what tasks, people and the season pay.
struct Collect : Habit {
    Collect() : Habit("collecting") {}
    double Do(Workshop& shop) override {
        // Gifts and tasks are brought up to date first, so that what became due since the last
        // turn is collected in this one.
        shop.Gifts().Refresh();
        shop.Day().Refresh(), shop.Week().Refresh();
        bool hasAny = !shop.Gifts().Collect().empty();
        for (auto* tasks : {&shop.Day(), &shop.Week()}) {
            // With |= both calls run even when something was found already; || would skip them and
            // leave rewards lying.
            hasAny |= tasks->CollectAllTasks() > 0;
            hasAny |= tasks->CollectAllRewards();
        }
        for (const auto& task : shop.People().AllTasks()) {
            if (!shop.People().IsCompleted(task) || !shop.People().CollectTaskRewards(task)) continue;
            hasAny = true;
            shop.Note("thanks from " + NameOf(task->Character) + " " + task->Id);
        }
        // Without a pass there are no steps to look at. Only the free reward of a step is taken.
        if (const auto pass = shop.Season().CurrenTechPass()) {
            for (const auto& step : pass->Steps) {
                if (!shop.Season().IsStepCompleted(step) || !shop.Season().Collect(step.Free)) continue;
                hasAny = true;
                shop.Note("season step " + step.Free.Id);
            }
        }
        // Half a minute for the whole round, however much there was.
        return hasAny ? 0.5 : 0;
    }
};

struct FollowQuests : Habit {
    FollowQuests() : Habit("quests") {}
    double Do(Workshop& shop) override {
        // The quests are gathered before one is touched, because rewards and work may change the
        // stories that the loop above walks through.
        std::vector<std::shared_ptr<Quests::Quest>> active;
        for (const auto& story : shop.Quests().ActiveStories()) {
            if (const auto quest = story.ActiveQuest()) active.push_back(quest);
        }
        for (const auto& quest : active) {
            // A finished quest is paid first. One reward or one piece of work ends the turn, and
            // the next call looks at the stories anew.
            if (shop.Quests().CollectReward(quest)) return shop.Note("quest " + quest->UniqueId), 1;
            for (const auto& requirement : quest->Requirements) {
                // Requirements that are met are passed over. When Work fails, the next requirement
                // gets its chance, then the next quest.
                if (!requirement->CheckCompletion() && Work(shop, *requirement)) return 1;
            }
        }
        return 0;
    }

private:
    // All else is done by other habits.
    static bool Work(Workshop& shop, Quests::Requirement& requirement) {
        // The type of the requirement decides what is done. A kind that isn't listed falls through
        // to the check at the end, which says whether it has been met in the meantime.
        if (const auto* place = dynamic_cast<const Quests::MapActivityOpen*>(&requirement)) {
            shop.Rules().MapActivitiesManager->CheckAndBuyVisitedPlaces(NameOf(place->Place));
            shop.Rules().MapActivitiesManager->OnNoteOpened(place->Place);
        } else if (const auto* trash = dynamic_cast<const Quests::CleanTrash*>(&requirement)) {
            return Clean(shop, trash->TargetRoom, trash->TrashId);
        } else if (const auto* floppy = dynamic_cast<const Quests::FloppyDecrypt*>(&requirement)) {
            // Needs one computer of the player's that is strong enough for this disk. The floppy
            // is added before it is marked as decrypted.
            const auto* disk = Story::Floppy::Find(floppy->FloppyId);
            if (std::ranges::none_of(shop.OwnComputers(), [&](const auto& computer) { return disk->HasEnoughPower(*computer); }))
                return false;
            shop.Rules().EncryptedStoryManager->AddFloppy(floppy->FloppyId);
            shop.Rules().EncryptedStoryManager->SetFloppyDecrypted(floppy->FloppyId);
        } else if (const auto* power = dynamic_cast<const Quests::PcPowerInRoom*>(&requirement)) {
            // Each computer with enough points moves into the room. A weaker one gets a better
            // card if that lifts it far enough, and the loop ends there; it isn't moved in this
            // pass, but a later one can find it strong enough.
            for (const auto& computer : shop.OwnComputers()) {
                if (ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points >= power->Power)
                    shop.Rules().ComputerManager->MovePC(computer, power->TargetRoom);
                else if (AddCard(shop, *computer, power->Power))
                    break;
            }
        }
        return requirement.CheckCompletion();
    }
    // Puts another graphics card in a computer that is as strong as it has to be with it.
    static bool AddCard(Workshop& shop, const ComputerSystem::Computer& computer, double points) {
        return std::ranges::any_of(shop.LooseParts(ItemCategory::GPU), [&](const Part& card) {
            // Tries the card on a copy of the computer, with a copy of the part, so nothing of the
            // player's changes while the search goes on. If 5000 points are wanted and the
            // computer would reach 4900 with this card, the next card is tried.
            ComputerSystem::ComputerBuilder trial(Databases::ComputerItemsDb::Instance, computer);
            if (!trial.TryChangeItem(std::make_shared<ComputerItemReference>(*card), 0) || !trial.IsValid() ||
                ComputerSystem::ComputerExtensions::GetTotalScore(*trial.Computer()).Points < points)
                return false;
            // Only now the real part goes into the real computer, in the same slot 0 as in the
            // trial. Build completes the change.
            ComputerSystem::BuildingManager bench(computer, shop.User(), *shop.Rules().ComputerManager);
            return bench.TryChangeItem(card, 0) && bench.Build();
        });
    }
    // Works from the outside in: what blocks an item is cleaned first, by the same method, and so
    // on down. If one blocker can't be removed, the item stays, but blockers removed before it
    // stay removed.
    static bool Clean(Workshop& shop, Rooms::Room room, const std::string& id) {
        const auto& all = Rooms::DirtyItems(room);
        const auto item = std::ranges::find(all, id, &Rooms::DirtyItem::Id);
        // An unknown id or a cost that the player can't bear ends it before a blocker is touched.
        if (item == all.end() || !item->CurrencyCost.CanWithdraw(shop.User())) return false;
        for (const std::string& blocker : shop.Rules().CleaningManager->Blockers(room, *item)) {
            if (!Clean(shop, room, blocker)) return false;
        }
        return shop.Rules().CleaningManager->RemoveTrash(room, &*item, "");
    }
};

// Serves customers with loose parts and with software; sends away whom they can't help.
struct ServeCustomers : Habit {
    ServeCustomers() : Habit("orders") {}
    // An order served with one of the player's own computers counts in both numbers, one done on
    // the customer's computer only in Served.
    int Served = 0, NewComputers = 0;

    double Do(Workshop& shop) override {
        // Fills the list of orders before serving. It ends when the list is full, no further id is
        // offered or an order is refused.
        while (shop.Orders().CanAddOrder()) {
            const std::string id = shop.Orders().GetNextOrderId(Random::Global());
            if (id.empty()) break;
            // The order is made in the background, and the frames have to go on for it to get
            // done.
            const auto order = shop.Orders().GenerateOrder(id);
            while (!order.IsDone()) shop.Frame();
            if (!shop.Orders().AddOrder(order.Result())) break;
        }
        // A copy, because collecting and declining take orders out of the player's list while the
        // loop runs.
        const std::vector<Order> orders = shop.User().OrdersData2->Orders.ToVector();
        for (const Order& order : orders) {
            // The quest that it belongs to pays for it.
            if (order->Source == Core::Orders::Order::QuestSource && !shop.Orders().IsReady(*order) && Work(shop, *order)) return 3;
            // An order without a computer asks for a whole one, which HandOver looks for. If none
            // will do, the line after next passes over it and it waits for the end of the method.
            if (!order->Computer && HandOver(shop, order)) {
                ++Served, ++NewComputers;
                shop.Note("customer " + order->TechId);
                return 3;
            }
            if (!order->Computer || !shop.Orders().AcceptOrder(order, shop.Rules().ComputerManager->HasFreePlaces())) continue;
            // The customer's computer stands in the workshop from AcceptOrder on, so a free place
            // is needed first. Work and CollectOrder both have to succeed; otherwise the order is
            // declined.
            if (Work(shop, *order) && shop.Orders().CollectOrder(order, shop.Rules().ComputerManager->GetComputerByOrder(*order))) {
                ++Served;
                shop.Note("customer " + order->TechId);
                return 3;
            }
            shop.Orders().DeclineOrder(order);
        }
        // Reached when nobody could be served in this turn. The whole list is sent away, so that
        // the next call can fill it with other orders.
        for (const Order& order : orders) shop.Orders().DeclineOrder(order);
        return 0;
    }

private:
    using Order = std::shared_ptr<Core::Orders::Order>;

    // The weakest of the player's own computers that will do, with what is wanted installed.
    static bool HandOver(Workshop& shop, const Order& order) {
        using namespace Core::Orders::Requirements::Software;
        const auto all = Core::Orders::Catalogues::Loaded();
        auto own = shop.OwnComputers();
        std::ranges::sort(own, {},
                          [](const auto& computer) { return ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points; });
        // Nobody gives away their best.
        if (!own.empty()) own.pop_back();
        // Goes from the weakest up and stops at the first that meets the order, so the player
        // gives away no more than needed.
        for (const auto& computer : own) {
            // The wishes are tried on a copy; the player's computer stays as it is if the order
            // isn't met or costs too much.
            const auto finished = std::make_shared<Computer>(*computer);
            if (finished->SoftwareInfo.SoftwareID.empty()) finished->SoftwareInfo.SetPurchasedOS("OS-000");
            int price = 0;
            // Only wishes for software are carried out here. The others, such as those for parts,
            // are left to IsCompleted, which the computer has to pass as it is.
            for (const auto& requirement : order->Requirements) {
                const auto* wish = dynamic_cast<const InstallSoftwareRequirement*>(requirement.get());
                if (!wish) continue;
                price += (*all.Software)[wish->SoftwareId]->Price;
                // The requirement for a system is a special case of the one for software, so it
                // passes the cast above too and has to be told apart here.
                if (dynamic_cast<const InstallOSRequirement*>(wish)) {
                    finished->SoftwareInfo.SetPurchasedOS(wish->SoftwareId);
                } else {
                    finished->SoftwareInfo.PurchaseApp(wish->SoftwareId);
                    finished->SoftwareInfo.InstallApp(wish->SoftwareId);
                }
            }
            finished->SoftwareInfo.SetInstalledOS(*all.Software);
            // The check comes before the payment, so a computer that won't do costs nothing. With
            // a system for 100 and programs for 40 and 25 the player needs 165.
            if (!order->IsCompleted(finished.get(), all) || price > shop.Coins()) continue;
            if (price > 0 && !shop.Pay(static_cast<float>(price), "software")) continue;
            // The software is paid for by now, so no other computer is tried, whatever comes back.
            return shop.Orders().AcceptOrder(order, true) && shop.Orders().CollectOrder(order, finished);
        }
        return false;
    }
    // The first requirement alone decides the way, so an order must have one. Without a category
    // it is about software; grease is recognised by its type and goes the same way, because it
    // needs no slot.
    static bool Work(Workshop& shop, const Core::Orders::Order& order) {
        const auto category = order.Requirements.front()->Category();
        const bool isGrease =
            dynamic_cast<const Core::Orders::Requirements::Building::ChangeThermalGreaseRequirement*>(order.Requirements.front().get());
        return category == ItemCategory::None || isGrease ? Install(shop, order, isGrease) : Insert(shop, order, category);
    }
    // Software has its price, and grease is used up.
    static bool Install(Workshop& shop, const Core::Orders::Order& order, bool isGrease) {
        const auto all = Core::Orders::Catalogues::Loaded();
        // Gives the computer as the customer wants it, or null if it can't be made so. It replaces
        // the present one at the end.
        const auto finished = Core::Orders::GeneratePcByCompleteOrder(all, order).GenerateCompletedComputer();
        if (!finished) return false;
        int price = 0;
        for (const auto& app : finished->SoftwareInfo.Apps) {
            // Only what is new costs something: if PR-001 is there and PR-001 and PR-002 are
            // wanted, just PR-002 is paid.
            if (!order.Computer->SoftwareInfo.GetApp(app.AppId)) price += (*all.Software)[app.AppId]->Price;
        }
        const std::string& os = finished->SoftwareInfo.SoftwareID;
        if (os != order.Computer->SoftwareInfo.SoftwareID) price += (*all.Software)[os]->Price;
        const auto grease = shop.LooseParts(ItemCategory::ThermalGrease);
        // A tube is bought only if none is lying around; if that fails, the order isn't done.
        if (isGrease && grease.empty() && !shop.Rules().ShopManager->TryBuyThermalPaste("TG-000")) return false;
        // No more than a fifth of the coins is laid out for a customer: with 1000 coins a price of
        // 200 passes and 201 doesn't. Pay is called only when there is something to pay.
        if (price > shop.Coins() / 5 || (price > 0 && !shop.Pay(static_cast<float>(price), "software"))) return false;
        // Asks for the list again, since the tube may have been bought after the one above was
        // made.
        if (isGrease) shop.Rules().ComputerItemsManager->Remove({shop.LooseParts(ItemCategory::ThermalGrease).front()});
        shop.User().Change([&](auto&) { shop.Rules().ComputerManager->Change(finished); });
        return true;
    }
    // The cheapest part that is enough, else one after another.
    static bool Insert(Workshop& shop, const Core::Orders::Order& order, ItemCategory category) {
        const auto all = Core::Orders::Catalogues::Loaded();
        // Parts gather on the bench, and Build at the end makes the result count. Each trial
        // starts from what is on the bench at that moment, so parts put in earlier are seen by the
        // later ones.
        ComputerSystem::BuildingManager bench(*shop.Rules().ComputerManager->GetComputerByOrder(order), shop.User(),
                                              *shop.Rules().ComputerManager);
        std::vector<Part> parts;
        for (const Part& part : shop.User().Inventory->ComputerItems) {
            // A category is a set of bits, and one shared bit is enough. An order that names two
            // kinds gets candidates of both.
            if (part->Category() & category) parts.push_back(part);
        }
        std::ranges::sort(parts, {}, [&](const Part& part) { return shop.PriceOf(*part); });
        // Puts in one part, the cheapest first, trying its slots in order. With mustBeEnough it
        // has to complete the order by itself and may replace a part that is there; without it, a
        // valid part for an empty slot will do.
        const auto put = [&](bool mustBeEnough) {
            for (const Part& part : parts) {
                for (int slot = 0; slot < MostSlots; ++slot) {
                    const auto present = bench.Computer()->GetItemReferences(part->Category());
                    const bool isTaken = std::ranges::count(present, slot, &ComputerItemReference::Slot) > 0;
                    if ((isTaken && !mustBeEnough) || !Core::Orders::OrderExtensions::IsSlotChangable(&order, part->Category(), slot, all))
                        continue;
                    ComputerSystem::ComputerBuilder trial(all.Parts, *bench.Computer());
                    // The conditions stand in this order on purpose: the bench is touched last,
                    // after the part has passed on the copy.
                    if (!trial.TryChangeItem(std::make_shared<ComputerItemReference>(*part), slot) || !trial.IsValid() ||
                        (mustBeEnough && !order.IsCompleted(trial.Computer().get(), all)) || !bench.TryChangeItem(part, slot))
                        continue;
                    std::erase(parts, part);
                    return true;
                }
            }
            return false;
        };
        // Looks for the part that finishes the order, and only if there is none adds one more and
        // looks again. If 16 GB are wanted in an empty computer and the sticks have 8 GB, no stick
        // is enough at first; one goes in, and then the second completes it.
        while (!put(true)) {
            if (!put(false)) return false;
        }
        return bench.Build().IsFit;
    }

    // Slots 0 to 7 are tried for each part; the checks sort out those that a computer doesn't
    // have.
    static constexpr int MostSlots = 8;
};

struct OpenChests : Habit {
    OpenChests() : Habit("chests") {}
    double Do(Workshop& shop) override {
        using UserSystem::LootBoxType;
        const auto& free = Purchasing::PurchaseElementsDb::Instance->GetLootBox(LootBoxType::Basic);
        if (free.IsAvailable(shop.User())) {
            // Counting the free offer and handing out what is in it happen in one change, so the
            // one isn't saved without the other.
            shop.User().Change([&](auto& user) {
                free.IncrementLogic(user);
                RewardsSystem::Reward::Apply(free.Rewards, user, {.Source = "store"});
            });
        }
        // Read after the free offer was taken, so that a chest from it can be opened in the same
        // turn.
        const auto boxes = shop.User().Inventory->LootBoxes.ToVector();
        if (boxes.empty()) return 0;
        // Room for ten parts has to be there before a chest is opened. If it isn't, the loose
        // parts are sold, whatever they are.
        if (!shop.User().Inventory->ComputerItems.CanAddCount(10)) {
            // Parts from chests were counted at their sale price when they came out. What the sale
            // adds to Coins is taken back, or a part worth 300 would count as 600.
            const double before = Coins;
            shop.Rules().ComputerItemsManager->SellItems(shop.LooseParts(ItemCategory::All));
            Coins = before;
        }
        // One chest for each call, the first in the list. If it yields no parts, the turn counts
        // as nothing done.
        const auto parts = shop.Rules().LootBoxesManager->Exchange(boxes.front(), *shop.Rules().ComputerItemsManager,
                                                                   *Databases::ComputerItemsDb::Instance);
        for (const auto& part : parts) {
            shop.Note("part " + part->ID);
            // What they would fetch at least. Those that are sold later are counted nowhere else.
            Coins += shop.Rules().ComputerItemsManager->GetSaleGold(*part);
        }
        return parts.empty() ? 0 : 0.5;
    }
};

// Wins four levels of five, of the hardest kind that the wins so far make sensible.
struct SolvePuzzles : Habit {
    SolvePuzzles() : Habit("puzzles") {}
    double Do(Workshop& shop) override {
        using FlowGame::Difficulty;
        // The division drops the rest: 0 to 14 wins give difficulty 0, 15 to 29 give 1, and from
        // 45 on it stays at 3. Lost games don't count.
        const Difficulty difficulty = static_cast<Difficulty>(std::min(_wins / WinsForHarder, 3));
        // The energy is taken before the game, won or lost. With too little of it there is no
        // game.
        if (!shop.Rules().EnergyManager->TrySubtractEnergy(FlowGame::ConfigOf(difficulty).EnergyCost)) return 0;
        FlowGame::FlowGameManager game(shop.User());
        const auto& level = game.GetStreakConfig(difficulty);
        // The upper bound isn't reached: of the numbers 0 to 4 only 0 loses.
        const bool isWon = Random::Global().Int(0, 5) > 0;
        FlowGame::FlowGameManager::OnGameEnded(isWon, {});
        if (isWon) {
            game.OnWin(difficulty, {level.RewardsDropTable().GetRandomRewardOrDefault()});
            ++_wins;
            shop.Note("puzzles " + NameOf(difficulty));
        } else
            game.OnLose(difficulty);
        // The player is taken to need 80 % of the time limit and half a minute around it: a limit
        // of 150 s gives 120 / 60 + 0.5 = 2.5 minutes, even for a lost game.
        return level.TimeLimit * 0.8 / 60 + 0.5;
    }

private:
    static constexpr int WinsForHarder = 15;
    int _wins = 0;
};

// So many games an evening, of each kind one at most, as well as most people play.
struct PlayArcade : Habit {
    explicit PlayArcade(int games) : Habit("arcade"), _games(games) {}
    double Do(Workshop& shop) override {
        const auto today = Clock::UtcNow().Date();
        // The first call of a new day starts the count again. The exchange stores the new date in
        // the same step, so later calls of that day leave the count alone.
        if (std::exchange(_today, today) != today) _played = 0;
        // Coins for three games must be there, 3 * 40 = 120, even if a token would pay for this
        // one.
        if (_played == _games || shop.Coins() < Price * 3) return 0;
        shop.Rules().ArcadeTasksManager->Refresh();
        // A token is used up before coins are spent.
        const UserSystem::CurrencyTransaction token(UserSystem::CurrencyType::ArcadeToken, 1);
        if (shop.User().Wallet->HasEnough(token))
            shop.User().Change([&](auto& user) { user.Wallet->Subtract(token, "arcade", {"play_arcade", "arcade"}); });
        else
            shop.Pay(Price, "arcade");
        auto& live = *shop.User().MiniGamesLiveData;
        // One number stands for the luck of the whole game. With 50, snake gives 10 + 25 = 35
        // pieces of food, blocks 8 + 16 = 24 lines and bricks round 2 + 1 = 3.
        const int luck = Random::Global().Int(0, 100);
        // The count of games played today chooses the cabinet: first snake, then blocks, then
        // bricks. There is no fourth, so a higher number of games would add turns without a
        // result.
        if (_played == 0) live.SnakeData.FoodCollected.SetValue(10 + luck / 2);
        if (_played == 1) live.BlocksData.LinesCleared.SetValue(8 + luck / 3);
        if (_played == 2) live.BricksData.Round.SetValue(2 + luck / 30);
        // What the cabinets pay by themselves.
        const int won =
            live.SnakeData.FoodCollected.Value() + live.BlocksData.LinesCleared.Value() * 5 + live.BricksData.Round.Value() * 12;
        // With a luck of 50 the pay is 35 for snake, 24 * 5 = 120 for blocks or 3 * 12 = 36 for
        // bricks. The sum above covers the three cabinets, which works because the ones not played
        // stand at 0.
        shop.User().Change([&](auto& user) {
            user.Wallet->Add({UserSystem::CurrencyType::SOFT, static_cast<float>(won)}, true, "games", "");
        });
        // Back to 0, or the next game would be paid for this one's result too.
        live.SnakeData.FoodCollected.SetValue(0), live.BlocksData.LinesCleared.SetValue(0), live.BricksData.Round.SetValue(0);
        using Games = DailyTasks::ArcadeTasksManager::Games;
        for (const Games game : {Games::Blocks, Games::Snake, Games::Bricks}) {
            for (const auto& task : shop.Rules().ArcadeTasksManager->TasksOf(game)) {
                if (shop.Rules().ArcadeTasksManager->IsReady(*task)) shop.Rules().ArcadeTasksManager->CollectReward(*task);
            }
        }
        // The number is noted before it goes up, so the games of a day are called 0, 1 and 2.
        shop.Note("arcade game " + std::to_string(_played++));
        return 4;
    }

private:
    static constexpr float Price = 40;
    const int _games;
    DateTime _today;
    int _played = 0;
};

// Builds a computer as soon as the loose parts make one.
struct BuildComputers : Habit {
    BuildComputers() : Habit("building") {}
    double Do(Workshop& shop) override {
        // A place stays free for customers.
        if (std::ssize(shop.Rules().ComputerManager->Computers()) + 2 > shop.Rules().ComputerManager->GetTotalPCsCapacity()) return 0;
        auto boards = shop.LooseParts(ItemCategory::Motherboard);
        // Takes the boards from the end of the list, and for each one tries the other parts first
        // from the end of their lists, then from the front. The first computer that works ends the
        // turn.
        for (const Part& board : boards | std::views::reverse) {
            // The best parts may need more power than there is.
            if (!Build(shop, board, true) && !Build(shop, board, false)) continue;
            shop.Note("computer " + std::to_string(++Built));
            return 4;
        }
        return 0;
    }
    int Built = 0;

private:
    static bool Build(Workshop& shop, const Part& board, bool isBest) {
        // Starts from an empty computer with each attempt, so a failed one leaves nothing behind
        // for the next.
        ComputerSystem::BuildingManager bench(Computer(), shop.User(), *shop.Rules().ComputerManager);
        // Puts in the first part of the category that fits and stops there, so a computer gets one
        // of each kind.
        const auto add = [&](ItemCategory category, bool isBestFirst) {
            auto parts = shop.LooseParts(category);
            if (isBestFirst) std::ranges::reverse(parts);
            return std::ranges::any_of(parts, [&](const Part& part) { return bench.TryAutoAddItem(part).IsFit; });
        };
        // Without a case and this board there is nothing to put the rest in.
        if (!add(ItemCategory::Case, true) || !bench.TryAutoAddItem(board)) return false;
        // The results aren't looked at. If something necessary is missing, Build says so at the
        // end.
        for (const auto category : {ItemCategory::CPU, ItemCategory::RAM, ItemCategory::GPU, ItemCategory::SATA}) add(category, isBest);
        // The power supply and the cooler are picked best first in both attempts. The second
        // attempt thus pairs the strong supply with weaker parts, which is what can save it.
        for (const auto category : {ItemCategory::Cooler, ItemCategory::PowerSupply}) add(category, true);
        return bench.Build().IsFit;
    }
};

// After the story: makes the strongest computer stronger, for the next floppy that it can't read yet.
struct ReadFloppies : Habit {
    ReadFloppies() : Habit("floppies") {}
    // Stays off until it is set from outside; until then Do changes nothing.
    bool IsOn = false;

    double Do(Workshop& shop) override {
        if (!IsOn) return 0;
        // Shopping goes first, one part for each call. Only when nothing is left that is worth
        // buying does the computer get taken apart.
        if (BuyBetter(shop)) return 1;
        const auto today = Clock::UtcNow().Date();
        // Goes on only with news, and at most once a day. Without news the second half isn't run,
        // so the date stays as it was.
        if (!std::exchange(_hasNews, false) || std::exchange(_today, today) == today) return 0;
        const auto best = Strongest(shop);
        // The parts of the computer go back among the loose ones, so there has to be room for all
        // of them before it is taken apart.
        if (!best || !shop.User().Inventory->ComputerItems.CanAddCount(best->Items.Count())) return 0;
        shop.Rules().ComputerManager->Disassemble(best);
        return Rebuild(shop) ? 6 : 0;
    }
    // Null when the player has no computer of their own; callers have to check.
    static std::shared_ptr<Computer> Strongest(Workshop& shop) {
        const auto own = shop.OwnComputers();
        const auto points = [](const auto& computer) { return ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points; };
        return own.empty() ? nullptr : *std::ranges::max_element(own, {}, points);
    }

private:
    bool BuyBetter(Workshop& shop) {
        const auto best = Strongest(shop);
        if (!best) return false;
        const auto& db = *Databases::ComputerItemsDb::Instance;
        std::shared_ptr<ShopSystem::SlotInfo> chosen;
        double most = 0;
        // Two things are called bought here: the slot, which the player must have opened, and the
        // item in it, which must still be there. What they can't pay is passed over too.
        for (const auto& slot : shop.User().ShopInfo->Slots) {
            if (!slot->IsBought || !slot->ItemInfo.ItemId || slot->ItemInfo.IsBought || !slot->ItemInfo.Cost->CanWithdraw(shop.User()))
                continue;
            const auto item = db[*slot->ItemInfo.ItemId];
            // The weakest part of the same kind in the computer is the one to beat. If it has 300
            // points and the offer has 700 for 200 coins, the worth is 400 / 200 = 2 points a
            // coin.
            int least = std::numeric_limits<int>::max();
            for (const auto& part : best->GetItemReferences(item->Category())) least = std::min(least, db[*part]->Points);
            const double worth = least == std::numeric_limits<int>::max() ? 0 : static_cast<double>(item->Points - least) / item->Price;
            if (item->Points > least + 200 && worth > most) chosen = slot, most = worth;
        }
        // The assignment at the end is meant as one: news is noted only after a purchase that
        // succeeded, and its value makes the whole expression true.
        return chosen && shop.Rules().ShopManager->TryBuyItem(chosen) && (_hasNews = true);
    }
    // Of all that lies loose, on the board that makes most of it.
    static bool Rebuild(Workshop& shop) {
        const auto& db = *Databases::ComputerItemsDb::Instance;
        auto boards = shop.LooseParts(ItemCategory::Motherboard);
        Part best;
        int most = 0;
        // Fills the bench around one board and returns the points of the result, or 0 if the board
        // doesn't fit or the computer isn't valid. It is used to compare boards and then again to
        // build on the best one.
        const auto fill = [&](ComputerSystem::BuildingManager& bench, const Part& board) {
            const auto add = [&](ItemCategory category) {
                std::vector<Part> parts;
                for (const Part& part : shop.User().Inventory->ComputerItems) {
                    if (part->Category() == category) parts.push_back(part);
                }
                // Strongest first, so that slots go to the best part that fits and weaker ones
                // only get what remains.
                std::ranges::sort(parts, std::greater(), [&](const Part& part) { return db[*part]->Points; });
                for (const Part& part : parts) {
                    const auto supply = bench.Computer()->GetItemReference(ItemCategory::PowerSupply);
                    const auto power =
                        ComputerSystem::ComputerExtensions::GetPowerConsumption(*bench.Computer(), db) + db[*part]->PowerConsumption();
                    // Passes over a part that would overload the supply and tries a weaker one.
                    // With 420 W in use and a supply of 650 W, a card of 250 W would make 670 and
                    // is left out, while one of 200 W fits.
                    if (supply && power > dynamic_cast<const Databases::ComputerItems::PowerSupply&>(*db[*supply]).Wattage) continue;
                    // Ends when the kind has no free slot left. Until then it goes on, so a board
                    // with four slots for memory can get four sticks.
                    if (bench.TryAutoAddItem(part).IsFit && bench.GetFreeSlot(category) == ComputerItemReference::NoSlot) break;
                }
            };
            add(ItemCategory::Case);
            if (!bench.TryAutoAddItem(board)) return 0;
            // The supply comes first, because the check of the power has nothing to compare with
            // until it is in. The processor and memory then get their share before the graphics
            // cards.
            for (const auto category : {ItemCategory::PowerSupply, ItemCategory::CPU, ItemCategory::Cooler, ItemCategory::RAM,
                                        ItemCategory::GPU, ItemCategory::M2, ItemCategory::SATA})
                add(category);
            return bench.IsValid() ? ComputerSystem::ComputerExtensions::GetTotalScore(*bench.Computer()).Points : 0;
        };
        for (const Part& board : boards) {
            // A bench only for comparing: it is dropped without Build.
            ComputerSystem::BuildingManager bench(Computer(), shop.User(), *shop.Rules().ComputerManager);
            const int points = fill(bench, board);
            // Only more points than before count, so a board that scores 0 isn't taken, and of two
            // equal ones the earlier stays.
            if (points > most) most = points, best = board;
        }
        if (!best) return false;
        // The bench of the best trial is gone, so the same steps are done again on a new one, this
        // time with Build.
        ComputerSystem::BuildingManager bench(Computer(), shop.User(), *shop.Rules().ComputerManager);
        return fill(bench, best) > 0 && bench.Build().IsFit;
    }

    // True from the start, so that the first turn can rebuild without a purchase.
    bool _hasNews = true;
    DateTime _today;
};

// The best computers mine; what finds no place in the cellar is sold, but for one to work with.
struct UseComputers : Habit {
    UseComputers() : Habit("cellar and market") {}
    double Do(Workshop& shop) override {
        auto& mining = *shop.Rules().MiningManager;
        auto& market = *shop.Rules().DarkMarketManager;
        // Nobody goes down for a handful of coins.
        bool hasAny = Clock::UtcNow() - _collectedAt > TimeSpan::FromHours(5) && mining.CollectAll();
        // The five hours start again only when something was really collected.
        if (hasAny) _collectedAt = Clock::UtcNow();
        for (const auto& slot : shop.User().DarkMarketInfo->Slots) {
            if (slot->ItemInfo.Computer() && market.GetTimeLeft(*slot) == TimeSpan::Zero) hasAny |= market.CompleteSale(slot);
        }
        auto own = shop.OwnComputers();
        std::ranges::sort(own, std::greater(),
                          [](const auto& computer) { return ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points; });
        // The list runs from the strongest down and the loop starts at 1, so the best computer
        // stays with the player. With one computer or none there is nothing to do.
        for (std::size_t i = 1; i < own.size(); ++i) {
            const auto isFree = [](const auto& place) { return place->IsFree(); };
            // Looked up again for each computer, since the one before may have taken the place.
            const auto place = std::ranges::find_if(mining.Data().Places, isFree);
            // If no place is free or the computer isn't accepted, it goes on to the market below.
            if (place != mining.Data().Places.end() && mining.PutToWork(*place, own[i])) {
                hasAny = true;
                shop.Note("mining at " + (*place)->Id);
                continue;
            }
            for (const auto& slot : shop.User().DarkMarketInfo->Slots) {
                // Tries the slots until one takes the computer. If none does, it stays where it is
                // and gets another chance in a later turn.
                if (!market.SetComputerForSale(slot, own[i])) continue;
                hasAny = true;
                shop.Note("a computer for sale");
                break;
            }
        }
        return hasAny ? 1 : 0;
    }

private:
    DateTime _collectedAt;
};

// Buys the part that the next computer lacks, then what the cellar and the rooms can use.
struct GoShopping : Habit {
    GoShopping() : Habit("shopping") {}
    // How much there was this evening that the player could have bought at their richest moment, of how much.
    int Affordable = 0, Offered = 0;

    // They save for something.
    bool IsSaving = false;

    double Do(Workshop& shop) override {
        // While saving, only the cellar is improved, and only on days whose number can be divided
        // by 3, such as the 3rd, 6th and 30th.
        if (IsSaving) return Clock::UtcNow().Day() % 3 == 0 && ImproveCellar(shop) ? 1 : 0;
        // The order is the order of importance: || stops at the first that buys something, so a
        // turn has one purchase.
        return BuyPart(shop) || ImproveCellar(shop) || Furnish(shop) ? 1 : 0;
    }
    // Only counts and buys nothing. It goes through the shop's slots, the places in the cellar,
    // the furniture and the chests, and asks for each thing on offer whether the player could pay
    // for it alone; it doesn't ask whether they could pay for all together.
    void Look(Workshop& shop) {
        int affordable = 0, offered = 0;
        const auto see = [&](bool canBuy) { ++offered, affordable += canBuy; };
        for (const auto& slot : shop.User().ShopInfo->Slots) {
            if (slot->IsBought && slot->ItemInfo.Cost && !slot->ItemInfo.IsBought) see(slot->ItemInfo.Cost->CanWithdraw(shop.User()));
        }
        auto& mining = *shop.Rules().MiningManager;
        for (const auto& place : mining.Data().Places) {
            if (mining.IsSlotPurchasable(place)) see(shop.User().Wallet->HasEnough(mining.GetSlotDefaultPlaceInfo(place)->Price));
        }
        for (const auto& item : Databases::Interior::InteriorItemsDb::Instance->Attic) {
            if (IsForSale(shop, *item)) see(item->Price->CanWithdraw(shop.User()));
        }
        for (const auto& element : Purchasing::PurchaseElementsDb::Instance->Elements()) {
            // The basic chest is left out, as OpenChests takes it for free.
            if (element.Id.starts_with("box_") && element.Id != "box_Basic") see(element.Cost->CanWithdraw(shop.User()));
        }
        // Keeps both numbers of the same moment. After 4 of 10 a look with 6 of 9 replaces them,
        // and a later one with 2 of 9 changes nothing. To start a new evening, both have to be set
        // back to 0 from outside.
        if (affordable >= Affordable) Affordable = affordable, Offered = offered;
    }

private:
    static constexpr auto Room = Databases::Interior::Room::Attic;

    static bool BuyPart(Workshop& shop) {
        const auto& db = *Databases::ComputerItemsDb::Instance;
        for (const auto& slot : shop.User().ShopInfo->Slots) {
            if (!slot->IsBought || !slot->ItemInfo.ItemId || slot->ItemInfo.IsBought) continue;
            const auto item = db[*slot->ItemInfo.ItemId];
            // A second one only of what they can easily pay.
            const bool isLacking = shop.LooseParts(item->Category()).empty();
            // With a part of this kind in stock, another for 100 is bought only from 300 coins on.
            // One that is lacking may take the last coins.
            if (!isLacking && item->Price * 3 > shop.Coins()) continue;
            if (!shop.Rules().ShopManager->TryBuyItem(slot)) continue;
            shop.Note("part " + item->ID);
            return true;
        }
        return false;
    }
    static bool ImproveCellar(Workshop& shop) {
        auto& mining = *shop.Rules().MiningManager;
        // Takes the first improvement that succeeds and returns at once, so the loop doesn't go on
        // over places that have just changed.
        for (const auto& place : mining.Data().Places) {
            // A computer that stands in its place but doesn't work is taken as a sign that the
            // room has to be improved.
            if (place->Mining.Computer() && !place->Mining.IsWorking() && mining.TryUpgradeRoom())
                return shop.Note("cellar level " + std::to_string(mining.Data().Level())), true;
            // A rig is improved only while it works, and only if there is a next level.
            const bool isWorthIt = place->Mining.IsWorking() && MiningSystem::MiningManager::GetNextUpgradeInfo(place);
            if (isWorthIt && mining.Upgrade(place)) return shop.Note("rig " + place->Id + std::to_string(place->Upgrade.Level())), true;
            // A further place is bought only when there is a computer of the player's own that
            // could go there.
            if (!place->IsBought && !shop.OwnComputers().empty() && mining.BuyPlace(place)) return shop.Note("place " + place->Id), true;
        }
        return false;
    }
    static bool IsForSale(Workshop& shop, const Databases::Interior::InteriorItem& item) {
        // A piece without a price, one hidden in the shop or one already owned isn't on offer.
        // Look and Furnish both ask here, so they agree on what can be bought.
        return item.Price && !item.HideInShop && !shop.Rules().CustomizationManager->IsItemBought(Room, item);
    }
    // They like a new piece when it costs no more than a third of what they have.
    static bool Furnish(Workshop& shop) {
        for (const auto& item : Databases::Interior::InteriorItemsDb::Instance->Attic) {
            // Only plain prices in coins can be compared with what the player has. For another
            // kind of cost the cast gives null, and the piece is passed over.
            const auto* price = dynamic_cast<const CostSystem::CurrencyCost*>(item->Price.get());
            if (!price || !IsForSale(shop, *item) || price->CurrencyTransaction().CurrencyName != "SOFT") continue;
            // A piece for 100 needs 300 coins. The comparison stands before BuyItem, so nothing is
            // bought when it fails.
            if (price->CurrencyTransaction().Amount * 3 > shop.Coins() || !shop.Rules().CustomizationManager->BuyItem(Room, *item))
                continue;
            return shop.Note("furniture " + item->ID), true;
        }
        return false;
    }
};

}
