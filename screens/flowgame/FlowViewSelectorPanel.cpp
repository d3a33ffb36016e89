/*
 * Lets the player choose what chips show: a tap stores the choice through FlowGameSettings, and
 * Refresh reads it back to light its ring.
 */
#include "screens/flowgame/FlowViewSelectorPanel.h"

#include "screens/flowgame/FlowGameSettings.h"

namespace Wirecat {

void FlowViewSelectorPanel::OnStart() {
    StartAnim();
    _backBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    for (std::size_t i = 0; i < _sets.size(); ++i) {
        _sets[i]->OnClick.Add(this, [this, i] {
            // Index 1 stands for things, as in Refresh.
            FlowGameSettings::SetShowsThings(i == 1);
            Refresh();
        });
    }
    Refresh();
}

void FlowViewSelectorPanel::Refresh() {
    for (std::size_t i = 0; i < _rings.size(); ++i) _rings[i]->SetActive(FlowGameSettings::ShowsThings() == (i == 1));
}

}
