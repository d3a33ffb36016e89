/*
 * Shows the ranking for a difficulty, hands out prizes and lights a dot while some wait. Load
 * clears the page and asks for records, Fill keeps them in _records, and the grid's ShowCell reads
 * its lines from there. Apart from that, ShowPrizes asks for prizes and opens GetRewardPanel if
 * there are any, whose Collect claims them. When a board's timer ends, both requests are made
 * again after a short delay.
 */
#include "screens/flowgame/Leaderboard.h"

#include "Core/Profile/Information.h"
#include "Core/Profile/ShownName.h"
#include "Core/User/User.h"
#include "backend/localization/LocalizationService.h"
#include "engine/text/RichText.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/flowgame/RewardCells.h"

namespace Wirecat {

using Core::FlowGame::Difficulty;
using Core::FlowGame::LeaderboardsService;
using Core::UserSystem::User;
using QUELVOAPI::Localization::LocalizationService;

namespace {

constexpr int MostLines = 200, Medals = 3, TitlesPerRange = 3;
// The last place of each range. They must ascend, as TitleOf takes the first one that the place
// doesn't exceed.
constexpr std::array TitleRanges{1, 3, 10};
constexpr float SecondsToHandOut = 5;

std::string MedalOf(int place) { return "flow-medal-" + std::to_string(place <= Medals ? place : 0); }

// Players chose it themselves. The residents, who play along, have one in each language.
std::string ShownName(const LeaderboardLine::Record& record) {
    const std::string& name = record.Payload.Name;
    const std::string* translated =
        record.ID.starts_with("resident ") ? LocalizationService::GetLocalizationValue("RESIDENTS/" + name) : nullptr;
    // Escaping keeps a typed name from being read as markup, and line breaks become spaces so that
    // it stays on one line. A resident without a translation is treated the same way.
    return translated ? *translated : EscapeTags(name.empty() ? "Unknown" : Text::Replace(Core::UserSystem::ShownName(name), "\n", " "));
}

std::string TitleOf(int place) {
    // Place 2 is past 1 but not past 3, so it gets a title_3 text; place 11 finds no range and
    // gets title_all.
    const auto range = std::ranges::find_if(TitleRanges, [place](int last) { return place <= last; });
    const std::string name = range == TitleRanges.end() ? "all" : std::to_string(*range);
    return QuelvoLocalization::Translate("LEADER_BOARD/title_" + name + "_" + std::to_string(Random::Global().Int(1, TitlesPerRange + 1)));
}

}

// Sets or switches off each part, so that nothing stays from a record shown earlier.
void LeaderboardLine::Set(const Record& record, const Core::RewardsSystem::Reward::List& prizes, const std::string& flame) {
    positionIcon->Object()->SetActive(record.Position <= Medals);
    positionIcon->SetSprite(MedalOf(record.Position));
    rankText->SetText(record.Position <= Medals ? "" : Readable(record.Position));
    nameText->SetText(ShownName(record));
    scoreText->SetText(Format("{0:N0}", record.Score));
    streakImage->SetSprite(flame);
    if (meHighlight) meHighlight->SetActive(record.IsMy);
    // Filled from the end of the list: with two prizes and three images, the first shows the
    // second prize, the second shows the first, and the third is hidden. If there are more prizes
    // than images, the earliest in the list are left out. _amounts needs an entry for each image.
    for (std::size_t i = 0; i < _prizes.size(); ++i) {
        const bool isThere = i < prizes.size();
        _prizes[i]->Object()->SetActive(isThere);
        _amounts[i]->SetText(isThere ? prizes[prizes.size() - 1 - i]->GetQuantity() : "");
        if (!isThere) continue;
        const auto [group, name] = prizes[prizes.size() - 1 - i]->GetSpriteInfo();
        _prizes[i]->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    }
}

void GetRewardPanel::OnCreate() {
    // Closing only hides the panel; nothing is collected by it.
    closeBtn->OnClick.Add(this, [this] { Object()->SetActive(false); });
    collectBtn->OnClick.Add(this, [this] { StartRoutine(Collect()); });
}

void GetRewardPanel::Open(const LeaderboardsService::Results& results) {
    // The best place is the lowest number: 4 and 2 give 2. There must be at least one result,
    // which ShowPrizes makes sure of.
    const int place = std::ranges::min(results, {}, &QUELVOAPI::Models::Leaderboard::LeaderboardResult::Place).Place;
    Object()->SetActive(true);
    collectBtn->SetInteractable(true);
    medal->SetSprite(MedalOf(place));
    title->SetText(TitleOf(place));
    description->SetText(QuelvoLocalization::Translate("LEADER_BOARD/rewards_panel_description", {Readable(place)}));
    ShowRewardCells(*rewardContainer, LeaderboardsService::PrizesOf(results));
    AudioService::PlaySound("legrewardLong");
}

Routine GetRewardPanel::Collect() {
    collectBtn->SetInteractable(false);
    const auto answer = co_await LeaderboardsService::Instance->CollectRewards().ExecuteAsync();
    // Switched on again before the result is checked, so that after a failure the panel stays open
    // for another try.
    collectBtn->SetInteractable(true);
    if (!answer.IsSuccess) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("LEADER_BOARD/no_answer"));
        co_return;
    }
    AudioService::PlaySound("legreward");
    Object()->SetActive(false);
}

void Leaderboard::OnStart() {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &Leaderboard::RmDropFromPool);
    for (std::size_t i = 0; i < difficulties.size(); ++i) {
        difficulties[i]->OnValueChange.Add(this, [this, i](bool isOn) {
            if (isOn) StartRoutine(Load(static_cast<Difficulty>(i)));
        });
    }
    // The line is an index into _records, so Fill has to replace them before it sets the count.
    _lines->ShowCell = [this](GameObject& cell, int line) {
        const auto& record = _records.Records[static_cast<std::size_t>(line)];
        cell.GetComponent<LeaderboardLine>()->Set(record, LeaderboardsService::PrizesOf(_records.Leaderboard, record.Position),
                                                  "flow-flame-" + Text::Lower(NameOf(_difficulty)));
    };
    StartRoutine(Load(Difficulty::Easy));
    StartRoutine(ShowPrizes());
}

Routine Leaderboard::Load(Difficulty difficulty) {
    _difficulty = difficulty;
    _note->SetText(QuelvoLocalization::Translate("LEADER_BOARD/loading"));
    // Emptied before the wait, as _difficulty is already the new one and old lines would be drawn
    // with its flame.
    _lines->SetCount(0);
    _when->SetActive(false);
    myLeaderboardLine->Object()->SetActive(false);
    const auto answer = co_await LeaderboardsService::GetRecords(difficulty, MostLines).ExecuteAsync();
    // Another page was chosen during the wait, and its own Load fills the window.
    if (_difficulty != difficulty) co_return;
    if (answer.IsSuccess)
        Fill(answer.Data);
    else
        _note->SetText(QuelvoLocalization::Translate("LEADER_BOARD/no_board"));
}

void Leaderboard::Fill(const Records& records) {
    _records = records;
    _note->SetText(records.Records.empty() ? QuelvoLocalization::Translate("LEADER_BOARD/nobody") : "");
    const auto mine = std::ranges::find_if(records.Records, &LeaderboardLine::Record::IsMy);
    _myLine = mine == records.Records.end() ? std::nullopt : std::optional(static_cast<int>(mine - records.Records.begin()));
    LeaderboardLine::Record me;
    // Whoever has won nothing yet comes after all others.
    me.Position = records.Records.empty() ? 1 : records.Records.back().Position + 1;
    me.Payload.Name = User::Instance->Information->NickName;
    if (records.MyRecord) me = *records.MyRecord;
    // Without a record of their own the player gets no prizes shown, even on an empty board, where
    // the place worked out above is 1.
    myLeaderboardLine->Set(
        me, records.MyRecord ? LeaderboardsService::PrizesOf(records.Leaderboard, me.Position) : Core::RewardsSystem::Reward::List(),
        "flow-flame-" + Text::Lower(NameOf(_difficulty)));
    _lines->SetCount(static_cast<int>(records.Records.size()));
    _lines->ScrollToStart();
    _when->SetActive(true);
    // Fill runs again for each page and each new board; without this, handlers would pile up and
    // one end would cause several reloads.
    timer->OnTimerEnd.Clear();
    timer->StartTimer(&TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), LeaderboardsService::TimeLeft(records.Leaderboard));
    timer->OnTimerEnd.Add(this, [this] {
        Delay(SecondsToHandOut, [this] {
            // Reads _difficulty only after the delay, so the page that is open by then is loaded.
            StartRoutine(Load(_difficulty));
            StartRoutine(ShowPrizes());
        });
    });
}

void Leaderboard::OnLateUpdate() {
    // Pinned when there are lines and the player's own is either not among them or scrolled out of
    // sight.
    const bool isPinned = _lines->Count() > 0 && !(_myLine && _lines->IsVisible(*_myLine));
    if (myLeaderboardLine->Object()->IsSelfActive() != isPinned) myLeaderboardLine->Object()->SetActive(isPinned);
}

Routine Leaderboard::ShowPrizes() {
    const auto answer = co_await LeaderboardsService::Instance->GetRewards().ExecuteAsync();
    // A failure stays silent here, as the player didn't ask for anything.
    if (answer.IsSuccess && !answer.Data.empty()) getRewardPanel->Open(answer.Data);
}

void LeaderBoardMainBtn::OnStart() {
    // The service may not exist yet; then the dot stays off until the event reports prizes.
    notification->SetActive(LeaderboardsService::Instance && LeaderboardsService::Instance->HasRewards());
    LeaderboardsService::OnRewardsAvailableChanged.Add(this, [this](bool areThere) { notification->SetActive(areThere); });
}

}
