/*
 * Drives a small world of sprites through its camera and the pointer, and checks what is shown,
 * what is hit and when the screen is drawn. Places are given in world units and turned by the
 * camera's ToRoot into places on the 1920 x 1080 screen, where the taps and drags of the fixture
 * happen. Camera moves therefore change the result of the same ToRoot call, and tests that compare
 * two moments keep the earlier value. The picture tests read the screen back as PNG bytes and
 * compare those.
 */
#include "engine/objects/World.h"
#include "engine/storage/Files.h"
#include "engine/ui/UiTest.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/DimHole.h"
#include "engine/world/Sprite.h"

using namespace Engine;

namespace {

// A world of some pictures on a ground of 2400 x 1380, seen at its own size.
struct WorldTest : UiTest {
    // Cat hangs on Group, so its shape is placed from (-300, -100) and covers x from -340 to -260
    // and y from -140 to -100. Near has no Collider and can't take a tap, though its order is the
    // highest.
    Ref<GameObject> Root = Build(R"(
        <Camera name="World" component="CameraDrag" world="Ground">
            <Sprite name="Ground" sprite="town-ground" at="0 0"/>
            <Sprite name="Near" sprite="armchair" at="60 40" order="2"/>
            <Sprite name="Far" component="Collider" sprite="pc-ears" at="20 20" order="1"/>
            <Sprite name="Group" at="-300 -100" order="1">
                <Sprite name="Cat" component="Collider" layer="3" shape="-40 -40, 40 -40, 40 0, -40 0" sprite="cat-loaf" at="0 0"/>
            </Sprite>
        </Camera>)");
    Ref<Camera> Eye = Root->GetComponentInChildren<Camera>();

    GameObject* Find(const char* name) { return Root->Find(name); }
    std::string Picture() {
        // The process number in the name keeps test processes that run side by side from
        // overwriting each other's picture.
        const std::filesystem::path file = std::filesystem::temp_directory_path() / ("world-test-" + std::to_string(getpid()) + ".png");
        Program->Screen().SavePicture(file);
        std::string bytes = Files::Read(file);
        std::filesystem::remove(file);
        return bytes;
    }
};

}

TEST_F(WorldTest, ThePlaceUnderThePointerStaysThereWhileTheCameraComesNearer) {
    const Vec2 place{1300, 300}, before = Eye->ToWorld(place);
    Eye->Zoom(7, place);
    const Vec2 after = Eye->ToWorld(place);
    EXPECT_NEAR(after.X, before.X, 0.01);
    EXPECT_NEAR(after.Y, before.Y, 0.01);
    EXPECT_FLOAT_EQ(Eye->Size(), 7);
}

TEST_F(WorldTest, NothingBeyondTheEdgesIsEverShown) {
    struct Case {
        Vec2 Place;
        float Size;
    };
    // The last case asks for a view far larger than the ground can fill, so Look has to limit the
    // size as well as the place. The bounds below leave half a pixel for rounding.
    for (const auto& [place, size] : {Case{{9999, 9999}, 12}, {{-9999, 0}, 6}, {{0, -9999}, 14}, {{300, 300}, 100}}) {
        Eye->Look(place, size);
        const Rect ground = Find("Ground")->Transform.RootRect();
        EXPECT_LE(ground.X, 0.5f);
        EXPECT_LE(ground.Y, 0.5f);
        EXPECT_GE(ground.Right(), 1919.5f);
        EXPECT_GE(ground.Bottom(), 1079.5f);
    }
}

TEST_F(WorldTest, ATapGoesToTheTopmostShapeOnAClickableLayer) {
    int far = 0, cat = 0;
    Find("Far")->GetComponent<Collider>()->OnClick.Add([&] { far++; });
    Find("Cat")->GetComponent<Collider>()->OnClick.Add([&] { cat++; });
    Tap(Eye->ToRoot({40, 0}));
    Tap(Eye->ToRoot({-300, -110}));
    // Within the picture, but not within its shape.
    Tap(Eye->ToRoot({-300, -94}));
    EXPECT_EQ(far, 1);
    EXPECT_EQ(cat, 1);

    // Moved over each other, the number decides.
    Find("Group")->Transform.SetPosition({40, 20});
    // Group now puts Cat's shape at x 0 to 80 and y -20 to 20, around the tapped (40, 0). Group
    // and Far both have order 1, and the tap goes to Cat, which comes later in the tree; order 5
    // then puts Far on top.
    Frames(1);
    Tap(Eye->ToRoot({40, 0}));
    EXPECT_EQ(cat, 2);
    Find("Far")->GetComponent<Sprite>()->SetOrder(5);
    Tap(Eye->ToRoot({40, 0}));
    EXPECT_EQ(far, 2);

    // The field is a mask with one bit for each layer. With just bit 3 set, Far is passed over in
    // spite of its order, and Cat on layer 3 gets the tap.
    Eye->ClickableLayers = 1 << 3;
    Tap(Eye->ToRoot({40, 0}));
    EXPECT_EQ(cat, 3);
}

TEST_F(WorldTest, WhatIsSeenOfAPictureAnswersAndSoDoesAnEmptyPlace) {
    std::string pressed;
    const auto note = [&](GameObject& object, const char* name) {
        // The name is captured by value because the handler outlives this call, while the shared
        // string must be the test's own.
        object.GetComponent<Collider>()->OnClick.Add([&pressed, name] { pressed += name; });
    };
    const Ref<GameObject> world = Build(R"(
        <Camera name="World" world="Ground">
            <Sprite name="Ground" sprite="town-ground" at="0 0"/>
            <Sprite name="Left" component="Collider" sprite="pc-ears" at="0 0"/>
            <Sprite name="Right" component="Collider" sprite="pc-ears" at="107 54"/>
            <Sprite name="Neon" component="Collider" sprite="interior-OR-406" at="-400 0"/>
            <Sprite name="Below" component="Collider" sprite="cat-loaf" at="300 0"/>
            <Sprite name="Empty" component="Collider" shape="-10 -30, 10 -30, 10 -10, -10 -10" at="300 0"/>
        </Camera>)");
    for (const char* name : {"Left", "Right", "Neon", "Below", "Empty"}) note(*world->Find(name), name);
    // The part is a fraction of the object's rectangle on the screen, so {0.5, 0.5} is its middle.
    // Taking the noted names also empties the string, so each tap is judged alone.
    const auto tapAt = [&](const char* name, Vec2 part) {
        const Rect whole = world->Find(name)->Transform.RootRect();
        Tap(whole.Position() + whole.Size() * part);
        return std::exchange(pressed, "");
    };
    EXPECT_EQ(tapAt("Left", {0.5f, 0.5f}), "Left");
    // Right lies over Left, moved by 107 and 54, so its top left corner falls within Left's
    // picture. Nothing is painted in that corner, and the tap goes on to Left.
    EXPECT_EQ(tapAt("Right", {0.02f, 0.02f}), "Left") << "The corner of the other's picture is empty";
    EXPECT_EQ(tapAt("Left", {0.02f, 0.02f}), "");
    EXPECT_EQ(tapAt("Neon", {0.6f, 0.6f}), "Neon") << "It is but a thin line, and what that surrounds";
    // The shape of Empty runs from y -30 to -10, which makes this its middle. It comes after Below
    // in the tree, so it is asked first.
    Tap(world->GetComponentInChildren<Camera>()->ToRoot({300, -20}));
    EXPECT_EQ(pressed, "Empty") << "It shows nothing, and lies on top";
}

TEST_F(WorldTest, ADragMovesTheWorldAndTapsNothing) {
    int taps = 0;
    Find("Far")->GetComponent<Collider>()->OnClick.Add([&] { taps++; });
    const Vec2 start = Eye->ToRoot({40, 0});
    PressAt(start);
    DragTo(start + Vec2{20, 0}, 1);
    // The origin is noted after the first 20 pixels, so whatever it takes to begin a drag doesn't
    // enter the sum. From there the world must follow the pointer exactly: 120 - 20 = 100 across
    // and -50 down.
    const Vec2 before = Eye->ToRoot({});
    DragTo(start + Vec2{120, -50});
    EXPECT_EQ(Eye->ToRoot({}), before + Vec2(100, -50));
    Release();
    EXPECT_EQ(taps, 0);
}

TEST_F(WorldTest, WhatIsThrownGlidesOnUntilItIsHeld) {
    const auto moves = [this] {
        const Vec2 before = Eye->Position();
        Frames(3);
        return Eye->Position() != before;
    };
    // The rest is how long the pointer is held still before it lets go. With 0 the world is
    // thrown; with 1 the speed of the drag is forgotten and it stays where it was put.
    const auto pull = [this](double rest) {
        PressAt({900, 500});
        DragTo({980, 500}, 5);
        Wait(rest);
        Release();
    };
    pull(0);
    EXPECT_TRUE(moves());
    Wait(2);
    EXPECT_FALSE(moves());
    pull(0);
    // A press without any movement is enough to stop the glide.
    PressAt({900, 500});
    EXPECT_FALSE(moves());
    Release();
    pull(1);
    EXPECT_FALSE(moves()) << "it was put down";
}

TEST_F(WorldTest, TheMouseTellsWhatCanBeDone) {
    Build(R"(<Key name="Ready" left="0" top="0" width="96" height="96"/>
             <Key name="Off" interactable="false" left="100" top="0" width="96" height="96"/>
             <Field name="Name" left="200" top="0" width="300" height="96"/>)");
    const auto over = [this](Vec2 place) {
        Pointer->Move(place);
        return Pointer->HoverCursor();
    };
    EXPECT_EQ(over({48, 48}), Cursor::Hand);
    EXPECT_EQ(over({148, 48}), Cursor::Arrow);
    EXPECT_EQ(over({300, 48}), Cursor::Beam);
    EXPECT_EQ(over({900, 48}), Cursor::Arrow);
    // Far carries a Collider, so a thing in the world gets the same hand as a key on the screen.
    EXPECT_EQ(over(Eye->ToRoot({40, 0})), Cursor::Hand);
}

TEST_F(WorldTest, APictureMendedInPartsIsTheSameAsOneDrawnAnew) {
    // The screen is drawn once in full, so that the first change has a picture to be mended.
    Picture();
    // The changes add up, so their order matters: Near gets its new order before it is destroyed,
    // and Group its tint before it is switched off.
    const std::vector<std::function<void()>> changes{
        [&] {
            Find("Cat")->Transform.SetPosition({30, 12});
        },
        [&] {
            Eye->Look(Eye->Position() + Vec2{37, -21}, 12);
        },
        [&] { Find("Near")->GetComponent<Sprite>()->SetOrder(0); },
        [&] {
            Find("Group")->GetComponent<Sprite>()->SetTint({200, 100, 100, 128});
        },
        [&] {
            Eye->Look(Eye->Position() + Vec2{-80, 60}, 12);
        },
        [&] { Find("Far")->GetComponent<Sprite>()->SetName("pc-night"); },
        [&] { Find("Near")->Destroy(); },
        [&] { Find("Group")->SetActive(false); },
    };
    for (std::size_t i = 0; i < changes.size(); i++) {
        changes[i]();
        Frames(1);
        const std::string mended = Picture();
        const Vec2 place = Eye->Position();
        // Going to size 11 and back changes the whole view twice, so the last picture can't lean
        // on the mended one. It ends at the same place and size, and must match it byte for byte.
        Eye->Look(place, 11);
        Picture();
        Eye->Look(place, 12);
        // Comparing inside EXPECT_TRUE keeps two whole PNG files out of the message when this
        // fails.
        EXPECT_TRUE(mended == Picture()) << "after change " << i;
    }
}

TEST_F(WorldTest, AStillWorldIsNotDrawnAgain) {
    Picture();
    // Asking also takes the request away, so the answer below tells of the five frames alone.
    World::TakeDrawRequest();
    Frames(5);
    EXPECT_FALSE(World::TakeDrawRequest());
}

TEST_F(WorldTest, ThePointerGetsThroughTheHoleThatFollowsItsTarget) {
    auto* dim = GameObject::Create("Dim", Root.Get())->AddComponent<DimHole>();
    dim->Object()->Transform.SetLocalRect({0, 0, 1920, 1080});
    dim->Target = Find("Far");
    dim->SetRadius(100);
    // This is worked out anew on each call, since the camera moves Far on the screen. The value
    // kept in "before" stays at the old place.
    const auto middle = [&] { return Find("Far")->Transform.RootRect().Center(); };
    EXPECT_EQ(PointerInput::Pick(middle()), Find("Far"));
    // The hole has a radius of 100, so 120 to the side the dim itself is hit.
    EXPECT_EQ(PointerInput::Pick(middle() + Vec2{120, 0}), dim->Object());
    const Vec2 before = middle();
    Eye->Look(Eye->Position() + Vec2{200, 0}, 12);
    // The hole has gone along with Far, and its old place is covered again.
    EXPECT_EQ(PointerInput::Pick(before), dim->Object());
    EXPECT_EQ(PointerInput::Pick(middle()), Find("Far"));
}
