#pragma once

#include "Core/Forward.h"
#include "Core/Tasks/DailyTasksData.h"

namespace Wirecat::Core::UserSystem {

// The tasks of today and of this week, and those of each arcade game.
struct DailyActivitiesData {
    DailyTasksData<DailyTasks::Tasks::Common::DailyTaskBase> DailyCommonTasks;
    DailyTasksData<DailyTasks::Tasks::Common::DailyTaskBase> WeeklyCommonTasks{TaskPeriodType::Weekly};
    DailyTasksData<DailyTasks::Tasks::MiniGames::ArcadeTaskBase> BlocksTasks;
    DailyTasksData<DailyTasks::Tasks::MiniGames::ArcadeTaskBase> SnakeTasks;
    DailyTasksData<DailyTasks::Tasks::MiniGames::ArcadeTaskBase> BricksTasks;

    static void Members(auto& type) {
        type.Field("commonTasks", &DailyActivitiesData::DailyCommonTasks)
            .Field("weeklyCommonTasks", &DailyActivitiesData::WeeklyCommonTasks)
            .Field("blocksTasks", &DailyActivitiesData::BlocksTasks)
            .Field("snakeTasks", &DailyActivitiesData::SnakeTasks)
            .Field("bricksTasks", &DailyActivitiesData::BricksTasks);
    }
};

}
