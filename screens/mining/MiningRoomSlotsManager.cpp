/*
 * Lists the mining places, one row for each default place, with the power they draw together below
 * a common capacity bar. UpdateRoomInfo redraws the whole list once it is built, then every second
 * and whenever a row reports a change. Choosing a row fires OnVisit before the list closes, so the
 * listener knows the choice by the time onDestroy comes.
 */
#include "screens/mining/MiningRoomSlotsManager.h"

#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void MiningRoomSlotsManager::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, &MiningRoomSlotsManager::Close);
    for (const auto& info : Core::MiningSystem::DefaultPlaces()) {
        auto* row = Layout::Create("parts/MiningRow", _rows.Get())->GetComponent<ManagerSlotView>();
        const auto place = Mining().GetPlaceById(info.Id);
        row->Init(place, static_cast<int>(_slots.size()) + 1);
        row->OnChanged.Add(this, &MiningRoomSlotsManager::UpdateRoomInfo);
        row->OnVisit.Add(this, [this, place] {
            // While the list is closing, a further press must not replace the choice already made.
            if (!_isClosing) OnVisit(place);
            Close();
        });
        _slots.emplace_back(row);
    }
    UpdateRoomInfo();
    Interval(1, [this] { UpdateRoomInfo(); });
}

void MiningRoomSlotsManager::UpdateRoomInfo() {
    bool isExplained = false;
    for (const Ref<ManagerSlotView>& slot : _slots) {
        slot->UpdateView();
        slot->ExplainLock(!isExplained);
        // One closed place speaks for all behind it.
        slot->Object()->SetActive(!slot->IsLocked() || !isExplained);
        // Raised only after the row's own test. Of the rows open, locked, locked, the second stays
        // and explains the lock, and the third is hidden.
        isExplained |= slot->IsLocked();
    }
    const auto used = Mining().GetPowerInUse(), capacity = Mining().GetRoomInfo()->Wattage;
    wattageValue->SetText(Format("{0} / {1}", Readable(used), Readable(capacity)));
    wattageFill->SetFill(std::min(used / capacity, 1.0f));
}

void MiningRoomSlotsManager::Close() {
    if (std::exchange(_isClosing, true)) return;
    EndAnim([this] { DestroyMySelf(); });
}

}
