/*
 * Checks how prices of several kinds are saved, shown, added up and taken from a player. Each test
 * gets a new User and a replaced Store, which knows a single product and only notes what is
 * bought. Pay() withdraws one cost directly, while PayAll() goes through a CostsContainer, which
 * looks at its costs together; Left() and Owned() then tell what the player still has.
 */
#include "Core/Costs/CostKinds.h"
#include "Core/Costs/CostsContainer.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Purchasing/Store.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::CostSystem;
using QUELVOAPI::Data::Identifier;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using List = std::vector<std::shared_ptr<Cost>>;

std::shared_ptr<Cost> Money(const char* currency, float amount) {
    return std::make_shared<CurrencyCost>(Core::UserSystem::CurrencyTransaction(currency, amount));
}
std::shared_ptr<Cost> Energy(int amount) { return std::make_shared<EnergyCost>(amount); }

// A new player: 30 soft money, 10 gems, 50 energy.
struct CostsTest : testing::Test {
    Core::UserSystem::User User;
    std::vector<std::string> Purchases;

    CostsTest() {
        RegisterTypes();
        // The functions of Store are shared by the whole program, so they are set anew for each
        // test. An ID other than "gems_1" gives no product, which the test of the shown prices
        // uses for its "Product not found".
        Store::GetProduct = [](const std::string& id) {
            return id == "gems_1" ? std::optional(Store::Product{4.99, "4,99 €"}) : std::nullopt;
        };
        Store::Purchase = [this](const std::string& id) { Purchases.push_back(id); };
    }
    ~CostsTest() override {
        // Purchase holds a pointer to this fixture. Left in place, it would point to a destroyed
        // object once the test is over.
        Store::GetProduct = {};
        Store::Purchase = {};
    }

    void Give(const char* identifier) {
        // The order of giving matters: it is what makes a piece older than another.
        User.Inventory->UpgradeResources.ForceAdd(
            std::make_shared<Core::Databases::UpgradeResources::ResourceReference>(Identifier(identifier)));
    }
    std::string Owned() {
        std::string owned;
        // A blank follows each piece, the last one too, so the expected texts end with one.
        for (const auto& piece : User.Inventory->UpgradeResources) owned += piece->Identifier.Value() + " ";
        return owned;
    }
    // What is left of soft money, gems and energy.
    std::array<double, 3> Left() { return {User.Wallet->SOFT.Value(), User.Wallet->HARD.Value(), double(User.EnergyData->Value())}; }
    bool Pay(const Cost& cost) { return cost.Withdraw(User, "test", {}); }
    bool PayAll(List costs) { return CostsContainer(std::move(costs)).WithdrawAll(User, "test", {}); }
};

}

TEST_F(CostsTest, AreSavedWithTheirKind) {
    // One cost of each of the six kinds. Reading and writing must give back exactly this text, so
    // the order of the keys, the full type names and even "100.0" instead of "100" belong to the
    // saved form.
    const std::string text =
        R"({"_costs":[{"$t":"Wirecat.Core.CostSystem.CurrencyCost, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",)"
        R"("_currencyTransaction":{"currency":"SOFT","value":100.0}},)"
        R"({"$t":"Wirecat.Core.CostSystem.EnergyCost, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null","_energyAmount":5},)"
        R"({"$t":"Wirecat.Core.CostSystem.AdsCost, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null","id":"a","count":3},)"
        R"({"$t":"Wirecat.Core.CostSystem.ResourceCost, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",)"
        R"("_identifier":"MR-01","_count":2},)"
        R"({"$t":"Wirecat.Core.CostSystem.RealPayment, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null","id":"gems_1"},)"
        R"({"$t":"Wirecat.Core.CostSystem.FreeCost, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null"}]})";
    CostsContainer costs;
    ASSERT_TRUE(FromJson(text, costs, ThrowJsonError));
    EXPECT_EQ(ToJson(costs), text);
}

TEST_F(CostsTest, ArePaidInFullOrNotAtAll) {
    // One more than the player has, of money and then of energy. Both are refused, and nothing may
    // be missing afterwards.
    EXPECT_FALSE(Pay(*Money("SOFT", 31)));
    EXPECT_FALSE(Pay(*Energy(51)));
    EXPECT_THAT(Left(), ElementsAre(30, 10, 50));
    EXPECT_TRUE(Pay(*Money("SOFT", 30)));
    EXPECT_TRUE(Pay(*Energy(20)));
    EXPECT_TRUE(Pay(FreeCost()));
    EXPECT_THAT(Left(), ElementsAre(0, 10, 30));
}

TEST_F(CostsTest, CountTheAdsThatWereWatched) {
    const AdsCost cost("chest", 3);
    // Paying is tried with 0, 1 and 2 ads watched. The ads are counted in the wallet under the ID
    // of the cost, and a refused payment must leave that count alone, or three would never be
    // reached.
    for (int watched = 1; watched <= 3; ++watched) {
        EXPECT_FALSE(Pay(cost));
        User.Wallet->Add({cost.Id(), 1}, true, "", "", false);
    }
    EXPECT_TRUE(Pay(cost));
    // The payment used up the three, so the next one needs three new ads.
    EXPECT_EQ(cost.GetCurrent(User), 0);
}

TEST_F(CostsTest, TakeTheOldestPiecesOfAResource) {
    // Three pieces are of MR-01: a, c and e. MR-011 starts with the same letters but is a
    // different resource, and must neither count nor be taken.
    for (const char* piece : {"MR-01-a", "MR-02-b", "MR-01-c", "MR-011-d", "MR-01-e"}) Give(piece);
    EXPECT_FALSE(Pay(ResourceCost(Identifier("MR-01"), 4)));
    // What follows "MR-01" in the identifier of the cost plays no part. The two pieces given
    // first, a and c, are taken and e is left; the refused payment of four before took none.
    EXPECT_TRUE(Pay(ResourceCost(Identifier("MR-01-anything"), 2)));
    EXPECT_EQ(Owned(), "MR-02-b MR-011-d MR-01-e ");
}

TEST_F(CostsTest, ShowTheirPrice) {
    // The price replaces {0}: amounts get commas between thousands, and real payments show the
    // store's own text. A free cost doesn't use the given pattern at all.
    const std::pair<std::shared_ptr<Cost>, const char*> cases[] = {
        {Money("SOFT", 12500), "for 12,500"},
        {Energy(5), "for 5"},
        {std::make_shared<AdsCost>("a", 3), "for 3"},
        {std::make_shared<RealPayment>("gems_1"), "for 4,99 €"},
        {std::make_shared<RealPayment>("unknown"), "for Product not found"},
        // Without the texts a key stands for itself.
        {std::make_shared<FreeCost>(), "MAIN_MENU/free "},
    };
    for (const auto& [cost, text] : cases) EXPECT_EQ(cost->GetTarget("for {0}"), text);
}

TEST_F(CostsTest, OfOneThingAreAddedUp) {
    // These two are kept by name to see below what merging does to the objects themselves.
    const std::shared_ptr<Cost> soft = Money("SOFT", 10), ads = std::make_shared<AdsCost>("a", 3);
    // 10 + 15 soft money make 25 and 5 + 1 energy make 6, each at the place where its kind first
    // came. The null entry is skipped.
    const List merged = CostsContainer({soft, Energy(5), nullptr, Money("SOFT", 15), Money("HARD", 2), ads, Energy(1)}).Merged().Costs();
    std::string prices;
    for (const auto& cost : merged) prices += cost->GetSpriteInfo().second + cost->GetTarget(" {0} ");
    EXPECT_EQ(prices, "SOFT 25 energy 6 HARD 2 ad 3 ");
    // A cost that has nothing to be added to it is passed on as the same object. The sum of soft
    // money is a new one: the cost that went in must still say 10, as its owner may go on using
    // it.
    EXPECT_EQ(merged[3], ads);
    EXPECT_EQ(soft->Target(), 10);
}

TEST_F(CostsTest, TogetherAreNeverPaidInPart) {
    // Each alone could be paid.
    EXPECT_FALSE(PayAll({Money("HARD", 1), Money("SOFT", 20), Money("SOFT", 20)}));
    // 20 + 20 is more than the 30 there are. The gem comes first in the list and could be paid,
    // yet it isn't taken either.
    EXPECT_THAT(Left(), ElementsAre(30, 10, 50));
    EXPECT_TRUE(PayAll({Money("HARD", 1), Money("SOFT", 10), Money("SOFT", 20)}));
    EXPECT_THAT(Left(), ElementsAre(0, 9, 50));
    // An empty list counts as paid.
    EXPECT_TRUE(PayAll({}));
}

TEST_F(CostsTest, InRealMoneyAreLeftToTheStore) {
    EXPECT_FALSE(PayAll({Money("SOFT", 10), std::make_shared<RealPayment>("gems_1"), Money("HARD", 5)}));
    // The store is asked once, for the product alone. The answer to PayAll() is false, as asking
    // for a purchase is not yet having paid.
    EXPECT_THAT(Purchases, ElementsAre("gems_1"));
    EXPECT_THAT(Left(), ElementsAre(20, 10, 50));
}
