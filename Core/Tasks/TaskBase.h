#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::DailyTasks::Tasks {

// Something that the player is asked to do in a day or a week. What they did of it stands beside the tasks, in the record of that
// day or week.
class TaskBase {
public:
    virtual ~TaskBase() = default;

    // Of this task alone, whatever others there are like it.
    std::string Id;

    static void Members(auto& type) { type.Field("id", &TaskBase::Id, "Id"); }
};

}
