/*
 * Loads the shop's data as it is shipped and checks that its files agree: products have a local
 * price, real-money costs lead to a product with the same rewards, and offers have their texts and
 * layouts. The fixture registers the types first, then loads the part catalogue into its global
 * instance and the products into a member. The tests read the remaining files themselves and
 * compare them with these.
 */
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Costs/CostKinds.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Offers/Offers.h"
#include "Core/Offers/RegisterTypes.h"
#include "Core/Purchasing/ProductsDb.h"
#include "Core/Purchasing/PurchaseElementsDb.h"
#include "Core/Purchasing/RegisterTypes.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Texts.h"

#include <gmock/gmock.h>

using namespace Wirecat::Core;
using namespace Wirecat::Core::Offers;

namespace {

// What is sold, as it is shipped.
struct StoreContent : testing::Test {
    std::filesystem::path Data = BuiltAssets / "data";
    Purchasing::ProductsDb Products;

    StoreContent() {
        // The files name the types of their objects, so all of them have to be registered before
        // the first one is read.
        Databases::RegisterTypes();
        CostSystem::RegisterTypes();
        RewardsSystem::RegisterTypes();
        Offers::RegisterTypes();
        Purchasing::RegisterTypes();
        Databases::ComputerItemsDb::Instance = Databases::ComputerItemsDb::Load(Data / "ComputerItems.json");
        Products = Purchasing::ProductsDb::Create(Engine::Files::Read(Data / "Purchasing/products_db2.json"));
    }
    // The instance is global and would otherwise outlast this test.
    ~StoreContent() override { Databases::ComputerItemsDb::Instance = nullptr; }

    template <class Kind> std::vector<std::shared_ptr<Kind>> Read(const char* file) {
        std::vector<std::shared_ptr<Kind>> offers;
        // A broken file throws and so fails the test, instead of giving a shorter list.
        Engine::FromJson(Engine::Files::Read(Data / "Offers" / file), offers, Engine::ThrowJsonError);
        return offers;
    }
    // What costs real money has to be a product of the store, which gives the same things for it.
    void ExpectSold(const CostSystem::Cost& cost, const RewardsSystem::Reward::List& rewards) {
        // Null for a cost of any other kind, which has no product to be compared with.
        const auto* price = dynamic_cast<const CostSystem::RealPayment*>(&cost);
        if (!price) return;
        const Purchasing::QuelvoProduct* product = Products[price->ProductId()];
        ASSERT_TRUE(product) << price->ProductId();
        // Compared as JSON, so the content and order of the rewards count, not which objects hold
        // them.
        EXPECT_EQ(Engine::ToJson(product->Rewards), Engine::ToJson(rewards)) << price->ProductId();
    }
};

}

TEST_F(StoreContent, SellsWhatItShows) {
    std::map<std::string, double> prices;
    Engine::FromJson(Engine::Files::Read(Data / "Purchasing/local_prices.json"), prices, Engine::ThrowJsonError);
    // The map's operator adds a zero for an ID it doesn't know, so a missing price fails just like
    // a price of zero.
    for (const auto& product : Products.Products()) EXPECT_GT(prices[product.ProductId], 0) << product.ProductId;
    const auto store =
        Databases::CatalogueFile::Load<Purchasing::PurchaseElementsDb>(Data / "Purchasing/PurchaseElements.json", Engine::ThrowJsonError);
    for (const auto& element : store->Elements()) ExpectSold(*element.Cost, element.Rewards);
}

TEST_F(StoreContent, OffersHaveAllThatTheyName) {
    const auto check = [](const Offer& offer) {
        // An offer needs two texts: OFFERS/ with its ID, and the same with _text at the end.
        for (const char* text : {"", "_text"}) ExpectText("OFFERS/" + offer.Id + text);
        // Layouts are looked up in the source tree, while the offers come from the built assets.
        EXPECT_TRUE(std::filesystem::exists(Source / "assets/layouts/offers/global" / (offer.FullScreenName + ".xml"))) << offer.Id;
        EXPECT_TRUE(std::filesystem::exists(Source / "assets/layouts/offers/parts" / (offer.PreviewName + ".xml"))) << offer.Id;
    };
    for (const auto& offer : Read<SingleOffer>("SingleOffers.json")) {
        check(*offer);
        // Single offers need a third text and are compared with the store, as they carry a cost of
        // their own.
        ExpectText("OFFERS/" + offer->Id + "_buy");
        ExpectSold(*offer->Cost, offer->Rewards);
        EXPECT_NO_THROW(RewardsSystem::Reward::Check(offer->Rewards)) << offer->Id;
    }
    for (const auto& offer : Read<GroupOffer>("GroupOffers.json")) {
        check(*offer);
        for (const auto& element : offer->Elements) EXPECT_NO_THROW(RewardsSystem::Reward::Check(element->Rewards)) << element->Id;
    }
}
