#pragma once

#include "Core/Computer/SoftwareInfo.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// A program with one key, which looks after the computer: it says what it is for, works while a bar fills, and says what came of it.
class CareProgram : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_button", &CareProgram::_button)
            .Field("_buttonText", &CareProgram::_buttonText)
            .Field("_title", &CareProgram::_title)
            .Field("_note", &CareProgram::_note)
            .Field("_bar", &CareProgram::_bar)
            .Field("_fill", &CareProgram::_fill)
            .Field("procent", &CareProgram::procent);
    }

protected:
    void OnOpen() override;
    // What it says at first.
    virtual void ShowStart() = 0;
    // What the key does.
    virtual Routine Act() = 0;

    // Title and button are keys of translations. Without a button there is nothing to press.
    void Say(const char* title, const std::string& note, const char* button);
    // What it does just now, over the bar.
    void Work(const char* title, const std::string& note);
    // In so many seconds from one part of the bar to another, where it rests. The key waits meanwhile.
    Routine Fill(float seconds, float from = 0, float to = 1, float rest = 0);
    Core::ComputerSystem::Software::SoftwareInfo& Software() const;

private:
    void ShowDone(float done) const;

    Ref<Button> _button;
    Ref<Label> _buttonText, _title, _note, procent;
    Ref<GameObject> _bar;
    Ref<Image> _fill;
};

}
