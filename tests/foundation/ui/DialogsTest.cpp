/*
 * Opens questions, notices, cost panels and toasts above a small scene, presses their keys or
 * Escape and Return, and counts the answers that come back. Ask shows a question whose handlers
 * raise the counters of the fixture. The tests then press, give the window time to leave, and
 * compare the counters with what Driver still finds on the screen. The waits matter: presses that
 * come too early, or while a window is leaving, are part of what is tested.
 */
#include "foundation/ui/WindowTest.h"

#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/Popup.h"

using namespace Wirecat;

namespace {

struct Dialogs : WindowTest {
    int Confirmed = 0, Declined = 0, Closed = 0;

    // Returns the popup so that a test can chain a further handler, as the one with the failing
    // answer does.
    Popup Ask(const std::string& question, const std::string& details = {}) {
        const Popup popup = Popup::Show(ConfirmType::Confirmation, question, details)
                                .OnConfirm([this] { Confirmed++; })
                                .OnDecline([this] { Declined++; })
                                .OnClose([this] { Closed++; });
        // A popup doesn't take Return at once. After 0.6 seconds it does, so a test can press
        // right after Ask.
        Wait(0.6);
        return popup;
    }
};

}

TEST_F(Dialogs, AreAnsweredOnceAndGo) {
    Ask("Leave the computer as it is?", "Its parts stay where they are.\nMrs Tabbert waits until tomorrow.");
    Save("dialog-question");
    GameObject* accept = Driver::Find("Accept");
    Tap(accept);
    // The window is still leaving when this second tap comes, and Confirmed has to stay at 1.
    Tap(accept);
    Wait(0.3);
    EXPECT_EQ(Confirmed, 1);
    EXPECT_EQ(Declined, 0);
    EXPECT_EQ(Closed, 1);
    EXPECT_FALSE(Driver::Find("Accept"));
}

TEST_F(Dialogs, GoEvenWhenTheAnswerFails) {
    Ask("Sell it?").OnConfirm([] { throw Exception("The shop is closed"); });
    Save("dialog-short");
    Tap(Driver::Find("Accept"));
    Wait(0.3);
    EXPECT_EQ(Closed, 1);
    EXPECT_THAT(Errors, testing::ElementsAre(testing::HasSubstr("The shop is closed")));
}

TEST_F(Dialogs, GoWithThoseWhoAsked) {
    const Ref<GameObject> shop = GameObject::Create("Shop", World::SceneRoot());
    // The confirm handler is tied to the shop object. When that is destroyed, the question goes
    // with it and counts as declined.
    Popup::Show(ConfirmType::Confirmation, "Sell it?").OnConfirm(shop.Get(), [this] { Confirmed++; }).OnDecline([this] { Declined++; });
    Wait(0.3);
    EXPECT_TRUE(Driver::Find("Accept"));
    shop->Destroy();
    Wait(0.3);
    EXPECT_FALSE(Driver::Find("Accept"));
    EXPECT_EQ(Declined, 1);
}

TEST_F(Dialogs, TellSomethingWithASingleKey) {
    Popup::Show(ConfirmType::Information, "The shop has new parts", "They stay until midnight.").OnConfirm([this] { Confirmed++; });
    Frames(3);
    // Called by its full name because the fixture's own Tap would wait until the keys answer, and
    // this press has to come before that.
    UiTest::Tap(World::SceneRoot()->Find("Ok"));
    EXPECT_EQ(Confirmed, 0) << "the second press of a double click was not meant for it";
    Wait(0.3);
    Save("dialog-information");
    EXPECT_FALSE(Driver::Find("Decline"));
    Tap(Driver::Find("Ok"));
    Wait(0.3);
    EXPECT_EQ(Confirmed, 1);
    EXPECT_FALSE(Driver::Find("Ok"));
}

TEST_F(Dialogs, ShowWhatSomethingCosts) {
    auto* panel = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Cost", PrefabType::Global);
    panel->Init("cur-gem", "25", "Pay with gems?", false);
    Wait(0.3);
    Save("dialog-cost");
    EXPECT_TRUE(Driver::Find("\"×25\""));
    // A Ref turns empty when its object is destroyed, while the bare pointer would look the same
    // after the tap.
    const Ref<ConfirmPanel> open = panel;
    Tap(Driver::Find("Accept"));
    Frames(2);
    EXPECT_FALSE(open) << "without its clip it is gone at once";
}

TEST_F(Dialogs, AreDeclinedByEscapeFromTheTopmostDown) {
    Ask("The first?");
    Ask("The second?");
    Press("Escape");
    Press("Escape");
    Wait(0.3);
    EXPECT_EQ(Declined, 1) << "the second press came while the window was leaving";
    EXPECT_TRUE(Driver::Find("\"The first?\""));
    EXPECT_FALSE(Driver::Find("\"The second?\""));
    // The toast comes after the first question, yet Escape has to pass it by and decline the
    // question: Declined goes from 1 to 2.
    ExceptionPanel::SpawnPanel("Nothing closes a toast");
    Frames(1);
    Press("Escape");
    Wait(0.3);
    EXPECT_EQ(Declined, 2);
    Press("Escape");
}

TEST_F(Dialogs, AreNotFollowedByTheMenuWhereEscapeIsPressedTwice) {
    int opened = 0;
    GameObject::Create("Settings", Ground)->AddComponent<Button>()->OnClick.Add([&] { opened++; });
    Ask("Only one?");
    Press("Escape");
    Wait(0.25);
    // The test means something only if the canvas is already free a quarter of a second after the
    // answer. Escape is still held back then, and reaches the Settings button some 0.3 seconds
    // later.
    ASSERT_TRUE(PrefabsController::Instance->IsFree());
    Press("Escape");
    EXPECT_EQ(opened, 0);
    Wait(0.3);
    Press("Escape");
    EXPECT_EQ(opened, 1);
}

TEST_F(Dialogs, AreAcceptedByAFreshReturnOnTop) {
    const auto hold = [this](int frames) {
        // A held key arrives as one press a frame, with no release in between.
        for (int i = 0; i < frames; i++) Keyboard::Press("Return", false, false), Frames(1);
    };
    Ask("The first?");
    // It opens at a press of Return, and the key is held until long after.
    Keyboard::Press("Return", false, false);
    EXPECT_EQ(Confirmed, 1);
    Ask("The second?");
    hold(60);
    EXPECT_EQ(Confirmed, 1) << "the press that opened a question must not answer it";
    Keyboard::Release("Return");
    Ask("The third?");
    // One of these 60 presses answers the third question, and the other 59 must leave the second
    // one alone.
    hold(60);
    Keyboard::Release("Return");
    EXPECT_EQ(Confirmed, 2) << "a key that is held answers one question, and not what lies below it";
    EXPECT_TRUE(Driver::Find("\"The second?\""));
    Frames(1);
    Press("Return");
    EXPECT_EQ(Confirmed, 3);
    EXPECT_EQ(Declined, 0);
    Wait(0.3);

    Popup::Show(ConfirmType::Information, "The shop has new parts").OnConfirm([this] { Confirmed++; });
    Press("Return");
    EXPECT_EQ(Confirmed, 3) << "a second press is meant for what was there before";
    Wait(0.6);
    Press("Return");
    EXPECT_EQ(Confirmed, 4);
}

TEST_F(Dialogs, NeedAPressToSpendOrLose) {
    const auto open = [this](const char* key) {
        auto* panel = PrefabsService::OpenUI<ConfirmPanel>(key, PrefabType::Global);
        panel->OnConfirm.Add([this] { Confirmed++; });
        panel->OnDecline.Add([this] { Declined++; });
        return panel;
    };
    // The cost panel opens first and so lies below: the first Escape declines the loss, the second
    // the cost.
    open("ConfirmPanel_Cost")->Init("cur-gem", "25", "Pay with gems?");
    open("ConfirmPanel_Loss")->Init(ConfirmType::Confirmation, "Delete the account?");
    for (int declined = 1; declined <= 2; declined++) {
        Wait(0.3);
        Press("Return");
        EXPECT_EQ(Confirmed, 0);
        Press("Escape");
        EXPECT_EQ(Declined, declined);
    }
}

TEST_F(Dialogs, ToastsSayOneThingAtATime) {
    const auto toast = [] { return PrefabsController::Instance->Object()->Find("ExceptionPanel(Clone)"); };
    ExceptionPanel::SpawnPanel("No free place on the shelf");
    Wait(1);
    Save("toast");
    const float height = toast()->Transform.Size().Y;

    ExceptionPanel::SpawnPanel("No free place on the shelf");
    Frames(1);
    // A new toast starts small, as the long text shows below with a scale under 0.9 after two
    // frames. Full size after one frame means that the old toast was left standing.
    EXPECT_EQ(toast()->Transform.Scale(), Vec2(1, 1)) << "the same text doesn't begin anew";

    ExceptionPanel::SpawnPanel(
        "This motherboard has no place for so much memory. Take out one of the four bars, or look for a larger board in the shop.");
    Frames(2);
    EXPECT_LT(toast()->Transform.Scale().X, 0.9f);
    Wait(4);
    Save("toast-long");
    EXPECT_GT(toast()->Transform.Size().Y, height);
    Wait(0.6);
    EXPECT_FALSE(toast());
    EXPECT_TRUE(PrefabsController::Instance->Object()->Children().empty()) << "nothing is left that would hold up the next window";

    ExceptionPanel::SpawnPanel("No free place on the shelf");
    Frames(10);
    EXPECT_TRUE(toast());
}
