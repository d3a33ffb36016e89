/*
 * Checks the kinds of reward from their JSON to what they leave with the player. The fixture
 * registers the kinds, puts small catalogues in place and starts the user service for a new
 * player. Apply then gives a list of rewards inside one change of the user, and the tests read the
 * result from the wallet, the inventory and the other data. Further tests cover what happens
 * around giving: whether there is space, how a list is merged for display, what is dropped when
 * the catalogue no longer knows it, and that a failure leaves the player as before.
 */
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Computer/Parts.h"
#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Locks/Locks.h"
#include "Core/PlayerTest.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/Texts.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::RewardsSystem;
using Databases::ComputerItems::Rarity;
using Databases::Interior::InteriorItemsDb;
using Databases::Interior::Room;
using Databases::UpgradeResources::ResourcesDatabase;
using QUELVOAPI::Data::Identifier;
using testing::ElementsAre;
using UserSystem::LootBoxType;

namespace {

std::vector<Identifier> Ids(std::initializer_list<const char*> ids) { return {ids.begin(), ids.end()}; }

std::shared_ptr<Reward> Money(const char* currency, float amount) {
    return std::make_shared<CurrencyReward>(UserSystem::CurrencyTransaction(currency, amount));
}
// The values are passed on by copy, and the result is a plain Reward, so different kinds can share
// one list.
template <class Kind, class... Values> std::shared_ptr<Reward> New(Values... values) { return std::make_shared<Kind>(values...); }

const std::vector<Identifier> GoodComputer = Ids({"PS-1", "RM-1", "CP-1", "MB-1", "ST-1", "GP-1", "CL-1", "CS-1"});

// A new player in a session, with small catalogues.
struct RewardsTest : PlayerTest {
    RewardsTest() {
        // The kinds are registered and the catalogues set before the service takes the player,
        // since initializing it already looks at what the player owns.
        RegisterTypes();
        Databases::ComputerItemsDb::Instance = Parts::Db();
        auto interior = std::make_shared<InteriorItemsDb>();
        FromJson(R"({"office": [{"ID": "Of-1", "IsDefault": true}, {"ID": "Of-2"}, {"ID": "Of-3"}]})", *interior, ThrowJsonError);
        InteriorItemsDb::Instance = interior;
        auto resources = std::make_shared<ResourcesDatabase>();
        FromJson(R"({"mapResources": [{"ID": "MR-1"}]})", *resources, ThrowJsonError);
        ResourcesDatabase::Instance = resources;
        GameObject::Create("User")->AddComponent<UserService>();
        // The component gets an update before its Instance is used.
        World::Update();
        UserService::Instance->Initialize(User);
    }
    ~RewardsTest() override {
        // The catalogues are shared by the whole program, and the next test must not find these.
        Databases::ComputerItemsDb::Instance = nullptr;
        InteriorItemsDb::Instance = nullptr;
        ResourcesDatabase::Instance = nullptr;
    }

    void Apply(const Reward::List& rewards, float multiplier = 1) {
        User->Change([&](auto& user) { Reward::Apply(rewards, user, {.Source = "test", .Multiplier = multiplier}); });
    }
    // Leaves so many places for parts.
    void LeaveSpace(int count) { User->Inventory->ComputerItems.SetCapacity(User->Inventory->ComputerItems.Count() + count); }
};

// The text that JSON has for a reward.
std::string Tagged(const std::string& name, const std::string& members) {
    // The kind comes first in the object. A reward without members gets no comma after it.
    return R"({"$t":"Wirecat.Core.RewardsSystem.)" + name + R"(, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null")" +
           (members.empty() ? "" : "," + members) + "}";
}

}

TEST_F(RewardsTest, AreSavedWithTheirKind) {
    const std::pair<const char*, const char*> kinds[] = {
        {"ComputerItemsReward", R"("_itemId":"CP-1","_quantity":3,"_source":"mail")"},
        {"ComputerReward", R"("pcId":"PC","items":["CS-1","MB-1"],"source":"offer")"},
        {"CurrencyReward", R"("transaction":{"currency":"SOFT","value":100.0})"},
        {"EnergyReward", R"("value":5)"},
        {"FloppyReward", R"("id":"F-1")"},
        {"AllFlowGameBonuses", R"("count":2)"},
        {"FlowGameBonus", R"("type":2,"count":3)"},
        {"FlowGameHintPuzzle", R"("Count":4)"},
        {"InteriorItemsReward", R"("id":"OR-001","source":"quest")"},
        {"LootBoxReward", R"("type":4,"count":1,"predefinedItems":true,"itemIds":["CP-1"])"},
        {"RandomComputerItemByRarityReward", R"("_rarity":28672,"_quantity":2,"_source":"quest")"},
        {"RemoveAdsReward", ""},
        {"ReputationReward", R"("rep":15)"},
        {"SystemUnlockReward", R"("sys":"Office")"},
        {"UpgradeResourceReward", R"("id":"MR-1","count":2)"},
    };
    std::string text;
    for (const auto& [name, members] : kinds) text += (text.empty() ? "[" : ",") + Tagged(name, members);
    text += "]";
    Reward::List rewards;
    ASSERT_TRUE(FromJson(text, rewards, ThrowJsonError));
    // The text is compared letter by letter, so the order of members and the way numbers are
    // written are part of the saved form.
    EXPECT_EQ(ToJson(rewards), text);
    EXPECT_EQ(ToJson(DeepCopy(rewards)), text);
}

TEST_F(RewardsTest, GiveThePlayerWhatTheySay) {
    // Locked first, so that the unlocking can be seen below.
    User->UnlockedSystemsData->Lock("Office");
    // An empty entry in the list is passed over.
    Apply({Money("SOFT", 100), Money("STAR", 2), nullptr, New<EnergyReward>(5), New<FloppyReward>("F-1"), New<AllFlowGameBonuses>(1),
           New<FlowGameBonus>(FlowGame::BonusType::PathHint, 2), New<FlowGameHintPuzzle>(4), New<RemoveAdsReward>(),
           New<ReputationReward>(20), New<SystemUnlockReward>("Office"), New<LootBoxReward>(LootBoxType::Epic, 2, true, Ids({"CP-1"})),
           New<UpgradeResourceReward>(Identifier("MR-1"), 3)});
    // A new player has 30 coins.
    EXPECT_EQ((*User->Wallet)["SOFT"], 130);
    EXPECT_EQ((*User->Wallet)["STAR"], 2);
    EXPECT_EQ(User->EnergyData->Value(), 55);
    EXPECT_TRUE(User->EncryptedStory->Contains("F-1"));
    EXPECT_EQ(User->FlowGameData->BonusesData.GetBonusCount(FlowGame::BonusType::AdditionalMoves), 4);
    // A new player has three of each of these two bonuses. One comes with the reward of all kinds
    // and two with its own: 3 + 1 + 2 = 6.
    EXPECT_EQ(User->FlowGameData->BonusesData.GetBonusCount(FlowGame::BonusType::PathHint), 6);
    EXPECT_EQ(User->FlowGameData->ActivitiesData.HintPuzzles.Count(), 4);
    EXPECT_TRUE(User->NonConsumablePurchases->RemoveAds);
    EXPECT_EQ(User->LevelData->Level(), 2);
    EXPECT_TRUE(User->UnlockedSystemsData->IsUnlocked("Office"));
    // Stops the test here if the count is wrong, as the next line reads the second box.
    ASSERT_EQ(User->Inventory->LootBoxes.Count(), 2);
    EXPECT_EQ(ToJson(User->Inventory->LootBoxes[1]), R"({"type":4,"isPredefined":true,"items":["CP-1"]})");
    std::set<std::string> pieces;
    for (const auto& piece : User->Inventory->UpgradeResources) pieces.insert(piece->Identifier.Value());
    // Three pieces of one resource each have an identifier of their own.
    EXPECT_EQ(pieces.size(), 3u);
}

// Halves go to the even neighbour: 25 * 0.5 = 12.5 pays 12, but 35 * 0.5 = 17.5 pays 18.
TEST_F(RewardsTest, RoundMoneyThatWasCutDown) {
    for (const auto& [amount, multiplier, paid] : {std::tuple(25.0f, 0.5f, 12.0f), {35, 0.5f, 18}, {100, 0.7f, 70}, {100, 1, 100}}) {
        // The wallet isn't emptied between the rounds, so the difference is what counts.
        const float before = (*User->Wallet)["SOFT"].Value();
        Apply({Money("SOFT", amount)}, multiplier);
        EXPECT_EQ((*User->Wallet)["SOFT"].Value() - before, paid) << amount;
    }
}

TEST_F(RewardsTest, AreGivenTogetherOrNotAtAll) {
    const std::pair<std::shared_ptr<Reward>, const char*> cases[] = {
        {New<ComputerItemsReward>("CP-99"), "There is no `CP-99` that could be given"},
        {New<InteriorItemsReward>("Of-99"), "There is no `Of-99` that could be given"},
        {New<UpgradeResourceReward>(Identifier("MR-99"), 1), "There is no `MR-99` that could be given"},
        {Money("", 1), "A reward of money doesn't say of which."},
        {New<ComputerReward>("", Ids({"CS-1", "MB-1", "CP-2"})),
         R"(Can not build PC due to errors: ["Incompatible socket. Need: `B5`. Got: `A3`."])"},
        // All parts fit, but it wouldn't run.
        {New<ComputerReward>("", Ids({"CS-1"})), nullptr},
    };
    // The money stands before the reward that fails. It would already be in the wallet if the
    // change weren't undone as a whole. Comparing the player's entire JSON also catches traces
    // elsewhere.
    for (const auto& [reward, message] : cases) {
        const std::string before = ToJson(*User);
        try {
            Apply({Money("SOFT", 100), reward});
            ADD_FAILURE() << "Given: " << ToJson(reward);
        } catch (const Exception& error) {
            // A case without a message may fail with whatever text it likes, but fail it must.
            if (message) EXPECT_EQ(error.Message(), message);
        }
        EXPECT_EQ(ToJson(*User), before);
    }
}

TEST_F(RewardsTest, FitIfThereIsSpaceForAllOfThem) {
    LeaveSpace(5);
    User->Inventory->UpgradeResources.SetCapacity(2);
    const auto three = New<ComputerItemsReward>("CP-1", 3), two = New<RandomComputerItemByRarityReward>(Rarity::Basic, 2);
    const auto resources = New<UpgradeResourceReward>(Identifier("MR-1"), 2);
    // The amounts are added up over the whole list: 3 + 2 parts fill the five places exactly, and
    // two resources fill theirs. Money takes no place.
    EXPECT_TRUE(Reward::Fit({three, nullptr, two, resources, Money("SOFT", 1000)}, *User));
    // Each of the two would fit by itself, but 3 + 3 is more than 5.
    EXPECT_FALSE(Reward::Fit({three, three}, *User));
    EXPECT_FALSE(Reward::Fit({resources, resources}, *User));

    // Nothing is lost when they are given all the same.
    const int before = User->Inventory->ComputerItems.Count();
    // Giving doesn't ask for space: six parts go where five fit, and four resources where two do.
    // Whoever wants the limit kept has to call Fit first.
    Apply({three, three, resources, resources});
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), before + 6);
    EXPECT_EQ(User->Inventory->UpgradeResources.Count(), 4);
}

TEST_F(RewardsTest, WhatIsNoLongerMadeIsLeftOut) {
    const auto lost = New<UpgradeResourceReward>(Identifier("MR-99"), 1), known = New<UpgradeResourceReward>(Identifier("MR-1"), 1);
    Reward::List rewards{lost, known, Money("SOFT", 5)};
    Reward::DropUnknown(rewards);
    // The unknown resource goes, while the known one and the money stay.
    EXPECT_EQ(rewards.size(), 2u);

    auto& box = User->Inventory->UpgradeResources;
    for (const char* piece : {"MR-1-a", "MR-99-b", "MR-1-c"})
        box.ForceAdd(std::make_shared<Databases::UpgradeResources::ResourceReference>(Identifier(piece)));
    // Taking the player over again clears out the piece whose resource, MR-99, isn't in the
    // catalogue.
    UserService::Instance->Initialize(User);
    EXPECT_EQ(box.Count(), 2);
}

TEST_F(RewardsTest, OfPartsAreNewOnesEach) {
    // Emptied first, so that the loop below sees nothing but what was given.
    User->Inventory->ComputerItems.Clear();
    const auto parts = New<ComputerItemsReward>("CP-1", 2, "mail");
    Apply({parts, parts});
    std::set<std::string> ids;
    for (const auto& part : User->Inventory->ComputerItems) {
        EXPECT_EQ(part->DatabaseID(), "CP-1");
        EXPECT_EQ(part->Source, "mail");
        ids.insert(part->ID);
    }
    // The same reward object stands in the list twice with two parts each, and none of the four
    // shares an ID.
    EXPECT_EQ(ids.size(), 4u);
}

TEST_F(RewardsTest, DrawPartsOfAWholeGroup) {
    const auto draw = [&](Rarity rarity) {
        User->Inventory->ComputerItems.Clear();
        // So many draws that each part of a small group is all but sure to turn up.
        Apply({New<RandomComputerItemByRarityReward>(rarity, 50)});
        std::set<std::string> kinds;
        for (const auto& part : User->Inventory->ComputerItems) kinds.emplace(part->DatabaseID());
        return kinds;
    };
    EXPECT_THAT(draw(Rarity::Common), ElementsAre("CP-1", "MB-3"));
    EXPECT_THAT(draw(Rarity::Unique), ElementsAre("M2-1", "ST-1"));
    // The catalogue has no part of this single grade. That gives an empty result and no failure.
    EXPECT_THAT(draw(Rarity::Common_I), ElementsAre());
}

TEST_F(RewardsTest, OfAComputerBuildItAnew) {
    const auto reward = std::make_shared<ComputerReward>("", GoodComputer, "offer");
    // The reward builds its computer for showing once and then returns the same one.
    EXPECT_EQ(reward->GetPC(), reward->GetPC());
    EXPECT_EQ(reward->GetSpriteInfo().second, "CS-1");
    Apply({reward});
    Apply({reward});
    const auto& boxes = User->Inventory->ComputerBoxes;
    ASSERT_EQ(boxes.Count(), 2);
    // The reward's own computer is counted too, because it must not be the one that lands in the
    // inventory.
    std::set<std::string> ids{reward->GetPC()->ID, boxes[0]->ID, boxes[1]->ID};
    for (const auto& computer : {reward->GetPC(), boxes[0], boxes[1]}) {
        for (const auto& part : computer->Items) ids.insert(part->ID);
    }
    // Three computers of eight parts, each with an ID for itself: 3 * (8 + 1) = 27. A shared part
    // or computer would make the set smaller.
    EXPECT_EQ(ids.size(), 3 * (GoodComputer.size() + 1));
    EXPECT_EQ(boxes[0]->Source, "building");
    // The source of the reward goes to the parts, while the computer itself says `building`.
    EXPECT_EQ(boxes[0]->Items.begin()->get()->Source, "offer");
}

TEST_F(RewardsTest, OfFurnitureComeBesideWhatANewRoomHas) {
    Apply({New<InteriorItemsReward>("Of-2")});
    Apply({New<InteriorItemsReward>("Of-3")});
    // Of-1 was never given. It is the room's default, which has to be kept when the first reward
    // adds to a room not furnished yet.
    EXPECT_EQ(ToJson((*User->RoomsData)[Room::Office].BoughtItems()), R"(["Of-1","Of-2","Of-3"])");
}

TEST_F(RewardsTest, OfTheSameThingAreAddedUp) {
    const auto money = Money("SOFT", 100);
    const Reward::List merged = Reward::Merge(
        {money, Money("HARD", 5), Money("SOFT", 12400), nullptr, New<ComputerReward>("", GoodComputer),
         New<ComputerReward>("", GoodComputer), New<FloppyReward>("F"), New<FloppyReward>("F"), New<LootBoxReward>(LootBoxType::Rare, 1),
         New<LootBoxReward>(LootBoxType::Rare, 2), New<LootBoxReward>(LootBoxType::Rare, 1, true, Ids({"CP-1"})), New<EnergyReward>(1),
         New<ReputationReward>(2), New<EnergyReward>(3)});
    std::string cells;
    for (const auto& reward : merged) cells += reward->GetSpriteInfo().second + reward->GetQuantity(" x{0} ");
    // Sums stand where their first reward stood: 100 + 12400 coins, 1 + 3 energy, 1 + 2 rare
    // boxes. Computers and floppies stay single, and so does the box whose contents are fixed in
    // advance.
    EXPECT_EQ(cells, "SOFT x12,500 HARD x5 CS-1 x1 CS-1 x1 F x1 Rare3Rare1energy x4 Reputation x2 ");
    // Merging adds up in copies, so the reward handed in still says 100.
    EXPECT_EQ(money->GetQuantity(), "100");
}

TEST_F(RewardsTest, OfAnyAmountDivideByFive) {
    std::set<std::string> amounts;
    for (int i = 0; i < 200; ++i) {
        CurrencyReward reward;
        reward.SetRandomCurrencyReward("SOFT", 12, 38);
        amounts.insert(reward.GetQuantity("{0}"));
    }
    // Between 12 and 38 these are the multiples of five. Neither end is rounded outwards to 10 or
    // 40, and 200 tries leave hardly a chance of missing one.
    EXPECT_THAT(amounts, ElementsAre("15", "20", "25", "30", "35"));
}

TEST_F(RewardsTest, HaveATextInEveryLanguage) {
    Reward::List all{New<EnergyReward>(),         New<AllFlowGameBonuses>(),  New<FlowGameHintPuzzle>(),
                     New<FloppyReward>("F"),      New<RemoveAdsReward>(),     New<ReputationReward>(),
                     New<SystemUnlockReward>(),   New<InteriorItemsReward>(), New<RandomComputerItemByRarityReward>(),
                     New<UpgradeResourceReward>()};
    const auto addEach = [&]<class Enum>(Enum, auto make) {
        // Goes by the names registered for the enum, so a value added there needs a text as well.
        // The first argument serves only to tell the type.
        for (const auto& entry : EnumNames::Of<Enum>().Entries()) all.push_back(make(static_cast<Enum>(entry.Value)));
    };
    addEach(UserSystem::CurrencyType(), [](auto currency) { return Money(NameOf(currency).c_str(), 1); });
    addEach(FlowGame::BonusType(), [](auto type) { return New<FlowGameBonus>(type); });
    addEach(LootBoxType(), [](auto type) { return New<LootBoxReward>(type); });
    for (const auto& [prefix, category] : Databases::ItemsIDPrefix::All)
        all.push_back(New<ComputerItemsReward>(std::string(prefix) + "-1"));
    for (const auto& reward : all) ExpectText(reward->GetDescription());
}

TEST_F(RewardsTest, OfADayAreCollectedTogether) {
    UserSystem::DailyRewardsData& days = *User->DailyRewardData;
    const UserSystem::DailyReward third{{Money("SOFT", 10)}, 3}, seventh{{Money("HARD", 1)}, 7}, broken{{New<ComputerItemsReward>("?")}, 9};
    // The first day's reward is good and the second names an unknown part, so neither is paid.
    EXPECT_THROW(days.CollectRewards(*User, third, broken), Exception);
    EXPECT_EQ((*User->Wallet)["SOFT"], 30);
    EXPECT_TRUE(days.CollectRewards(*User, std::nullopt, std::nullopt).empty());
    EXPECT_EQ(days.CollectRewards(*User, std::nullopt, seventh), seventh.Rewards);
    EXPECT_EQ(days.CollectRewards(*User, third, std::nullopt), third.Rewards);
    // Day 3 is noted once and in its own list, so the failed attempt above left no mark.
    EXPECT_EQ(ToJson(days.ConsecutiveCollected) + ToJson(days.CumulativeCollected), "[3][7]");
    EXPECT_EQ((*User->Wallet)["SOFT"], 40);
    EXPECT_EQ((*User->Wallet)["HARD"], 11);
}
