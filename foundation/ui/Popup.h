#pragma once

#include "foundation/ui/ConfirmPanel.h"

namespace Wirecat {

// Asks the player something in one sentence of code:
//
//     Popup::Show(ConfirmType::Confirmation, text).OnConfirm(this, &Workshop::Leave);
//
// Handlers are given as to an Event, and end with their owner.
class Popup {
public:
    Popup() = default;
    explicit Popup(ConfirmPanel* confirmPanel) : _confirmPanel(confirmPanel) {}

    // The texts are shown as they are.
    static Popup Show(ConfirmType type, const std::string& message, const std::string& message2 = {}, bool needToPlayHideAnim = true);

    template <class... Handler> Popup OnConfirm(Handler&&... handler) const { return Add(&ConfirmPanel::OnConfirm, handler...); }
    template <class... Handler> Popup OnDecline(Handler&&... handler) const { return Add(&ConfirmPanel::OnDecline, handler...); }
    template <class... Handler> Popup OnClose(Handler&&... handler) const { return Add(&ConfirmPanel::OnClose, handler...); }

private:
    template <class... Handler> Popup Add(Event<> ConfirmPanel::*event, const Handler&... handler) const {
        if (_confirmPanel) (_confirmPanel.Get()->*event).Add(handler...);
        return *this;
    }

    Ref<ConfirmPanel> _confirmPanel;
};

}
