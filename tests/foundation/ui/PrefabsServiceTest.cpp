/*
 * Checks two sides of the window root: requests that wait for an empty canvas open one after the
 * other in the order they came, and panels in the pool are hidden while another lies on top. The
 * tests leave some frames or half a second between a change and the look at it, since opening and
 * fading take their time.
 */
#include "foundation/ui/WindowTest.h"

#include "engine/ui/CanvasGroup.h"

#include <fstream>

using namespace Wirecat;

namespace {

struct Windows : WindowTest {
    static std::string Shown() {
        std::string names;
        for (const GameObject* window : PrefabsController::Instance->Object()->Children()) names += window->Name + " ";
        return names;
    }
};

}

TEST_F(Windows, ThatComeByThemselvesWaitForTheirTurn) {
    const auto broken = Home / "assets/layouts/widgets/global/Broken.xml";
    // The temporary stream closes at the end of this statement, so the file is complete before the
    // service reads it.
    std::ofstream(broken) << "<Window component=\"NobodyKnowsIt\"/>";
    GameObject* asked = PrefabsService::OpenUI("ConfirmPanel", PrefabType::Global);
    const auto first = PrefabsService::OpenUIInEmptyCanvasAsync("ConfirmPanel_Cost", PrefabType::Global);
    const auto missing = PrefabsService::OpenUIInEmptyCanvasAsync("Nowhere", PrefabType::Global);
    const auto unreadable = PrefabsService::OpenUIInEmptyCanvasAsync("Broken", PrefabType::Global);
    PrefabsService::OpenUIInEmptyCanvas("ConfirmPanel_Loss", PrefabType::Global);
    Frames(5);
    EXPECT_EQ(Shown(), "ConfirmPanel(Clone) ");

    asked->Destroy();
    Frames(5);
    EXPECT_EQ(Shown(), "ConfirmPanel_Cost(Clone) ");
    EXPECT_FALSE(missing.IsDone());

    // Those that can't be opened hold up nobody.
    first.Result()->Destroy();
    Frames(5);
    std::filesystem::remove(broken);
    EXPECT_TRUE(missing.IsFailed());
    EXPECT_TRUE(unreadable.IsFailed());
    EXPECT_EQ(Shown(), "ConfirmPanel_Loss(Clone) ");

    // Nor does a service that is replaced.
    PrefabsService::OpenUIInEmptyCanvas("ConfirmPanel", PrefabType::Global);
    PrefabsService::Restart();
    // The request for ConfirmPanel was made before the restart, and still has to open its window
    // once the one before it is destroyed.
    PrefabsController::Instance->Object()->Children()[0]->Destroy();
    Frames(5);
    EXPECT_EQ(Shown(), "ConfirmPanel(Clone) ");
}

TEST_F(Windows, HideWhileAnotherLiesOnTop) {
    const auto open = [](const std::string& name) {
        auto* window = GameObject::Create(name, PrefabsController::Instance->Object())->AddComponent<CBehaviour>();
        window->AddToPanelsPool();
        return Ref<CBehaviour>(window);
    };
    const auto alpha = [](const Ref<CBehaviour>& window) { return window->GetComponent<CanvasGroup>()->Alpha(); };
    const Ref<CBehaviour> shop = open("Shop(Clone)"), card = open("Card");
    Wait(0.5);
    const Ref<CBehaviour> question = open("Question");
    Frames(1);
    // The card had already hidden the shop, so a third window must not start its fade again from
    // 1.
    EXPECT_EQ(alpha(shop), 0) << "it doesn't leave twice";
    Wait(0.5);
    EXPECT_EQ(alpha(shop), 0);
    EXPECT_EQ(alpha(card), 0);
    EXPECT_EQ(PrefabsController::Instance->FoundPanel("Shop"), shop.Get());

    // One that is covered goes unseen.
    const Ref<CBehaviour> covered = open("Covered"), above = open("Above");
    Wait(0.5);
    // Above covers it, so it goes within a frame, without the time that a window on top takes to
    // leave.
    covered->RmDropFromPool();
    Frames(1);
    EXPECT_FALSE(covered);
    EXPECT_EQ(alpha(above), 1);
    above->RmDropFromPool();
    Wait(0.5);

    // Whichever way the one on top goes.
    question->RmDropFromPool();
    Wait(0.5);
    EXPECT_FALSE(question);
    EXPECT_EQ(alpha(card), 1);
    // Destroying the object goes past RmDropFromPool. The pool has to notice all the same, show
    // the shop again and count one panel.
    card->Object()->Destroy();
    Wait(0.5);
    EXPECT_EQ(alpha(shop), 1);
    EXPECT_EQ(PrefabsController::Instance->Panels().size(), 1u);
}
