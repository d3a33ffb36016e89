/*
 * Presses, taps and direct calls make sounds, and the tests find out afterwards what was played by
 * looking at the clips left on the free sources. A sound has to be over before it can be found
 * that way, hence the waiting before Heard.
 */
#include "foundation/ui/WindowTest.h"

#include "engine/ui/Button.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "foundation/services/Settings.h"
#include "foundation/ui/AudioService.h"

using namespace Wirecat;

namespace {

struct Audio : WindowTest {
    AudioService* Service = GameObject::Create("Audio", World::KeptRoot())->AddComponent<AudioService>();

    // What the free sources played last, in the order in which they were taken.
    std::vector<std::string> Heard() {
        std::vector<std::string> names;
        // Each source found is set to play without end, so the next call has to give another. The
        // round stops at the first one without a clip. The sources stay taken, and a second call
        // won't list them again.
        for (SoundSource* source = &Service->GetAvailableAudioSource(); source->Clip(); source = &Service->GetAvailableAudioSource()) {
            names.push_back(source->Clip()->Name());
            source->Loop = true;
            source->Play(source->Clip());
        }
        return names;
    }
};

}

TEST_F(Audio, HearsEachPressOnceAndNoDrag) {
    // Two keys of 200 in a height of 300, so the list can be dragged. The first key's handler
    // plays "Select" itself, and one tap must still be heard once and not twice.
    GameObject* list = Build(R"(<ScrollColumn left="0" top="0" width="300" height="300">
        <Key name="First" text="First" height="200"/> <Key name="Second" text="Second" height="200"/></ScrollColumn>)");
    // As some handlers do.
    list->Find("First")->GetComponent<Button>()->OnClick.Add([] { AudioService::PlaySound("Select"); });

    // A press that turns into a drag and one let go outside the key: neither may sound.
    PressAt({150, 100});
    DragTo({150, 20});
    Release();
    PressAt({150, 100});
    Pointer->Move({900, 900});
    Release();
    Wait(1);
    EXPECT_THAT(Heard(), testing::IsEmpty());

    Service->StopAllSfx();
    Tap({150, 50});
    Wait(1);
    EXPECT_THAT(Heard(), testing::ElementsAre("Select"));
}

TEST_F(Audio, HearsWhatAnswersInTheWorld) {
    GameObject* world = Build(R"(<Camera name="World" world="Ground"><Sprite name="Ground" sprite="town-ground" at="0 0"/>
        <Sprite name="Cat" component="Collider" shape="-50 -50, 50 -50, 50 50, -50 50" at="-300 0"/>
        <Sprite name="Stone" component="Collider" shape="-50 -50, 50 -50, 50 50, -50 50" at="300 0"/></Camera>)");
    world->Find("Cat")->GetComponent<Collider>()->OnClick.Add([] {});
    const auto* eye = world->GetComponentInChildren<Camera>();
    // Both shapes are tapped, but only the one with a handler answers with a sound.
    for (const float place : {-300.0f, 300.0f}) Tap(eye->ToRoot({place, 0})), Wait(0.1);
    EXPECT_THAT(Heard(), testing::ElementsAre("Select"));
}

TEST_F(Audio, TakesAsManySourcesAsAreNeededAtOnce) {
    Frames(1);
    // All twelve start in the same frame, so none can take over another's source. Once they are
    // over, each has left its clip behind.
    for (int i = 0; i < 12; i++) AudioService::PlaySound("FlowGamePop");
    Wait(3);
    EXPECT_THAT(Heard(), testing::SizeIs(12)) << "the music has another";
}

TEST_F(Audio, PausesOneAndStopsAllOfAKind) {
    Frames(1);
    AudioService::PlaySound("Flow_Game_bgSound");
    AudioService::PlaySound("Flow_Game_bgSound");
    AudioService::PauseSound("Flow_Game_bgSound");
    // A paused source counts as free and keeps its clip, so it can be fetched here and watched as
    // it resumes.
    SoundSource& paused = Service->GetAvailableAudioSource();
    EXPECT_EQ(paused.Clip()->Name(), "Flow_Game_bgSound");
    AudioService::UnpauseSound("Flow_Game_bgSound");
    EXPECT_TRUE(paused.IsPlaying());
    // Stops both sources with this clip, the resumed one and the one that was never paused.
    AudioService::StopSound("Flow_Game_bgSound");
    EXPECT_THAT(Heard(), testing::SizeIs(2));
}

TEST_F(Audio, FollowsTheVolumesOfTheSettings) {
    Settings::Save({.Sound = 0.25f, .Music = 0});
    Frames(1);
    EXPECT_NEAR(Service->GetGroupVolume(AudioService::Sounds), 0.25f, 1e-5);
    // A volume of 0 becomes 0.0001; the tolerance is narrow enough to tell it from a true zero.
    EXPECT_NEAR(Service->GetGroupVolume(AudioService::Musics), 0.0001f, 1e-6);
}
