/*
 * Keeps the season's key on the main screen in step with the player's progress. OnStart subscribes
 * Refresh to gained experience, a change of season and a change of language, then calls it once
 * for the first picture. Refresh rebuilds everything from the current data, so it can be called at
 * any time; without a season it hides the key and stops.
 */
#include "screens/season/MainTechPassBtn.h"

#include "Core/Season/TechPassData.h"
#include "Core/Season/TechPassService.h"
#include "engine/ui/Button.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/season/SeasonLook.h"
#include "screens/season/TechPassController.h"

namespace Wirecat::TechPass {

using Core::UserSystem::User;

void MainTechPassBtn::OnStart() {
    _key->GetComponent<Button>()->OnClick.Add(this, &MainTechPassBtn::Open);
    User::Instance->TechPassData->LevelData.OnExpGained.Add(this, &MainTechPassBtn::Refresh);
    // The season may be known only later.
    if (TechPassService::Instance) TechPassService::Instance->OnSeasonChanged.Add(this, &MainTechPassBtn::Refresh);
    QuelvoLocalization::OnLocalizationChanged().Add(this, &MainTechPassBtn::Refresh);
    Refresh();
}

void MainTechPassBtn::Refresh() {
    const auto season = TechPassService::CurrenTechPass();
    _key->SetActive(season != nullptr);
    if (!season) return;
    _notification->SetActive(TechPassService::Manager()->HasUncollectedRewards());
    const auto& data = User::Instance->TechPassData->LevelData;
    const auto level = static_cast<std::size_t>(data.Level());
    // A nought and an empty bar say nothing to somebody who has yet to hear of it.
    const bool hasBegun = level > 0 || data.Experience() > 0;
    _sign->SetSprite(SeasonLook::SignOf(season->Id));
    _progress->SetActive(hasBegun);
    _currentStep->SetText(hasBegun ? QuelvoLocalization::Translate("TECH_PASS/pass", {Readable(level)})
                                   : QuelvoLocalization::Translate("TECH_PASS/season_key"));
    const bool isDone = level >= season->Steps.size();
    // The level counts finished steps, so Steps[level] is the one in progress; isDone is tested
    // first because that index would lie past the end. With 30 of 120 points the bar is filled to
    // 0.25, and the lower bound of 1 prevents a division by zero.
    _progressFill->SetFill(isDone ? 1
                                  : static_cast<float>(data.Experience()) / static_cast<float>(std::max(season->Steps[level].Points, 1)));
}

void MainTechPassBtn::Open() {
    // None of the subscriptions in OnStart is about collecting, so the notification is brought up
    // to date when the window closes.
    if (auto* window = PrefabsService::OpenUI<TechPassController>("TechPass", PrefabType::Local))
        window->OnClose.Add(this, &MainTechPassBtn::Refresh);
}

}
