#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A line that runs through its box when it is longer than that, and follows itself without end. Give the box a RectMask.
//
//     <Object component="RectMask UIRunningLineLegacy" _text="Name"><Label name="Name" style="text"/></Object>
class UIRunningLineLegacy : public Component {
public:
    void SetText(const std::string& value) { _text->SetText(value); }
    void SetColor(Color color);
    Label* MainText() const { return _text.Get(); }
    bool IsScrolling() const { return _isScrolling; }

    static void Members(auto& type) {
        type.Field("_text", &UIRunningLineLegacy::_text)
            .Field("_speed", &UIRunningLineLegacy::_speed)
            .Field("_spacing", &UIRunningLineLegacy::_spacing);
    }

protected:
    void OnCreate() override;
    void OnLateUpdate() override;

private:
    void Rebuild();

    // The line, and the copy that follows it.
    Ref<Label> _text, _copy;
    // Units a second.
    float _speed = 80;
    // From the end of the line to its next beginning.
    float _spacing = 50;
    float _segmentLength = 0;
    float _passed = 0;
    bool _isScrolling = false;
    // The text for which it was built last.
    std::string _builtText;
    Vec2 _builtSize;
};

}
