#pragma once

#include "Core/Computer/Temperatures.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/StreamVideo.h"

namespace Wirecat {

// A part of the computer at work: how busy and how warm it is.
class GPUTestInfo : public Component {
public:
    void SetInfo(const std::string& name) const { gpuNumText->SetText(name); }
    void Show(int busyness, float degrees) const;

    static void Members(auto& type) {
        type.Field("gpuNumText", &GPUTestInfo::gpuNumText)
            .Field("gpuBusynessText", &GPUTestInfo::gpuBusynessText)
            .Field("_fill", &GPUTestInfo::_fill)
            .Field("gpuTempText", &GPUTestInfo::gpuTempText);
    }

private:
    Ref<Label> gpuNumText, gpuBusynessText, gpuTempText;
    Ref<Image> _fill;
};

// Shows a moving picture as the computer on the monitor manages to draw it, with what that does to its parts. They warm up on the
// way; a part that gets too hot can't go on.
class FrameScreen : public Component {
public:
    // A game asks something of the parts; a test takes all that they have.
    enum class Work { Game, Test };

    // The note stands below until the parts have something to do.
    void SetClip(const std::string& clip, const std::string& note);
    void Play(int framesPerSecond, Work work);
    void Stop();
    // How much of the picture's time has passed since it began.
    float PlayedSeconds() const { return _played; }
    bool IsTooHot() const;
    // The warmest that a part has been since it began.
    float HottestDegrees() const { return _hottest; }

    static void Members(auto& type) {
        type.Field("streamVideo", &FrameScreen::streamVideo)
            .Field("_counter", &FrameScreen::_counter)
            .Field("fpsText", &FrameScreen::fpsText)
            .Field("_note", &FrameScreen::_note)
            .Field("gpuTestInfoContent", &FrameScreen::gpuTestInfoContent);
    }

private:
    using Temperature = Core::ComputerSystem::Software::Temperatures::Temperature;
    struct Part {
        const GPUTestInfo* Line;
        const Temperature* Heat;
        // Before it has anything to do.
        float Idle;
    };

    void AddPart(const std::string& name, const Temperature& heat, const Temperature& idle);
    Routine Count(int framesPerSecond, Work work);
    void ShowFrames(int framesPerSecond) const;
    void ShowParts(int framesPerSecond, Work work, float warmth);

    Ref<StreamVideo> streamVideo;
    Ref<GameObject> _counter, gpuTestInfoContent;
    Ref<Label> fpsText, _note;
    std::vector<Part> _parts;
    RoutineHandle _counting;
    float _played = 0, _hottest = 0;
};

}
