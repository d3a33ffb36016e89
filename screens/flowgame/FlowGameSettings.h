#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat {

// What a player has chosen for the flow game on this device.
struct FlowGameSettings {
    // Whether chips show things of the attic, or else shapes with the numbers of their pairs.
    static bool ShowsThings() {
        return !QUELVOAPI::Device::Settings->Has(IconSetKey()) || QUELVOAPI::Device::Settings->GetInt(IconSetKey()) != 0;
    }
    static void SetShowsThings(bool shows) { QUELVOAPI::Device::Settings->SetInt(IconSetKey(), shows); }

    static Core::FlowGame::Difficulty LastDifficulty() {
        return static_cast<Core::FlowGame::Difficulty>(std::clamp(QUELVOAPI::Device::Settings->GetInt(DifficultyKey()), 0, 3));
    }
    static void SetLastDifficulty(Core::FlowGame::Difficulty difficulty) {
        QUELVOAPI::Device::Settings->SetInt(DifficultyKey(), static_cast<int>(difficulty));
    }
    // The first, guided level: whether it was ever shown, and whether it was won.
    static bool HasSeenLesson() { return QUELVOAPI::Device::Settings->Has(LessonKey()); }
    static bool HasWonLesson() { return QUELVOAPI::Device::Settings->GetInt(LessonKey()) == 1; }
    static void NoteLesson(bool isWon) { QUELVOAPI::Device::Settings->SetInt(LessonKey(), isWon || HasWonLesson()); }

private:
    static std::string LessonKey() { return Core::UserSystem::User::Instance->ID + "_flow_lesson"; }
    static std::string IconSetKey() { return Core::UserSystem::User::Instance->ID + "_flow_icon_set"; }
    static std::string DifficultyKey() { return "flow_last_diff_" + Core::UserSystem::User::Instance->ID; }
};

}
