#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/reputation/ReputationPopUp.h"

namespace Wirecat {

// The player's level on the main screen, and how far it is to the next. A press tells it in numbers.
class Reputation : public Component {
public:
    static void Members(auto& type) {
        type.Field("slicedProgress", &Reputation::slicedProgress)
            .Field("lvl", &Reputation::lvl)
            .Field("popUp", &Reputation::popUp)
            .Field("actionBtn", &Reputation::actionBtn);
    }

protected:
    void OnStart() override;

private:
    // How much of the way to the next level the player has gone.
    static float Part();
    void ShowLevel();
    // The bar follows what has changed. Over a new level it fills up first, and begins anew.
    void Follow();
    Routine Fill();
    void ShowNumbers();

    Ref<Image> slicedProgress;
    Ref<Label> lvl;
    Ref<ReputationPopUp> popUp;
    Ref<Button> actionBtn;
    int _shownLevel = 0;
    // What was gained counts when it lands.
    int _flights = 0;
    RoutineHandle _filling;
};

}
