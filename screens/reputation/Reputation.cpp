#include "screens/reputation/Reputation.h"

#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

int RequiredExperience() { return Core::ExperiencePerLevelProvider().GetRequiredExp(User::Instance->LevelData->Level()); }

}

void Reputation::OnStart() {
    Refresh();
    auto& level = User::Instance->LevelData;
    level->OnLevelUp.Add(this, &Reputation::Refresh);
    level->OnLevelDown.Add(this, &Reputation::Refresh);
    level->OnExpGained.Add(this, [this](int, int gained, int) {
        Refresh();
        if (gained > 0 && RewardsController::Instance) RewardsController::Instance->SpawnExperienceReward(Object(), gained);
    });
    QuelvoLocalization::OnLocalizationChanged().Add(this, &Reputation::Refresh);
    actionBtn->OnClick.Add(this, &Reputation::ShowNumbers);
}

void Reputation::Refresh() {
    const auto& level = User::Instance->LevelData;
    slicedProgress->SetFill(static_cast<float>(level->Experience()) / static_cast<float>(RequiredExperience()));
    lvl->SetText(QuelvoLocalization::Translate("GLOBAL_UI/level", {std::to_string(level->Level())}));
}

void Reputation::ShowNumbers() {
    if (popUp->Object()->IsActive()) return;
    popUp->Init(Format("<color=#FBD100>{0}</color>/{1}", User::Instance->LevelData->Experience(), RequiredExperience()));
}

}
