/*
 * Builds a clip from its layout and plays its animations at a speed scaled to the frame rate.
 */
#include "screens/desktop/StreamVideo.h"

#include "engine/scene/Layout.h"

namespace Wirecat {

void StreamVideo::SetClip(const std::string& clip) {
    _clip = clip;
    _pace = 0;
    Object()->DestroyChildren();
    if (!clip.empty()) Layout::Create("plays/" + clip, Object());
}

void StreamVideo::Play(int framesPerSecond) {
    // The clip is built anew because the speeds below are multiplied in place, and a second Play
    // would slow them twice.
    SetClip(_clip);
    if (framesPerSecond <= 0) return;
    _pace = static_cast<float>(std::min(framesPerSecond, FullSpeed)) / FullSpeed;
    for (Animation* motion : Object()->GetComponentsInChildren<Animation>()) {
        motion->Speed *= _pace;
        // At 30 frames a speed of 1 becomes 0.5, and Steps 30 / 0.5 = 60.
        if (framesPerSecond < FullSpeed) motion->Steps = static_cast<float>(framesPerSecond) / motion->Speed;
        motion->Play();
    }
}

void StreamVideo::Stop() {
    _pace = 0;
    for (Animation* motion : Object()->GetComponentsInChildren<Animation>()) motion->Stop();
}

}
