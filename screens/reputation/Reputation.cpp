#include "screens/reputation/Reputation.h"

#include "Core/Session/ExperiencePerLevelProvider.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

int RequiredExperience() { return Core::ExperiencePerLevelProvider().GetRequiredExp(User::Instance()->LevelData.Level()); }

}

void Reputation::OnStart() {
    auto& level = User::Instance()->LevelData;
    level.OnExpGained.Add(this, [this](int, int gained, int) {
        ShowExperience();
        if (gained > 0 && RewardsController::instance) RewardsController::instance->SpawnReputationReward(Object(), gained);
    });
    level.OnLevelUp.Add(this, &Reputation::ShowLevel);
    level.OnLevelDown.Add(this, &Reputation::ShowLevel);
    QuelvoLocalization::OnLocalizationChanged().Add(this, &Reputation::ShowLevel);
    ShowExperience();
    ShowLevel();
    actionBtn->OnClick.Add(this, &Reputation::ShowNumbers);
}

void Reputation::ShowExperience() {
    slicedProgress->SetFill(static_cast<float>(User::Instance()->LevelData.Experience()) / static_cast<float>(RequiredExperience()));
}

void Reputation::ShowLevel() {
    lvl->SetText(QuelvoLocalization::Translate("GLOBAL_UI/level", {std::to_string(User::Instance()->LevelData.Level())}));
}

void Reputation::ShowNumbers() {
    if (popUp->Object()->IsActive()) return;
    popUp->Init(Format("<color=#FBD100>{0}</color>/{1}", User::Instance()->LevelData.Experience(), RequiredExperience()));
}

}
