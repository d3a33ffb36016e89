/*
 * Shows the chance of each type in percent, and how it differs from earlier parameters where these
 * are given. ShowAll matches places and Chances by index and switches off places with no chance; a
 * click on one opens the info of its type.
 */
#include "screens/flowgame/DifficultyInfoValue.h"

#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/lootboxes/LootBoxInfoPanel.h"

namespace Wirecat {

void DifficultyInfoValue::ShowAll(const std::vector<Ref<DifficultyInfoValue>>& places, const Parameters& now, const Parameters* before) {
    for (std::size_t i = 0; i < places.size(); ++i) {
        places[i]->Object()->SetActive(now.Chances[i] > 0);
        // From 30 before to 25 now gives −5; without earlier parameters the difference is 0.
        places[i]->Set(now.Chances[i], before ? now.Chances[i] - before->Chances[i] : 0);
    }
}

void DifficultyInfoValue::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, [this] { LootBoxInfoPanel::Open(_type); });
}

void DifficultyInfoValue::Set(int percent, int difference) {
    const Color color = Theme::FindColor(difference > 0 ? "mint" : difference < 0 ? "rose-light" : "dim");
    _percent->SetText(ReadablePercent(percent));
    // A place with this label spells the change out and is done; the others show an arrow, hidden
    // when nothing changed.
    if (_difference) {
        _difference->SetText(difference ? (difference > 0 ? "+" : "−") + ReadablePercent(std::abs(difference))
                                        : QuelvoLocalization::Translate("FLOW_STREAK/as_ever"));
        _difference->SetTint(color);
        return;
    }
    _arrow->Object()->SetActive(difference != 0);
    _arrow->SetText(difference > 0 ? "arrow-up" : "arrow-down");
    _arrow->SetTint(color);
}

}
