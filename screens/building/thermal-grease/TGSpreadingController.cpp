/*
 * Hands the tube chosen in the selector to the spreading, and brings what the spreading reports
 * back to the selector and the done button. Until Done or another choice, the remainder waits in
 * _tgLeft and the tube itself is unchanged. Init has to follow Open, since it gives the selector
 * its list.
 */
#include "screens/building/thermal-grease/TGSpreadingController.h"

#include "foundation/ui/PrefabsService.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

TGSpreadingController* TGSpreadingController::Open() {
    return PrefabsService::OpenUI<TGSpreadingController>("ThermalGreaseSpreading", PrefabType::Local);
}

void TGSpreadingController::OnCreate() {
    _closeBtn->OnClick.Add(this, &TGSpreadingController::RmDropFromPool);
    _doneBtn->OnClick.Add(this, &TGSpreadingController::Done);
    // Done uses _selectedTG without a check, so the button stays off until a tube is chosen and
    // some paste is spread.
    _doneBtn->SetInteractable(false);
    _selector->OnTgSelected.Add(this, &TGSpreadingController::OnTgSelected);
    _spreading->OnTGFill.Add(this, [this](float filled, float tgLeft) {
        _filledValue = filled;
        _tgLeft = tgLeft;
        _selector->ShowAmount(tgLeft);
        _doneBtn->SetInteractable(filled > 0);
    });
}

void TGSpreadingController::Init(std::function<std::vector<Reference>()> getInventoryItems) {
    // The tutorial waits for the paste. Only who has none may leave without.
    const bool hasPaste = std::ranges::any_of(getInventoryItems(), [](const Reference& tube) { return tube->GetTGAmount() > 0; });
    _closeBtn->Object()->SetActive(!hasPaste || !TutorialService::IsTutorialRunning());
    // Moved only here, after the last call above; a moved function can't be relied on to hold
    // anything.
    _selector->SetFuncGetInventory(std::move(getInventoryItems));
}

void TGSpreadingController::OnTgSelected(const Reference& reference) {
    // Has to come before _tgLeft is overwritten. If nothing was spread, _tgLeft still equals the
    // tube's amount and this changes nothing.
    if (_selectedTG) _selectedTG->SetTGAmount(_tgLeft);
    _selectedTG = reference;
    _tgLeft = reference->GetTGAmount();
    _filledValue = 0;
    _doneBtn->SetInteractable(false);
    _hint->SetActive(false);
    _spreading->Init(reference);
}

void TGSpreadingController::Done() {
    // Whoever hears of it may look at what is left.
    _selectedTG->SetTGAmount(_tgLeft);
    _doneBtn->SetInteractable(false);
    OnTgApplied(_filledValue, _selectedTG);
    RmDropFromPool();
}

}
