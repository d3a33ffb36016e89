#pragma once

#include "Core/Statistics/Statistics.h"
#include "Core/Tutorial/SaveModel.h"
#include "Core/Tutorial/TutorialStage.h"
#include "Workshop.h"
#include "startup/Game.h"

#include <sstream>

namespace Month {

// What a player has, for the game to go on with.
class Save {
public:
    explicit Save(Workshop& shop) : _player((FinishTutorial(), shop.User())) {}

    // Leaves it where the game looks below XDG_DATA_HOME. The workshop has to be closed by then, since the game itself writes it.
    void Write(const std::filesystem::path& dataHome) const {
        ::setenv("XDG_DATA_HOME", std::filesystem::absolute(dataHome).c_str(), 1);
        Game game({.Headless = true});
        std::ostringstream answers;
        // By then there is an account, and a new player's record.
        game.MakeDriver().Do("wait for Play", answers);
        UserSystem::User::Instance->Change([this](UserSystem::User& user) {
            UserSystem::User player = _player;
            player.ID = user.ID;
            player.PackageID = user.PackageID;
            player.Version = user.Version;
            user = player;
        });
        SkipIntros(*UserSystem::User::Instance);
    }

private:
    static void FinishTutorial() {
        const auto tutorial = Databases::CatalogueFile::Load<Tutorial::TutorialStagesDb>(QUELVOAPI::Device::Resources / "Tutorial.json");
        for (const auto& stage : tutorial->Stages) Tutorial::SaveModel::SaveStageCompleted(*stage);
        UserSystem::User::Instance->Statistics->TutorialSessionCompleted = 1;
    }
    // They have heard what the quests are about that they are at.
    static void SkipIntros(const UserSystem::User& user) {
        const auto stories = Databases::CatalogueFile::Load<Quests::StoriesDb>(QUELVOAPI::Device::Resources / "Stories.json")->Copy();
        Quests::QuestIntrosSaver intros(user.ID, [](const auto&) { return true; });
        for (const auto& active : user.QuestsData->ActiveQuests()) {
            if (const auto quest = stories->GetQuest(active)) intros.SaveIntro(*quest, true);
        }
    }

    const UserSystem::User _player;
};

}
