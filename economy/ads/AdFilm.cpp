/*
 * Counts down in real seconds while the back button is locked, then unlocks it. Both buttons lead
 * to the same closing, the other one even before the count is over. Listeners learn whether it was
 * finished.
 */
#include "economy/ads/AdFilm.h"

#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

void AdFilm::OnStart() {
    StartAnim();
    _back->SetInteractable(false);
    _back->OnClick.Add(this, &AdFilm::Close);
    _leaveBtn->OnClick.Add(this, &AdFilm::Close);
    StartRoutine(Count());
}

Routine AdFilm::Count() {
    for (int left = _seconds; left > 0; --left) {
        _backText->SetText(QuelvoLocalization::Translate("ADS/seconds", {std::to_string(left)}));
        co_await RealSeconds(1);
    }
    _isFinished = true;
    _clock->SetActive(false);
    _backText->SetText(QuelvoLocalization::Translate("ADS/back"));
    _back->SetInteractable(true);
}

void AdFilm::Close() {
    StopRoutines();
    _back->SetInteractable(false);
    EndAnim([this] { DestroyMySelf(); });
    Tell();
}

void AdFilm::OnDestroy() {
    Tell();
    CBehaviour::OnDestroy();
}

void AdFilm::Tell() {
    // Close and OnDestroy both come here, and the exchange lets only the first through.
    if (!std::exchange(_isTold, true)) OnClosed(_isFinished);
}

}
