#pragma once

#include "engine/ui/ScrollView.h"
#include "foundation/Names.h"

namespace Wirecat {

// Lets the scroll view beside it run on without end: what leaves it on one side comes in again on the other. The content has to
// be a row of items that are equally wide, and longer than the view by more than one of them.
class HorizontalInfiniteScroll : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnLateUpdate() override;
};

}
