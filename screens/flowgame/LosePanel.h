#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/flowgame/LeaderBoardView.h"

namespace Wirecat {

// A level is lost, and can be tried again: for energy, for gems, or for a film.
class LosePanel : public CBehaviour {
public:
    Event<> OnRetryWithEnergy;
    Event<> OnRetryWithHard;
    // It was watched to its end.
    Event<> OnRetryAfterAds;

    struct Ways {
        int Energy = 0;
        int Gems = 0;
        int Films = 0;
    };
    // A way without a price isn't offered, but for energy, which may cost nothing. Without a difficulty there is no leaderboard.
    void Init(const std::string& text, const Ways& ways, std::optional<Core::FlowGame::Difficulty> difficulty, int streak);

    static void Members(auto& type) {
        type.Field("_text", &LosePanel::_text)
            .Field("_retryWithEnergyBtn", &LosePanel::_retryWithEnergyBtn)
            .Field("_retryWithHardBtn", &LosePanel::_retryWithHardBtn)
            .Field("_retryAfterAdsBtn", &LosePanel::_retryAfterAdsBtn)
            .Field("_energyCost", &LosePanel::_energyCost)
            .Field("_hardCost", &LosePanel::_hardCost)
            .Field("_films", &LosePanel::_films)
            .Field("_streakNotes", &LosePanel::_streakNotes)
            .Field("_leaderBoardView", &LosePanel::_leaderBoardView);
    }

protected:
    void OnCreate() override;

private:
    void ShowFilm();

    Ref<Label> _text, _energyCost, _hardCost, _films;
    // What each way to go on keeps: the wins in a row, or only the level.
    std::vector<Ref<Label>> _streakNotes;
    Ref<Button> _retryWithEnergyBtn, _retryWithHardBtn, _retryAfterAdsBtn;
    Ref<LeaderBoardView> _leaderBoardView;
};

}
