#pragma once

#include "engine/time/Routine.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// Writes the text of the label beside it letter by letter. Whoever has once skipped to the end of a text is in a hurry, and sees all that
// follow here appear much faster.
class TextAppearing : public Component {
public:
    void StartAnimation(const std::string& value);
    // Says whether it was all there already: a first tap completes the text, and the next one may go on.
    bool ShowAllText();
    void ResetText() { GetText()->SetText(""); }
    bool AllTextShowed() const { return _showAllText; }
    Label* GetText() const { return GetComponent<Label>(); }

    static void Members(auto& type) {
        type.Field("startPause", &TextAppearing::startPause).Field("charInterval", &TextAppearing::charInterval);
    }

protected:
    void OnCreate() override { _charInterval = charInterval; }

private:
    Routine Reveal();

    // In seconds, before the first letter and between two.
    float startPause = 0.2f;
    float charInterval = 0.02f;
    float _charInterval = 0;
    bool _showAllText = false;
    RoutineHandle _revealing;
};

}
