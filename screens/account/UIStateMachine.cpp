/*
 * Moves between pages and keeps the way back as a stack of those left behind. Both SetState and
 * GoBack end in Show, which leaves the old page, enters the new one and then tells the listeners,
 * so that these find CurrentIndex up to date.
 */
#include "screens/account/UIStateMachine.h"

#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

std::size_t UIStateMachine::CurrentIndex() const {
    // A page that isn't in the list gives Count(), one past the last valid index.
    return static_cast<std::size_t>(std::ranges::find(_states, _current) - _states.begin());
}

void UIStateMachine::SetState(std::size_t index, bool clearHistory) {
    if (clearHistory || !_current)
        ClearHistory();
    else
        _history.push_back(_current);
    Show(_states.at(index));
}

void UIStateMachine::Show(Ref<QuelvoIdUIState> state) {
    if (_current) _current->Exit();
    _current = std::move(state);
    _current->Enter();
    OnChange();
}

bool UIStateMachine::CanGoBack() const {
    const UIStateMachine* steps = _current ? _current->SubStateMachine() : nullptr;
    return (steps && steps->CanGoBack()) || !_history.empty();
}

void UIStateMachine::GoBack() {
    UIStateMachine* steps = _current ? _current->SubStateMachine() : nullptr;
    if (steps && steps->CanGoBack()) {
        steps->GoBack();
    } else if (!_history.empty()) {
        // Copied before the pop, which destroys the entry. Show adds nothing to the history, so
        // the page left by going back is forgotten.
        const Ref<QuelvoIdUIState> last = _history.back();
        _history.pop_back();
        Show(last);
    }
}

}
