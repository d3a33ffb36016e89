/*
 * Plays through what the city has to tell: notes that pay a gem to their first reader, names that
 * show under the pointer, and the kiosk with its headline and paid news. The fixture starts above
 * the city with a known sum of coins. Tests tap signs and houses or move the pointer directly,
 * then read the scene and the wallet. Which places were visited is kept in the player's data, and
 * that decides whether a sign stays when nobody points at it.
 */
#include "screens/city/WorkshopTest.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Wallet/Wallet.h"
#include "screens/city/LoreNote.h"
#include "screens/city/PlaceOfInterest.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct StoriesTest : WorkshopTest {
    StoriesTest() {
        // A fixed sum lets the test of the news check the exact rest: 100 less a price of 75
        // leaves 25.
        User->Wallet->SOFT.SetValue(100);
        Focus().Focus(Of(Room::Attic).MapFocusData());
        Wait(1.5);
    }
    float Gems() const { return User->Wallet->HARD.Value(); }
    // Where the pointer is on a house and on nothing that lies above it.
    void PointAt(const char* house, bool isTouch = false) {
        // Aims at the middle across and 60% of the way down: a house at 100, 50 that measures 200
        // by 100 is met at 200, 110. The frame lets the signs take note of the pointer.
        const Rect place = Find(house)->Transform.RootRect();
        PointerInput::Instance->Move({place.X + place.Width * 0.5f, place.Y + place.Height * 0.6f}, isTouch);
        Frames(1);
    }
    static bool IsNamed(const char* story) {
        const GameObject* name = Find(story)->Find("Name");
        return name->IsActive();
    }
};

}

TEST_F(StoriesTest, PayTheFirstReader) {
    Save("city-signs");
    const float before = Gems();
    Tap(Find("LLamaCafe"));
    Wait(1);
    Save("city-note-begins");
    Tap(Find("Paper"));
    Wait(0.2);
    Save("city-note");
    EXPECT_EQ(Gems(), before + 1);
    WindowTest::Press("Escape");
    Wait(1);
    // The house opens a note just as its sign does, and a second reading must not pay again.
    Tap(Find("town-llama"));
    Wait(1);
    EXPECT_TRUE(Driver::Find("LoreNote")) << "The house tells it, too";
    EXPECT_EQ(Gems(), before + 1);
}

TEST_F(StoriesTest, AreAllToldOverTheRoofs) {
    // A set counts different headers, so two places that told the same story would fall short of
    // 17.
    std::set<std::string> found;
    for (const auto* place : Find("CitySigns")->GetComponentsInChildren<PlaceOfInterest>()) {
        Tap(place->Object());
        Wait(0.6);
        const GameObject* note = Driver::Find("LoreNote");
        ASSERT_TRUE(note) << place->Object()->Name;
        EXPECT_NE(Find("Place")->GetComponent<Image>()->Sprite(), "");
        found.insert(Find("Header")->GetComponent<Label>()->Text());
        // The note is closed before the next sign is tapped, as it would otherwise still be found
        // and pass for the new one.
        Tap(Find("Ok"));
        Wait(0.5);
    }
    EXPECT_EQ(found.size(), 17u);
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(StoriesTest, AreNamedToWhoeverPointsAtThem) {
    EXPECT_FALSE(IsNamed("LLamaCafe"));
    PointAt("town-llama");
    EXPECT_TRUE(IsNamed("LLamaCafe"));
    PointAt("town-tower");
    EXPECT_FALSE(IsNamed("LLamaCafe"));
    // Nothing is left over a house whose story was read, but its name for those who ask.
    User->MapActivitiesData->VisitedPlaces.Add("LLamaCafe");
    PointAt("town-llama");
    EXPECT_TRUE(IsNamed("LLamaCafe"));
    PointAt("town-tower");
    // A sign that was read is hidden as a whole and not just its name, so the sign itself is
    // checked.
    EXPECT_FALSE(Find("LLamaCafe")->IsActive());

    // Whoever goes home with a key leaves the pointer where it is, and has moved it when they come back.
    PointAt("town-llama");
    Focus().Focus(Of(Room::Attic).FocusData());
    Wait(1.5);
    PointerInput::Instance->Move({});
    Focus().Focus(Of(Room::Attic).MapFocusData());
    Wait(1.5);
    EXPECT_FALSE(IsNamed("LLamaCafe"));

    // A finger points at what it presses, for as long as it does.
    PointAt("town-llama", true);
    // A touch that doesn't press names nothing. Press and Release then have to work at once, as no
    // frame passes before the checks.
    EXPECT_FALSE(IsNamed("LLamaCafe"));
    PointerInput::Instance->Press();
    EXPECT_TRUE(IsNamed("LLamaCafe"));
    PointerInput::Instance->Release();
    EXPECT_FALSE(IsNamed("LLamaCafe"));
}

TEST_F(StoriesTest, TheKioskCallsOutItsHeadline) {
    const GameObject* ticker = Find("News")->Find("Ticker");
    EXPECT_FALSE(ticker->IsActive());
    PointAt("town-kiosk");
    EXPECT_TRUE(ticker->IsActive());
    Save("city-headline");
    PointAt("town-tower");
    EXPECT_FALSE(ticker->IsActive());
}

TEST_F(StoriesTest, TheNewsAreReadWhenTheyArePaid) {
    Tap(Find("News")->Find("Sign"));
    Wait(1);
    Save("city-news");
    Tap(Find("Buy"));
    Wait(1);
    Tap(Find("Page"));
    Wait(0.3);
    Save("city-news-read");
    EXPECT_EQ(User->Wallet->SOFT.Value(), 25);
    Tap(Find("Close"));
    Wait(1);
    // The badge is looked for after the news are closed, and must be gone once they are paid and
    // read.
    EXPECT_FALSE(Find("News")->Find("Badge")->IsActive());
    EXPECT_THAT(Errors, ElementsAre());
}

}
