/*
 * Plays thousands of random operations on one user and keeps a second set of books beside his
 * record. Each operation draws its goods, calls the managers and, if they accept, enters the
 * expected effect in Owned, Money, Hard, Energy and Pieces. After every round Check compares the
 * books with the record, and a refused operation must leave the text of the record as it was. An
 * operation must therefore return false only when nothing has changed, and must enter whatever
 * comes or goes.
 */
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Computer/Parts.h"
#include "Core/Costs/CostKinds.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/SalesMarket/SalesMarketManager.h"
#include "Core/Session/UserService.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using CostSystem::CostsContainer;
using CostSystem::CurrencyCost;
using Databases::Interior::InteriorItemsDb;
using Databases::Interior::Room;
using Databases::UpgradeResources::ResourcesDatabase;
using Parts::Reference;
using RewardsSystem::Reward;
using UserSystem::CurrencyTransaction;

namespace {

constexpr const char* Kinds[] = {"CS-1", "MB-1", "MB-2", "MB-3", "CP-1", "CP-2", "RM-1", "GP-1", "ST-1", "M2-1", "CL-1", "PS-1", "TG-000"};
// So that there is often no room for more.
constexpr int Capacity = 60;

// The one resource that the constructor loads; rewards and costs use it, and Pieces counts it.
const QUELVOAPI::Data::Identifier Resource("MR-1");

// On the market, where each level takes two payments in one currency.
constexpr float SaleValue = 20, SkipCost = 3, HalfOfUpgradeCost = 25;

CurrencyTransaction Soft(float amount) { return {"SOFT", amount}; }
CurrencyTransaction Gems(float amount) { return {"HARD", amount}; }
template <class Kind, class... Values> auto New(Values... values) { return std::make_shared<Kind>(values...); }

// A player who does all that can be done with parts, computers and money, as it comes, and often what can't be done. Beside the
// record stands what ought to be in it.
struct GoodsTest : PlayerTest {
    using Pointer = Managers::ComputerManager::Pointer;

    // A fixed seed, so that a failing round comes again when the test is repeated.
    Random Chance{11};
    // Places in each room, indexed by Room. Declared before Computers, whose callback reads it,
    // because members are initialised in the order of declaration.
    int Shelves[2] = {3, 2};
    Managers::ComputerItemsManager Items{Session, Parts::Db()};
    Managers::ComputerManager Computers{Session, [this](Room room) { return Shelves[static_cast<int>(room)]; }};
    using Sale = Managers::SalesMarketManager::Sale;
    // Prices and times are constants here, so the operations can enter them without asking the
    // manager. The capacity grows by one with each level and stops at 6: level 0 gives 1, level 5
    // gives 6, and so does level 9.
    Managers::SalesMarketManager Market{Session,
                                        {.GetSellTime = [](const auto&) { return TimeSpan::FromMinutes(30); },
                                         .GetSellValue = [](const auto&) { return Soft(SaleValue); },
                                         .GetSkipCost = [](const auto&) { return Gems(SkipCost); },
                                         .GetUpgradeCost =
                                             [](int) {
                                                 // The same cost stands in the list twice, and an
                                                 // upgrade takes 25 + 25 = 50. With 30 SOFT either
                                                 // half could be paid but not both, so a manager that
                                                 // looked at them one by one would go wrong.
                                                 const auto half = New<CurrencyCost>(Soft(HalfOfUpgradeCost));
                                                 return CostsContainer({half, half});
                                             },
                                         .GetCapacityByLevel = [](int level) { return std::min(level + 1, 6); }}};

    // All that the player ever had: most of it is long gone.
    std::vector<Reference> Known;
    // Never empty once the constructor is done, and nothing is taken out, so AnyComputer can
    // always fall back on it.
    std::vector<Pointer> KnownComputers;
    // Holds each sale as it was when it began, including those already collected.
    std::vector<Sale> KnownSales;
    // IDs of all parts that should be the player's now, whether loose, on the market or inside a
    // computer. Moving a part between these places leaves the set alone.
    std::set<std::string> Owned;
    // Must start at what the test user starts with, since Check compares the balances exactly. The
    // same goes for the line below.
    float Money = 30, Hard = 10;
    int Energy = 50, Pieces = 0;

    GoodsTest() {
        Databases::ComputerItemsDb::Instance = Parts::Db();
        auto resources = New<ResourcesDatabase>();
        FromJson(R"({"mapResources": [{"ID": "MR-1"}]})", *resources, ThrowJsonError);
        ResourcesDatabase::Instance = resources;
        InteriorItemsDb::Instance = New<InteriorItemsDb>();
        GameObject::Create("User")->AddComponent<UserService>();
        // Gives the new component an update before its Instance is used.
        World::Update();
        UserService::Instance->Initialize(User);
        // Parts that the user starts with have to be entered too, or the first Check would find
        // more than Owned knows.
        for (const Reference& part : User->Inventory->ComputerItems) Remember(part);
        // The list and the manager get the same pointer, so AnyComputer can hand out the very
        // object or a copy of it.
        Computers.AddPC(KnownComputers.emplace_back(NewComputer()));
    }
    ~GoodsTest() override {
        Databases::ComputerItemsDb::Instance = nullptr;
        ResourcesDatabase::Instance = nullptr;
        InteriorItemsDb::Instance = nullptr;
    }

    // Known only grows, while Owned loses the ID again when the part leaves the player.
    void Remember(const Reference& part) {
        Known.push_back(part);
        Owned.insert(part->ID);
    }
    // Enters the parts at once, before the computer is handed over. The caller must therefore see
    // to it that the player gets it.
    Pointer NewComputer() {
        const Pointer computer = Parts::NewComputer();
        if (OneIn(4)) computer->Source = "order";
        for (const Reference& part : computer->Items) Remember(part);
        return computer;
    }
    // Int leaves out its upper bound, which is why it can draw indexes from a count. OneIn(4)
    // draws 0, 1, 2 or 3 and is true for 0.
    bool OneIn(int count) { return Chance.Int(0, count) == 0; }
    // One that the player has or had, or a copy of it.
    Pointer AnyComputer() {
        const std::vector<Pointer> present = Computers.Computers();
        const Pointer& computer = Chance.Pick(present.empty() || OneIn(3) ? KnownComputers : present);
        // The copy is another object with the same ID, so both ways of naming a computer get
        // tried.
        return OneIn(2) ? computer : std::make_shared<ComputerSystem::Computer>(*computer);
    }
    std::vector<Reference> AnyParts() {
        const std::vector<Reference> present = User->Inventory->ComputerItems.ToVector();
        std::vector<Reference> parts;
        // Up to five draws, each on its own, so a part can come up twice. One from Known may be
        // gone, on the market or built into a computer.
        for (int count = Chance.Int(0, 6); count > 0; --count) parts.push_back(Chance.Pick(present.empty() || OneIn(3) ? Known : present));
        return parts;
    }
    Room AnyRoom() { return static_cast<Room>(Chance.Int(0, 2)); }

    // The operations. Each says whether it did anything.

    bool Buy() {
        std::vector<Reference> parts;
        for (int count = Chance.Int(1, 5); count > 0; --count) parts.push_back(Parts::New(Chance.Pick(Kinds)));
        // All or none: if four parts are refused because only three fit, the main loop expects
        // that not even one was added.
        if (!Items.AddItems(parts)) return false;
        for (const Reference& part : parts) Remember(part);
        return true;
    }
    bool Sell() {
        const std::vector<Reference> parts = AnyParts();
        float gold = 0;
        for (const Reference& part : parts) {
            const int price = Items.GetSaleGold(*(*Parts::Db())[*part]);
            // Counts what the sale should bring, and has to do so before SellItems empties the
            // inventory. A part that is elsewhere fails Contains. One listed twice is counted
            // once, because the second erase finds nothing: a part worth 8 adds 8 and not 16. The
            // erase comes last, so a part without a price stays in Owned.
            const bool isSold = price > 0 && User->Inventory->ComputerItems.Contains(part) && Owned.erase(part->ID);
            if (isSold) gold += static_cast<float>(price);
        }
        // Called even when nothing in the list can be sold; gold is then 0, and the record must
        // not change.
        Items.SellItems(parts);
        Money += gold;
        return gold > 0;
    }
    bool Build() {
        // With four boxes waiting no more are built, which keeps them from piling up.
        if (User->Inventory->ComputerBoxes.Count() > 3) return false;
        Computers.AddPC(KnownComputers.emplace_back(NewComputer()), AnyRoom());
        return true;
    }
    // As the building screen does it: the part comes out of the inventory, and what it replaces goes there.
    bool Upgrade() {
        // AnyComputer may give a copy or one long gone. Only the player's own, found by its ID, is
        // worked on.
        const Pointer computer = Computers.GetComputerById(AnyComputer()->ID);
        if (!computer || User->Inventory->ComputerItems.Count() == 0) return false;
        const Reference part = User->Inventory->ComputerItems[Chance.Int(0, User->Inventory->ComputerItems.Count())];
        ComputerSystem::ComputerBuilder builder(Parts::Db(), *computer);
        // The builder gets a copy of the part. If it refuses, the one in the inventory still has
        // its old parent and slot, both of which Text writes down.
        const auto result = builder.TryChangeItem(std::make_shared<ComputerItemReference>(*part), Chance.Int(0, 3));
        if (!result) return false;
        // From here on the inventory has changed, so a refusal by Change below would fail the
        // round. Owned needs no entry: the parts only change places, and one that got lost on the
        // way would be missed by Check.
        Items.Remove({part});
        Items.AddItems(result.Left(), true);
        return Computers.Change(builder.Computer());
    }
    // The parts stay in Owned, so each must still be found somewhere afterwards.
    bool TakeApart() { return Computers.Disassemble(AnyComputer()); }
    bool Move() {
        const Pointer computer = AnyComputer();
        // Only a computer that the player still has is passed on to MovePC.
        return Computers.GetComputerById(computer->ID) && Computers.MovePC(computer, AnyRoom());
    }
    bool Deliver() {
        // The player's own is looked up before the removal, while its ID can still be found. Its
        // parts are the ones to strike out, since the object handed to Remove may be a copy or out
        // of date.
        const Pointer computer = AnyComputer(), own = Computers.GetComputerById(computer->ID);
        if (!Computers.Remove(computer)) return false;
        for (const Reference& part : own->Items) Owned.erase(part->ID);
        return true;
    }
    // Into the mining room and back.
    bool Lend() {
        const Pointer own = Computers.GetComputerById(AnyComputer()->ID);
        if (!own || !Computers.Remove(own)) return false;
        // Nothing was struck out, so the computer has to come back with all its parts.
        Computers.AddPC(own);
        return true;
    }
    bool Unpack() {
        const auto& boxes = User->Inventory->ComputerBoxes;
        if (boxes.Count() == 0) return false;
        // The computer is still in its box when it is handed over. Whether or not it finds a place
        // in the room, Check wants it in one place only. For the main loop this counts as done
        // either way.
        Computers.AddPC(boxes[Chance.Int(0, boxes.Count())], AnyRoom());
        return true;
    }
    bool Furnish() {
        // The number changes inside the callback, so the manager can look at the rooms before and
        // after. If {3, 2} becomes {1, 2}, three places remain, and computers that lost theirs
        // must be kept elsewhere, because their parts are still in Owned.
        Computers.ChangeRooms([this] { Shelves[Chance.Int(0, 2)] = Chance.Int(1, 6); });
        return true;
    }
    bool EnlargeInventory() {
        const int level = User->Inventory->ComputerItems.Level(), newLevel = level + Chance.Int(1, 4);
        if (!Items.UpgradeInventory(newLevel)) return false;
        // Each level costs 75 HARD, so going up two at once takes 150.
        Hard -= static_cast<float>(75 * (newLevel - level));
        // Back to the old capacity, whatever the upgrade made of it, or the inventory would soon
        // stop being full.
        User->Inventory->ComputerItems.SetCapacity(Capacity);
        return true;
    }
    // Of several things, some of which there may be no space for, or may not exist.
    bool TakeRewards() {
        using namespace RewardsSystem;
        const int money = Chance.Int(1, 20), gems = Chance.Int(1, 80), energy = Chance.Int(0, 5), pieces = Chance.Int(0, 6);
        // Starts as the number of single parts, then gains those of the computer and those owned
        // before. With 2 parts, a computer of 8 and 40 owned, Owned must hold 50 in the end.
        std::size_t count = Chance.Int(0, 4);
        Reward::List rewards{New<CurrencyReward>(Soft(money)), New<ComputerItemsReward>(Chance.Pick(Kinds), count),
                             New<EnergyReward>(energy), New<UpgradeResourceReward>(Resource, pieces), New<CurrencyReward>(Gems(gems))};
        if (User->Inventory->ComputerBoxes.Count() < 3) {
            std::vector<QUELVOAPI::Data::Identifier> parts;
            for (const char* id : {"CS-1", "MB-1", "CP-1", "RM-1", "GP-1", "ST-1", "CL-1", "PS-1"}) parts.emplace_back(id);
            rewards.push_back(New<ComputerReward>("", parts));
            count += parts.size();
        }
        // Left out of count, since no part may come of it. It stands last, so if applying fails
        // there, the money and parts given before it have to be taken back.
        if (OneIn(4)) rewards.push_back(New<ComputerItemsReward>("CP-99"));
        if (!Reward::Fit(rewards, *User)) return false;
        try {
            Reward::Apply(rewards, *User, {.Source = "test"});
        } catch (const Exception&) { return false; }

        // Entered only now, when neither Fit nor Apply has refused.
        Money += static_cast<float>(money);
        Hard += static_cast<float>(gems);
        Energy += energy;
        Pieces += pieces;
        count += Owned.size();
        // Rewards make their parts themselves, so the IDs become known only by searching the
        // places where new parts can arrive.
        const auto rememberNew = [this](const auto& parts) {
            for (const Reference& part : parts) {
                if (!Owned.contains(part->ID)) Remember(part);
            }
        };
        rememberNew(User->Inventory->ComputerItems);
        for (const Pointer& computer : User->Inventory->ComputerBoxes) rememberNew(computer->Items);
        EXPECT_EQ(Owned.size(), count);
        return true;
    }
    // With several things. There may be enough for each of them, but not for all.
    bool Pay() {
        // Each sum goes up to one more than the player has. With 30 SOFT, 31 is too much by
        // itself, while 20 and 20 are each within reach but not together.
        const int most = static_cast<int>(Money) + 2, first = Chance.Int(0, most), second = Chance.Int(0, most);
        const int energy = Chance.Int(0, 4), pieces = Chance.Int(0, 4);
        const CostsContainer costs({New<CurrencyCost>(Soft(first)), New<CostSystem::EnergyCost>(energy), New<CurrencyCost>(Soft(second)),
                                    New<CostSystem::ResourceCost>(Resource, pieces)});
        // Either all four are taken or none: a failure at the last must not keep the first
        // payment.
        if (!costs.WithdrawAll(*User, "test", {})) return false;
        Money -= static_cast<float>(first + second);
        Energy -= energy;
        Pieces -= pieces;
        return true;
    }

    bool PutOnMarket() {
        const std::vector<Reference> parts = AnyParts();
        // The part may be gone or in a computer, and then has to be refused.
        if (parts.empty() || !Market.TrySell(parts[0], Chance.Int(0, 6))) return false;
        // Relies on a new sale being put at the end of the list. The part stays in Owned until
        // FetchMoney collects for it.
        KnownSales.push_back(User->SalesMarket->Sales[User->SalesMarket->Sales.Count() - 1]);
        return true;
    }
    // One that is there, or was.
    std::optional<Sale> AnySale() {
        // Moves the clock even if there is no sale. At 2 minutes a call, a sale of 30 minutes is
        // over after 15 calls, so both running and finished ones turn up.
        Now = Now + TimeSpan::FromMinutes(2);
        const std::vector<Sale> present = User->SalesMarket->Sales.ToVector();
        if (KnownSales.empty()) return std::nullopt;
        return Chance.Pick(present.empty() || OneIn(3) ? KnownSales : present);
    }
    bool HurrySale() {
        const std::optional<Sale> sale = AnySale();
        if (!sale || !Market.Skip(*sale)) return false;
        // Skipping costs HARD but pays nothing yet: the sale and its part stay until they are
        // collected.
        Hard -= SkipCost;
        return true;
    }
    bool FetchMoney() {
        const std::optional<Sale> sale = AnySale();
        if (!sale || !Market.Collect(*sale)) return false;
        Money += SaleValue;
        // Only here does a part on the market leave the player. Collecting the same sale again
        // must be refused, or the wallet would be 20 ahead of Money.
        Owned.erase(sale->Item.ID);
        return true;
    }
    bool EnlargeMarket() {
        if (!Market.Upgrade()) return false;
        Money -= 2 * HalfOfUpgradeCost;
        return true;
    }

    // All that the player has, and in which order and state.
    std::string Text() {
        std::string text = Format("{0} {1} {2} {3} ", User->Wallet->SOFT.Value(), User->Wallet->HARD.Value(), User->EnergyData->Value(),
                                  User->Inventory->UpgradeResources.Count());
        for (const Sale& sale : User->SalesMarket->Sales) text += sale.Item.ID + sale.Started.ToText() + " ";
        const auto add = [&](const auto& parts) {
            for (const Reference& part : parts) text += part->ID + part->Parent + std::to_string(part->Slot) + " ";
        };
        add(User->Inventory->ComputerItems);
        for (const auto* list : {&User->Inventory->Computers, &User->Inventory->ComputerBoxes}) {
            for (const Pointer& computer : *list) {
                // An empty place is written too, so a computer that only moves to another place
                // changes the text.
                text += computer ? "| " + computer->ID : "| ";
                if (computer) add(computer->Items);
            }
        }
        return text;
    }
    // Walks through every place where a part can be and gathers the IDs. An ID that is already
    // there means a part was doubled, and a difference from Owned means that one was lost or came
    // from nowhere.
    void Check() {
        std::set<std::string> parts, computers;
        const auto count = [&](const auto& items) {
            for (const Reference& part : items) EXPECT_TRUE(parts.insert(part->ID).second) << "Owned twice: " << part->ID;
        };
        count(User->Inventory->ComputerItems);
        for (const Sale& sale : User->SalesMarket->Sales)
            EXPECT_TRUE(parts.insert(sale.Item.ID).second) << "Sold and kept: " << sale.Item.ID;
        for (const auto* list : {&User->Inventory->Computers, &User->Inventory->ComputerBoxes}) {
            for (const Pointer& computer : *list) {
                if (!computer) continue;
                EXPECT_TRUE(computers.insert(computer->ID).second) << "In two places: " << computer->ID;
                count(computer->Items);
            }
        }
        EXPECT_TRUE(parts == Owned) << parts.size() << " parts instead of " << Owned.size();
        // Empty places count as well, so the list must be as long as both rooms together.
        EXPECT_EQ(User->Inventory->Computers.Count(), Shelves[0] + Shelves[1]);
        // Exact comparison works because all amounts are whole numbers, which a float holds
        // without rounding at this size.
        EXPECT_EQ(User->Wallet->SOFT, Money);
        EXPECT_EQ(User->Wallet->HARD, Hard);
        EXPECT_EQ(User->EnergyData->Value(), Energy);
        EXPECT_EQ(User->Inventory->UpgradeResources.Count(), Pieces);
    }
};

}

TEST_F(GoodsTest, AddUpWhateverThePlayerDoes) {
    constexpr std::pair<const char*, bool (GoodsTest::*)()> operations[] = {
        {"Buy", &GoodsTest::Buy},
        {"Sell", &GoodsTest::Sell},
        {"Build", &GoodsTest::Build},
        {"Upgrade", &GoodsTest::Upgrade},
        {"TakeApart", &GoodsTest::TakeApart},
        {"Move", &GoodsTest::Move},
        {"Deliver", &GoodsTest::Deliver},
        {"Lend", &GoodsTest::Lend},
        {"Unpack", &GoodsTest::Unpack},
        {"Furnish", &GoodsTest::Furnish},
        {"TakeRewards", &GoodsTest::TakeRewards},
        {"EnlargeInventory", &GoodsTest::EnlargeInventory},
        {"Pay", &GoodsTest::Pay},
        {"PutOnMarket", &GoodsTest::PutOnMarket},
        {"HurrySale", &GoodsTest::HurrySale},
        {"FetchMoney", &GoodsTest::FetchMoney},
        {"EnlargeMarket", &GoodsTest::EnlargeMarket},
    };
    constexpr int Rounds = 20'000;
    std::map<std::string, std::array<int, 2>> outcomes;
    // One change, so that nothing is written to the disk in between.
    User->Change([&](auto& user) {
        user.Inventory->ComputerItems.SetCapacity(Capacity);
        // Stops at the first failure, so the round reported is the one where things went wrong.
        for (int round = 0; round < Rounds && !HasFailure(); ++round) {
            const auto& [name, operation] = operations[Chance.Int(0, std::size(operations))];
            const std::string before = Text();
            const bool isDone = (this->*operation)();
            // Refusing halfway is not allowed: whatever was done before the refusal has to be
            // undone.
            if (!isDone) EXPECT_EQ(Text(), before);
            Check();
            if (HasFailure()) ADD_FAILURE() << "in round " << round << ", " << name;
            // Index 0 counts refusals and 1 successes; a new entry starts with zeros.
            ++outcomes[name][isDone];
        }
    });
    for (const auto& [name, counts] : outcomes) {
        // Each operation must have succeeded and been refused at least six times, or the test
        // would pass without having tried it. Furnish can't be refused. After an early stop these
        // may fail too, just for want of rounds.
        EXPECT_GT(counts[true], 5) << name;
        if (name != "Furnish") EXPECT_GT(counts[false], 5) << name;
    }
}
