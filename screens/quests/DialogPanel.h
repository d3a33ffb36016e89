#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TextAppearing.h"
#include "screens/quests/Dialogs.h"

namespace Wirecat {

// One of the two places where people stand in a dialog.
class DialogPlace : public Component {
public:
    void Speak(const DialogLine& line);
    // Somebody else speaks.
    void Listen();
    void Leave();

    static void Members(auto& type) {
        type.Field("field", &DialogPlace::field)
            .Field("character", &DialogPlace::character)
            .Field("plate", &DialogPlace::plate)
            .Field("characterName", &DialogPlace::characterName);
    }

private:
    void StepTo(float scale, float light);

    Ref<Image> field, character, plate;
    Ref<Label> characterName;
    Color _field;
    float _light = 1;
};

// People who talk, line by line, one on the left and one on the right in turn.
class DialogPanel : public CBehaviour {
public:
    static inline Ref<DialogPanel> Instance;

    // When the last line has been read, or the player has seen enough.
    Event<> OnClose;

    // The chapter begins the keys of what is said.
    void Init(Dialog dialog, std::string dialogName, std::string chapter = "NPC_DIALOG");

    static void Members(auto& type) {
        type.Field("tapToSkipBtn", &DialogPanel::tapToSkipBtn)
            .Field("tapToSkipGroup", &DialogPanel::tapToSkipGroup)
            .Field("actionBtn", &DialogPanel::actionBtn)
            .Field("nextBtn", &DialogPanel::nextBtn)
            .Field("leftPlace", &DialogPanel::left)
            .Field("rightPlace", &DialogPanel::right)
            .Field("textAppearing", &DialogPanel::textAppearing);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ActionBtnClicked();
    void ShowDialogLine();
    void Close();

    Ref<Button> tapToSkipBtn, actionBtn, nextBtn;
    Ref<CanvasGroup> tapToSkipGroup;
    Ref<DialogPlace> left, right;
    Ref<TextAppearing> textAppearing;
    Dialog _dialog;
    std::string _dialogName, _chapter;
    std::size_t _currentLine = 0;
};

}
