/*
 * Shows one of the built-in films with a countdown, and reports once whether it was seen to the
 * end. The count runs as a routine; when it is over it sets _isFinished and unlocks the back key.
 * The leave key works from the start and takes the same way out, through Close. Tell is reached
 * from Close and from OnDestroy, so the listener gets an answer even if the screen is destroyed
 * otherwise.
 */
#include "screens/ads/AdFilm.h"

#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

namespace {

struct Film {
    const char* Picture;
    std::string Texts;
};
const std::array<Film, 2> Films{{{"ad-second-bed", "ADS/second_bed"}, {"ad-box-hotel", "ADS/box_hotel"}}};
constexpr std::array Endings{"", "_slogan", "_more", "_street", "_hours"};

}

void AdFilm::OnStart() {
    StartAnim();
    ShowNext();
    _back->SetInteractable(false);
    _back->OnClick.Add(this, &AdFilm::Close);
    _leaveBtn->OnClick.Add(this, &AdFilm::Close);
    StartRoutine(Count());
}

// Nobody sees the same one twice in a row.
void AdFilm::ShowNext() const {
    // Shared by all screens, so the turn goes on from one ad to the next: 0 and 1 give the two
    // films, and 2 begins again with the first.
    static std::size_t shown = 0;
    const Film& film = Films.at(shown++ % Films.size());
    _picture->SetSprite(film.Picture);
    // Needs a label for each ending, since at() throws if there are fewer.
    for (std::size_t i = 0; i < Endings.size(); ++i) _texts.at(i)->SetText(QuelvoLocalization::Translate(film.Texts + Endings.at(i)));
}

Routine AdFilm::Count() {
    for (int left = _seconds; left > 0; --left) {
        _backText->SetText(QuelvoLocalization::Translate("ADS/seconds", {Readable(left)}));
        co_await RealSeconds(1);
    }
    _isFinished = true;
    _clock->SetActive(false);
    _backText->SetText(QuelvoLocalization::Translate("ADS/back"));
    _back->SetInteractable(true);
}

void AdFilm::Close() {
    // Stops the count first, so that it can't finish the film while the screen fades out.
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
    if (!std::exchange(_isTold, true)) OnClosed(_isFinished);
}

}
