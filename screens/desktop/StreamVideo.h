#pragma once

#include "engine/motion/Animation.h"
#include "foundation/Names.h"

namespace Wirecat {

// A moving picture on the simulated computer: a layout of things that move. It has its own speed when sixty frames a second are
// drawn. A computer that draws fewer shows it slower, and one sees each of them.
class StreamVideo : public Component {
public:
    static constexpr int FullSpeed = 60;

    // Shows how it begins. It is named by its layout in "plays"; an empty name shows nothing.
    void SetClip(const std::string& clip);
    void Play(int framesPerSecond);
    // It stands still where it is.
    void Stop();
    // How much of its time passes in a second.
    float Pace() const { return _pace; }

    static void Members(auto&) {}

private:
    std::string _clip;
    float _pace = 0;
};

}
