#pragma once

#include "backend/core/Request.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/account/UIStateMachine.h"

namespace QUELVOAPI::Modules {
class QUELVOIDModule;
}

namespace Wirecat {
class QuelvoID2;
}

namespace Wirecat::QuelvoID {

// A page of the account window. Pages pass into each other, and a page's keys take one press at a time.
class QuelvoIdUIState : public CBehaviour {
public:
    // The machine that shows it calls these.
    void Enter();
    void Exit();
    // The steps in it, or null.
    UIStateMachine* SubStateMachine() const { return GetComponent<UIStateMachine>(); }

    // Says to the player why a request has failed.
    static void Tell(const QUELVOAPI::Models::RequestError& error);

    static void Members(auto&) {}

protected:
    // Brings what it shows up to date, each time when it comes.
    virtual void OnEnter() {}

    QuelvoID2& Window() const;
    static QUELVOAPI::Modules::QUELVOIDModule& Module();
    void GoBack() const;

    // Does it when the button is pressed, but not again within a moment.
    void OnPress(const Ref<Button>& button, std::function<void()> action);
    // Return in the field presses the button.
    void SubmitWith(const Ref<TextField>& field, const Ref<Button>& button);

    // Sends a request, during which the window takes no presses. An answer leads on, if the page is still there; an error is told
    // to the player, and a refusal may lead elsewhere.
    template <class T>
    void Send(const QUELVOAPI::Core::Request<T>& request, std::function<void()> onAnswer, std::function<void()> onRefusal = {}) {
        SetBusy(true);
        request
            .OnResponse([self = Ref<QuelvoIdUIState>(this), onAnswer = std::move(onAnswer)](const T&) {
                if (!self) return;
                self->SetBusy(false);
                onAnswer();
            })
            .OnError([self = Ref<QuelvoIdUIState>(this), onRefusal = std::move(onRefusal)](const QUELVOAPI::Models::RequestError& error) {
                if (!self || error.IsRetried) return;
                self->SetBusy(false);
                Tell(error);
                if (onRefusal && !error.IsBackendAway()) onRefusal();
            })
            .Execute();
    }

private:
    void SetBusy(bool isBusy) const;

    Tween _panelTween;
    // The earliest moment for the next press, in real time.
    double _nextPress = 0;
};

}
