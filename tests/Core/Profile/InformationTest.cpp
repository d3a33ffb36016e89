/*
 * Checks how parts of the player's profile are written as JSON, read back and changed. The
 * expected texts are compared character by character, so the order of the fields matters as well
 * as their values.
 */
#include "Core/Profile/Information.h"

#include "Core/Purchasing/PurchaseData.h"
#include "Core/User/ServiceData.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using Layer = ProfilePicture::PictureData;

TEST(Information, OfANewPlayerIsAlmostEmpty) {
    // The default nickname takes its number from the clock, so the clock is set first.
    Clock::Reset(12345);
    EXPECT_EQ(ToJson(Information()),
              R"({"nickname":"Player_12345","login":"","email":"","birthday":null,"gender":0,"profilePicture":{"picture":"0:0:0"}})");
}

TEST(Information, CountsTheAgeInYears) {
    Information information;
    const DateTime now = DateTime::Utc(2010, 1, 1);
    EXPECT_EQ(information.GetAge(now), 0);
    information.BirthDay = DateTime::Utc(2000, 12, 31);
    // Only the years are subtracted, 2010 - 2000 = 10, although the birthday is at the end of
    // December.
    EXPECT_EQ(information.GetAge(now), 10);
}

TEST(ProfilePicture, ChangesOneLayerAtATime) {
    // Layers are separated by colons and missing ones are filled up with nothing, so "7" becomes
    // "7:4:". A fourth part is kept, and a blank picture starts from "0:0:0".
    const std::tuple<const char*, Layer, const char*, const char*> cases[] = {
        {"5:7", Layer::Frame, "9", "5:7:9"}, {"1:2:3", Layer::Avatar, "", "1::3"},
        {"7", Layer::Avatar, "4", "7:4:"},   {"1:2:3:4", Layer::Background, "0", "0:2:3:4"},
        {" ", Layer::Frame, "6", "0:0:6"},
    };
    for (const auto& [before, layer, id, after] : cases) {
        ProfilePicture picture(before);
        int updates = 0;
        picture.OnPictureUpdated.Add([&] { ++updates; });
        picture.SetElement(layer, id);
        EXPECT_EQ(ToJson(picture), R"({"picture":")" + std::string(after) + R"("})");
        EXPECT_EQ(picture.GetElementId(layer), id);
        EXPECT_EQ(updates, 1);
    }
    // A layer that isn't there reads as empty.
    EXPECT_EQ(ProfilePicture("5:7").GetElementId(Layer::Frame), "");
}

TEST(ServiceData, KeepsWhatItDoesNotUnderstand) {
    const std::string text = R"({"country":"","platform":"","device":"","version":"1.2","firstVersion":"1.0","isCheater":false,)"
                             R"("ipData":{"city":{"zone":[1,null]}},"connections":{"GPG":"g1"}})";
    ServiceData data;
    ASSERT_TRUE(FromJson(text, data));
    EXPECT_EQ(data.ConnectionId(ServiceData::GooglePlay), "g1");
    EXPECT_EQ(data.ConnectionId(ServiceData::Quelvo), "");
    // The nested city data must come back exactly as it was, null included.
    EXPECT_EQ(ToJson(data), text);
}

// Even a purchase that is set is not written.
TEST(NonConsumablePurchases, AreLeftToTheStoreToRemember) { EXPECT_EQ(ToJson(NonConsumablePurchases{.RemoveAds = true}), "{}"); }
