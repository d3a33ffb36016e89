/*
 * Taps each of the animals and odd boxes in the rooms and checks that it wakes with its own
 * picture and settles again. The camera is moved to the room first, so that the tap can reach it.
 */
#include "screens/city/WorkshopTest.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct CatsTest : WorkshopTest {};

}

TEST_F(CatsTest, AnswerAPressEachInItsOwnWay) {
    struct Cat {
        Room Home;
        const char *Name, *Awake;
    };
    for (const auto& [home, name, awake] : {Cat{Room::Attic, "CatOnShelf", "cat-curl-peek"},
                                            {Room::Attic, "CatOnCarpet", "cat-loaf-stretch"},
                                            {Room::Attic, "CatOnChair", "cat-watch-round"},
                                            {Room::Attic, "HummingBox", "humming-box-wink"},
                                            {Room::Office, "CatOnWallShelf", "office-cat-purr"},
                                            {Room::Office, "Files", "office-files-hide"}}) {
        Focus().Focus(Of(home).FocusData(), false, 0);
        Wait(1);
        GameObject* cat = Find(name);
        Tap(cat);
        Wait(0.5);
        // Half a second after the tap it must be awake; two seconds later it must show another
        // picture, whichever that is.
        EXPECT_EQ(cat->GetComponent<Sprite>()->Name(), awake);
        Save(std::string("cat-") + name);
        Wait(2);
        // Asleep again, if perhaps with an ear up.
        EXPECT_NE(cat->GetComponent<Sprite>()->Name(), awake);
    }
    EXPECT_THAT(Errors, ElementsAre());
}

}
