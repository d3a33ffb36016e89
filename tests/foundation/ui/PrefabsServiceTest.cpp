#include "foundation/ui/WindowTest.h"

#include <fstream>

using namespace Wirecat;

namespace {

struct Windows : WindowTest {
    static std::string Shown() {
        std::string names;
        for (const GameObject* window : PrefabsController::Active()->Object()->Children()) names += window->Name + " ";
        return names;
    }
};

}

TEST_F(Windows, ThatComeByThemselvesWaitForTheirTurn) {
    const auto broken = Home / "assets/layouts/global/Broken.xml";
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
}
