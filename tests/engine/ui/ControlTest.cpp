/*
 * Checks how buttons, toggles, sliders and buttons for long taps answer the pointer. The tests
 * build a small screen from markup, hang listeners on the controls that count or write down what
 * they hear, then press, drag, release and wait as a player would. Comparing the written record,
 * rather than just the last state, also shows the order of events and those that came too often.
 */
#include "engine/ui/UiTest.h"

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/HoldButton.h"
#include "engine/ui/LongShortTapButton.h"
#include "engine/ui/LongTapHandler.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

using namespace Engine;

namespace {

struct ControlTest : UiTest {
    int Clicks = 0;

    template <class T> T* Find(const char* name) { return World::SceneRoot()->Find(name)->GetComponent<T>(); }
};

}

TEST_F(ControlTest, AKeyIsPressedByAReleaseOverIt) {
    Build(R"(<Key name="Go" left="100" top="100" width="200" height="100"/>)");
    auto* button = Find<Button>("Go");
    button->OnClick.Add([&] { Clicks++; });
    Tap({200, 150});
    EXPECT_EQ(Clicks, 1);

    PressAt({200, 150});
    EXPECT_EQ(button->CurrentState(), Control::State::Pressed);
    // The key covers x from 100 to 300, so 500 lies outside: it looks released while the pointer
    // is still down, and letting go there does not click.
    DragTo({500, 150});
    EXPECT_EQ(button->CurrentState(), Control::State::Normal);
    Release();
    EXPECT_EQ(Clicks, 1);

    // A scale of zero leaves nothing to hit; the next two taps fail because the button itself,
    // then a group above it, takes no input.
    button->Object()->Transform.SetScale({});
    Tap({200, 150});
    button->Object()->Transform.SetScale({1, 1});
    button->SetInteractable(false);
    Tap({200, 150});
    button->SetInteractable(true);
    button->Object()->Parent()->AddComponent<CanvasGroup>()->Interactable = false;
    Tap({200, 150});
    EXPECT_EQ(Clicks, 1);
}

TEST_F(ControlTest, AHastyPressIsMeantForWhatWasThere) {
    // The rows bear the same name, and move up when the first one goes.
    Build(R"(<Column left="100" top="100" width="200"><Key name="Row" height="100"/><Key name="Row" height="100"/></Column>
             <Key name="Beside" left="310" top="100" width="50" height="100"/>)");
    constexpr Vec2 first{290, 150}, beside{320, 150};
    std::string heard;
    const auto press = [&](Vec2 place, const char* expected) {
        PressAt(place), Release(), Wait(0.2);
        EXPECT_EQ(std::exchange(heard, {}), expected);
    };
    Find<Button>("Beside")->OnClick.Add([&] { heard = "beside"; });
    const std::span<GameObject* const> rows = World::SceneRoot()->Find("Row")->Parent()->Children();
    rows[1]->GetComponent<Button>()->OnClick.Add([&] { heard = "second"; });
    bool goes = false;
    // row is copied, because the span of children may no longer hold once a row is destroyed.
    rows[0]->GetComponent<Button>()->OnClick.Add([&, row = rows[0]] {
        heard = "first";
        if (goes) row->Destroy();
    });
    press(first, "first");
    press(beside, "beside");
    press(first, "first");
    goes = true;
    press(first, "first");
    // A slow machine opens something, and nobody has seen it yet.
    Clock::Advance(0.6, 0.25);
    press(first, "");
    press(first, "");
    Wait(0.3);
    // By now the second row lies where the first was. Presses there went unheard shortly after the
    // change and count once it has stood for a while.
    press(first, "second");
}

TEST_F(ControlTest, WhatLiesOnAKeySinksWithItAndComesBackToItsPlace) {
    Build(R"(<Key name="Go" text="Go" left="100" top="100" width="200" height="100"/>)");
    const GameObject* caption = World::SceneRoot()->Find("Caption");
    const float rest = caption->Transform.RootRect().Y;
    PressAt({200, 150});
    Wait(0.1);
    EXPECT_NEAR(caption->Transform.RootRect().Y, rest + 8, 0.01);
    Release();
    Wait(0.3);
    EXPECT_NEAR(caption->Transform.RootRect().Y, rest, 0.01);
    // One that vanishes while it is held is back at once.
    PressAt({200, 150});
    Wait(0.1);
    Find<Button>("Go")->Object()->SetActive(false);
    EXPECT_NEAR(caption->Transform.RootRect().Y, rest, 0.01);
}

TEST_F(ControlTest, AToggleTellsOfRealChangesOnly) {
    Build(R"(<Switch name="Vibration" left="100" top="100"/>)");
    auto* toggle = Find<Toggle>("Vibration");
    std::vector<bool> heard;
    toggle->OnValueChange.Add([&](bool on) { heard.push_back(on); });
    Tap(toggle->Object());
    toggle->SetOn(true);
    toggle->SetOnSilently(false);
    toggle->SetOn(false);
    toggle->SetOn(true);
    // The tap and the last SetOn are heard. SetOn(true) and SetOn(false) meet a toggle that
    // already is so, the latter because of the silent change.
    EXPECT_EQ(heard, (std::vector{true, true}));
}

TEST_F(ControlTest, OneToggleOfAGroupIsOn) {
    Build(R"(<Tabs name="Tabs"><Tab name="A" text="A" on="true"/><Tab name="B" text="B"/><Tab name="C" text="C"/></Tabs>)");
    auto* group = Find<ToggleGroup>("Tabs");
    std::string heard;
    for (Toggle* toggle : group->Toggles()) {
        toggle->OnValueChange.Add([&heard, toggle](bool on) { heard += toggle->Object()->Name + (on ? "+" : "-"); });
    }
    Tap(World::SceneRoot()->Find("B"));
    Tap(World::SceneRoot()->Find("B"));
    // The old tab goes off before the new one goes on, and the second tap on B changes nothing.
    EXPECT_EQ(heard, "A-B+");
    EXPECT_EQ(group->Selected(), Find<Toggle>("B"));
    Find<Toggle>("C")->SetOnSilently(true);
    EXPECT_EQ(heard, "A-B+");
    // Silent means that listeners hear nothing; the group still follows.
    EXPECT_EQ(group->Selected(), Find<Toggle>("C"));
    group->AllowSwitchOff = true;
    Tap(World::SceneRoot()->Find("C"));
    EXPECT_EQ(group->Selected(), nullptr);
}

TEST_F(ControlTest, ASliderFollowsThePointerFromTheFirstUnitOn) {
    Build(R"(<SlideBar name="Music" value="0.5" left="100" top="100" width="400"/>)");
    auto* slider = Find<Slider>("Music");
    std::string heard;
    slider->OnDown.Add([&] { heard += "down "; });
    slider->OnUp.Add([&] { heard += "up"; });
    slider->OnValueChange.Add([&](float value) { heard += std::to_string(std::lround(value * 100)) + " "; });
    // Taken at its side, the cap stays where it is.
    PressAt({310, 140});
    DragTo({318, 140}, 1);
    DragTo({1000, 600}, 1);
    Release();
    // The cap at 300 is taken 10 to its right and keeps that distance, so 8 units of 400 make 0.50
    // into 0.52. Beyond the end the value stops at 1, and the height of the pointer does not
    // matter.
    EXPECT_EQ(heard, "down 52 100 up");
    Tap({200, 140});
    // Away from the cap the bar goes to the pointer: (200 - 100) / 400 is 0.25.
    EXPECT_FLOAT_EQ(slider->Value(), 0.25f);
}

TEST_F(ControlTest, ALongTapIsNoShortOne) {
    GameObject* object = Build(R"(<Image name="Tile" component="LongShortTapButton" left="100" top="100" width="100" height="100"/>)");
    auto* tile = object->Find("Tile")->GetComponent<LongShortTapButton>();
    std::string heard;
    tile->OnShortTap.Add([&] { heard += "short "; });
    tile->OnLongTap.Add([&] { heard += "long "; });
    const auto hold = [&](double seconds) {
        PressAt({150, 150});
        Wait(seconds);
        Release();
    };
    hold(0.3);
    hold(1.2);
    // Once the long tap has fired, the release brings no short one.
    EXPECT_EQ(heard, "short long ");
    PressAt({150, 150});
    DragTo({300, 150});
    Wait(1.2);
    Release();
    EXPECT_EQ(heard, "short long ");
    Pointer->Move({150, 150});
    // The secondary button counts as a long tap without any waiting.
    Pointer->PressSecondary();
    EXPECT_EQ(heard, "short long long ");
}

TEST_F(ControlTest, ALongTapOnAButtonTakesItsClick) {
    Build(R"(<Key name="Go" component="Button LongTapHandler" left="100" top="100" width="200" height="100"/>)");
    int longTaps = 0;
    Find<Button>("Go")->OnClick.Add([&] { Clicks++; });
    Find<LongTapHandler>("Go")->OnLongTap.Add([&] { longTaps++; });
    Tap({200, 150});
    PressAt({200, 150});
    Wait(1.1);
    Release();
    // The tap gives the one click; the hold gives the long tap instead.
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(longTaps, 1);
}

TEST_F(ControlTest, AHeldButtonFiresAgainAndAgain) {
    Build(R"(<Key name="Go" component="Button HoldButton" left="100" top="100" width="200" height="100"/>)");
    auto* hold = Find<HoldButton>("Go");
    hold->Init([&] { Clicks++; });
    const auto press = [&](double seconds, bool slips = false) {
        Clicks = 0;
        PressAt({200, 150});
        Wait(seconds);
        if (slips) DragTo({500, 150}, 2);
        Release();
        Wait(1);
        return Clicks;
    };
    EXPECT_EQ(press(0.4), 1);
    EXPECT_EQ(press(2.2), 3);
    // Slipping off before the first call leaves nothing to be fired by the release.
    EXPECT_EQ(press(0.4, true), 0);
    const Vec2 place = hold->Object()->Transform.Position();
    hold->PlayNotEnoughAnimation();
    Wait(0.2);
    EXPECT_NE(hold->Object()->Transform.Position(), place);
    Wait(0.5);
    // The animation has to end exactly where it began, or repeated ones would shift the button.
    EXPECT_EQ(hold->Object()->Transform.Position(), place);
}
