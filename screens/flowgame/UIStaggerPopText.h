#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A text whose letters pop up one after the other whenever it appears.
class UIStaggerPopText : public Label {
public:
    void Play();

    static void Members(auto& type) { Label::Members(type); }

protected:
    void OnEnable() override { Play(); }
    void OnUpdate() override;
    void OnDraw(Painter& painter) override;

private:
    // When it began to play; nothing when it has ended.
    std::optional<double> _beganAt;
    TextBlock _letters;
};

}
