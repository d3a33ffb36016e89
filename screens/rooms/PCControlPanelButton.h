#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/Names.h"

namespace Wirecat {

// A key for something that can be done with a computer. While it can't be done the key is grey, and says why when it is pressed.
class PCControlPanelButton : public Component {
public:
    Event<> OnClick;

    Button& ActionBtn() const { return *actionBtn; }
    void SetInteractable(bool interactable);
    // How it looks, whatever it does.
    void SetAlpha(bool active);
    // Takes it away for good, with a pop.
    void DisableBtn();

    static void Members(auto& type) {
        type.Field("actionBtn", &PCControlPanelButton::actionBtn).Field("popupGrp", &PCControlPanelButton::popupGrp);
    }

protected:
    void OnCreate() override;

private:
    void Click();
    void ShowPopup();

    Ref<Button> actionBtn;
    // The reason.
    Ref<CanvasGroup> popupGrp;
    std::string _look;
    bool _interactable = true;
};

}
