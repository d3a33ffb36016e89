/*
 * Builds small widgets from layout text or by hand, lets time pass or taps them, and compares
 * places, sizes and choices with numbers worked out from the layout. The fixture is that of the
 * windows, whose Tap waits for keys and whose Errors gather what went wrong. Most widgets change
 * in an update, so a test lets frames pass before it looks, and where none pass, the change has to
 * be immediate.
 */
#include "engine/motion/Animation.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Theme.h"
#include "foundation/ui/WindowTest.h"
#include "foundation/widgets/GenericContentSpawner.h"
#include "foundation/widgets/ObjectPool.h"
#include "foundation/widgets/ObjectPoolService.h"
#include "foundation/widgets/ObjectsRegistry.h"
#include "foundation/widgets/TextAppearing.h"
#include "foundation/widgets/ToggleStateHandler.h"
#include "foundation/widgets/UIRunningLineLegacy.h"

using namespace Wirecat;

namespace {

struct Widgets : WindowTest {};

enum class Page { Clock, Fans };
struct PageTab : Tabs::ToggleStateHandler<Page> {
    static void Members(auto& type) { ToggleStateHandler::Members(type); }
};

using ObjectsRegistrySystem::ObjectsRegistry;
// One registry for all Hiders, which outlives the tests. Whoever listens to it has to let go at
// the end.
ObjectsRegistry Hiders;
struct Hider : ObjectsRegistrySystem::RegistryObject {
    ObjectsRegistry* Registry() const override { return &Hiders; }
};

}

TEST_F(Widgets, RunThroughTheirBoxOnlyWhenTheyAreLonger) {
    GameObject* root =
        Build(R"(<Object name="Box" component="RectMask UIRunningLineLegacy" _text="Line" left="100" top="100" width="300" height="40">
        <Label name="Line" style="text" align="center"/></Object>)");
    auto* line = root->Find("Box")->GetComponent<UIRunningLineLegacy>();
    const Transform& text = line->MainText()->Object()->Transform;
    line->SetText("Claw 12");
    Frames(2);
    EXPECT_FALSE(line->IsScrolling());
    EXPECT_EQ(text.LocalRect(), Rect(0, 0, 300, 40));

    line->SetText("Graphics card with three fans and a light that breathes");
    Frames(1);
    EXPECT_TRUE(line->IsScrolling());
    Wait(2);
    // The line runs 80 units a second, so two seconds bring it to -160.
    EXPECT_NEAR(text.LocalRect().X, -160, 3);
    Save("running-line");
    // Long enough for the copy to have taken its place.
    const float segment = text.LocalRect().Width;
    // One whole segment further, the text must stand where it stood before, or the line would be
    // seen to jump.
    Wait(segment / 80);
    EXPECT_NEAR(text.LocalRect().X, -160, 5);
}

TEST_F(Widgets, WriteAtTheSamePaceHoweverLongTheFramesLast) {
    GameObject* root = Build(R"(<Label name="Line" component="TextAppearing" style="text" startPause="0" charInterval="0.02"/>)");
    auto* line = root->Find("Line")->GetComponent<TextAppearing>();
    // The second is made of fifty intervals of 0.02, one more than there are letters. At 15 frames
    // a second a frame lasts longer than three intervals, so several letters have to appear at
    // once.
    for (const double frame : {1.0 / 240, 1.0 / 60, 1.0 / 15}) {
        line->StartAnimation(std::string(49, 'a'));
        const double start = Clock::Now();
        while (!line->AllTextShowed()) Clock::Advance(frame), World::Update();
        EXPECT_NEAR(Clock::Now() - start, 1, 2 * frame + 0.001) << frame;
    }
}

TEST_F(Widgets, RunOnWithTheSameGapHoweverTheyAreAligned) {
    GameObject* root =
        Build(R"(<Object name="Box" component="RectMask UIRunningLineLegacy" _text="Line" left="100" top="100" width="300" height="40">
        <Label name="Line" style="text" align="right" text="PX-3, PX-5, PX-7, PX-9, PX-11, PX-13"/></Object>)");
    Frames(2);
    // The widget makes the copy itself. Aligned differently, it would leave another gap between
    // one text and the next.
    EXPECT_EQ(root->Find("LineCopy")->GetComponent<Label>()->Align(), HorizontalAlign::Right);
}

TEST_F(Widgets, StandAtBothEndsOfARowWhenTheyAreTwo) {
    GameObject* root =
        Build(R"(<CustomGridLayoutGroup name="Grid" left="0" top="0" width="230" height="0" fitHeight="true" cell="100 50" gap="10 5">
        <Object name="Left"/><Object name="Right"/></CustomGridLayoutGroup>)");
    const Transform &grid = root->Find("Grid")->Transform, &right = root->Find("Right")->Transform;
    Frames(1);
    // Two cells and their gap need 210 of 230. The right one goes to the far edge, 230 - 100 =
    // 130, instead of following at 110.
    EXPECT_EQ(right.LocalRect(), Rect(130, 0, 100, 50));
    EXPECT_EQ(grid.Size(), Vec2(230, 50));
    // 205 is less than 210, so the second cell goes to the next row at 50 + 5 = 55, and the height
    // grows to 105.
    root->Find("Grid")->Transform.SetWidth(205);
    Frames(1);
    EXPECT_EQ(right.LocalRect(), Rect(0, 55, 100, 50)) << "there is no room for both";
    EXPECT_EQ(grid.Size(), Vec2(205, 105));
}

TEST_F(Widgets, FloatBetweenTwoHeights) {
    GameObject* root = Build(R"(<Image name="Picture" component="Image BobbingAnimation" sprite="cur-gem" width="100" height="100"/>)");
    const Transform& picture = root->Find("Picture")->Transform;
    Wait(1.5);
    EXPECT_NEAR(picture.Position().Y, 100, 0.5f);
    Wait(1.5);
    EXPECT_NEAR(picture.Position().Y, -100, 0.5f);
}

TEST_F(Widgets, TellWhichTabOfTheirKindIsChosen) {
    Layout::Register<PageTab>();
    GameObject* root = Build(R"(<Tabs left="0" top="0">
        <Tab name="Clock" text="Clock" component="Toggle PageTab" _tabID="Clock" on="true"/>
        <Tab name="Fans" text="Fans" component="Toggle PageTab" _tabID="Fans"/></Tabs>)");
    std::vector<Page> chosen;
    // OnToggleSelected belongs to the class and not to a tab, so one listener hears both. It is
    // told of the tab that is chosen, but not of the one that goes off.
    PageTab::OnToggleSelected.Add(root, [&](auto* tab) { chosen.push_back(tab->TabID()); });
    Tap(root->Find("Fans"));
    Tap(root->Find("Clock"));
    EXPECT_THAT(chosen, testing::ElementsAre(Page::Fans, Page::Clock));
}

TEST_F(Widgets, LeaveNoGroupWithoutAChoice) {
    GameObject* root = Build(R"(<Tabs component="EnsureOneToggleOn" _preferred="Cases" left="0" top="0">
        <Tab name="All" text="All"/> <Tab name="Cases" text="Cases"/></Tabs>)");
    const auto isOn = [root](const char* name) { return root->Find(name)->GetComponent<Toggle>()->IsOn(); };
    // Cases is the preferred tab, so this press hits the one that is already chosen.
    Tap(root->Find("Cases"));
    EXPECT_TRUE(isOn("Cases")) << "the press switches nothing off";
    EXPECT_FALSE(isOn("All"));
}

TEST_F(Widgets, TakeOnALookByItsName) {
    Clip::Load(R"(<Clips><Clip name="FilterOn">
        <Track property="color" target="Caption"><Key at="0" value="ginger"/></Track>
        <Track property="active" target="Mark"><Key at="0" value="true"/></Track></Clip></Clips>)");
    GameObject* filter = Build(
        R"(<Object name="Filter" component="Animation"><Label name="Caption" text="New"/><Object name="Mark" active="false"/></Object>)");
    // Both tracks have their only key at 0, and Play has to apply them itself: no frame passes
    // before the look.
    filter->Find("Filter")->GetComponent<Animation>()->Play("FilterOn");
    EXPECT_EQ(filter->Find("Caption")->GetComponent<Label>()->Tint(), Theme::FindColor("ginger"));
    EXPECT_TRUE(filter->Find("Mark")->IsActive());
}

TEST_F(Widgets, AskARegistryAsLongAsTheyAreActive) {
    std::vector<int> counts;
    Hiders.OnObjectsCountChanged.Add([&](int count) { counts.push_back(count); });
    GameObject* first = GameObject::Create("First");
    first->AddComponent<Hider>();
    GameObject::Create("Second")->AddComponent<Hider>();
    first->SetActive(false);
    // Inactive, it is out of the registry already. Removing it again changes nothing but still
    // tells the count, hence the second 1 in a row.
    Hiders.Remove(first);
    first->SetActive(true);
    first->DestroyNow();
    EXPECT_THAT(counts, testing::ElementsAre(1, 2, 1, 1, 2, 1));
    // The listener writes to a local vector, while Second is still registered when this function
    // ends. Later changes must not be told to a vector that is gone.
    Hiders.OnObjectsCountChanged.Clear();
}

TEST_F(Widgets, WaitInAPoolForTheirNextUse) {
    int given = 0;
    ObjectPool<std::string> pool({}, [&](std::string&) { given++; });
    const auto first = pool.Get(), second = pool.Get();
    pool.Release(first);
    // Releasing the same object twice is reported as an error and goes no further: given stays at
    // 1, and the other object still counts as active.
    pool.Release(first);
    EXPECT_EQ(given, 1);
    EXPECT_THAT(Errors, testing::SizeIs(1));
    EXPECT_EQ(pool.CountActive(), 1);
    EXPECT_EQ(pool.Get(), first);
    EXPECT_EQ(pool.CountAll(), 2);

    auto* keys = GameObject::Create("Keys")->AddComponent<ObjectPoolService<Button>>("parts/Key", 2, World::SceneRoot());
    Button *one = keys->GetObject(), *two = keys->GetObject();
    EXPECT_TRUE(one->IsActive());
    keys->ReturnObject(two);
    EXPECT_EQ(keys->GetObject(), two);
    EXPECT_NE(keys->GetObject(), one) << "a third is made when all are in use";
    keys->ResetPool();
    EXPECT_EQ(keys->GetObject(), one);
}

TEST_F(Widgets, StandInAColumnOrARowThatGrowsWithThem) {
    GameObject* content = GameObject::Create("Content");
    content->Transform.SetSize({500, 80});
    // Both spawners fill the same content, but each places its elements by its own count.
    GenericContentSpawner<Button> column(content, {0, 100}, true), row(content, {150, 0}, false, 20);
    const auto spawn = [](auto& spawner) { return spawner.SpawnElement("parts/Key")->Object()->Transform.Position(); };
    spawn(column);
    EXPECT_EQ(spawn(column), Vec2(0, 100));
    EXPECT_EQ(content->Transform.Size(), Vec2(500, 200));
    column.ClearAllElements();
    EXPECT_EQ(content->Children().size(), 0u);
    EXPECT_EQ(content->Transform.Size(), Vec2(500, 0));
    EXPECT_EQ(spawn(column).Y, 0);

    spawn(row);
    EXPECT_EQ(spawn(row).X, 170);
    // The row starts at 20, so its second key lies at 20 + 150 = 170 and the width is 20 + 2 * 150
    // = 320. The height of 100 is still that of the one key in the column.
    EXPECT_EQ(content->Transform.Size(), Vec2(320, 100));
}

TEST_F(Widgets, ScrollOnWithoutEnd) {
    std::string keys;
    for (int i = 0; i < 5; i++) keys += "<Key name=\"Key" + std::to_string(i) + "\" width=\"100\" height=\"100\"/>";
    GameObject* root =
        Build("<ScrollRow name=\"View\" component=\"HorizontalInfiniteScroll\" gap=\"0\" left=\"100\" top=\"100\" width=\"300\" "
              "height=\"100\">" +
              keys + "</ScrollRow>");
    const auto* view = root->Find("View")->GetComponent<ScrollView>();
    // The key at the view's left edge.
    const auto first = [&] { return view->Content()->Children()[static_cast<std::size_t>(view->Offset().X / 100)]->Name; };
    Frames(3);
    EXPECT_EQ(first(), "Key0");
    for (int turn = 1; turn <= 4; turn++) {
        PressAt({390, 150});
        DragTo({140, 150}, 25);
        // The pointer rests before it lets go, so that no throw adds to the distance.
        Wait(0.3);
        Release();
        Wait(0.3);
    }
    // Some 950 units, since each drag is a little shorter for its beginning. The row alone would have ended at the third key.
    EXPECT_EQ(first(), "Key4");
    // Five keys take up 500 units, so 950 are one round and 450 more, which lies in Key4. The
    // offset has to stay within its range all the same, and so doesn't tell the distance
    // travelled.
    EXPECT_TRUE(view->Offset().X >= 0 && view->Offset().X <= view->Range().X);
}
