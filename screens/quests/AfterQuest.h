#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Shows its object only to those who have handed in a quest.
class AfterQuest : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("_chapterId", &AfterQuest::_chapterId).Field("_questId", &AfterQuest::_questId); }

protected:
    void OnCreate() override;

private:
    void Refresh();

    std::string _chapterId, _questId;
};

}
