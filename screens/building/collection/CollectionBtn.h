#pragma once

#include "screens/building/collection/CollectionPanel.h"

namespace Wirecat {

// Makes the button beside it open the album of parts.
class CollectionBtn : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnCreate() override {
        GetComponent<Button>()->OnClick.Add(this, [] { CollectionPanel::Open(); });
    }
};

}
