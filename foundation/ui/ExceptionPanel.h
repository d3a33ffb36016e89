#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The toast that says why something can't be: it pops up, stays for four seconds and shrinks away. There is one at a time.
// Another text takes its place and begins anew; the same one again changes nothing.
class ExceptionPanel : public Component {
public:
    // The text is translated already.
    static void SpawnPanel(const std::string& description);
    // The same for what went well.
    static void SpawnGoodNews(const std::string& description);

    static void Members(auto& type) {
        type.Field("_description", &ExceptionPanel::_description)
            .Field("_panel", &ExceptionPanel::_panel)
            .Field("_icon", &ExceptionPanel::_icon)
            .Field("heightOffset", &ExceptionPanel::heightOffset)
            .Field("_animationDuration", &ExceptionPanel::_animationDuration)
            .Field("_waitTime", &ExceptionPanel::_waitTime);
    }

private:
    static void Spawn(const std::string& description, bool isGood);
    void Show(const std::string& description, bool isGood);

    static inline Ref<ExceptionPanel> Instance;

    Ref<Image> _panel;
    Ref<Label> _description, _icon;
    // How much higher than its text it is.
    float heightOffset = 50;
    float _animationDuration = 1.2f;
    float _waitTime = 4;
    Tween _currentSequence;
};

}
