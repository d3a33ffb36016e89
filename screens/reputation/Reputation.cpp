/*
 * Keeps the level and its bar in step with the user's level data. Changes of level or experience
 * lead to Follow, which restarts Fill, and Fill gives way while gains are still flying.
 * _shownLevel remembers what the player sees, so that Fill can tell a new level from a mere gain.
 */
#include "screens/reputation/Reputation.h"

#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "engine/motion/Tween.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr float FillSeconds = 0.4f;

int RequiredExperience() { return Core::ExperiencePerLevelProvider().GetRequiredExp(User::Instance->LevelData->Level()); }

}

// 150 of 600 gives 0.25; divided as whole numbers it would be 0.
float Reputation::Part() { return static_cast<float>(User::Instance->LevelData->Experience()) / static_cast<float>(RequiredExperience()); }

void Reputation::OnStart() {
    ShowLevel();
    slicedProgress->SetFill(Part());
    auto& level = User::Instance->LevelData;
    level->OnLevelUp.Add(this, &Reputation::Follow);
    level->OnLevelDown.Add(this, &Reputation::Follow);
    level->OnExpGained.Add(this, [this](int, int gained, int) {
        // A loss doesn't fly, and without the controller a gain can't, so the bar moves at once.
        if (gained <= 0 || !RewardsController::Instance) return Follow();
        _flights++;
        RewardsController::Instance->SpawnExperienceReward(Object(), gained, [self = Ref(this)] {
            if (!self) return;
            self->_flights--;
            self->Follow();
        });
    });
    QuelvoLocalization::OnLocalizationChanged().Add(this, &Reputation::ShowLevel);
    actionBtn->OnClick.Add(this, &Reputation::ShowNumbers);
}

void Reputation::ShowLevel() {
    _shownLevel = User::Instance->LevelData->Level();
    lvl->SetText(QuelvoLocalization::Translate("GLOBAL_UI/level", {Readable(_shownLevel)}));
}

void Reputation::Follow() {
    // Stopped first, so that of several changes in a row the last one's routine goes on.
    _filling.Stop();
    _filling = StartRoutine(Fill());
}

Routine Reputation::Fill() {
    const auto fill = [this](float part) {
        return Tween::To(slicedProgress.Get(), &Image::Fill, &Image::SetFill, part, FillSeconds).Ease(Easing::OutCubic);
    };
    // A new level is told of before the experience that has led to it.
    co_await NextFrame();
    // The landing calls Follow again, so the bar isn't left behind.
    if (_flights > 0) co_return;
    // From level 3 to 5 the bar fills up once, not twice. A lost level goes straight to its new
    // part.
    if (User::Instance->LevelData->Level() > _shownLevel) {
        co_await fill(1);
        slicedProgress->SetFill(0);
    }
    ShowLevel();
    co_await fill(Part());
}

void Reputation::ShowNumbers() {
    if (popUp->Object()->IsActive()) return;
    popUp->Init(Format("<color=#FBD100>{0:N0}</color>/{1:N0}", User::Instance->LevelData->Experience(), RequiredExperience()));
}

}
