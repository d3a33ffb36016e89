/*
 * Takes the stored state of offers to JSON and back, and reads each offer's additional data by key
 * and wanted type.
 */
#include "Core/Offers/OffersData.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::Offers;

TEST(OffersData, KeepsWhatEachOfferRemembers) {
    OffersData data;
    data.ActiveOffers.Add("chain");
    OfferInfo& info = data.Infos["chain"];
    info.LastActivationTime = DateTime::Utc(2026, 3, 2);
    info.ShowCount = 1;
    info.AdditionalData[PurchasedElements::Key] = PurchasedElements{{"a", "b"}};
    info.AdditionalData["TotalPurchasedAmount"] = 30.0;
    const std::string text = R"({"activeOffers":["chain"],"data":{"chain":{"lat":"2026-03-02T00:00:00Z","ldt":null,"pc":0,"sc":1,)"
                             R"("ad":{"PurchasedElements":{"Purchased":["a","b"]},"TotalPurchasedAmount":30.0}}}})";
    // The texts are compared as they stand, so the order of the keys, the null for a time that was
    // not set and the decimal in 30.0 all count.
    EXPECT_EQ(ToJson(data), text);

    OffersData read;
    FromJson(text, read);
    const OfferInfo& offer = *read.Infos.Find("chain");
    EXPECT_TRUE(offer.GetAdditionalData<PurchasedElements>(PurchasedElements::Key).Purchased.Contains("b"));
    EXPECT_EQ(offer.GetAdditionalData<double>("TotalPurchasedAmount"), 30);
    // What isn't there, and what is something else.
    EXPECT_TRUE(offer.GetAdditionalData<ChainDealsInfo>(ChainDealsInfo::Key).OpenedElements.IsEmpty());
    // The key exists but holds an object, so asking for a number gives 0 instead of an error.
    EXPECT_EQ(offer.GetAdditionalData<double>(PurchasedElements::Key), 0);
}
